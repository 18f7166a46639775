// The slant in which the villa is seen, and what its furniture is made of. Lengths are cells of the floor: x runs to the right
// front, y to the left front, z up. 0,0,0 is the back corner of a piece's first cell; light comes from the left.
import { at, dark, each, fill, GOLD, line, lit, mirror, stack } from '../paper'
import { oval } from '../things/shapes'

export type Spot = readonly [x: number, y: number, z?: number]
export type Size = readonly [long: number, wide: number, high: number]

export const CELL = 30
/** Half the width of a circle on the floor, for a radius of one cell. */
export const ROUND = CELL * Math.SQRT2

const tidy = (n: number) => Math.round(n * 10) / 10
/** Where a spot comes to lie on paper. */
export const spot = ([x, y, z = 0]: Spot): [number, number] => [tidy(CELL * (x - y)), tidy(CELL * ((x + y) / 2 - z))]
export const shape = (...corners: Spot[]): string => `M${corners.map((each) => spot(each).join()).join('L')}Z`
/** Something drawn upright, its foot on a spot. */
export const stand = (where: Spot, inner: string, size = 1, turn = 0): string => at(...spot(where), inner, turn, size)

const SLANTS = { left: '1 .5 0 1', right: '1 -.5 0 1', top: '1 .5 -1 .5' }
export type Side = keyof typeof SLANTS
/**
 * Flat art on a side, 30 units to a cell; `where` is its upper left corner as she sees it. `left` and `right` are the sides that
 * look to the left and right front. Nothing of it may reach the outline of the piece: its rim would be uneven.
 */
export const on = (side: Side, where: Spot, inner: string): string =>
  `<g transform="matrix(${SLANTS[side]} ${spot(where).join(' ')})">${inner}</g>`

type Front = 'left' | 'right'
let shaded: Front = 'right'
/** A colour as a front side shows it. */
export const tone = (side: Front, colour: string, shade = 0.3): string =>
  side === shaded ? dark(colour, shade) : colour
/** Draws a piece that is then mirrored, so that the light still comes from the left. */
export function mirrored(draw: () => string): string {
  shaded = 'left'
  try {
    return draw()
  } finally {
    shaded = 'right'
  }
}

/** Flat art for an upright side, in its own size; `tint` gives a colour as that side shows it. */
export type Deck = (tint: (colour: string) => string, width: number, height: number, side: Front) => string
const deck_of = (deck: Deck | undefined, side: Front, wide: number, high: number) =>
  deck?.((colour) => tone(side, colour), wide * CELL, high * CELL, side) ?? ''

export function box([x, y, z = 0]: Spot, [w, d, h]: Size, colour: string, deck?: Deck): string {
  const a = x + w
  const b = y + d
  const t = z + h
  return stack(
    fill(shape([x, y, t], [a, y, t], [a, y, z], [a, b, z], [x, b, z], [x, b, t]), tone('left', colour)),
    fill(shape([a, b, t], [a, y, t], [a, y, z], [a, b, z]), tone('right', colour)),
    fill(shape([x, y, t], [a, y, t], [a, b, t], [x, b, t]), lit(colour)),
    deck && on('left', [x, b, t], deck_of(deck, 'left', w, h)),
    deck && on('right', [a, b, t], deck_of(deck, 'right', d, h)),
  )
}

/** A box of cloth: pillows, mattresses, blankets. */
export function pad([x, y, z = 0]: Spot, [w, d, h]: Size, colour: string, soft = 6): string {
  const r = soft / CELL / 2.4
  const l = x + r
  const k = y + r
  const a = x + w - r
  const b = y + d - r
  const t = z + h
  const sewn = (dye: string) => `stroke="${dye}" stroke-width="${soft}" stroke-linejoin="round"`
  const part = (dye: string, ...corners: Spot[]) => fill(shape(...corners), dye, sewn(dye))
  return stack(
    part(tone('left', colour, 0.2), [l, k, t], [a, k, t], [a, k, z + r], [a, b, z + r], [l, b, z + r], [l, b, t]),
    part(tone('right', colour, 0.2), [a, b, t], [a, k, t], [a, k, z + r], [a, b, z + r]),
    part(lit(colour), [l, k, t], [a, k, t], [a, b, t], [l, b, t]),
  )
}

/** Four legs below a top of this size. */
export const legs = ([x, y, z = 0]: Spot, [w, d, h]: Size, colour: string, thick = 0.16): string =>
  each(
    [
      [0, 0],
      [w - thick, 0],
      [0, d - thick],
      [w - thick, d - thick],
    ],
    (right, left) => box([x + right, y + left, z], [thick, thick, h], colour),
  )

