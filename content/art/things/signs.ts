import { at, cutout, dark, disc, each, fill, GOLD, IVORY, lit, name, stack, svg } from '../paper'

/** Grey, green, blue, purple, gold, red. */
export const QUALITIES = ['#8C7A80', '#2F8068', '#34609A', '#7A4FA0', '#C67F27', '#BB2A1D']
const METALS: [string, string][] = [
  [GOLD, '#B07A30'],
  ['#D8D0D0', '#8C7A80'],
  ['#D08A55', '#8A4A34'],
  ['#8FB0B5', '#4A6A78'],
]
const PLATE = 'M-52,-18H52L60,0L52,18H-52L-60,0Z'

/** A plate in the colour of a quality from 1 to 6, with as many diamonds. 128 x 48. */
export function grade(level: number): string {
  const n = Math.max(1, Math.min(6, level))
  const colour = QUALITIES[n - 1] ?? GOLD
  const diamonds = Array.from({ length: n }, (_, i) => i * 17 - (n - 1) * 8.5)
  const inner = stack(
    fill(PLATE, dark(colour)),
    at(0, -2, fill(PLATE, colour), 0, 0.95, 0.86),
    each(diamonds, (x) => at(x, -1, fill('M0,-9L7,0L0,9L-7,0Z', IVORY))),
  )
  return svg([-64, -24, 128, 48], cutout(name('grade', n), inner, 2))
}

/** For the first three places and for those after them: gold, silver, bronze, jade, with as many petals. 96 x 96. */
export function medal(place: number): string {
  const n = Math.max(1, Math.min(4, place))
  const [metal, shade] = METALS[n - 1] ?? [GOLD, '#B07A30']
  const petals = Array.from({ length: n }, (_, i) => (i * 360) / n)
  const inner = stack(
    fill('M-26,6L-34,44L-20,36L-10,46L-4,14ZM26,6L34,44L20,36L10,46L4,14Z', '#A32A26'),
    disc(0, -8, 32, shade),
    disc(0, -10, 31, metal),
    disc(0, -10, 23, shade),
    each(petals, (turn) => at(0, -10, fill('M0,-3C9,-8 9,-18 0,-21C-9,-18 -9,-8 0,-3Z', lit(metal, 0.5)), turn)),
  )
  return svg([-48, -48, 96, 96], cutout(name('medal', n), inner, 2))
}

/** A round in the colour of a quality, for a head to lie on; its diamonds stand along the lower edge. 112 x 112. */
export function round(level: number): string {
  const n = Math.max(1, Math.min(6, level))
  const colour = QUALITIES[n - 1] ?? GOLD
  const turns = Array.from({ length: n }, (_, i) => i * 20 - (n - 1) * 10)
  const diamonds = each(turns, (turn) => at(0, 0, fill('M0,41L6,48L0,55L-6,48Z', IVORY), turn))
  return svg([-56, -56, 112, 112], stack(disc(0, 0, 56, IVORY), disc(0, 0, 53, colour), diamonds))
}
