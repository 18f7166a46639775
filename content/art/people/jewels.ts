// Jewellery: `ear` hangs from its origin, `neck` and `belt` lie on the canvas of robes.ts.
import { at, disc, EMBLEMS, fill, GOLD, GOLD_DEEP, line } from '../paper'
import type { Colours } from './look'
import { bloom, drop, gem, PEARL, spread, star, strand, tassel } from './trinkets'

/**
 * The disc is added last, so it is painted over the upper end of whatever hangs from the origin.
 */
const stud = (below: string) => below + disc(0, 0, 4.5, GOLD)
/**
 * The centre lies r below the origin, so a hoop hangs from the origin whatever its radius. Two
 * hoops of one r share a centre, which enamelled relies on: width 8 carries a band of 4.8 and
 * leaves 1.6 of gold on either side.
 */
const hoop = (r: number, colour: string, width: number) =>
  `<circle cy="${r}" r="${r}" fill="none" stroke="${colour}" stroke-width="${width}"/>`
/** A coloured hoop between golden edges. */
const enamelled = (r: number, width: number, colour: string) => hoop(r, GOLD, width) + hoop(r, colour, width * 0.6)
/**
 * The dark disc sits 1 lower and reaches 7 down where the light one reaches 5.4, so its edge shows
 * as a crescent, thickest below.
 */
const pearl = (colour: string) => disc(0, 1, 6, GOLD_DEEP) + disc(0, 0, 5.4, colour)
/** Beads along a chain that hangs so deep from the neck. */
const chain = (n: number, depth: number, bead: (t: number) => string) =>
  spread(n, (t) => at(308 + Math.sin(t * 1.4) * 44, 352 + Math.cos(t * 1.4) * depth, bead(t)))

export const JEWELS: Record<string, (c: Colours) => { ear: string; neck?: string; belt?: string }> = {
  drops: (c) => ({ ear: stud(at(0, 4, drop(36, c.main))) }),
  // A drop hangs at y 30 where t is 0 and at 24 where t is 1 or -1, so the row follows the curve
  // of the hoop, whose centre line bottoms out at 28.
  hoops: (c) => ({
    ear: stud(enamelled(14, 8, c.main) + spread(3, (t) => at(t * 12, 30 - t * t * 6, drop(17, c.main)))),
  }),
  tassels: (c) => ({ ear: stud(at(0, 22, tassel(40, c.main)) + at(0, 11, gem(5, c.main))) }),
  blossoms: (c) => ({
    ear: at(0, 6, strand(2, c.main)) + at(0, 2, bloom(c.main), 0, 0.22),
    neck: chain(7, 52, (t) => at(0, 0, bloom(c.main), 0, 0.32 - Math.abs(t) * 0.14)),
  }),
  // Where t is 0 the two chains reach 352 + 44 = 396 and 352 + 80 = 432, so the drop at 436 begins
  // just under the lowest bead.
  pearls: (c) => ({
    ear: stud(strand(2, c.main)),
    neck: chain(13, 44, () => pearl(PEARL)) + chain(19, 80, () => pearl(c.main)) + at(308, 436, drop(36, c.main)),
  }),
  torque: (c) => ({
    ear: stud(at(0, 13, gem(7, c.main))),
    neck:
      line('M268,358C262,424 354,424 348,358', GOLD, 14) +
      line('M268,358C262,424 354,424 348,358', c.main, 8) +
      spread(3, (t) => at(308 + t * 20, 440, strand(t ? 1 : 2, c.main))) +
      at(308, 424, at(0, 0, EMBLEMS.cloud(GOLD, GOLD_DEEP), 0, 0.72, 0.52) + gem(8, c.main)),
  }),
  stars: (c) => ({
    ear: stud(line('M0,0V30', GOLD, 1.8) + at(0, 36, star(22, GOLD) + star(16, c.main))),
    neck: chain(7, 56, (t) => star(23 - Math.abs(t) * 10, GOLD) + star(17 - Math.abs(t) * 8, c.main)),
  }),
  // The belt is placed on the robes' canvas, and piece.ts crops it to x 140 to 390 and y 515 to
  // 765; if it is moved or lengthened, that view has to follow.
  pendant: (c) => ({
    ear: stud(at(0, 4, hoop(8, c.main, 6))),
    belt: at(
      262,
      530,
      line('M30,-8Q0,10 0,60V150', GOLD, 3) +
        at(0, 62, enamelled(22, 18, c.main)) +
        fill('M-30,146Q0,110 30,146Q0,134 -30,146Z', c.main, `stroke="${GOLD}" stroke-width="3"`) +
        spread(3, (t) => at(t * 24, 148, tassel(t ? 52 : 76, c.main))),
    ),
  }),
}
