// The slant in which the city is seen, two across to one down. Everything is built around the middle of its lot: x runs to the
// right front, y to the left front, z up. Light comes from the left.
import { dark, fill, GOLD, line, lit, stack } from '../paper'
import { rect } from '../places/land'

export type Spot = readonly [x: number, y: number, z?: number]
export type Point = readonly [x: number, y: number]
/** "12,30,5 8,4,1": the rows of a list of numbers. */
export const rows = <T extends readonly number[] = readonly [number, number, number]>(text: string): T[] =>
  text.split(' ').map((row) => row.split(',').map(Number) as readonly number[] as T)

const tidy = (n: number) => Math.round(n * 10) / 10
/** Where a spot comes to lie on paper. */
export const spot = ([x, y, z = 0]: Spot): Point => [tidy(x - y), tidy((x + y) / 2 - z)]
export const shape = (...corners: Spot[]): string => `M${corners.map((each) => spot(each).join()).join('L')}Z`
export const stand = (where: Spot, inner: string, size = 1): string =>
  `<g transform="translate(${spot(where).join(' ')})${size === 1 ? '' : ` scale(${size})`}">${inner}</g>`

/** A flat lot, `w` to the right front and `d` to the left front. */
export const lot = (w: number, d: number, colour: string, z = 0, more = ''): string =>
  fill(shape([-w / 2, -d / 2, z], [w / 2, -d / 2, z], [w / 2, d / 2, z], [-w / 2, d / 2, z]), colour, more)

/** Draws the two sides that she sees: `wide` units long, its upper left corner at 0,0. */
export type Front = (wide: number, shade: (colour: string) => string) => string

export function box(w: number, d: number, z: number, h: number, colour: string, front?: Front): string {
  const x = w / 2
  const y = d / 2
  const side = (from: Spot, slope: number, wide: number, shade: (colour: string) => string) =>
    `<g transform="matrix(1 ${slope} 0 1 ${spot(from).join(' ')})">${rect(0, 0, wide, h, shade(colour))}${front?.(wide, shade) ?? ''}</g>`
  return stack(
    side([-x, y, z + h], 0.5, w, (dye) => dye),
    side([x, y, z + h], -0.5, d, (dye) => dark(dye, 0.28)),
    lot(w, d, lit(colour, 0.3), z + h),
  )
}

const between = ([ax, ay]: Point, [bx, by]: Point, t: number): Point => [ax + (bx - ax) * t, ay + (by - ay) * t]
/** The middle handle of a line that sags by `drop`. */
const sag = (a: Point, b: Point, drop: number, t = 0.5): Point => {
  const [x, y] = between(a, b, t)
  return [tidy(x), tidy(y + drop)]
}
const bow = (a: Point, handle: Point, b: Point, t: number): Point =>
  between(between(a, handle, t), between(handle, b, t), t)

interface Roof {
  roof: string
  tiles: string
}

/** Over walls of `w` by `d`. Its ridge runs to the right front; a `ridge` of 0 makes a point. Corners turn up. */
export function roof(c: Roof, w: number, d: number, z: number, high: number, ridge = 0.5, over = 12): string {
  const x = w / 2 + over
  const y = d / 2 + over
  const lift = 5 + over / 3
  const long = (ridge * w) / 2
  const left = spot([-x, y, z + lift])
  const front = spot([x, y, z + lift])
  const right = spot([x, -y, z + lift])
  const from = spot([-long, 0, z + high])
  const to = spot([long, 0, z + high])
  const slope = (corner: Point, top: Point) => sag(corner, top, high * 0.24, 0.55)
  const face = (a: Point, b: Point, tops: [Point, Point], colour: string, tiles: number) => {
    const eave = sag(a, b, lift * 1.5)
    return stack(
      fill(`M${a}Q${eave} ${b}Q${slope(b, tops[1])} ${tops[1]}L${tops[0]}Q${slope(a, tops[0])} ${a}Z`, colour),
      line(
        Array.from({ length: tiles }, (_, i) => {
          const t = (i + 1) / (tiles + 1)
          const foot = bow(a, eave, b, t)
          const top = between(tops[0], tops[1], t)
          return `M${foot.map(tidy)}Q${slope(foot, top)} ${top.map(tidy)}`
        }).join(''),
        c.tiles === c.roof ? dark(colour, 0.16) : colour === c.roof ? c.tiles : dark(c.tiles, 0.3),
        1.8,
      ),
      line(`M${a}Q${eave} ${b}`, GOLD, 3),
    )
  }
  const count = (length: number) => Math.max(3, Math.round(length / 12))
  return stack(
    face(front, right, [to, to], dark(c.roof, 0.3), count(d)),
    face(left, front, [from, to], c.roof, count(w)),
    line(`M${front}Q${slope(front, to)} ${to}`, c.tiles, 3.4),
    long > 0 && line(`M${from[0] - 3},${from[1] - 7}L${from}L${to}L${to[0] + 3},${to[1] - 5}`, dark(c.roof, 0.2), 7),
    long > 0 &&
      line(
        `M${from[0] - 3},${from[1] - 8}L${from[0]},${from[1] - 2}L${to[0]},${to[1] - 2}L${to[0] + 3},${to[1] - 6}`,
        GOLD,
        2.4,
      ),
  )
}
