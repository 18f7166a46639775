/** Tables, the server and rules give words any colour. Each is drawn in the palette's ink of its hue that can be read on its ground. */
import type { Inks } from '#engine/text/look'
import { colors } from './colors'

type Pair = readonly [on_paper: number, on_lacquer: number]

const PLAIN: Pair = [colors.ink, colors.ivory]
const SOFT: Pair = [colors.softInk, colors.softIvory]
const RED: Pair = [colors.red, colors.rose]
/** Each with the hue, in degrees, at which it ends. */
const HUES: readonly (readonly [number, Pair])[] = [
  [18, RED],
  [70, [colors.brown, colors.gold]],
  [180, [colors.green, colors.mint]],
  [250, [colors.quality3, colors.sky]],
  [325, [colors.quality4, colors.lilac]],
]
/** Colours whose channels lie closer together than this are greys. */
const GREY = 56

function pair_of(color: number): Pair {
  const r = color >> 16
  const g = (color >> 8) & 255
  const b = color & 255
  const most = Math.max(r, g, b)
  const least = Math.min(r, g, b)
  if (most - least < GREY) return most < 80 || least > 200 ? PLAIN : SOFT
  const hue = ((Math.atan2(Math.sqrt(3) * (g - b), 2 * r - g - b) * 180) / Math.PI + 360) % 360
  return HUES.find(([end]) => hue < end)?.[1] ?? RED
}

const { ink, softInk, greyInk, red, green, brown, ivory, softIvory, gold, rose, vermilion } = colors
const OWN: ReadonlySet<number> = new Set(Object.values(colors))
/** Of the palette, what cannot be read on the ground. */
const PALE: readonly number[] = [gold, rose, colors.mint, colors.sky, colors.lilac]
const DEEP: readonly number[] = [
  red,
  green,
  brown,
  vermilion,
  colors.quality2,
  colors.quality3,
  colors.quality4,
  colors.quality6,
]
/** Its writer stands on lacquer, whatever the label was before. */
const WHITE = 0xffffff

const on_paper: Inks = (color) =>
  color === WHITE ? ivory : OWN.has(color) && !PALE.includes(color) ? color : pair_of(color)[0]
const on_lacquer: Inks = (color) => (OWN.has(color) && !DEEP.includes(color) ? color : pair_of(color)[1])

const GROUNDS = new Map<number, Inks>([
  ...[ink, softInk, greyInk, red, green, brown].map((color) => [color, on_paper] as const),
  ...[ivory, softIvory, gold, rose].map((color) => [color, on_lacquer] as const),
])

/** Dark text stands on paper, light text on lacquer. */
export const inks_beside = (color: number): Inks | undefined => GROUNDS.get(color)
