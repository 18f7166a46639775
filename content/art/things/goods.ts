// Materials, food and small things of every day, about 90 wide and high around the origin.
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
  line,
  lit,
  RED,
  stack,
} from '../paper'
import { bar, fold, leaf, oval, STEEL, type Thing, tassel, WOOD } from './shapes'

/**
 * A ring with nothing painted inside it, so what lies beneath shows through. The stroke sits half
 * within and half beyond r: the wheel's hoop of radius 31 and width 12 fills the band from 25 to
 * 37.
 */
const hoop = (x: number, y: number, r: number, colour: string, width: number) =>
  disc(x, y, r, 'none', `stroke="${colour}" stroke-width="${width}"`)

/**
 * Each drawing gets the main colour m, the accent a and an emblem e that takes two colours of its
 * own, and returns SVG text. Later shapes cover earlier ones, so the order of the parts matters.
 * FORMS in item.ts spreads this record after HOUSEHOLD and before DISH_FORMS: a name used twice
 * goes to the later record. guild.ts asks for branch, bird, coin, medal and oar by name, and a
 * thing without a form picks from the values of FORMS, so adding or moving entries can change what
 * an id shows.
 */
export const GOODS: Record<string, Thing> = {
  // money and marks
  coin: (m, a, e) =>
    disc(0, 4, 42, GOLD_DEEP) +
    disc(0, 0, 42, GOLD) +
    disc(0, 0, 34, dark(m)) +
    disc(-1, -2, 32, m) +
    at(0, -1, e(a, m), 0, 0.5),
  // The ribbon tails come first so that the disc covers their upper ends. The gold scallops sit 26
  // from the centre with radius 12 and reach 38, an edge of 11 around the disc of 27.
  medal: (m, a, e) =>
    stack(
      both(0, fill('M4,10L14,50L22,38L34,42L24,0Z', a)),
      at(0, -10, around(8, disc(0, -26, 12, GOLD)) + disc(0, 0, 27, m) + at(0, 0, e(GOLD, m), 0, 0.42)),
    ),
  // The darker side runs along the same points as the bolt's own right edge, from 30,-50 by 12,-14
  // and 36,-14 to -18,52. Move one path and the other has to follow.
  bolt: (m) =>
    fill('M0,-50H30L12,-14H36L-18,52L-6,8H-32Z', m) +
    fill('M16,-50H30L12,-14H36L-18,52L14,-4H-4Z', dark(m, 0.24)) +
    line('M1,-38L-17,-2', GOLD, 5),
  flame: (m, a) => at(0, -2, EMBLEMS.flame(m, lit(a, 0.4)), 0, 0.9) + crescent(22, -10, 12, 38, -12, 7, dark(m)),
  drop: (m) => fold('M0,-48C10,-24 32,-6 32,14C32,34 16,44 0,44Z', m) + crescent(-20, 6, -6, 32, 6, 6, lit(m, 0.7)),
  // paper
  page: (m, a, e) =>
    at(
      0,
      0,
      stack(
        fill('M-32,-42H32V14L20,20L22,32L6,30L0,44L-14,36L-32,44Z', IVORY),
        bar(-32, -42, 64, 30, m),
        at(0, -27, e(a, m), 0, 0.24),
        line('M20,-4V8M7,-4V20M-6,-4V26M-19,-4V16', dark(m), 4),
      ),
      -8,
    ),
  // Slips 16 wide stand 17 apart, which leaves a gap of 1. The odd ones are darker, start 4 lower
  // and carry a shorter mark. The gold cords come last, across all five.
  slips: (m, a) =>
    each(
      [-34, -17, 0, 17, 34],
      (x, i) =>
        bar(x - 8, i % 2 ? -38 : -42, 16, 80, i % 2 ? dark(m, 0.2) : m, 3) + line(`M${x},-12V${i % 2 ? 4 : 14}`, a, 3),
    ) + line('M-43,-25H43M-43,25H43', GOLD, 4),
  invitation: (m, a, e) =>
    stack(
      fill('M-22,-40L36,-46V36L-22,44Z', lit(m, 0.7)),
      fill('M-32,-42H24V44H-32Z', m),
      bar(-32, -42, 9, 86, dark(m)),
      bar(-9, -34, 20, 44, IVORY),
      line('M1,-27V-18M1,-11V3', INK, 4),
      at(1, 27, e(a, m), 0, 0.24),
    ),
  papercut: (m, a, e) =>
    around(8, disc(0, -33, 14, m)) + disc(0, 0, 36, m) + around(8, disc(0, -36, 4, a)) + at(0, 0, e(a, m), 0, 0.52),
  ink: (m, a, e) =>
    oval(0, 28, 44, 17, '#64505F') +
    oval(0, 24, 36, 11, INK) +
    at(6, -10, fold('M0,-36H14V36H0Z', m) + at(0, -12, e(a, m), 0, 0.22) + bar(-14, 12, 28, 5, GOLD), 16),
  // materials
  heap: (m, a) =>
    stack(
      fold('M0,-30C14,-28 22,4 40,22H0Z', m),
      fold('M0,20H48C42,34 30,40 0,40Z', GOLD),
      each(
        [
          [-10, -4],
          [8, -12],
          [14, 8],
          [-20, 12],
          [-30, -22],
          [28, -30],
        ],
        (x, y, i) => at(x, y, fill('M0,-6L4,0L0,6L-4,0Z', i > 3 ? a : lit(m, 0.7))),
      ),
    ),
  iron: (m) =>
    each(
      [
        [-18, 22],
        [20, 24],
        [0, -10],
      ],
      (x, y) =>
        at(
          x,
          y,
          fill('M-20,-10H20L28,16H-28Z', m) +
            fill('M8,-10H20L28,16H12Z', dark(m)) +
            fill('M-14,-20H14L20,-10H-20Z', lit(m, 0.45)),
        ),
    ),
  // The dye shows on a band 9 wide near the far end and nowhere else, which fits the place of logs
  // in UNDYED. The pale end disc is painted after the bar to hide its blunt near end.
  logs: (m) =>
    each(
      [
        [-4, 26],
        [-20, 18],
        [-12, -8],
      ],
      (x, y) =>
        at(
          x,
          y,
          bar(0, -14, 54, 28, WOOD, 8) + bar(24, -14, 9, 28, m) + disc(0, 0, 15, '#E8CF9E') + hoop(0, 0, 7, WOOD, 2.5),
          -24,
        ),
    ),
  spool: (m) =>
    stack(
      line('M20,14C46,10 30,40 48,40', m, 4),
      fold('M0,-30H24V30H0Z', m),
      line('M-23,-14L23,-20M-23,0L23,-6M-23,14L23,8', lit(m, 0.5), 3),
      each([-42, 30], (y) => bar(-32, y, 64, 12, GOLD, 4)),
    ),
  // Outer leaves first, so that the upright middle one ends on top. All turn about the point 0,22,
  // where the stems meet and the tie covers the joint. The first two stay green, the other three
  // take the dye.
  herb: (m, a) =>
    stack(
      each([-44, 44, -20, 20, 0], (turn, i) =>
        at(0, 22, fold('M0,0C13,-16 11,-46 0,-68Z', i < 2 ? '#4B8C6C' : m), turn),
      ),
      line('M0,22V44M0,22L-10,42M0,22L10,42', '#4B8C6C', 5),
      bar(-12, 16, 24, 9, a, 3),
    ),
  // For the blossoms x serves twice, as place and as turn: the one at 24,-28 is also turned by 24,
  // so the three do not look alike.
  branch: (m) =>
    line('M-38,42C-16,24 -4,0 30,-36M-12,14C-20,-2 -24,-10 -22,-22M-4,6C10,10 18,14 28,12', WOOD, 6) +
    each(
      [
        [24, -28],
        [-22, -24],
        [28, 14],
      ],
      (x, y) => at(x, y, EMBLEMS.plum(m, GOLD), x, 0.4),
    ),
  seed: (m) =>
    at(0, -14, leaf(-50, 0.8) + leaf(40, 0.8)) +
    fold('M0,-20C30,-8 34,30 0,46Z', m) +
    crescent(-14, 0, -8, 30, 5, 5, lit(m, 0.6)),
  horn: (m) =>
    fill('M-36,26C-10,14 14,-6 26,-48C46,-6 34,34 -14,46Z', m) +
    fill('M26,-48C46,-6 34,34 -14,46L-22,38C16,24 32,-4 26,-48Z', dark(m)) +
    line('M-34,26L-14,45M-6,11L12,33', GOLD, 6),
  conch: (m) =>
    at(
      0,
      0,
      stack(
        fold('M0,-50L14,-30L24,-18C44,-4 24,28 0,50Z', m),
        line('M-12,-32L15,-28M-23,-18L28,-12', GOLD, 4),
        fill('M4,-2C30,-4 22,22 3,40C-6,24 -6,8 4,-2Z', '#F9DCD6'),
      ),
      35,
    ),
  // at table
  cake: (m, a) =>
    oval(0, 30, 48, 13, GOLD) +
    each(
      [
        [-20, 16],
        [20, 16],
        [0, -14],
      ],
      (x, y) => at(x, y, fold('M0,-15H15L19,-10V15H0Z', m) + bar(-19, -1, 38, 6, IVORY) + disc(0, -15, 5, a)),
    ),
  bowl: (m, a, e) =>
    stack(
      fill('M-36,-6C-30,-36 30,-36 36,-6Z', '#F4E3C3'),
      each(
        [
          [-14, -16],
          [2, -24],
          [16, -14],
        ],
        (x, y) => disc(x, y, 5, RED),
      ),
      fold('M0,-6H44C42,18 30,28 16,32V40H0Z', m),
      line('M-43,-6H43', GOLD, 5),
      at(0, 14, e(a, m), 0, 0.26),
    ),
  chopsticks: (m) =>
    each(
      [
        [-8, 28],
        [12, 38],
      ],
      (x, turn) => at(x, 2, fold('M0,-52H6L2,52H0Z', m) + bar(-6, -52, 12, 16, GOLD), turn),
    ),
  spoon: (m) =>
    at(0, 0, fold('M0,-52H7L6,0C28,10 24,48 0,48Z', m) + oval(0, 26, 12, 15, lit(m, 0.45)) + disc(0, -42, 4, GOLD), 38),
  // about the house
  scissors: (m) =>
    both(0, fill('M-9,10L26,-48C26,-24 18,-4 2,14Z', STEEL) + hoop(18, 30, 14, m, 8) + line('M0,4L9,18', m, 8)) +
    disc(0, 2, 5, GOLD_DEEP),
  umbrella: (m) =>
    at(
      0,
      2,
      stack(
        line('M0,-44V44', WOOD, 6),
        fold('M0,-38C22,-34 42,-18 50,2Q36,-6 26,4Q12,-6 0,4Z', m),
        line('M0,-36L-25,1M0,-36L25,1M0,-36V1', GOLD, 2.5),
      ),
      18,
    ),
  broom: (m) =>
    at(
      0,
      0,
      line('M0,-52V4', WOOD, 7) + fold('M0,0H10L28,46L16,42L10,50L0,44Z', '#D9B56C') + bar(-14, 2, 28, 14, m, 3),
      30,
    ),
  // Marks every 16 units from -40 to 40. Even places get a length of 15 and odd ones 8, so the
  // long marks fall at -40, -8 and 24.
  ruler: (m) =>
    at(
      0,
      0,
      fold('M0,-52H14V52H0Z', m) +
        each([-40, -24, -8, 8, 24, 40], (y, i) => line(`M-12,${y}h${i % 2 ? 8 : 15}`, GOLD, 3)),
      40,
    ),
  lock: (m, a, e) =>
    stack(
      line('M-22,-10V-26C-22,-46 22,-46 22,-26V-10', GOLD, 7),
      fold('M0,-18C14,-24 46,-20 44,6C42,26 16,22 0,36Z', m),
      at(0, 4, e(a, m), 0, 0.34),
      both(0, disc(26, 32, 6, GOLD)),
    ),
  pillow: (m, a, e) =>
    fold('M0,-14C20,-14 30,-20 42,-28V30H0Z', m) + both(0, bar(36, -30, 12, 62, GOLD, 5)) + at(0, 8, e(a, m), 0, 0.36),
  rug: (m, a, e) =>
    stack(
      each([-24, -12, 0, 12, 24], (y) => line(`M-50,${y}H50`, GOLD, 4)),
      fold('M0,-32H42V32H0Z', m, 0.16),
      line('M-34,-24H34V24H-34Z', a, 3),
      at(0, 0, e(a, m), 0, 0.36),
    ),
  // Shades alternate over the whole list, not row by row: the middle row starts light at place 2
  // and the bottom row dark at place 5. A brick added in between flips the shade of those after
  // it.
  bricks: (m) =>
    each(
      [
        [-44, -38, 42],
        [2, -38, 42],
        [-44, -12, 20],
        [-21, -12, 42],
        [24, -12, 20],
        [-44, 14, 42],
        [2, 14, 42],
      ],
      (x, y, width, i) => bar(x, y, width, 23, i % 2 ? dark(m) : m),
    ),
  // Spokes of 44 pass beneath the hoop, whose outer edge is at 37, and stick out by 7 as handles.
  // The hub hides where they cross.
  wheel: (m) => around(8, line('M0,0V-44', WOOD, 7)) + hoop(0, 0, 31, m, 12) + disc(0, 0, 11, GOLD),
  pinwheel: (m, a) =>
    line('M0,0V50', WOOD, 6) +
    at(
      0,
      -10,
      each([0, 90, 180, 270], (turn, i) => at(0, 0, fill('M0,0V-42L24,-18Z', i % 2 ? a : m), turn + 20)) +
        disc(0, 0, 6, GOLD),
    ),
  oar: (m) =>
    at(0, 0, line('M0,-52V6M-9,-52H9', WOOD, 7) + fold('M0,-6C16,0 18,30 14,54H0Z', m) + bar(-15, 30, 30, 6, GOLD), 38),
  bird: (m, a) =>
    stack(
      line('M-6,24V42M8,24V42M-42,-18L-30,-18', GOLD, 5),
      fill('M-34,-20C-30,-44 0,-40 0,-14C14,-6 30,-12 48,-26C46,10 26,30 0,30C-28,30 -36,4 -34,-20Z', m),
      fill('M-12,-2C6,-6 22,0 30,2C20,22 -8,22 -12,-2Z', a),
      disc(-20, -22, 4, INK),
    ),
  // The dark oval lies 4 lower and is 2 taller than the face, so 6 units of it show below as the
  // thickness of the stone and none above.
  stones: (m) =>
    each(
      [
        [16, -14, IVORY],
        [-12, 16, m],
      ],
      (x, y, colour) =>
        oval(x, y + 4, 31, 22, dark(colour)) +
        oval(x, y, 31, 20, colour) +
        crescent(x - 20, y - 4, x + 4, y - 14, -3, 4, lit(colour, 0.6)),
    ),
  // worn and wielded
  pendant: (m, a) =>
    line('M-26,-46C-20,-24 20,-24 26,-46', GOLD, 4) +
    disc(0, -26, 7, a) +
    fold('M0,-20C10,-4 24,8 24,24C24,38 12,46 0,46Z', m) +
    crescent(-14, 16, -4, 36, 4, 4, lit(m, 0.7)),
  // Twelve beads of radius 8 on a circle of 32 have centres about 16.6 apart, so they almost
  // touch. A larger bead or a thirteenth would make them overlap.
  necklace: (m, a) =>
    at(0, -8, around(12, disc(0, -32, 8, m) + disc(-2, -34, 3, lit(m, 0.5)))) +
    disc(0, 26, 11, GOLD) +
    tassel(0, 30, a),
  // The tassel is added outside the turned group, so it hangs straight down while the flute lies
  // at 48 degrees.
  flute: (m, a) =>
    at(
      0,
      -4,
      fold('M0,-54H7V54H0Z', m) +
        each([-30, -4, 10, 24], (y) => disc(0, y, 3.5, INK)) +
        each([-46, 40], (y) => bar(-8, y, 16, 6, GOLD)),
      48,
    ) + tassel(-26, 32, a),
  halberd: (m, a) =>
    at(
      0,
      0,
      stack(
        line('M0,-20V58', m, 8),
        both(0, fill('M12,-42C34,-34 34,-6 12,2C20,-10 20,-30 12,-42Z', STEEL)),
        fold('M0,-62L9,-38L4,-20H0Z', STEEL),
        line('M-17,-20H17', GOLD, 6),
        fold('M0,-2H6L14,22H0Z', a),
      ),
      38,
    ),
  // The second blade shape repeats the back edge of the first and returns along the middle, which
  // tints the back half with the dye. Both paths must keep that shared edge.
  sabre: (m, a) =>
    at(
      0,
      0,
      stack(
        fill('M-9,18V-30C-8,-44 2,-54 16,-60C18,-30 14,0 9,18Z', STEEL),
        fill('M-9,18V-30C-8,-44 2,-54 16,-60C2,-40 0,-10 0,18Z', lit(m, 0.35)),
        bar(-6, 22, 12, 26, m) + bar(-18, 16, 36, 8, GOLD, 3) + hoop(0, 53, 6, a, 4),
      ),
      38,
    ),
}
