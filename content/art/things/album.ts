// An album with a page for every chapter of a year. 592 x 900.
import {
  at,
  both,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  IVORY,
  line,
  lit,
  phoenix,
  RED,
  svg,
} from '../paper'

const WIDTH = 592
const HEIGHT = 900
/** Where a page has its picture. */
const WINDOW = { width: 536, height: 500 }

/** A rectangle around the middle of the album, with bitten corners. */
function bitten(width: number, height: number, bite: number): string {
  const x = width / 2
  const y = height / 2
  const corner = (dx: number, dy: number) => `a${bite},${bite} 0 0 0 ${dx},${dy}`
  return [
    `M${bite - x},${-y}H${x - bite}${corner(bite, bite)}`,
    `V${y - bite}${corner(-bite, bite)}`,
    `H${bite - x}${corner(-bite, -bite)}`,
    `V${bite - y}${corner(bite, -bite)}Z`,
  ].join('')
}

const book = (inner: string): string => svg([-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT], inner)
const border = (inset: number, colour: string, width: number): string =>
  fill(bitten(WIDTH - 2 * inset, HEIGHT - 2 * inset, 22), 'none', `stroke="${colour}" stroke-width="${width}"`)

const CORNERS: [x: number, y: number][] = [
  [-246, 400],
  [246, 400],
]

/** Paper, with plum blossoms in its lower corners. */
export const albumPage = (): string =>
  book(
    fill(bitten(WIDTH, HEIGHT, 16), IVORY) +
      border(12, lit(GOLD_DEEP, 0.4), 3) +
      each(CORNERS, (x, y) => at(x, y, EMBLEMS.plum(lit(RED, 0.55), IVORY), 0, 0.5)),
  )

/** Lacquer bound with cords, and a phoenix on it. */
export function albumCover(): string {
  const cords = [-330, -110, 110, 330].map((y) => line(`M-296,${y}H-252M-252,${y - 26}V${y + 26}`, GOLD, 5)).join('')
  return book(
    fill(bitten(WIDTH, HEIGHT, 16), dark(RED, 0.35)) +
      fill(`M-252,${-HEIGHT / 2}V${HEIGHT / 2}`, 'none', `stroke="${GOLD}" stroke-width="3"`) +
      cords +
      at(22, 0, fill(bitten(490, 840, 26), 'none', `stroke="${GOLD}" stroke-width="4"`)) +
      at(22, 0, fill(bitten(466, 816, 22), 'none', `stroke="${GOLD_DEEP}" stroke-width="2"`)) +
      at(
        22,
        -120,
        disc(0, 0, 176, RED) + disc(0, 0, 164, 'none', `stroke="${GOLD}" stroke-width="4"`) + phoenix(GOLD, RED),
        0,
        1,
      ) +
      at(22, 0, both(0, at(196, -368, EMBLEMS.cloud(GOLD_DEEP, dark(RED, 0.35)), 0, 0.42))),
  )
}

/** The picture of a page is cut to this. */
export const albumWindow = (): string =>
  svg(
    [-WINDOW.width / 2, -WINDOW.height / 2, WINDOW.width, WINDOW.height],
    fill(bitten(WINDOW.width, WINDOW.height, 26), IVORY),
  )
