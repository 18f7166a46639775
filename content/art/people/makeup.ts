// What is painted on the face of faces.ts.
import { at, disc, EMBLEMS, each, fill, GOLD, line, RED } from '../paper'
import { drop, PEARL, petal, spread, star } from './trinkets'

/**
 * Lips and paint hold fixed colours, so a makeup looks the same whatever scheme the wearer has.
 * The entries below keep blush between 0 and 0.75, and one without paint leaves the field
 * undefined.
 */
interface Makeup {
  lips: string
  /** How strongly the cheeks are coloured. */
  blush: number
  /** Lies under eyes and brows. */
  paint?: string
}

/** Drawn for the near side, and narrower for the far one. */
const sides = (near: string) => near + at(-19, 0, near, 0, -0.66, 1)
/**
 * Drawn for the near eye only; sides sends x to -19 - 0.66x, so the span from -1 to 40 comes out
 * again from about -18 to -45. The opacity lets the skin through, and lids goes first in a paint
 * so that lines and stars lie on top of it.
 */
const lids = (colour: string) => sides(fill('M-1,4C2,-14 22,-17 40,-13C36,-2 30,5 22,7Z', colour, 'opacity=".62"'))
/**
 * The middle of the turned face is at x -11, not 0. A mark is drawn about its own origin; emblems
 * need a size of 0.2 to 0.27 to fit here, while petals, discs and stars are drawn small already.
 */
const brow = (mark: string, size = 1) => at(-11, -32, mark, 0, size)

/**
 * The phoenix mark picks its gold petals by comparing t with exactly 0.5, so another count than 5
 * can lose them. The drop of frost stands outside sides and therefore falls on the near cheek
 * alone.
 */
export const MAKEUPS: Record<string, Makeup> = {
  bare: { lips: '#DB9484', blush: 0 },
  peach: {
    lips: '#E2607A',
    blush: 0.6,
    paint: lids('#F08C9C') + brow(EMBLEMS.plum('#E2607A', GOLD), 0.22),
  },
  sunset: {
    lips: '#D8431F',
    blush: 0.5,
    paint:
      lids('#F08A3E') +
      sides(fill('M36,2C44,12 38,26 28,30C35,20 37,12 36,2Z', RED)) +
      brow(EMBLEMS.flame(RED, GOLD), 0.22),
  },
  stars: {
    lips: '#A23A78',
    blush: 0.25,
    paint:
      lids('#8668AD') +
      sides(at(24, 18, star(6, GOLD)) + at(33, 11, star(4, '#8668AD'))) +
      brow(EMBLEMS.moon('#8668AD', GOLD), 0.2),
  },
  pearls: {
    lips: '#CF6176',
    blush: 0.55,
    paint:
      lids('#9C9CBE') +
      sides(
        each(
          [
            [35, 4],
            [33, 12],
            [29, 19],
            [23, 25],
          ],
          (x, y) => disc(x, y, 4.2, GOLD) + disc(x, y, 3.3, PEARL),
        ),
      ) +
      brow(disc(0, 0, 7.5, GOLD) + disc(0, 0, 6, PEARL)),
  },
  phoenix: {
    lips: '#9E1B24',
    blush: 0.35,
    paint:
      lids(RED) +
      sides(line('M26,-6Q36,-10 41,-20', GOLD, 2.4) + disc(8, 35, 2.4, RED)) +
      brow(spread(5, (t) => at(0, 9, petal(21 - Math.abs(t) * 7, 4.5, Math.abs(t) === 0.5 ? GOLD : RED), t * 66))),
  },
  kingfisher: {
    lips: '#D9584A',
    blush: 0.3,
    paint: lids('#2F9C8C') + brow(spread(3, (t) => at(0, 9, petal(t ? 15 : 21, 6, '#2F7F74'), t * 46))),
  },
  frost: {
    lips: '#C8708E',
    blush: 0.15,
    paint: lids('#7FB2DC') + at(22, 11, drop(10, '#7FB2DC')) + brow(star(12, '#5E94C8') + at(0, 0, star(8, PEARL), 45)),
  },
  gilded: {
    lips: '#B9382A',
    blush: 0.3,
    paint: lids('#E0A020') + sides(line('M14,15Q26,17 35,8', GOLD, 2.4)) + brow(EMBLEMS.sun('#D08F1C', RED), 0.24),
  },
  lotus: { lips: '#E0788C', blush: 0.75, paint: brow(EMBLEMS.lotus('#D8486A', PEARL), 0.27) },
  butterfly: { lips: '#7A2C5C', blush: 0.3, paint: lids('#B0508C') + brow(EMBLEMS.butterfly('#7A2C5C', GOLD), 0.25) },
  cinnabar: {
    lips: '#7C1A22',
    blush: 0.1,
    paint: sides(line('M4,10Q22,14 38,-4', RED, 3)) + brow(at(0, 11, petal(24, 6, RED))),
  },
}
