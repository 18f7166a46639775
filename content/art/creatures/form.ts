// What creatures are made of. They look to the left; the origin is between the feet, and they keep within 270 to either side and 700 above.
import { at, crescent, dark, disc, each, fill, GOLD, INK, IVORY, line, mirror, RED, stack } from '../paper'
import type { Colours, Mood } from '../people/look'
import type { Point } from '../people/model'

/** Where a part turns, and its drawing. */
type Limb = [x: number, y: number, drawing: string]

/** From back to front. */
export interface Body {
  tail?: Limb
  /** The far arm or wing. */
  rear?: Limb
  /** Stay on the ground while the rest breathes. */
  feet?: string
  body: string
  head?: Limb
  /** The arm, paw or wing that strikes. */
  front?: Limb
  /** Where the front limb holds a prop. */
  hand?: Point
  /** Between the eyes, and the size of the face. */
  face: [x: number, y: number, size: number]
  eyes: keyof typeof EYES
  /** A beak or snout is part of the head, and needs none. */
  mouth?: keyof typeof MOUTHS
  /** How far above the eyes a headdress begins, in the face's units. */
  brow?: number
}
export type Form = (c: Colours) => Body

export const FLAME = '#F08A4E'
export const WATER = '#8FC1CF'
export const BLUSH = '#E88C84'
export const TIMBER = '#8A4B36'
export const STRAW = '#D9B26A'
const WHITE = '#FFF9F0'
const THROAT = '#7A1F24'

export const oval = (x: number, y: number, wide: number, high: number, colour: string, turn = 0): string =>
  at(x, y, `<ellipse rx="${wide}" ry="${high}" fill="${colour}"/>`, turn)

/** A round body, shaded on the lower right. */
export const ball = (x: number, y: number, wide: number, high: number, colour: string): string =>
  oval(x, y, wide, high, dark(colour)) + oval(x - wide * 0.08, y - high * 0.07, wide * 0.89, high * 0.9, colour)

/** Paper folded down the middle: the right half is given, and lies in shade. */
export const folded = (half: string, colour: string): string =>
  mirror(0.5, fill(half, colour)) + fill(half, dark(colour, 0.2))

export const pair = (inner: string): string => inner + mirror(0, inner)

/** Two short legs. */
export const legs = (apart: number, high: number, colour: string, width = 34): string =>
  each([-apart, apart], (x) => line(`M${x},${-high}V-24`, colour, width) + oval(x - 12, -18, width, 18, colour))

/** A thin arm from the shoulder over the elbow to a round hand. */
export const arm = ([x, y]: Point, elbow: Point, hand: Point, colour: string, width = 28, skin = colour): Limb => [
  x,
  y,
  line(`M${x},${y}Q${elbow} ${hand}`, colour, width) + disc(...hand, width * 0.5 + 9, skin),
]

const TONGUE =
  'M4,-100C12,-58 56,-44 48,2C44,32 20,44 0,44C-22,44 -48,30 -48,0C-48,-20 -34,-28 -32,-48C-18,-40 -14,-32 -12,-24C2,-44 -8,-72 4,-100Z'
export const flame = (x: number, y: number, size: number, turn = 0, outer = RED): string =>
  at(
    x,
    y,
    fill(TONGUE, outer) + at(0, 10, fill(TONGUE, FLAME), 0, 0.72) + at(0, 20, fill(TONGUE, '#F6D488'), 0, 0.44),
    turn,
    size,
  )

export const drip = (x: number, y: number, size: number, colour: string): string =>
  at(x, y, fill('M0,-30C-22,4 -18,22 0,22C18,22 22,4 0,-30Z', colour), 0, size)

/** Feathers or leaves that spread from one point; 0 degrees is up. */
export const fan = (x: number, y: number, turns: number[], length: number, a: string, b: string): string =>
  each(turns, (turn, i) =>
    at(x, y, fill('M0,0C-20,-30 -18,-76 0,-100C18,-76 20,-30 0,0Z', i % 2 ? b : a), turn, length / 100),
  )

const open = (pupil: number) => oval(0, 0, 21, 24, INK) + oval(0, 1, 18, 21, WHITE) + disc(-4, 2, pupil, INK)
const shut = (d: string) => line(d, WHITE, 13) + line(d, INK, 7)

/** The near eye; they must show on ink as well as on paper. */
const EYES = {
  sweet:
    oval(0, 0, 19, 22, WHITE) +
    oval(-1, 0, 16, 19, INK) +
    disc(-6, -7, 6, WHITE) +
    disc(5, 8, 2.6, WHITE) +
    oval(20, 32, 15, 9, BLUSH),
  wide: open(8),
  cross:
    fill('M-24,2L28,-20C34,26 -14,34 -24,2Z', INK) +
    fill('M-18,4L23,-13C25,21 -11,26 -18,4Z', '#FBE3A0') +
    disc(0, 6, 8, INK) +
    line('M-26,-2L30,-25', INK, 8),
  weary:
    fill('M-24,-4H24C24,28 -24,28 -24,-4Z', INK) +
    fill('M-20,0H20C18,22 -18,22 -20,0Z', WHITE) +
    fill('M-13,0H7C7,17 -13,17 -13,0Z', INK),
  glad: shut('M-17,6Q0,-18 17,6'),
  hurt: shut('M16,-13L-14,1L16,13'),
}
const MOUTHS = {
  small: line('M-16,0Q-8,11 0,0Q8,11 16,0', THROAT, 5),
  grin: fill('M-26,-4Q0,4 26,-4C22,32 -22,32 -26,-4Z', THROAT) + oval(0, 16, 11, 6, BLUSH),
  fangs: fill('M-36,18C-30,-10 30,-10 36,18Q0,10 -36,18Z', THROAT) + pair(fill('M10,-3L27,2L19,22Z', WHITE)),
  frown: line('M-20,12Q0,-4 20,12', WHITE, 10) + line('M-20,12Q0,-4 20,12', THROAT, 6),
  gasp: oval(0, 10, 13, 16, THROAT) + oval(0, 18, 8, 6, BLUSH),
}
const FEELS: Record<Mood, [eyes?: keyof typeof EYES, mouth?: keyof typeof MOUTHS]> = {
  calm: [],
  smile: ['glad', 'grin'],
  sad: ['hurt', 'frown'],
  angry: ['cross', 'fangs'],
  surprised: ['wide', 'gasp'],
}

export function features({ face: [x, y, size], eyes, mouth }: Body, mood: Mood): string {
  const [eye = eyes, lips] = FEELS[mood]
  return at(x, y, stack(pair(at(38, 0, EYES[eye])), mouth && at(0, 40, MOUTHS[lips ?? mouth])), 0, size)
}

export const shine = (x: number, y: number, toX: number, toY: number, colour = IVORY): string =>
  crescent(x, y, toX, toY, -12, 7, colour)

export const studs = (xs: number[], y: number, size = 7): string => each(xs, (x) => disc(x, y, size, GOLD))
