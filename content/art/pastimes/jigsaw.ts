// A scene of the game, with people in it, cut into nine pieces that really fit: 624 x 624, each piece 208.
import { likeness } from '../likeness'
import { at, cutout, cycle, dark, fill, IVORY, line, mix, name, seeded, stack, svg } from '../paper'
import { beast } from '../places/beasts'
import type { Time } from '../places/land'
import { scene } from '../places/scene'

const SIDE = 208
const WHOLE = 3 * SIDE

/**
 * Where, when, and who stands there: a person by number or a beast by form, x, y and size. Faces lie within a piece: x 104,
 * 312 or 520, y near 150.
 */
const PICTURES: [place: string, time: Time, stars: string][] = [
  ['garden', 'day', '1 312 655 0.74, cat 520 600 0.36'],
  ['lamps', 'night', '104 130 632 0.66, 110 494 632 0.66'],
  ['peak', 'day', '105 130 632 0.66, crane 440 566 0.9'],
  ['frost', 'night', '112 312 655 0.74, fox 104 600 0.44'],
  ['harbour', 'day', '107 130 632 0.66, 101 494 632 0.66'],
  ['theatre', 'night', '113 312 655 0.74'],
]

/** What a drawing shows, without its own frame. */
const inner = (drawing: string): string => drawing.replace(/^<svg[^>]*>|<\/svg>$/g, '')

function star(text: string): string {
  const [who = '', ...numbers] = text.split(' ')
  const [x = 0, y = 0, size = 1] = numbers.map(Number)
  return Number(who)
    ? at(x - 304 * size, y - 980 * size, inner(likeness(who, 'full')), 0, size)
    : at(x, y - 186 * size, inner(beast(`jigsaw${who}`, { form: who })), 0, size)
}
function picture(number: number): string {
  const [place, time, stars] = cycle(PICTURES, number - 1)
  return at(-48, -390, inner(scene(`jigsaw${number}`, { place, time }))) + stack(stars.split(', ').map(star))
}

/** One side from corner to corner, in hundredths: along it, and how far out. */
const KNOB = '12 1,36 -9,40 -2,43 3,30 10,34 17,38 23.5,62 23.5,66 17,70 10,57 3,60 -2,64 -9,88 1,100 0'
  .split(',')
  .map((point) => point.split(' ').map((part) => Number(part) / 100))

/** `out` is 1 for a knob, -1 for its hole, 0 at the edge of the picture. */
function side(x: number, y: number, dx: number, dy: number, out: number): string {
  if (!out) return `L${x + dx},${y + dy}`
  const points = KNOB.map(
    ([along = 0, off = 0]) =>
      `${(x + dx * along + dy * off * out).toFixed(1)},${(y + dy * along - dx * off * out).toFixed(1)}`,
  )
  return `C${points.join(' ')}`
}

/** Which of two neighbours has the knob: by the place of their common side. */
const knob = (a: number, b: number) => (a % 3 === 0 ? 0 : seeded(`knob${a}${b}`).chance(0.5) ? 1 : -1)

/** Piece 0 to 8, its corner where it lies in the picture. */
function outline(piece: number): string {
  const column = piece % 3
  const row = Math.floor(piece / 3)
  const x = column * SIDE
  const y = row * SIDE
  return (
    `M${x},${y}${side(x, y, SIDE, 0, -knob(row, column + 10))}${side(x + SIDE, y, 0, SIDE, knob(column + 1, row))}` +
    `${side(x + SIDE, y + SIDE, -SIDE, 0, knob(row + 1, column + 10))}${side(x, y + SIDE, 0, -SIDE, -knob(column, row))}Z`
  )
}

const PIECES = [0, 1, 2, 3, 4, 5, 6, 7, 8]
/** Around a piece: its knobs and its rim. */
const ROOM = 48
const boxOf = (piece: number) => [
  (piece % 3) * SIDE - ROOM,
  Math.floor(piece / 3) * SIDE - ROOM,
  SIDE + 2 * ROOM,
  SIDE + 2 * ROOM,
]

/** The finished picture. */
export const whole = (number: string): string => svg([0, 0, WHOLE, WHOLE], picture(Number(number)))

/** "2-5": the fifth piece of the second picture, 304 x 304. */
export function piece(key: string): string {
  const [number = 1, place = 1] = key.split('-').map(Number)
  const id = name('piece', key)
  const d = outline(place - 1)
  const cut = `<clipPath id="${id}">${fill(d, IVORY)}</clipPath><g clip-path="url(#${id})">${picture(number)}</g>`
  return svg(boxOf(place - 1), cutout(name('cut', key), cut, 3.4))
}

/** Lies over the picture where a piece is missing: the bare board, in shade below its upper edges. */
export function gap(place: string): string {
  const d = outline(Number(place) - 1)
  const board = '#EBD8B8'
  const id = name('gap', place)
  return svg(
    boxOf(Number(place) - 1),
    stack(
      `<clipPath id="${id}">${fill(d, IVORY)}</clipPath><g clip-path="url(#${id})">${fill(d, mix(board, '#2A0F2A', 0.24))}${at(5, 8, fill(d, board))}</g>`,
      line(d, dark(board, 0.42), 2.4),
    ),
  )
}

/** Where the pieces meet; fades when the last one is in. */
export const cuts = (): string =>
  svg(
    [0, 0, WHOLE, WHOLE],
    stack(
      PIECES.map((place) => at(1.6, 1.6, line(outline(place), IVORY, 1.6))),
      PIECES.map((place) => line(outline(place), '#552445', 1.8)),
    ),
  )

/** Of the flying piece, on what it passes over. */
export const cast = (place: string): string =>
  svg(boxOf(Number(place) - 1), fill(outline(Number(place) - 1), '#2A0F2A', 'opacity="0.34"'))
