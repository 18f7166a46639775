// Tools, toys, music and gifts. Drawn like the things of items.ts.
import {
  around,
  at,
  both,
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
  RED,
  stack,
} from '../paper'
import { BAMBOO, bar, fold, oval, PORCELAIN, STEEL, STEEL_DARK, type Thing, tassel, WOOD, WOOD_DARK } from './shapes'

/**
 * Wood, steel and bamboo keep fixed colours, so in many of these the main colour only tints a
 * grip, a sail or a binding. Later parts of a stack cover earlier ones.
 */
export const TOOLS: Record<string, Thing> = {
  // tools and travel
  rod: (m, _a) =>
    stack(
      line('M-42,44L34,-44', BAMBOO, 6),
      line('M-42,44L-20,19', m, 9),
      line('M-28,28L-26,26M-10,7L-8,5M8,-14L10,-16', dark(BAMBOO), 8),
      line('M34,-44C44,-20 38,4 40,18', IVORY, 2.5),
      at(40, 24, fold('M0,-9C8,-6 8,4 0,9Z', RED) + line('M0,9V18', GOLD, 3)),
      `<circle cx="-16" cy="24" r="9" fill="${GOLD_DEEP}"/>`,
      disc(-16, 24, 4, GOLD),
    ),
  // Drawn upright, then turned by 40 and shrunk a little. The dark half of the blade repeats the
  // right side of the steel shape, so the two paths change together. The collar from y 0 to 12
  // hides the place where the shaft, ending at 10, enters the blade at 4.
  shovel: (m, _a) =>
    at(
      0,
      0,
      stack(
        line('M0,-44V10', WOOD, 8),
        line('M-12,-46H12', WOOD_DARK, 9),
        fill('M-20,4H20V26C20,40 8,50 0,56C-8,50 -20,40 -20,26Z', STEEL),
        fill('M0,4H20V26C20,40 8,50 0,56Z', STEEL_DARK),
        bar(-8, 0, 16, 12, m, 2),
      ),
      40,
      0.94,
    ),
  // The shaft comes first and runs up behind the head; the square collar then covers the crossing.
  // The darker steel follows the right half of the head's curve and has to be kept in step with
  // it.
  pickaxe: (m, _a) =>
    at(
      0,
      0,
      stack(
        line('M0,-30V54', WOOD, 8),
        fill('M-50,-16C-34,-46 34,-46 50,-16C30,-30 12,-28 0,-28C-12,-28 -30,-30 -50,-16Z', STEEL),
        fill('M0,-38C22,-38 42,-32 50,-16C30,-30 12,-28 0,-28Z', STEEL_DARK),
        bar(-9, -42, 18, 18, m, 2),
        disc(0, -33, 3.5, GOLD),
      ),
      34,
      0.94,
    ),
  torch: (m) =>
    at(
      0,
      0,
      stack(
        line('M0,4V54', WOOD, 9),
        fold('M0,-6H16L10,14H0Z', m),
        line('M-16,-6H16', GOLD, 5),
        at(0, -32, EMBLEMS.flame('#E8622E', '#FBD77A'), 0, 0.62),
      ),
      16,
    ),
  // The pole is drawn first and passes behind the cabin: it reaches 54 to each side and the cabin
  // 32, so 22 stick out for the bearers. The tassels at 36 hang under the roof, which ends at 40.
  sedan: (m, a, _e) =>
    stack(
      line('M-54,20H54', WOOD, 6),
      fold('M0,-26H32V34H0Z', m),
      fold('M0,-48L40,-26H0Z', a),
      line('M-40,-26H40', GOLD, 5),
      disc(0, -48, 6, GOLD),
      bar(-13, -14, 26, 34, dark(m, 0.5)),
      fill('M-13,-14H13C8,-2 -8,-2 -13,-14Z', lit(m, 0.3)),
      both(0, tassel(36, -16, a)),
      bar(-32, 34, 8, 8, WOOD_DARK),
      bar(24, 34, 8, 8, WOOD_DARK),
    ),
  // The hull comes before the awning and the mast, so that both seem to stand in it, and the water
  // last, so that it runs in front of the boat.
  boat: (m, _a) =>
    stack(
      fill('M-50,10C-30,26 30,26 52,4C46,30 30,40 0,40C-30,40 -46,30 -50,10Z', WOOD),
      fill('M0,22C24,22 40,14 52,4C46,30 30,40 0,40Z', WOOD_DARK),
      fill('M-26,14V-4C-20,-18 12,-18 18,-4V14C4,20 -14,20 -26,14Z', BAMBOO),
      line('M-26,-2C-20,-12 12,-12 18,-2', WOOD, 4),
      line('M28,10V-46', WOOD_DARK, 5),
      fill('M30,-44C46,-34 46,-14 32,-2Z', m),
      disc(28, -48, 4, GOLD),
      line('M-54,46C-40,38 -30,52 -14,46C2,38 12,52 28,46C40,40 48,46 54,46', JADE, 4),
    ),
  // toys, music, gifts
  pipa: (m, _a, e) =>
    at(
      0,
      2,
      stack(
        line('M0,-16V-48', WOOD_DARK, 9),
        line('M-13,-44H13M-13,-36H13', GOLD, 4),
        fold('M0,-18C10,-18 32,10 32,26C32,42 18,48 0,48Z', m),
        disc(0, 10, 13, dark(m, 0.4)),
        at(0, 10, e(GOLD, m), 0, 0.2),
        each([-5, -1.7, 1.7, 5], (x) => line(`M${x},-42V36`, IVORY, 1.5)),
        bar(-14, 34, 28, 6, GOLD, 2),
      ),
      26,
    ),
  // The two dark lines end where the flaring side is at their height, 26 at y -4 and about 31 at y
  // 18, so a new outline needs new ends. The clapper is painted last and laps over the lower edge
  // at y 30.
  bell: (m, a) =>
    stack(
      disc(0, -40, 8, 'none', `stroke="${GOLD_DEEP}" stroke-width="5"`),
      fold('M0,-32C16,-32 24,-22 26,-4C28,14 32,22 36,30H0Z', m, 0.3),
      line('M-26,-4H26M-31,18H31', dark(m, 0.45), 4),
      each([-14, 0, 14], (x) => disc(x, -14, 3, a) + disc(x, 7, 3.5, a)),
      disc(0, 34, 8, a),
    ),
  // The pattern is moved to -1,-6, the centre of the bright disc, because around turns things
  // about the origin. The gold diamonds are turned by 45 first and so fall between the four
  // petals. The dark disc, 2 lower and 1 to the right, is left showing as shade.
  ball: (m, a) =>
    stack(
      line('M0,-56V-38', GOLD, 4),
      disc(0, -4, 36, dark(m)),
      disc(-1, -6, 35, m),
      at(
        -1,
        -6,
        around(4, fill('M0,0C16,-12 16,-26 0,-34C-16,-26 -16,-12 0,0Z', a)) +
          around(4, at(0, 0, fill('M0,-8L7,-18L0,-28L-7,-18Z', GOLD), 45)) +
          disc(0, 0, 7, GOLD),
      ),
      tassel(-10, 35),
      tassel(0, 37, JADE),
      tassel(10, 35),
    ),
  // The first shape is the whole outline; the two side faces are laid over it from their common
  // corner at 0,-2, and what stays bare is the top. It shows one, the left side three and the
  // right side four, with one and four in red. The spots are ovals because the faces are seen at a
  // slant.
  dice: () =>
    stack(
      fill('M0,-44L38,-24V20L0,42L-38,20V-24Z', PORCELAIN),
      fill('M0,-2L38,-24V20L0,42Z', dark(PORCELAIN, 0.28)),
      fill('M0,-2L-38,-24V20L0,42Z', dark(PORCELAIN, 0.1)),
      oval(0, -23, 11, 6.5, RED),
      each(
        [
          [-28, -2],
          [-11, 22],
          [-19, 9],
        ],
        (x, y) => oval(x, y, 5, 6.5, INK),
      ),
      each(
        [
          [12, 8],
          [27, 14],
          [12, 24],
          [27, -2],
        ],
        (x, y) => oval(x, y, 4.6, 6.2, RED),
      ),
    ),
  // The tails come first so that the wings cover their upper ends. Only the wings are mirrored;
  // the body, eyes and beak lie on the middle line and are drawn once, over the seam.
  kite: (m, a) =>
    at(
      0,
      -4,
      stack(
        fill('M4,20L-14,52L-2,44L4,56L10,44L22,52Z', a),
        both(
          0,
          fill('M0,-18C20,-34 44,-30 52,-14C36,-10 24,2 8,20L0,24Z', m) +
            fill('M20,-22C32,-26 42,-22 48,-15C38,-14 28,-8 20,0Z', lit(m, 0.35)) +
            disc(28, -15, 5, a),
        ),
        fold('M0,-38C12,-36 12,-22 8,-10C14,6 8,18 0,26Z', dark(m, 0.1)),
        disc(-5, -26, 3, IVORY),
        disc(5, -26, 3, IVORY),
        fill('M-4,-20H4L0,-13Z', GOLD),
      ),
      18,
    ),
  // The lid is 42 wide to each side against 36 for the box and reaches down to y -4, over the
  // box's top at -8. The ribbon is 62 high to run from the lid's top to the foot at 40, and the
  // knot hides the place where the loops meet.
  gift: (m, a) =>
    stack(
      fold('M0,-8H36V40H0Z', m),
      fold('M0,-22H42V-4H0Z', lit(m, 0.14)),
      bar(-7, -22, 14, 62, a),
      both(
        0,
        fill('M2,-24C8,-46 34,-50 36,-36C36,-26 16,-22 2,-22Z', a) +
          fill('M10,-28C16,-38 28,-40 29,-35C28,-30 18,-27 10,-28Z', dark(a, 0.3)),
      ),
      disc(0, -24, 8, GOLD),
    ),
  // The third number of each row is the size of that emblem. The shade is weaker than usual, 0.16,
  // to keep the shell pale, and the basket comes last to hide the egg's lower end.
  egg: (m, _a, e) =>
    stack(
      fold('M0,-46C18,-46 34,-10 34,12C34,32 18,42 0,42Z', lit(m, 0.35), 0.16),
      each(
        [
          [-14, -14, 0.2],
          [14, 4, 0.2],
          [-10, 20, 0.24],
        ],
        (x, y, size) => at(x, y, e(m, lit(m, 0.5)), 0, size),
      ),
      fill('M-40,30C-20,20 20,20 40,30C34,46 -34,46 -40,30Z', BAMBOO),
      line('M-36,32C-20,40 20,40 36,32M-30,38L-18,28M0,40L6,28M30,38L20,28', WOOD, 3),
    ),
}
