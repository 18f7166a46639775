// Lights, arms, food, flowers, music. Drawn like the things of items.ts.
import {
  around,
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
  JADE,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { bar, fold, leaf, oval, type Thing, tassel } from './shapes'

/**
 * Built once and shared by sword and swords. It stands upright around x 0, the light half on the
 * left, and the guard covers the blade's foot at y 14. The grips of both begin at y 20, where the
 * guard ends, so moving it means moving them.
 */
const blade =
  fill('M-6,14V-42L0,-56V14Z', '#F1ECE6') +
  fill('M6,14V-42L0,-56V14Z', '#B6B3C2') +
  fill('M-20,8C-8,14 8,14 20,8L16,20H-16Z', GOLD)

/**
 * As in the other sets, entries return fragments and later parts cover earlier ones. Food, people
 * and places keep some natural colours whatever main colour and accent are given.
 */
export const TREASURES: Record<string, Thing> = {
  // holders and lights
  pouch: (m, a, e) =>
    stack(
      fold('M0,-20H12C40,2 36,38 0,42Z', m),
      at(0, 14, e(a, m), 0, 0.36),
      fold('M0,-22H12L22,-42L10,-36L0,-44Z', lit(m)),
      line('M-16,-20H16', GOLD, 6),
      tassel(-24, -8),
    ),
  chest: (m) =>
    stack(
      fold('M0,-34H32L42,-8H0Z', lit(m, 0.12)),
      fold('M0,-8H42V34H0Z', m),
      line('M-42,-8H42M-30,-34V34M30,-34V34', GOLD, 5),
      disc(0, -2, 11, GOLD),
      fill('M-3,-6H3V6H-3Z', INK),
    ),
  // The bright oval is shifted 3 to the left and 3 narrower, so it spans -34 to 28 and leaves a
  // dark edge from 28 to 34 on the right only. The two gold caps cover the body's ends at y -30
  // and 30.
  lantern: (m) =>
    stack(
      line('M0,-46V-34', GOLD, 3),
      oval(0, 0, 34, 30, dark(m)),
      oval(-3, 0, 31, 30, m),
      oval(-3, 0, 11, 30, lit(m, 0.4)),
      bar(-15, -36, 30, 9, GOLD, 2),
      bar(-15, 27, 30, 9, GOLD, 2),
      tassel(0, 37),
    ),
  // The holder begins at y 26 and the candle ends at 28, so the overlap of 2 leaves no gap between
  // them.
  candle: (m) =>
    stack(
      bar(-12, -14, 24, 42, m, 2),
      bar(0, -14, 12, 42, dark(m), 2),
      fill('M-12,-14H12V-6C8,2 6,-4 2,-2C-2,6 -6,-2 -12,0Z', lit(m, 0.35)),
      at(0, -30, EMBLEMS.flame('#F6B24E', '#FFF0C8'), 0, 0.34),
      fold('M0,26H28L20,36H8V42H0Z', GOLD),
    ),
  cracker: (m) =>
    stack(
      line('M0,-48V-38', GOLD, 3),
      each([-26, -8, 10, 28], (y, i) => {
        // Rows alternate between red and the main colour, starting with red. The turn comes from
        // the side, x * -2.4, so the left one of a pair gets 31.2 and the right one -31.2, and
        // they lean as mirror images.
        const colour = i % 2 ? m : RED
        return each([-13, 13], (x) =>
          at(
            x,
            y,
            bar(-7, -12, 14, 24, colour, 3) + bar(1, -12, 6, 24, dark(colour), 3) + line('M-7,-8H7M-7,8H7', GOLD, 2.5),
            x * -2.4,
          ),
        )
      }),
      disc(0, -36, 7, GOLD),
    ),
  // arms
  sword: (m, a) =>
    at(
      3,
      -5,
      stack(blade, line('M0,8V-38', m, 3), bar(-4.5, 20, 9, 24, m, 2), disc(0, 47, 6, GOLD), tassel(6, 44, a)),
      40,
      0.92,
    ),
  // One sword is turned by 42 about a point on the middle line, then mirrored, so the pair crosses
  // at 0,4.
  swords: (m) => both(0, at(0, 4, blade + bar(-4, 20, 8, 20, m, 2) + disc(0, 42, 5, GOLD), 42, 0.94)),
  // Drawn with the arrow level and then turned. The string must end at -6,-46 and -6,46, where the
  // wood ends.
  bow: (m, a) =>
    at(
      0,
      0,
      stack(
        line('M-6,-46C34,-30 34,30 -6,46', m, 9),
        line('M-6,-46V46', IVORY, 2.5),
        line('M20,-10V10', GOLD, 12),
        line('M-34,0H30', '#6B4A3A', 4),
        fill('M28,-8L46,0L28,8Z', GOLD),
        fill('M-44,-8L-30,0L-44,8L-34,0Z', a),
      ),
      -35,
    ),
  armour: (m, _a, e) =>
    stack(
      fold('M0,-32H14C28,-32 44,-24 46,-6L32,2V34C20,42 10,42 0,42Z', m),
      fill('M-14,-34C-8,-22 8,-22 14,-34L8,-40H-8Z', INK, 'opacity=".6"'),
      at(0, 2, e(GOLD, m), 0, 0.34),
      line('M-32,26C-12,34 12,34 32,26M-46,-6L-32,2M46,-6L32,2'),
    ),
  // The second fold starts at x 18, not on the middle line, so it gives two separate cheek pieces
  // with a gap of 36 for the face. The gold line at y 13 covers the joint between them and the
  // dome.
  helmet: (m, a) =>
    stack(
      line('M0,-34V-46', GOLD, 5),
      fill('M0,-44C18,-54 30,-44 40,-50C36,-34 16,-32 0,-38Z', RED),
      fold('M0,-34C30,-34 38,-8 36,14H0Z', m),
      fold('M18,12H38L34,42L20,34Z', dark(m, 0.15)),
      line('M-38,13H38', GOLD, 7),
      disc(0, -6, 9, a),
    ),
  // food, flowers, treasures
  peach: (m) =>
    stack(
      at(0, -22, leaf(-60, 0.75) + leaf(45, 0.7)),
      fold('M0,-24C10,-40 40,-34 38,0C36,26 14,36 0,42Z', lit(m, 0.3), 0.16),
      crescent(-24, -14, -20, 20, 6, 6, lit(m, 0.65)),
    ),
  // The darker ring of twelve lies 4 lower than the light one, and that strip is the thickness of
  // the cake. The emblem uses the two crust colours, so it looks pressed in, whatever colours were
  // passed.
  mooncake: (_m, _a, e) =>
    stack(
      around(12, disc(0, -32, 10, '#9C5A22')),
      at(
        0,
        -4,
        around(12, disc(0, -32, 10, '#D18D3C')) +
          disc(0, 0, 33, '#D18D3C') +
          disc(0, 0, 27, 'none', 'stroke="#9C5A22" stroke-width="3"') +
          at(0, 0, e('#9C5A22', '#D18D3C'), 0, 0.42),
      ),
    ),
  ginseng: () =>
    stack(
      leaf(-20, 0.8),
      leaf(20, 0.8),
      fold('M0,-10C20,-8 22,8 12,18C24,28 22,40 26,50C16,42 8,36 4,26L0,44Z', '#E2BE86', 0.2),
      crescent(-10, 2, 10, 2, 2, 2.5, '#A9783E'),
      crescent(-8, 12, 8, 12, 2, 2.5, '#A9783E'),
      disc(0, -44, 5, RED),
      disc(9, -40, 5, RED),
      disc(-9, -40, 5, RED),
    ),
  // Leaf and flower are joined before they are placed, so that they shrink together.
  lotus: (m) =>
    at(
      0,
      0,
      fill('M-50,24C-26,44 26,44 50,24C26,18 -26,18 -50,24Z', '#3F8468') + EMBLEMS.lotus(lit(m, 0.4), m),
      0,
      0.9,
    ),
  // Leaves point up when not turned, so 130, 180 and 230 spread them below the flower. The
  // smaller, paler blossom is turned by 22 so that its petals do not repeat those beneath.
  peony: (m) =>
    stack(
      each([130, 180, 230], (turn) => leaf(turn, 1.05)),
      at(0, 0, EMBLEMS.peony(mix(m, '#E88C84', 0.3), GOLD), 0, 0.86),
      at(0, 0, EMBLEMS.peony(lit(m, 0.35), GOLD), 22, 0.52),
    ),
  // The order makes the depth: lower shell, ribs, pearl, then upper shell. The pearl's top at y
  // -27 lies just behind the upper shell's inner edge at -24. Ribs start at half their x, from 15
  // to 30 for the outermost, and so spread like a fan.
  pearl: (m) =>
    stack(
      fill('M-44,8C-34,44 34,44 44,8C24,18 -24,18 -44,8Z', dark(m)),
      each([-30, -15, 0, 15, 30], (x) => line(`M${x * 0.5},38L${x},16`, lit(m), 3)),
      disc(0, -4, 23, '#D9CFE0'),
      disc(-2, -6, 21, '#F7F1EE'),
      crescent(-14, -8, 2, -22, -4, 5, '#FFFFFF'),
      fill('M-44,8C-30,-34 -24,-36 0,-42C24,-36 30,-34 44,8C30,-12 14,-24 0,-24C-14,-24 -30,-12 -44,8Z', m),
    ),
  // music
  drum: (_m, a) =>
    stack(
      fold('M0,-26H40C44,-8 44,8 40,26H0Z', RED),
      each([-30, -10, 10, 30], (x) => disc(x, 20, 3, GOLD)),
      oval(0, -26, 40, 13, IVORY, `stroke="${GOLD}" stroke-width="4"`),
      line('M-40,-46L-4,-26M42,-48L8,-28', '#6B2F2A', 5),
      disc(-4, -27, 5, a),
      disc(8, -29, 5, a),
    ),
  // The darker strip repeats the right side of the body from x 2 on and has to follow its outline.
  zither: (_m, a) =>
    at(
      0,
      0,
      stack(
        fill('M-14,-50C-4,-54 4,-54 14,-50L18,46C6,52 -6,52 -18,46Z', '#5A2A2E'),
        fill('M2,-53C6,-53 10,-52 14,-50L18,46C12,49 8,50 2,50Z', '#431C28'),
        each([-8, -3, 2, 7], (x) => line(`M${x},-46V44`, lit(GOLD, 0.4), 1.6)),
        line('M-15,-38H15M-17,34H17'),
        tassel(0, 48, a),
      ),
      38,
      0.92,
    ),
  // people and places, for menus
  people: (m, a) =>
    stack(
      each(
        [
          [20, 0.82, a],
          [-12, 1, m],
        ],
        (x, size, colour) =>
          at(
            x,
            6,
            stack(
              fill('M-30,34C-28,2 -16,-4 0,-4C16,-4 28,2 30,34Z', colour),
              fill('M-10,-6L0,12L10,-6Z', IVORY),
              disc(0, -20, 15, '#F8E3CC'),
              fill('M-17,-16C-20,-46 20,-46 17,-16C10,-28 -6,-30 -17,-16Z', '#2B1830'),
              disc(0, -42, 7, '#2B1830'),
              line('M-6,-38H6', GOLD, 3),
            ),
            0,
            size,
          ),
      ),
    ),
  // The blanket begins at y 6 and the head ends at 11, so the blanket must come later to tuck in
  // the chin.
  cradle: (m) =>
    stack(
      disc(0, -6, 17, '#F8E3CC'),
      fill('M-18,-6C-20,-32 20,-32 18,-6C10,-14 -10,-14 -18,-6Z', '#2B1830'),
      disc(-14, -26, 7, '#2B1830'),
      disc(14, -26, 7, '#2B1830'),
      fold('M0,6C14,2 28,8 34,10C32,30 18,38 0,38Z', m),
      at(0, 22, EMBLEMS.plum(GOLD, m), 0, 0.2),
      line('M-40,30C-24,50 24,50 40,30', GOLD_DEEP, 6),
    ),
  // The roof comes after the wall and hides its top at y -10. The opening is painted in ink, not
  // cut out, and no colours are taken, so the gate always looks the same.
  gate: () =>
    stack(
      fill('M-36,-10H36V38H-36Z', '#8E2A2A'),
      fill('M-12,8C-12,-4 12,-4 12,8V38H-12Z', INK),
      fold('M0,-38H22C28,-22 38,-14 50,-16C44,-4 30,-2 0,-2Z', JADE),
      line('M-50,-15C-40,-3 40,-3 50,-15'),
      line('M-24,-38H24', GOLD, 5),
      bar(-31, 0, 9, 38, RED),
      bar(22, 0, 9, 38, RED),
    ),
}
