// Everything that can be owned, about 90 wide and high around the origin. m: main colour, a: accent, e: an emblem (colour, detail).
import {
  around,
  at,
  both,
  crescent,
  dark,
  disc,
  EMBLEMS,
  type Emblem,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  JADE,
  line,
  lit,
  mirror,
  mix,
  RED,
  stack,
} from '../paper'

/** Folded paper: a right half in shade and its mirror image in light. */
export const fold = (half: string, colour: string, shade = 0.26): string =>
  fill(half, dark(colour, shade)) + mirror(0, fill(half, colour))
export const bar = (x: number, y: number, w: number, h: number, colour: string, r = 0): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${colour}"/>`
export const oval = (x: number, y: number, rx: number, ry: number, colour: string, more = ''): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${colour}" ${more}/>`
export const tassel = (x: number, y: number, colour = RED): string =>
  at(x, y, line('M0,-12V0', GOLD, 3) + disc(0, 0, 4, GOLD) + fill('M-5,4H5L8,24H-8Z', colour))
export const leaf = (turn: number, size = 1): string =>
  at(0, 0, fold('M0,0C14,-10 14,-32 0,-44Z', '#4B8C6C'), turn, size)
const blade =
  fill('M-6,14V-42L0,-56V14Z', '#F1ECE6') +
  fill('M6,14V-42L0,-56V14Z', '#B6B3C2') +
  fill('M-20,8C-8,14 8,14 20,8L16,20H-16Z', GOLD)

/** Main colour, accent, emblem. */
export type Thing = (m: string, a: string, e: Emblem) => string

