// What is worn over a robe, on the canvas of robes.ts: `back` hangs behind her, `collar` lies on her shoulders.
import { at, both, crescent, disc, each, fill, GOLD, line, lit } from '../paper'
import type { Colours } from './look'
import { bloom, curl, gem, PEARL, petal, spread, star, strand, tassel, times } from './trinkets'

/**
 * Two strings rather than one, because the figure comes between them: back must be painted before
 * her and collar after.
 */
type Wrap = (c: Colours) => { back: string; collar: string }

const edged = (d: string, colour: string) =>
  fill(d, colour, `stroke="${GOLD}" stroke-width="3" stroke-linejoin="round"`)

/** Over the upper arm. */
const drape = (c: Colours) =>
  edged('M424,404C446,440 450,480 444,520C420,548 380,548 346,528L350,506C384,520 420,500 424,404Z', lit(c.main, 0.2))
/**
 * The right half only; callers put it inside both(304, ...) to get the left one.
 */
const tail = (c: Colours) =>
  edged(
    'M430,470C520,490 586,570 556,670C538,730 548,770 592,800C570,812 560,830 562,856C500,800 498,740 520,664C540,590 490,530 420,516Z',
    lit(c.main, 0.2),
  ) + crescent(500, 520, 538, 690, -26, 7, c.main)

/**
 * Half shapes that meet on the axis start at x 303, one unit past the middle at 304. The halves
 * then overlap by a hair, and no slit shows between them.
 */
export const VEILS: Record<string, Wrap> = {
  // floats in an arch above her, as on the walls of caves
  arch: (c) => ({
    back: both(
      304,
      edged(
        'M303,22C440,18 540,110 516,250C504,330 470,400 436,480L420,440C450,380 482,310 486,240C492,130 420,52 303,54Z',
        lit(c.main, 0.2),
      ) +
        line('M304,38C430,36 516,120 501,245', c.trim, 3) +
        tail(c),
    ),
    collar: both(304, drape(c)),
  }),
  // The flowers follow the tail in the string, so they lie on it. At 0.42 a bloom of radius 50
  // comes to 21.
  blossoms: (c) => ({
    back: both(
      304,
      tail(c) +
        each(
          [
            [540, 560],
            [540, 690],
            [566, 812],
          ],
          (x, y) => at(x, y, bloom(c.main), 0, 0.42),
        ),
    ),
    collar: both(304, drape(c) + at(430, 420, bloom(c.main), 0, 0.46) + at(420, 522, bloom(c.under), 0, 0.3)),
  }),
  // The strands rise with the collar's edge: i = 0 hangs from 344,478 and i = 4 from 432,423.6.
  // They are drawn before the collar so that it hides their upper ends. The stars follow a like
  // curve, from y 460 in the middle to 412 at either end.
  beads: (c) => ({
    back: both(304, tail(c) + at(562, 850, tassel(60, c.main))),
    collar:
      both(
        304,
        times(5, (i) => at(344 + i * 22, 478 - i * i * 3.4, strand(4, c.main))),
      ) +
      edged(
        'M252,358C220,366 186,384 172,420C210,474 270,486 304,488C338,486 398,474 436,420C422,384 388,366 356,358C352,440 256,440 252,358Z',
        lit(c.main, 0.2),
      ) +
      spread(7, (t) => at(304 + t * 102, 460 - t * t * 48, star(11, PEARL))),
  }),
}

const CAPE = 'M303,356H372C470,380 500,520 540,700C560,800 580,880 596,940C540,990 420,984 303,980Z'
/**
 * What is passed as more is mirrored with the cape and lies on top of it, so callers draw the
 * right half only.
 */
const cape = (c: Colours, more: string) =>
  both(
    304,
    fill(CAPE, c.main) +
      fill('M303,380H380C450,480 490,760 540,972C460,986 380,982 303,980Z', c.mainDark) +
      line('M400,420C460,540 494,770 540,970', GOLD, 4) +
      more,
  )
/**
 * Mirrored about 306, not 304: the chain runs from 268 to 344, whose middle is 306, and the gems
 * at 346 and 266 sit at its ends.
 */
const clasp = (c: Colours) => line('M268,384Q306,416 344,384', GOLD, 4) + both(306, at(346, 382, gem(8, c.main)))

export const COATS: Record<string, Wrap> = {
  // The hem's tufts go from the outer corner inwards. Their y drops by 7 for the first four steps,
  // from 944 to 972, then stays level; the last stands at x 309, close enough to meet its mirror
  // image. On the collar each tuft has a darker disc beneath it, one unit larger and 4 lower,
  // which reads as shadow.
  fur: (c) => ({
    back: cape(
      c,
      times(14, (i) => disc(582 - i * 21, 944 + Math.min(i, 4) * 7, 16, PEARL)),
    ),
    collar:
      both(
        304,
        times(6, (i) => at(428 - i * 14.5, 410 - i * 11, disc(0, 4, 24 - i, '#DCD0CC') + disc(0, 0, 23 - i, PEARL))),
      ) + clasp(c),
  }),
  // The rows go from the hem upwards, y 830 to 396, so each overlaps the one below it like
  // plumage. Petals point up by themselves; turns of 170 and 158 make them hang.
  feathers: (c) => ({
    back: cape(
      c,
      times(8, (i) =>
        at(
          530 - i * 15,
          830 - i * 62,
          at(-30, 10, petal(140, 32, c.main, GOLD), 170) +
            at(0, 0, petal(130, 30, lit(c.main, 0.15 + (i % 2) * 0.3), GOLD), 158),
        ),
      ),
    ),
    collar:
      both(
        304,
        each([140, 118, 96, 74], (turn, i) => at(354, 372, petal(96, 22, lit(c.main, i * 0.2), GOLD), turn)),
      ) + clasp(c),
  }),
  // its collar stands behind her head like a fan
  royal: (c) => ({
    back:
      spread(9, (t) => at(304, 390, petal(190, 40, c.main, GOLD) + at(0, -110, petal(60, 14, c.trim)), t * 78)) +
      cape(
        c,
        line('M592,938C540,984 420,980 304,976', GOLD, 9) +
          each(
            [
              [544, 900],
              [520, 790],
            ],
            (x, y) => at(x, y, curl(c.trim), 0, 0.5),
          ),
      ),
    collar:
      both(
        304,
        edged('M352,356C390,364 420,366 452,352C452,400 420,424 384,420C362,408 350,384 352,356Z', c.main) +
          at(404, 390, c.emblem(GOLD, c.main), 0, 0.34) +
          at(448, 366, tassel(52, c.main)),
      ) + clasp(c),
  }),
}
