// A place as a paper theatre builds it: back, ground, a subject and wings. The same pieces make its screen, banner and tile.
import { at, type Chance, cutout, cycle, each, mix, stack } from '../paper'
import { cloud, type Light, type Place, rect, sky, type Time } from './land'

/** Drawn around 0,0: the middle of the horizon, or the foot of what stands. */
export type Piece = (c: Light, r: Chance) => string

export interface Setting {
  /** When it is seen, unless another time is wished. */
  time: Time
  day: Light
  night: Light
  /** Has a wall in place of a sky, and its horizon lower. */
  indoors?: boolean
  /** Where sun or moon stands on its screen, and its radius. */
  orb?: Spot
  /** Behind the horizon, 720 wide. */
  back: Piece
  ground: Piece
  /** What the place is known by: at most 700 wide and 420 high. */
  subject: Piece
  /** Stand at the sides by turns, and leave the middle to people. */
  wings: Piece[]
  /** Hangs or falls before everything. */
  air?: Piece
  /** Its whole screen, where that is not built from the pieces. */
  screen?: Place
}

type Spot = [x: number, y: number, size: number]
const OUTDOOR_WINGS: Spot[] = [
  [26, 880, 0.7],
  [696, 910, 0.75],
  [704, 1190, 1],
  [14, 1160, 0.95],
  [50, 1540, 1.4],
  [680, 1570, 1.45],
]
const INDOOR_WINGS: Spot[] = [
  [56, 1200, 1],
  [664, 1210, 1],
  [660, 1530, 1.4],
  [60, 1520, 1.4],
]

const wings = ({ wings }: Setting, spots: Spot[], c: Light, r: Chance) =>
  each(spots, (x, y, size, i) => at(x, y, cycle(wings, i)(c, r), 0, x > 360 ? -size : size, size))

/** 720 x 1560. Outdoors the horizon lies behind the last row of a battle. */
export function screen(place: Setting, c: Light, r: Chance): string {
  const { indoors, back, ground, subject, air, orb = [540, 330, 78] } = place
  const horizon = indoors ? 1000 : 780
  return stack(
    !indoors && sky(c, ...orb) + cloud(c, orb[0] > 360 ? 130 : 600, 300, 0.9) + cloud(c, orb[0] + 80, 170, 0.7),
    at(360, horizon, back(c, r) + ground(c, r) + at(0, indoors ? 50 : 22, subject(c, r), 0, indoors ? 1.2 : 1.05)),
    wings(place, indoors ? INDOOR_WINGS : OUTDOOR_WINGS, c, r),
    air && at(360, horizon, air(c, r)),
  )
}

/** Sky, back and ground at half their size: once behind the subject at `middle`, and mirrored at both sides. */
function distance({ indoors, back, ground }: Setting, c: Light, r: Chance, middle: number, horizon: number): string {
  const row = (piece: Piece, height = 0.5) =>
    each([-360, 360, 0], (x) => at(middle + x, horizon, piece(c, r), 0, x ? -0.502 : 0.502, height))
  return stack(
    !indoors && [
      rect(0, 0, 720, 360, c.sky),
      at(Math.min(middle - 130, 220), 50, at(-360, -300, sky(c, 360, 300, 70)), 0, 0.42),
    ],
    row(back, indoors ? 0.5 : 0.35),
    row(ground),
  )
}

/** 720 x 216, the whole subject in it. A `star`, 100 across, stands beside it; without one the left stays calm for words. */
export function banner(place: Setting, c: Light, r: Chance, star?: string): string {
  const middle = star ? 240 : 420
  const halo = (radius: number, i: number) =>
    `<circle r="${radius}" fill="${mix(c.glow, '#F6BE62', 0.25 + i * 0.25)}"/>`
  return stack(
    distance(place, c, r, middle, 176),
    at(middle, 190, place.subject(c, r), 0, star || place.indoors ? 0.37 : 0.44),
    wings(
      place,
      [
        [34, 222, 0.66],
        [690, 226, 0.72],
      ],
      c,
      r,
    ),
    star && at(510, 108, each([124, 104, 84], halo) + cutout('star', at(0, 0, star, -6, 1.6), 3.5)),
  )
}

/** The subject alone, in the square 360 wide in the middle of 720. */
export const tile = (place: Setting, c: Light, r: Chance): string =>
  distance(place, c, r, 360, 270) + at(360, 292, place.subject(c, r), 0, 0.54)
