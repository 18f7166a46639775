// What can be owned, about 90 wide and high around the origin. m: main colour, a: accent, e: an emblem (colour, detail).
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
  JADE,
  line,
  lit,
  RED,
  stack,
} from '../paper'
import { bar, fold, type Thing, tassel } from './shapes'

/**
 * Both coins are drawn around their own origin and then placed, the upper right one second, so
 * that it overlaps the other. The deep disc sits 3 lower than the metal one and shows below it as
 * the rim. The square hole is painted, not cut out, and the cord begins at 12,-8, the centre of
 * the upper coin, to look threaded through it.
 */
const coins = (metal: string, deep: string, cord: string): string =>
  stack(
    each(
      [
        [-14, 14],
        [12, -8],
      ],
      (x, y) =>
        at(
          x,
          y,
          disc(0, 3, 27, deep) +
            disc(0, 0, 27, metal) +
            disc(0, 0, 20, 'none', `stroke="${deep}" stroke-width="2.5"`) +
            fill('M-7,-7H7V7H-7Z', '#5A2A2A'),
        ),
    ),
    line('M12,-8C20,-30 34,-30 36,-42', cord, 4),
  )

/**
 * Entries return bare fragments with no svg element around them. Within a stack, later parts are
 * painted over earlier ones, so a change of order changes what is hidden. The second colour given
 * to an emblem is the one it stands on, as in e(a, m) on a body of colour m. An underscore marks a
 * colour that is not used but keeps the next parameter in its place.
 */