export const ITEMS: Record<string, Thing> = {
  // vessels
  vase: (m, a, e) =>
    stack(
      fold('M0,-38H11L9,-24C30,-16 36,10 14,40H0Z', m),
      at(0, 6, e(a, m), 0, 0.34),
      bar(-14, -44, 28, 8, GOLD, 2),
      bar(-16, 37, 32, 7, GOLD, 2),
    ),
  gourd: (m, a) =>
    stack(
      fold('M0,-34C17,-32 18,-10 9,-5C32,0 34,38 0,42Z', m),
      line('M0,-34C0,-42 8,-44 12,-42', '#5B2E2E', 5),
      line('M-11,-5H11', a, 7),
      tassel(15, 8, a),
    ),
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
  ingot: () =>
    stack(
      fold('M0,-8H16C28,-8 38,-14 46,-26C48,6 34,28 0,28Z', GOLD, 0.32),
      fill('M-26,-8C-22,-34 22,-34 26,-8C14,2 -14,2 -26,-8Z', lit(GOLD, 0.35)),
      fill('M0,-28C16,-28 24,-18 26,-8C18,-1 8,1 0,1Z', GOLD),
    ),
  coins: (_m, a) =>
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
            disc(0, 3, 27, GOLD_DEEP) +
              disc(0, 0, 27, GOLD) +
              disc(0, 0, 20, 'none', `stroke="${GOLD_DEEP}" stroke-width="2.5"`) +
              fill('M-7,-7H7V7H-7Z', '#5A2A2A'),
          ),
      ),
      line('M12,-8C20,-30 34,-30 36,-42', a, 4),
    ),
  jadering: (_m, a) =>
    stack(
      disc(0, -8, 28, '#2F7F74'),
      disc(-2, -10, 27, '#5BAF98'),
      disc(0, -8, 11, INK, 'opacity=".55"'),
      crescent(-20, -18, 4, -32, -5, 4, '#A9DCC6'),
      line('M0,20V26'),
      tassel(0, 28, a),
    ),
  seal: () =>
    stack(
      fold('M0,-42C20,-42 22,-20 14,-8H0Z', JADE),
      fold('M0,-10H26V24H0Z', JADE),
      bar(-30, 22, 60, 14, RED, 2),
      bar(-30, 30, 60, 6, dark(RED), 2),
      disc(0, -26, 7, GOLD),
    ),
  token: (m, a, e) =>
    stack(
      fold('M0,-44L22,-32V32L14,42H0Z', m),
      line('M0,-39L17,-29V30L11,37H-11L-17,30V-29Z', GOLD, 3),
      at(0, -2, e(GOLD, m), 0, 0.34),
      tassel(0, 46, a),
    ),
  key: (_m, a) =>
    at(
      0,
      0,
      line('M0,-2V42M0,26H14M0,40H18', GOLD, 9) +
        disc(0, -22, 18, 'none', `stroke="${GOLD}" stroke-width="9"`) +
        crescent(-14, -30, 8, -42, -4, 3, lit(GOLD, 0.6)) +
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
  scroll: (m, a, e) =>
    stack(
      bar(-40, -22, 80, 46, IVORY),
      bar(-40, 8, 80, 16, dark(IVORY, 0.14)),
      at(0, 0, e(a, IVORY), 0, 0.34),
      each([-38, 38], (x) =>
        at(x, 0, bar(-7, -34, 14, 70, GOLD_DEEP, 3) + bar(-8, -26, 16, 54, m, 2) + bar(0, -26, 8, 54, dark(m), 2)),
      ),
    ),
  letter: () =>
    stack(
      fill('M-40,-26H40V30H-40Z', IVORY),
      fill('M-40,30L0,-2L40,30Z', dark(IVORY, 0.12)),
      fill('M-40,-26L0,10L40,-26Z', lit(IVORY)),
      line('M-40,-26L0,10L40,-26', '#D6BC91', 3),
      disc(0, 8, 13, dark(RED)),
      disc(0, 6, 12, RED),
      at(0, 6, EMBLEMS.plum(GOLD, RED), 0, 0.17),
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
      line('M0,16V44', GOLD_DEEP, 6),
      disc(0, -12, 33, GOLD),
      disc(0, -12, 28, m),
      at(0, -12, e(a, m), 0, 0.44),
      tassel(0, 40, a),
    ),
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
      tassel(0, 46, a),
    ),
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
  lantern: (m) =>
    stack(
      line('M0,-46V-34', GOLD, 3),
      oval(0, 0, 34, 30, dark(m)),
      oval(-3, 0, 31, 30, m),
      oval(-3, 0, 11, 30, lit(m, 0.4)),
      bar(-15, -36, 30, 9, GOLD, 2),
      bar(-15, 27, 30, 9, GOLD, 2),
      tassel(0, 40),
    ),
  candle: () =>
    stack(
      bar(-12, -14, 24, 42, RED, 2),
      bar(0, -14, 12, 42, dark(RED), 2),
      fill('M-12,-14H12V-6C8,2 6,-4 2,-2C-2,6 -6,-2 -12,0Z', lit(RED, 0.35)),
      at(0, -30, EMBLEMS.flame('#F6B24E', '#FFF0C8'), 0, 0.34),
      fold('M0,26H28L20,36H8V42H0Z', GOLD),
    ),
  cracker: (m) =>
    stack(
      line('M0,-48V-38', GOLD, 3),
      each([-26, -8, 10, 28], (y, i) => {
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
    at(0, 0, stack(blade, bar(-4.5, 20, 9, 24, m, 2), disc(0, 47, 6, GOLD), tassel(10, 52, a)), 40, 0.92),
  swords: (m) => both(0, at(0, 4, blade + bar(-4, 20, 8, 20, m, 2) + disc(0, 42, 5, GOLD), 42, 0.94)),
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
  peach: () =>
    stack(
      leaf(-70, 0.9),
      leaf(60, 0.8),
      fold('M0,-24C10,-40 40,-34 38,0C36,26 14,36 0,42Z', '#F0A08A', 0.16),
      crescent(-24, -14, -20, 20, 6, 6, '#F9CDB8'),
    ),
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
  lotus: () =>
    at(
      0,
      0,
      fill('M-50,24C-26,44 26,44 50,24C26,18 -26,18 -50,24Z', '#3F8468') + EMBLEMS.lotus('#EFA49C', '#C9586A'),
      0,
      0.72,
    ),
  peony: (m) =>
    stack(
      each([130, 180, 230], (turn) => leaf(turn, 1.05)),
      at(0, 0, EMBLEMS.peony(mix(m, '#E88C84', 0.3), GOLD), 0, 0.86),
      at(0, 0, EMBLEMS.peony(lit(m, 0.35), GOLD), 22, 0.52),
    ),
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
  zither: (_m, a) =>
    at(
      0,
      0,
      stack(
        fill('M-14,-50C-4,-54 4,-54 14,-50L18,46C6,52 -6,52 -18,46Z', '#5A2A2E'),
        fill('M2,-53C6,-53 10,-52 14,-50L18,46C12,49 8,50 2,50Z', '#431C28'),
        each([-8, -3, 2, 7], (x) => line(`M${x},-46V44`, lit(GOLD, 0.4), 1.6)),
        line('M-15,-38H15M-17,34H17'),
        tassel(0, 52, a),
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
