// Clothes, food and furniture: what fills palace and kitchen. Drawn like the things of items.ts.
import {
  at,
  both,
  crescent,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { BAMBOO, bar, fold, leaf, oval, PORCELAIN, type Thing, WOOD, WOOD_DARK } from './shapes'

/**
 * Parameters as in goods.ts, with an underscore before one that the drawing does not use. What
 * lies behind is painted first. In FORMS these entries replace those of ITEMS, TREASURES and
 * CHARMS under the same name, and give way to TOOLS, GOODS and DISH_FORMS.
 */
export const HOUSEHOLD: Record<string, Thing> = {
  // dress
  gown: (m, a, e) =>
    stack(
      fold('M0,-38H14C30,-36 44,-24 50,8L30,14L26,2V42H0Z', m),
      fill('M-12,-40L6,-4L-2,6L-20,-36ZM12,-40L-14,8L-4,16L20,-36Z', IVORY),
      bar(-27, 4, 54, 11, a),
      line('M-27,4H27M-27,15H27', GOLD, 2.5),
      both(0, line('M50,7L30,13', GOLD, 5)),
      at(0, 30, e(lit(m, 0.4), m), 0, 0.2),
    ),
  // The far shoe comes first, smaller at 0.86 and darker; the near one, at place 1, has full size
  // and the plain dye and overlaps it. Swapping the two rows would put the wrong shoe in front.
  shoes: (m, a) =>
    stack(
      each(
        [
          [6, -12, 0.86],
          [-4, 12, 1],
        ],
        (x, y, size, i) =>
          at(
            x,
            y,
            stack(
              fill(
                'M-42,-8C-40,-20 -22,-18 -14,-8C2,6 24,4 34,-14C44,-18 48,-6 42,2C30,20 -20,24 -40,18Z',
                i ? m : dark(m, 0.22),
              ),
              fill('M-36,-10C-34,-16 -22,-14 -16,-6C-8,2 0,4 8,3L4,8C-16,10 -32,4 -36,-10Z', INK),
              fill('M-40,14C-20,24 30,20 42,2L40,12C26,28 -24,28 -40,22Z', IVORY),
              at(24, 2, EMBLEMS.plum(a, GOLD), 0, 0.2),
            ),
            0,
            size,
          ),
      ),
    ),
  // The cords are painted before the face, which hides where they are fastened. The face keeps its
  // own pale colour whatever the dye; m shows just in the marks above and below the eyes.
  mask: (m, _a) =>
    stack(
      line('M-38,-6C-52,6 -48,24 -44,34M38,-6C52,6 48,24 44,34', RED, 4),
      fold('M0,-30C8,-34 16,-34 20,-36L36,-52L38,-14C40,14 20,36 0,42Z', '#F6EFE2', 0.12),
      both(
        0,
        stack(
          fill('M22,-32L34,-44L35,-22Z', m),
          fill('M8,0C14,-8 26,-8 31,-12C30,0 18,6 8,0Z', INK),
          fill('M12,10C20,10 28,6 32,0C30,14 20,18 12,16Z', m),
        ),
      ),
      at(0, -18, EMBLEMS.flame(RED, GOLD), 0, 0.2),
      disc(0, 22, 4.5, INK),
      line('M0,27V31', INK, 3),
    ),
  // The lid stands behind the box. The box is a dark oval at y = 26 with one of the same size at
  // 20 above it, so the lower 6 units show as its side. The paste itself has a fixed colour: the
  // dye appears on the lid and that side.
  rouge: (m, _a) =>
    stack(
      at(
        4,
        -22,
        disc(0, 0, 27, dark(m)) +
          disc(-1, -2, 26, m) +
          disc(-1, -2, 20, '#CFE0DA') +
          crescent(-13, -4, 5, -17, -5, 4, IVORY),
      ),
      oval(-2, 26, 38, 18, dark(m, 0.35)),
      oval(-2, 20, 38, 18, GOLD),
      oval(-2, 20, 32, 14, '#F8E3CC'),
      oval(-2, 20, 24, 9, '#D9486A'),
      at(30, 6, line('M0,0L18,-30', GOLD_DEEP, 5) + fill('M-7,10C-4,-2 4,-4 8,0C8,8 2,14 -7,10Z', '#F2A4A8')),
    ),
  // kitchen
  wine: (m, _a, e) =>
    stack(
      fold('M0,-24H16C40,-16 40,24 20,42H0Z', m),
      fold('M0,-44H20L24,-26H0Z', RED),
      line('M-20,-25H20', GOLD, 6),
      fill('M0,-12L20,8L0,28L-20,8Z', IVORY),
      at(0, 8, e(RED, IVORY), 0, 0.2),
    ),
  // The buns are painted first and the basket hides their lower part. The three pleats of a bun
  // start at x - 9, x and x + 9, the outer two lower and bent opposite ways by d / -9, and meet at
  // x, y - 3, where the red dot covers the join. The shade on the right half starts at 7.5 because
  // that is the height of the rim's curve at x = 0; change the curve and the shade has to change
  // with it.
  steamer: (m) =>
    stack(
      line('M-20,-36C-26,-43 -14,-47 -20,-55M2,-40C-4,-47 8,-51 2,-59M24,-36C18,-43 30,-47 24,-55', '#E9D9C4', 4),
      each(
        [
          [-23, -8],
          [23, -8],
          [0, -13],
        ],
        (x, y) =>
          disc(x, y, 19, '#CDB294') +
          disc(x - 1, y - 1, 17, PORCELAIN) +
          each([-9, 0, 9], (d) => crescent(x + d, y - 11 + Math.abs(d) * 0.4, x, y - 3, d / -9, 2, '#CDB294')) +
          disc(x, y - 3, 2.8, RED),
      ),
      fill('M-42,0C-20,10 20,10 42,0V14C20,24 -20,24 -42,14Z', m),
      fill('M-42,18C-20,28 20,28 42,18V34C20,44 -20,44 -42,34Z', m),
      fill(
        'M0,7.5C16,7 30,5 42,0V14C30,19 16,21 0,21.5ZM0,25.5C16,25 30,23 42,18V34C30,39 16,41 0,41.5Z',
        dark(m, 0.2),
      ),
      line('M-42,0C-20,10 20,10 42,0M-42,16C-20,26 20,26 42,16M-42,34C-20,44 20,44 42,34', WOOD, 4),
    ),
  // Takes no colours at all, so neither dye nor emblem alters it. The balls have radius 14 and
  // stand 22 apart: each lower one covers a little of the one above.
  skewer: () =>
    at(
      0,
      0,
      line('M0,-50V56', BAMBOO, 5) +
        each(
          [-34, -12, 10, 32],
          (y) =>
            disc(1, y + 1, 15, dark(RED)) + disc(0, y, 14, RED) + crescent(-9, y - 3, 1, y - 11, -3, 3.4, '#F6B09A'),
        ),
      32,
      0.96,
    ),
  // The chopsticks come before the soup, which hides their lower ends, and the bowl's front comes
  // after the noodles and covers the near half of their oval.
  noodles: (m, _a) =>
    stack(
      line('M14,-14L44,-52M20,-12L52,-46', WOOD, 4),
      oval(0, -6, 42, 13, dark(m, 0.35)),
      oval(0, -8, 38, 10, '#F1C979'),
      line('M-28,-10C-18,-16 -8,-4 2,-10C12,-16 20,-6 28,-10', '#C98F3C', 3.5),
      disc(-12, -11, 8, IVORY),
      disc(-12, -11, 4, '#F2A23C'),
      leaf(70, 0.4),
      fold('M0,-2H42C40,22 26,34 14,36V42H0Z', m),
      line('M-42,-3C-20,8 20,8 42,-3', GOLD, 4),
      at(0, 20, EMBLEMS.wave(lit(m, 0.45), m), 0, 0.22),
    ),
  zongzi: () =>
    stack(
      fold('M0,-42C10,-40 44,22 44,30C34,42 10,42 0,42Z', '#4B8C6C'),
      line('M0,-40C-10,-10 -22,20 -36,36M0,-40C10,-10 22,20 36,36', '#7DB592', 2.5),
      line('M-32,8C-10,18 10,18 32,8M-20,-12C-6,-4 6,-4 20,-12', RED, 5),
      line('M0,14L-10,30M0,14L12,28', RED, 4),
      disc(0, 14, 5, RED),
    ),
  // Tail and back fin are painted before the body, which covers their roots; the patches, the eye
  // and the belly fin lie on top of it.
  fish: (m, _a) => {
    // Blending the dye with a fixed orange red keeps a fish of any dye warm in tone. Tail,
    // patches, whisker and belly fin share this colour, and its darker shade draws the back fin
    // and the gill.
    const c = mix(m, '#E2593C', 0.45)
    return at(
      0,
      0,
      stack(
        fill('M20,0C30,-6 34,-26 52,-26C50,-14 44,-8 38,0C46,8 52,16 50,28C34,24 28,8 20,0Z', c),
        fill('M-16,-16C-8,-32 14,-32 24,-14Z', dark(c)),
        fill('M-48,3C-42,-20 0,-28 28,0C0,24 -38,24 -48,3Z', '#F8EADB'),
        fill('M-22,-17C-14,-10 -14,2 -24,-2C-32,-6 -34,-10 -32,-13ZM-8,-19C8,-20 18,-10 24,-3C14,4 4,-2 -2,-6Z', c),
        fill('M-44,9C-20,18 8,16 28,0C0,24 -34,22 -44,9Z', dark(IVORY, 0.16)),
        line('M-22,-12C-17,-4 -18,6 -23,13', dark(c), 2.5),
        disc(-36, -2, 4.5, INK),
        disc(-37, -3.4, 1.6, IVORY),
        line('M-47,5C-54,6 -54,12 -58,12', c, 2.5),
        fill('M-14,12C-10,24 2,32 10,28C8,20 4,14 0,12Z', c),
      ),
      -24,
    )
  },
  // Lid and belly are two shapes that meet at y = -6, the belly darker; the gold line is painted
  // over that seam.
  pot: (m, _a) =>
    stack(
      line('M-12,-36C-18,-44 -6,-48 -12,-56M12,-36C6,-44 18,-48 12,-56', '#E9D9C4', 4),
      line('M-40,2H-50V12M40,2H50V12', GOLD_DEEP, 6),
      fold('M0,-6H40C42,20 30,34 20,36H0Z', dark(m, 0.25)),
      fold('M0,-28C22,-28 36,-18 40,-6H0Z', m),
      line('M-42,-6H42', GOLD, 5),
      disc(0, -31, 6, GOLD),
      fill('M-26,36H26L20,46H-20Z', INK),
      at(0, 44, EMBLEMS.flame('#F2A23C', '#FBE3A4'), 0, 0.18),
    ),
  // Six bands of 14, each given by its half width. Band i runs from 14i - 44 to 14i - 30, so the
  // next begins where it ends, and the last ends at 40, on the board. T mirrors the control point
  // of Q, which rounds the lower corner like the upper one. More bands would run down over the
  // board.
  hive: () =>
    stack(
      bar(-44, 40, 88, 9, WOOD, 3),
      each([14, 26, 36, 42, 44, 40], (half, i) =>
        fold(
          `M0,${14 * i - 44}H${half - 6}Q${half},${14 * i - 44} ${half},${14 * i - 37}T${half - 6},${14 * i - 30}H0Z`,
          i % 2 ? BAMBOO : '#E8B04A',
        ),
      ),
      fill('M-12,40V26A12,12 0 0 1 12,26V40Z', INK),
      each(
        [
          [-40, -34, 20],
          [42, -22, -24],
        ],
        (x, y, turn) =>
          at(
            x,
            y,
            stack(
              oval(-3, -8, 5, 8, IVORY),
              oval(5, -8, 5, 8, IVORY),
              oval(0, 0, 10, 7, GOLD),
              line('M-3,-6V6M4,-5V5', INK, 3),
            ),
            turn,
          ),
      ),
    ),
  // furniture
  screen: (m, a, e) =>
    stack(
      each(
        [
          [-31, 1],
          [0, 0],
          [31, 1],
        ],
        (x, side, i) =>
          stack(
            bar(x - 15, -40 - side * 4, 30, 80, WOOD),
            bar(x - 11, -35 - side * 4, 22, 58, i === 2 ? dark(m, 0.2) : i ? m : lit(m, 0.16)),
            bar(x - 11, 27 - side * 4, 22, 9, i === 2 ? dark(a, 0.2) : a),
            bar(x - 13, 40 - side * 4, 5, 6, WOOD_DARK),
            bar(x + 8, 40 - side * 4, 5, 6, WOOD_DARK),
          ),
      ),
      at(0, -8, e(GOLD, m), 0, 0.2),
      line('M-31,6C-28,-10 -36,-20 -30,-34M31,8C34,-8 26,-18 32,-32', GOLD, 3),
      disc(-34, -22, 4, '#F2A4A8'),
      disc(-27, -10, 4, '#F2A4A8'),
      disc(28, -20, 4, '#F2A4A8'),
      disc(34, -6, 4, '#F2A4A8'),
    ),
  // Painted from the back panel forward: the seat covers the posts where they pass behind it, and
  // the front legs start at its lower edge, y = 22. The dye is on the seat alone.
  chair: (m, _a, e) =>
    stack(
      fill('M-30,-46C-20,-54 20,-54 30,-46V-38H-30Z', WOOD),
      bar(-26, -44, 7, 90, WOOD),
      bar(19, -44, 7, 90, WOOD_DARK),
      bar(-12, -40, 24, 44, dark(WOOD, 0.1)),
      at(0, -20, e(GOLD, WOOD), 0, 0.2),
      line('M-36,-14H-22M36,-14H22M-36,-14V6M36,-14V6', WOOD, 6),
      fill('M-36,4H36L40,16H-40Z', m),
      fill('M-40,16H40V22H-40Z', dark(m)),
      bar(-38, 22, 7, 26, WOOD),
      bar(31, 22, 7, 26, WOOD_DARK),
      line('M-34,38H34', WOOD, 5),
    ),
  // Teapot and cups stand on the table top at y = -4: the pot is placed at -18 and reaches 14
  // down, the cups at -11 and reach 7. Shift one of these numbers and the other must make up for
  // it.
  table: (m, a) =>
    stack(
      fold('M0,-4H46L48,6H0Z', WOOD),
      fold('M0,6H42V14C32,16 30,18 30,22H0Z', dark(WOOD, 0.15)),
      both(0, fill('M34,10H44C44,26 38,34 44,42H34C32,32 34,22 34,10Z', WOOD_DARK)),
      at(-16, -18, fold('M0,-12H8C20,-6 18,12 8,14H0Z', m) + line('M15,-6L24,-12', dark(m), 5) + disc(0, -14, 4, GOLD)),
      each([12, 30], (x) => at(x, -11, fold('M0,-7H8C8,2 4,6 0,7Z', lit(a, 0.3)))),
    ),
  // The foliage comes after the trunk to hide the ends of its branches. Each tuft is two ovals
  // sized from r, the lighter one smaller and moved up and left: for r = 20, a dark 20 by 12
  // beneath a light 18 by 10.
  bonsai: (m, a) =>
    stack(
      fold('M0,20H32L26,40H0Z', m),
      bar(-35, 15, 70, 9, dark(m, 0.2), 2),
      line('M2,16C-6,4 14,-2 6,-14C0,-22 -12,-18 -18,-24M8,-8C16,-14 22,-12 28,-18', WOOD_DARK, 8),
      each(
        [
          [-24, -28, 20],
          [26, -20, 17],
          [4, -38, 17],
        ],
        (x, y, r) => oval(x, y + 3, r, r * 0.6, '#2F6F58') + oval(x - 2, y - 1, r * 0.9, r * 0.5, '#5E9F7C'),
      ),
      disc(-30, -30, 3.5, a),
      disc(30, -22, 3.5, a),
      disc(6, -42, 3.5, a),
    ),
}