/** A top on legs, with a rail below it. */
export const table = ([x, y, z = 0]: Spot, [w, d, h]: Size, colour: string): string =>
  legs([x + 0.08, y + 0.08, z], [w - 0.16, d - 0.16, h - 0.1], colour) +
  box([x + 0.08, y + 0.08, z + h - 0.34], [w - 0.16, d - 0.16, 0.22], dark(colour, 0.16)) +
  box([x, y, z + h - 0.14], [w, d, 0.14], colour)

/** Cloth that lies on a top and hangs over its front edges; `drop` is how far. */
export function cloth([x, y, z = 0]: Spot, [w, d, drop]: Size, colour: string, hem = GOLD): string {
  const a = x + w
  const b = y + d
  const hang = (from: Spot, to: Spot, dye: string) => {
    const [x1, y1] = spot(from)
    const [x2, y2] = spot(to)
    const n = Math.max(1, Math.round((x2 - x1) / 20))
    const fall = drop * CELL
    const point = (t: number, more = 0) => `${tidy(x1 + (x2 - x1) * t)},${tidy(y1 + (y2 - y1) * t + fall + more)}`
    const waves = Array.from({ length: n }, (_, i) => `Q${point((i + 0.5) / n, 8)} ${point((i + 1) / n)}`).join('')
    return fill(`M${x1},${y1}L${point(0)}${waves}L${x2},${y2}Z`, dye) + line(`M${point(0)}${waves}`, hem, 2)
  }
  return (
    hang([x, b, z], [a, b, z], tone('left', colour)) +
    hang([a, b, z], [a, y, z], tone('right', colour)) +
    fill(shape([x, y, z], [a, y, z], [a, b, z], [x, b, z]), lit(colour))
  )
}

/** An upright sheet between two spots of the floor, from the left one to the right one. */
export function pane(from: Spot, to: Spot, high: number, colour: string, deck?: Deck): string {
  const [x1, y1] = spot(from)
  const [x2, y2] = spot(to)
  const wide = Math.hypot(to[0] - from[0], to[1] - from[1])
  const h = high * CELL
  const side = y2 > y1 ? 'left' : 'right'
  const slant = [(x2 - x1) / wide, (y2 - y1) / wide].map((run) => Math.round((run / CELL) * 1000) / 1000)
  return (
    fill(`M${x1},${y1}V${tidy(y1 - h)}L${x2},${tidy(y2 - h)}V${y2}Z`, tone(side, colour)) +
    `<g transform="matrix(${slant.join(' ')} 0 1 ${x1} ${tidy(y1 - h)})">${deck_of(deck, side, wide, high)}</g>`
  )
}

/** Something round, from its foot up: "radius,height" of each bend. Its `mouth` is what one sees from above. */
export function turned(where: Spot, bends: string, colour: string, mouth?: string): string {
  const points = bends
    .split(' ')
    .map((bend) => bend.split(',').map(Number) as [number, number])
    .map(([r, h]) => [tidy(r * ROUND), tidy(-h * CELL)] as const)
    .reverse()
  const [top, y] = points[0] ?? [0, 0]
  const foot = points.at(-1) ?? [0, 0]
  const curve = points
    .slice(1, -1)
    .map(([x1, y1], i) => {
      const [x2, y2] = points[i + 2] ?? foot
      const last = i === points.length - 3
      return `Q${x1},${y1} ${last ? `${x2},${y2}` : `${tidy((x1 + x2) / 2)},${tidy((y1 + y2) / 2)}`}`
    })
    .join('')
  const half = `M0,${y}H${top}${curve || `L${foot.join()}`}A${foot[0]},${foot[0] / 2} 0 0 1 0,${foot[1] + foot[0] / 2}Z`
  const round = fill(half, tone('right', colour, 0.26)) + mirror(0, fill(half, tone('left', colour, 0.26)))
  return stand(where, round + oval(0, y, top, top / 2, mouth ?? lit(colour)))
}

/** The front half of a ring around something round. */
export const hoop = (where: Spot, radius: number, colour = GOLD, width = 2.5): string => {
  const r = tidy(radius * ROUND)
  return stand(where, line(`M${-r},0A${r},${r / 2} 0 0 0 ${r},0`, colour, width))
}

/** On the floor below a piece. It stays within its cells, or it would fall on a neighbour. */
export const shadow = (w: number, d: number): string =>
  w === 1 && d === 1
    ? stand([0.54, 0.52], oval(0, 0, 20, 10, '#2A0F2A', 'opacity=".2"'))
    : fill(shape([0.16, 0.1], [w, 0.1], [w, d - 0.04], [0.16, d - 0.04]), '#2A0F2A', 'opacity=".2"')
/** Cells of the floor as one flat shape: guide grid, footprints, what is taken. */
export const cells = (x: number, y: number, w: number, d: number, colour: string): string =>
  fill(shape([x, y], [x + w, y], [x + w, y + d], [x, y + d]), colour)