export const ITEMS: Record<string, Thing> = {
  // vessels
  vase: (m, a, e) =>
    stack(
      fold('M0,-38H11L9,-24C30,-16 36,10 14,40H0Z', m),
      at(0, 6, e(a, m), 0, 0.34),
      bar(-14, -44, 28, 8, GOLD, 2),
      bar(-16, 37, 32, 7, GOLD, 2),
    ),
  // The half outline narrows to x 9 at y -5, and the band from -11 to 11 at that height covers the
  // waist where the two bulbs meet.
  gourd: (m, a) =>
    stack(
      fold('M0,-34C17,-32 18,-10 9,-5C32,0 34,38 0,42Z', m),
      line('M0,-34C0,-42 8,-44 12,-42', '#5B2E2E', 5),
      line('M-11,-5H11', a, 7),
      tassel(15, 8, a),
    ),
  // Handle and spout come first, so that the body hides their inner ends. The lid ends at y -18,
  // where the body begins, and is 20 wide to each side against the body's 18, which gives it a
  // small overhang.
  teapot: (m, a, e) =>
    stack(
      line('M-26,-6C-50,-12 -48,22 -24,20', dark(m), 8),
      fill('M24,8C36,4 34,-16 48,-20L44,-8C42,6 38,22 24,24Z', dark(m, 0.4)),
      fold('M0,-18H18C40,-6 36,34 14,36H0Z', m),
      at(0, 10, e(a, m), 0, 0.28),
      fold('M0,-30C14,-30 20,-24 20,-18H0Z', a),
      disc(0, -33, 6, GOLD),
    ),
  cup: (m, a) =>
    stack(
      fold('M0,-16H32C32,12 18,24 10,26V36H0Z', m),
      bar(-34, -20, 68, 8, GOLD, 3),
      bar(-16, 34, 32, 6, GOLD, 2),
      line('M-10,-30C-16,-38 -4,-42 -10,-50M10,-30C4,-38 16,-42 10,-50', lit(a, 0.5), 4),
    ),
  // The smoke starts at y -36, the centre of the knob, and is drawn first so that knob and lid
  // cover its root. Lid and bowl meet at y -16, and the gold line of width 6 at -14 hides that
  // seam.
  burner: (m, a) =>
    stack(
      line('M0,-36C-10,-42 8,-48 -2,-58', lit(a, 0.5), 4),
      line('M-34,-12C-46,-16 -46,-30 -36,-30M34,-12C46,-16 46,-30 36,-30', GOLD_DEEP, 6),
      fold('M0,-16H34C40,8 28,22 20,24L26,42H16L10,26H0Z', m),
      fold('M0,-34C18,-34 26,-26 28,-16H0Z', lit(m, 0.12)),
      line('M-35,-14H35', GOLD, 6),
      disc(0, -36, 6, GOLD),
      disc(0, 4, 8, a),
    ),
  // money and seals
  ingot: (m) =>
    stack(
      fold('M0,-8H16C28,-8 38,-14 46,-26C48,6 34,28 0,28Z', lit(m), 0.32),
      fill('M-26,-8C-22,-34 22,-34 26,-8C14,2 -14,2 -26,-8Z', lit(m, 0.5)),
      fill('M0,-28C16,-28 24,-18 26,-8C18,-1 8,1 0,1Z', lit(m)),
    ),
  // The metal is fixed here and in taels, so only the accent, used for the cord, varies.
  coins: (_m, a) => coins(GOLD, GOLD_DEEP, a),
  taels: (_m, a) => coins('#E4E6EE', '#858AA3', a),
  // The hole is a half transparent dark disc over the jade, so nothing behind the ring shows
  // through it.
  jadering: (m, a) =>
    stack(
      disc(0, -8, 28, m),
      disc(-2, -10, 27, lit(m, 0.25)),
      disc(0, -8, 11, INK, 'opacity=".55"'),
      crescent(-20, -18, 4, -32, -5, 4, lit(m, 0.65)),
      line('M0,20V26'),
      tassel(0, 28, a),
    ),
  // The second bar covers the lower 6 of the first one's 14, which leaves 8 of bright red above a
  // darker edge.
  seal: (m) =>
    stack(
      fold('M0,-42C20,-42 22,-20 14,-8H0Z', lit(m, 0.15)),
      fold('M0,-10H26V24H0Z', lit(m, 0.15)),
      bar(-30, 22, 60, 14, RED, 2),
      bar(-30, 30, 60, 6, dark(RED), 2),
      disc(0, -26, 7, GOLD),
    ),
  // The gold line repeats the outline about 5 further in, 21 for 26 and 27 for 32. It is not
  // folded, so both its sides are written out and must follow any change to the half above.
  token: (m, a, e) =>
    stack(
      fold('M0,-56L26,-42V22L16,32H0Z', m),
      line('M0,-50L21,-39V20L13,27H-13L-21,20V-39Z', GOLD, 3),
      at(0, -12, e(a, m), 0, 0.36),
      tassel(0, 37, a),
    ),
  key: (m, a) =>
    at(
      0,
      0,
      line('M0,-2V42M0,26H14M0,40H18', m, 9) +
        disc(0, -22, 18, 'none', `stroke="${m}" stroke-width="9"`) +
        crescent(-14, -30, 8, -42, -4, 3, lit(m, 0.6)) +
        disc(0, 2, 7, a),
      30,
    ),
  // paper
  book: (m, a, e) =>
    stack(
      fill('M-30,-38H26L32,-32V42H-24L-30,36Z', dark(IVORY, 0.25)),
      fill('M-30,-38H26V36H-30Z', m),
      fill('M-30,-38H-18V36H-30Z', dark(m)),
      line('M-30,-26H-18M-30,-6H-18M-30,14H-18M-30,28H-18', GOLD, 2.5),
      bar(-8, -30, 20, 40, IVORY),
      at(2, -10, e(a, IVORY), 0, 0.16),
    ),
  // The rods are placed with each, not mirrored, so that the dark half lies on the right of both.
  // Each covers 7 to either side of x -38 or 38 and so hides the ends of the paper at -40 and 40.
  scroll: (m, a, e) =>
    stack(
      bar(-40, -22, 80, 46, IVORY),
      bar(-40, 8, 80, 16, dark(IVORY, 0.14)),
      at(0, 0, e(a, IVORY), 0, 0.34),
      each([-38, 38], (x) =>
        at(x, 0, bar(-7, -34, 14, 70, GOLD_DEEP, 3) + bar(-8, -26, 16, 54, m, 2) + bar(0, -26, 8, 54, dark(m), 2)),
      ),
    ),
  // The lower flap comes before the upper one, and the wax lies over the tip at 0,10. The emblem
  // takes its colours the other way round, e(m, a), because it stands on the accent.
  letter: (m, a, e) =>
    stack(
      fill('M-40,-26H40V30H-40Z', m),
      fill('M-40,30L0,-2L40,30Z', dark(m, 0.12)),
      fill('M-40,-26L0,10L40,-26Z', lit(m)),
      line('M-40,-26L0,10L40,-26', dark(m, 0.2), 3),
      disc(0, 8, 13, dark(a)),
      disc(0, 6, 12, a),
      at(0, 6, e(m, a), 0, 0.17),
    ),
  brush: (m, a) =>
    at(
      0,
      0,
      stack(
        bar(-5, -44, 10, 58, m, 3),
        bar(0, -44, 5, 58, dark(m), 3),
        bar(-7, 10, 14, 8, GOLD, 2),
        fill('M-8,18H8C10,32 4,42 0,52C-4,42 -10,32 -8,18Z', IVORY),
        fill('M-6,34H6C5,42 2,47 0,52C-2,47 -5,42 -6,34Z', INK),
        line('M0,-44V-52', a),
      ),
      35,
    ),
  // The two sheets are equally high, 72, but the rear one is 4 lower and shows as the edge of a
  // pile. No colours are taken, so it looks the same for whoever owns it.
  calendar: () =>
    stack(
      bar(-34, -34, 68, 72, dark(IVORY, 0.2), 5),
      bar(-34, -38, 68, 72, IVORY, 5),
      bar(-34, -38, 68, 22, RED, 5),
      line('M-18,-46V-32M18,-46V-32', GOLD, 7),
      at(0, 9, EMBLEMS.sun('#E2593C', '#F9C46B'), 0, 0.42),
    ),
  // dress and toilet
  foldingfan: (m, _a, e) =>
    at(
      0,
      2,
      stack(
        each([-66, -44, -22, 0, 22, 44, 66], (turn, i) =>
          at(0, 36, fill('M0,0L-15,-74L0,-80L15,-74Z', i % 2 ? m : lit(m, 0.25)), turn),
        ),
        at(0, 36, disc(0, 0, 20, dark(m)) + disc(0, 0, 6, GOLD)),
        at(0, -18, e(GOLD, m), 0, 0.3),
      ),
      0,
      0.66,
    ),
  roundfan: (m, a, e) =>
    stack(
      line('M0,16V38', GOLD_DEEP, 6),
      disc(0, -12, 33, GOLD),
      disc(0, -12, 28, m),
      at(0, -12, e(a, m), 0, 0.44),
      tassel(0, 37, a),
    ),
  // Drawn upright and turned as a whole, so the tassels lean with the pin.
  hairpin: (m, a) =>
    at(
      0,
      0,
      stack(
        fill('M-3,-10H3L2,54H-2Z', GOLD),
        at(0, -20, EMBLEMS.peony(m, GOLD), 0, 0.5),
        tassel(-20, -2, a),
        tassel(18, 2, JADE),
      ),
      28,
    ),
  // Each tooth is a relative path that narrows by 1 on both sides: for x -32 it runs from -34.5 to
  // -29.5 at the top and from -33.5 to -30.5 at the foot. With 8 from tooth to tooth and 5 of
  // width, gaps of 3 remain at the top.
  comb: (m, a) =>
    stack(
      fill('M-38,8C-36,-44 36,-44 38,8Z', GOLD),
      fill('M0,-31C26,-31 37,-16 38,8H0Z', GOLD_DEEP),
      disc(-20, -8, 7, a),
      disc(0, -16, 7, m),
      disc(20, -8, 7, a),
      each([-32, -24, -16, -8, 0, 8, 16, 24, 32], (x) => fill(`M${x - 2.5},8h5l-1,30h-3Z`, GOLD)),
    ),
  mirror: (_m, a) =>
    stack(
      bar(-5, 18, 10, 30, GOLD_DEEP, 4),
      disc(0, -10, 33, GOLD_DEEP),
      disc(0, -12, 32, GOLD),
      disc(0, -12, 24, '#BFD8D2'),
      crescent(-16, -14, 10, -30, -6, 6, '#F2F7F0'),
      disc(0, 46, 7, a),
    ),
  // The lower roll comes first. It spans y 1 to 27 and the upper one -21 to 5, so they overlap by
  // 4 and look piled up. Only the lower roll takes the accent; the loose end on the right belongs
  // to the main colour.
  silk: (m, a) =>
    stack(
      each(
        [
          [14, dark(a, 0.1)],
          [-8, m],
        ],
        (y, colour) =>
          at(
            0,
            y,
            fill('M-30,-13H34V13H-30Z', colour) +
              fill('M-30,1H34V13H-30Z', dark(colour)) +
              disc(-30, 0, 13, lit(colour, 0.5)) +
              disc(-30, 0, 7, 'none', `stroke="${dark(colour)}" stroke-width="2.5"`) +
              line('M8,-13V13M14,-13V13', GOLD, 2.5),
          ),
      ),
      fill('M34,-21H44V44L36,38L30,44V-2Z', lit(m, 0.15)),
    ),
  // The outer petals, turned by 62, are drawn before those turned by 32, and the middle one last,
  // so that they overlap towards the centre. The band then covers their feet.
  crown: (m, a) =>
    stack(
      both(
        0,
        at(0, 0, fold('M0,14C14,0 14,-22 0,-36Z', GOLD, 0.2), 62, 1.05) +
          at(0, 0, fold('M0,14C14,0 14,-24 0,-42Z', GOLD, 0.2), 32, 1.05),
      ),
      fold('M0,14C16,-2 16,-30 0,-50Z', GOLD, 0.24),
      fill('M0,2C7,-6 7,-20 0,-30C-7,-20 -7,-6 0,2Z', RED),
      fold('M0,2C18,2 32,8 38,20L32,32C22,24 10,22 0,22Z', m),
      line('M-38,20C-22,0 22,0 38,20M-32,32C-18,20 18,20 32,32'),
      disc(0, 12, 5, a),
      both(0, line('M34,32V44', GOLD, 3) + disc(34, 46, 4, IVORY)),
    ),
}
