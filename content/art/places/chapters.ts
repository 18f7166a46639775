// The twelve chapters, in their order. Battles and dialogues play before them.
import {
  around,
  at,
  both,
  crescent,
  cycle,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  INK,
  IVORY,
  line,
  lit,
  mix,
  phoenix,
  RED,
  stack,
} from '../paper'
import { oval, WOOD } from '../things/shapes'
import { branch, cloud, far, type Light, rect, roof } from './land'
import { garland, lantern } from './lanterns'
import { DAYS, NIGHTS } from './lights'
import {
  arch,
  bank,
  block,
  boat,
  brazier,
  cottage,
  crag,
  crags,
  earth,
  FIRE,
  flag,
  flame,
  gateway,
  house,
  inlay,
  jars,
  lamp,
  lotus,
  mist,
  paving,
  pine,
  prop,
  rampart,
  range,
  reeds,
  rock,
  scatter,
  shore,
  stars,
  thing,
  times,
  tree,
  water,
  wet,
  willow,
} from './scenery'
import type { Piece, Setting } from './setting'

const SNOW = '#F2F0EE'

/** Sheets of paper, hung out to dry. */
const sheets: Piece = () =>
  line('M-84,0V-170M84,0V-170M-96,-160H96', WOOD, 8) +
  times(3, (i) => block(i * 52 - 74, -164, 44, 104 + (i % 2) * 18, cycle([IVORY, '#EFA49C', '#FDF5E4'], i)))

/**
 * A finished string, not a function, so its colours are the same by day and night. The paddles
 * start at 96, where the spokes end, and the ring, 12 thick around radius 92, covers the joints.
 */
const wheel =
  around(12, line('M0,0V-96', WOOD, 7) + rect(-15, -118, 30, 22, lit(WOOD))) +
  disc(0, 0, 92, 'none', `stroke="${WOOD}" stroke-width="12"`) +
  disc(0, 0, 16, GOLD)

/**
 * The puffs drift aside by i * i * 7, so 0, 7, 28 and 63, while they rise, grow and lose their
 * ivory. They are drawn first, so the neck hides where they start. The shaded side repeats the
 * right edge of the body and must change with it.
 */
const kiln = (c: Light, x: number, size: number) =>
  at(
    x,
    0,
    stack(
      times(4, (i) => disc(i * i * 7, -290 - i * 30, 20 + i * 7, mix(c.cloud, IVORY, 0.24 - i * 0.06))),
      fill('M-130,0C-130,-130 -40,-150 -28,-270H28C40,-150 130,-130 130,0Z', '#C4663A'),
      fill('M70,0C80,-120 20,-150 10,-270H28C40,-150 130,-130 130,0Z', dark('#C4663A')),
      line('M-34,-268H34M-48,-186H48M-92,-120H92', '#E9A468', 7),
      arch(0, 0, 52, 104, '#E9A468') + arch(0, 0, 42, 94, '#6B1F1C') + flame(0, 0, 0.8),
    ),
    0,
    size,
  )

/**
 * It faces left, with its feet on y. The legs come before the body, which hides their tops, and
 * the silk goes on last; the gold hem is 38 long to match the cloth.
 */
const camel = (x: number, y: number, size: number, silk: string) =>
  at(
    x,
    y,
    stack(
      line('M-34,-60L-42,0M-22,-60L-16,0M34,-60L28,0M46,-60L56,0', '#7A4228', 9),
      fill(
        'M-88,-142C-72,-152 -60,-144 -60,-128C-60,-100 -48,-96 -38,-104C-28,-146 -8,-138 2,-110C14,-144 36,-140 44,-108C70,-96 62,-54 40,-52H-30C-66,-56 -80,-84 -80,-122L-104,-124Z',
        '#94552F',
      ),
      rect(-16, -112, 38, 56, silk) + line('M-16,-58h38', GOLD, 5) + disc(-64, -72, 7, GOLD),
    ),
    0,
    size,
  )

/**
 * The stem reaches 8 into the cap, so no gap shows between them. No palette is used here, so they
 * keep their colours at any hour.
 */
const toadstools: Piece = () =>
  each(
    [
      [-24, 1.1, '#B79BE0'],
      [40, 0.7, '#8FD6C4'],
    ],
    (x, size, colour) =>
      at(
        x,
        0,
        block(-9, -80, 18, 80, '#E9D6B0') +
          fill('M-56,-72C-50,-140 50,-140 56,-72Z', colour) +
          disc(-22, -92, 8, IVORY) +
          disc(12, -106, 6, IVORY) +
          disc(30, -86, 5, IVORY),
        0,
        size,
      ),
  )

/** A shell as large as a tower, with somebody living in it. */
const conch = (c: Light) =>
  at(
    30,
    -96,
    stack(
      each(
        [
          [-60, 104],
          [-122, 74],
          [-176, 46],
        ],
        (y, x) => both(0, fill(`M${x - 14},${y + 22}L${x + 44},${y - 26}L${x - 22},${y - 14}Z`, '#E9B8A0')),
      ),
      fill('M0,-280L104,-60C124,30 50,110 14,190C-10,120 -124,50 -104,-60Z', '#F6DCC6'),
      fill('M0,-280L104,-60C124,30 50,110 14,190C50,60 60,-60 0,-280Z', '#E9B8A0'),
      each(
        [
          [-52, 106],
          [-116, 76],
          [-172, 50],
          [-220, 28],
        ],
        (y, x) => crescent(-x, y, x - 4, y - 14, 18, 9, '#C9586A'),
      ),
      each(
        [
          [30, -10],
          [-16, -82],
        ],
        (x, y) => disc(x, y, 15, '#F6BE62', `stroke="${c.lattice}" stroke-width="4"`),
      ),
    ),
    -58,
  ) +
  arch(10, 0, 44, 112, '#C9586A') +
  arch(10, 0, 33, 100, '#F6BE62') +
  line('M10,0V-98M-22,-56H42', c.lattice, 4)

/**
 * One path holds all the branches. Each later M starts on or close to a stroke already drawn, and
 * the width of 15 closes the joints.
 */
const coral: Piece = () =>
  line('M0,0V-70L-34,-104V-140M0,-60L36,-96V-150M36,-110L64,-126M-18,-86L-62,-92M0,-70V-124', '#E0705F', 15) +
  at(50, -14, EMBLEMS.wave('#F6DCC6', '#D99A8C'), 0, 0.5)

/**
 * Tiers go from bottom to top, each 56 higher and a fifth of full size smaller (1, 0.8, 0.6), so
 * each laps over the one below. The snow peak is 2 higher than the green one and hides its tip.
 */
const fir: Piece = (c) =>
  rect(-8, -30, 16, 30, c.twig) +
  times(3, (i) =>
    at(
      0,
      -24 - i * 56,
      fill('M-76,0L0,-104L76,0Z', c.leaf) + fill('M-40,-50L0,-106L40,-50L18,-58L0,-44L-18,-58Z', SNOW),
      0,
      1 - i * 0.2,
    ),
  )

/**
 * Kept apart because the mirror chapter draws it twice, upright and upside down, and both must
 * agree. All three houses stand on y -10, which the reflection depends on.
 */
const city = (c: Light) =>
  house(far(c, 0.15), 'pagoda', -240, -10, 0.95) +
  house(far(c, 0.15), 'pavilion', 240, -10, 0.8) +
  house(c, 'palace', 0, -10, 1.05)

/**
 * The order of the keys carries the order of the chapters. With satisfies, each entry is checked
 * as a Setting while the exact keys stay in the type, so a misspelt chapter name fails to compile.
 */
export const CHAPTERS = {
  // 晴都春市
  market: {
    time: 'day',
    day: DAYS.spring,
    night: NIGHTS.wine,
    back: range,
    ground: paving,
    // Painted from far to near: paler cottages at -80, then the gateway, then the market houses at
    // 24, below the ground line and so closest.
    subject: (c) =>
      both(0, cottage(far(c, 0.15), 260, -80, 1)) + gateway(c) + both(0, house(c, 'market', 240, 24, 0.66)),
    wings: [tree, tree, prop('steamer', 2, 1.2), jars],
    air: (c, r) =>
      branch(c, -380, -620, 1, 6, r) +
      thing('kite', -130, -380, 0.9, 3) +
      scatter(16, -300, 1000, (i) => at(0, 0, oval(0, 0, 8, 4, c.blossom), i * 40)),
  },
  // 柳津渡
  ferry: {
    orb: [300, 400, 64],
    time: 'day',
    day: DAYS.lake,
    night: NIGHTS.jade,
    back: range,
    ground: shore,
    // The deck is drawn after its five piles and hides their tops, while their feet reach 38 below
    // the ground line into the water. The small boat lies behind the jetty, the large one in
    // front.
    subject: (c, r) =>
      at(-270, -16, willow(c, r), 0, 1.45) +
      cottage(c, -150, -18, 0.8) +
      boat(280, -14, 0.5) +
      times(5, (i) => rect(i * 60 - 330, -18, 12, 56, dark(WOOD))) +
      rect(-350, -22, 290, 16, lit(WOOD)) +
      boat(100, 44, 1.25, '#E2794C'),
    wings: [reeds, reeds, willow, willow],
  },
  // 纸坊镇
  mill: {
    orb: [130, 380, 70],
    time: 'day',
    day: DAYS.autumn,
    night: { ...NIGHTS.indigo, leaf: '#A85A2C', blossom: '#C98634' },
    back: range,
    // The stream is one curve stroked twice, 62 wide in stone and 50 in water, which leaves a bank
    // of 6 on each side. Both lines need the same path.
    ground: (c, r) =>
      earth(c, r) +
      line('M60,10C200,40 150,110 400,130', c.stone, 62) +
      line('M60,10C200,40 150,110 400,130', '#7FB7B4', 50),
    // The wheel is centred 104 above the ground and its paddles reach 118, so the lowest dips
    // about 14 below the line, towards the stream.
    subject: (c, r) =>
      cottage(far(c, 0.3), -250, -70, 0.9) +
      cottage(far(c, 0.3), 260, -50, 0.9) +
      cottage(c, -30, -150, 1.15) +
      cottage(c, -30, 0, 1.4) +
      at(150, -104, wheel) +
      at(-250, 10, sheets(c, r), 0, 0.9),
    wings: [tree, tree, sheets, sheets],
    air: () => scatter(9, -560, 420, (i) => at(0, 0, block(-16, -11, 32, 22, '#FDF5E4'), i * 47)),
  },
  // 七灯渡
  lamps: {
    orb: [360, 320, 56],
    time: 'night',
    day: DAYS.dusk,
    night: NIGHTS.indigo,
    back: range,
    // The patch of light is drawn before each flower and 12 lower, half water colour and half
    // fire, so it reads as a glow on the surface.
    ground: (c, r) =>
      shore(c, r) +
      scatter(
        9,
        50,
        100,
        () => oval(0, 12, 24, 5, mix(wet(c), FIRE, 0.5)) + at(0, 0, EMBLEMS.lotus('#F6BE62', RED), 0, 0.36),
      ),
    // The lamp posts follow the bridge by a formula of their own: the railing peaks at -162 and
    // falls by about 8.2 for each squared step of 98. The outermost, at x -294, stands at -88.2,
    // where the curve is at about -88.6. Changing the arch means changing these numbers too.
    subject: (c) =>
      fill('M-360,0V-50Q0,-270 360,-50V0Z', lit(c.stone, 0.15)) +
      line('M-360,-52Q0,-272 360,-52', lit(c.stone, 0.5), 12) +
      each(
        [
          [0, 74, 124],
          [-176, 54, 86],
          [176, 54, 86],
        ],
        (x, half, h) => arch(x, 0, half + 9, h + 9, c.stoneDark) + arch(x, 0, half, h, dark(wet(c), 0.25)),
      ) +
      times(7, (i) =>
        at(
          (i - 3) * 98,
          -162 + (i - 3) ** 2 * 8.2,
          line('M0,0V-90', '#5B2E2E', 7) +
            disc(0, -122, 48, mix(c.glow, FIRE, 0.3)) +
            lantern(0, -122, 0.82, cycle([RED, '#E8962C'], i)),
        ),
      ),
    wings: [reeds, reeds, lamp, lamp],
    air: () => stars(20, -760, 340),
  },
  // 云脊关
  pass: {
    orb: [120, 360, 56],
    time: 'day',
    day: DAYS.ridge,
    night: NIGHTS.indigo,
    back: crags(SNOW),
    // The lines across the road grow with i squared, both in distance and in width, so they spread
    // out towards the viewer. They stay just inside the road: at y 698 they reach 217.6 and its
    // edge is near 224.
    ground: (c, r) =>
      earth(c, r) +
      fill('M-46,10H46L250,800H-250Z', c.stone) +
      line(
        times(7, (i) => `M${-52 - i * i * 4.6},${50 + i * i * 18}H${52 + i * i * 4.6}`),
        c.ground,
        4,
      ),
    // The clouds come last so that they drift in front of the wall and the gate.
    subject: (c) => rampart(c, 110) + house(c, 'gate', 0, 0, 1.3) + cloud(c, -290, -10, 0.9) + cloud(c, 300, -4, 0.8),
    wings: [pine, pine, mist, rock],
  },
  // 赤窑谷
  kiln: {
    orb: [200, 380, 110],
    time: 'night',
    day: DAYS.dusk,
    night: NIGHTS.ember,
    back: crags(),
    ground: earth,
    // The large kiln is last because the left one reaches under it: its edge is at about -121,
    // that of the large one at -133.
    subject: (c) => kiln(c, -220, 0.76) + kiln(c, 226, 0.68) + kiln(c, 0, 1.02),
    wings: [jars, brazier, jars, rock],
    air: () => stars(26, -500, 1100, FIRE),
  },
  // 听沙原
  dunes: {
    orb: [250, 520, 160],
    time: 'day',
    day: DAYS.sand,
    night: NIGHTS.indigo,
    // The two far dunes come first and the near, lighter one covers them. The shaded side repeats
    // the right half of the crest and winds back by shares of h, so it fits a dune of any height.
    back: (c) =>
      each(
        [
          [-200, 230, 0],
          [220, 170, 0],
          [0, 110, 1],
        ],
        (x, h, near) =>
          at(
            x,
            0,
            fill(`M-380,0C-180,-20 -110,${-h} 0,${-h}C120,${-h} 200,-30 380,0Z`, lit(c.hills[0], near ? 0.3 : 0.1)) +
              fill(`M0,${-h}C120,${-h} 200,-30 380,0H-40C150,${-h * 0.3} -50,${-h * 0.6} 0,${-h}Z`, c.hills[1]),
          ),
      ),
    ground: (c, r) => earth(c, r) + scatter(18, 80, 700, () => crescent(-50, 0, 50, 0, -8, -4, c.stoneDark)),
    // The three battlements are 28 wide and 42 apart, from -56 to 56, flush with the band below.
    // Camp and camels follow the tower, so they stand in front of it.
    subject: (c) =>
      at(
        230,
        -20,
        fill('M-66,0L-46,-250H46L66,0Z', '#B9713C') +
          fill('M20,0L16,-250H46L66,0Z', dark('#B9713C', 0.22)) +
          times(3, (i) => rect(i * 42 - 56, -284, 28, 24, '#B9713C')) +
          rect(-56, -264, 112, 20, '#D9975A') +
          arch(-6, -160, 13, 46, INK) +
          arch(-6, 0, 22, 70, INK) +
          flame(0, -278, 0.6),
      ) +
      house(c, 'camp', 90, -14, 0.5) +
      camel(-230, 10, 1.25, RED) +
      camel(-50, 4, 1.05, '#2F7F74'),
    wings: [rock, flag('#2F7F74'), rock, jars],
  },
  // 月沼
  marsh: {
    orb: [440, 430, 150],
    time: 'night',
    day: DAYS.mist,
    night: NIGHTS.jade,
    back: range,
    // The ribs are drawn as a circle and flattened to 0.6: 300 long sideways but 180 up and down,
    // which keeps them inside the leaf of 340 by 200. The darker oval, 12 lower, is its rim.
    ground: (c, r) =>
      water(c, r) +
      at(
        0,
        330,
        oval(0, 12, 350, 210, dark(c.leaf, 0.55)) +
          oval(0, 0, 340, 200, dark(c.leaf, 0.35)) +
          at(0, 0, around(12, line('M0,30V300', dark(c.leaf, 0.25), 5)), 0, 1, 0.6),
      ),
    // The first three clusters hang lower because they follow the side branch, the rest the main
    // one. Beads shrink by 2 from 17, so the longest string of seven ends at 5; more than nine
    // would give a negative radius.
    subject: (c) =>
      line('M-250,10C-210,-120 -300,-200 -200,-310C-130,-360 -40,-340 30,-350M-240,-210L-330,-290', '#3A2A44', 28) +
      times(10, (i) =>
        at(
          i * 39 - 326,
          -322 - (i % 3) * 16 - (i > 2 ? 16 : -30),
          oval(0, 0, 36, 18, c.leaf) +
            times(5 + (i % 3), (k) => disc((k % 2) * 5, 20 + k * 17, 17 - k * 2, k % 2 ? '#C9B0EA' : '#9C7CCB')),
        ),
      ) +
      times(4, (i) => rect(i * 56 + 50, -70, 12, 86, '#5B3A34')) +
      rect(20, -78, 240, 14, WOOD) +
      cottage(c, 140, -78, 1.05) +
      lantern(14, -140, 0.5, '#E8962C'),
    wings: [reeds, lotus, toadstools, toadstools],
    air: () => scatter(20, -200, 900, (i) => disc(0, 0, 3 + (i % 3), '#E4F0A0')),
  },
  // 雾螺湾
  bay: {
    orb: [600, 440, 60],
    time: 'day',
    day: DAYS.mist,
    night: NIGHTS.indigo,
    back: (c) => crag(-280, 0, 170, 210, c.hills[0]) + crag(310, 0, 130, 150, c.hills[0]) + cloud(c, -220, -50, 1.2),
    // The waves stand 80 apart from -360 to 360 and alternate between y 70 and 104, which makes
    // two staggered rows.
    ground: (c, r) =>
      shore(c, r) +
      times(10, (i) => at(i * 80 - 360, 70 + (i % 2) * 34, EMBLEMS.wave(lit(wet(c), 0.5), wet(c)), 0, 0.7)),
    // Rock and shell share x 60 and have to move together. The last two clouds pass in front of
    // them.
    subject: (c) =>
      boat(-230, -8, 0.8, '#33508A') +
      crag(60, 14, 240, 90, c.hills[2]) +
      at(60, -14, conch(c)) +
      cloud(c, 260, -10, 0.9) +
      cloud(c, -90, 6, 0.6),
    wings: [mist, rock, coral, coral],
  },
  // 霜铃原
  frost: {
    orb: [140, 330, 60],
    time: 'night',
    day: DAYS.snow,
    night: NIGHTS.frost,
    back: crags(SNOW),
    ground: earth,
    // The side bells hang at -150, -126 and -106, in shrinking steps as the rope flattens. The
    // beam hides the tops of both posts, and the snow goes on last, in a shape drawn for this
    // roof's size and place, so the two must change together.
    subject: (c) =>
      both(
        0,
        line('M150,-250Q250,-130 350,-120', c.twig, 3) +
          times(3, (i) => thing('bell', 200 + i * 56, -150 + i * 26 - i * i * 2, 0.44, 2)) +
          block(104, -270, 26, 270, c.post) +
          rect(90, -20, 54, 22, SNOW),
      ) +
      rect(-140, -270, 280, 24, c.wall) +
      thing('bell', 0, -56, 1.95, 2) +
      at(0, -360, roof(c, 96, 200, 88, 26, 10)) +
      fill(
        'M-104,-372H104C116,-336 140,-318 164,-304Q120,-290 90,-316Q50,-292 10,-318Q-40,-290 -84,-316Q-120,-290 -164,-304C-140,-318 -116,-336 -104,-372Z',
        SNOW,
      ),
    wings: [fir],
    air: () => scatter(70, -780, 1560, (i) => disc(0, 0, 2.5 + (i % 3) * 1.5, SNOW)),
  },
  // 倒影城
  mirror: {
    time: 'night',
    day: DAYS.lake,
    night: NIGHTS.wine,
    back: range,
    ground: (c) => rect(-360, 0, 720, 800, mix(c.sky, c.glow, 0.4)) + disc(180, 470, 70, mix(c.glow, c.orb, 0.4)),
    // Flipped around y -20, the feet at -10 land on -10 again, so city and reflection meet
    // exactly. The stone strip from -14 to -4 covers the seam, and the ripples come last to break
    // up the reflection.
    subject: (c) =>
      at(0, -20, city(far(c, 0.45)), 0, 1, -1) +
      city(c) +
      rect(-360, -14, 720, 10, c.stone) +
      scatter(26, 16, 330, (i) => line(`M-40,0h${50 + (i % 3) * 30}`, mix(c.sky, c.glow, 0.75), 5)),
    wings: [lotus],
    air: (c) => garland(c, -380, -620, 380, -660, 40, 6, 0.6),
  },
  // 不雨台
  terrace: {
    orb: [360, 527, 150],
    time: 'night',
    day: DAYS.ridge,
    night: NIGHTS.ink,
    // Six clouds are centred around 0, from -375 to 375, and every second one is 90 higher.
    back: (c) => times(6, (i) => cloud(c, (i - 2.5) * 150, -40 - (i % 2) * 90, 1.5)),
    ground: (c, r) =>
      paving(c, r) + inlay(dark(c.ground, 0.2), c.stone, EMBLEMS.cloud) + bank(690, 90, '#14121E', c.stone),
    // The disc's lower edge, -262 + 150, is -112, just where the top step begins. Four steps of 28
    // bring the terrace down to 0, and the middle strip of 112 covers them all; a change in the
    // number of steps affects all three.
    subject: (c) =>
      disc(0, -262, 150, mix(c.glow, GOLD, 0.35)) +
      disc(0, -262, 128, IVORY) +
      at(0, -262, phoenix(RED, IVORY), 0, 1.05) +
      times(4, (i) => block(-130 - i * 50, -112 + i * 28, 260 + i * 100, 28, lit(c.stone, 0.4 - i * 0.1))) +
      rect(-44, -112, 88, 112, c.wall) +
      both(0, thing('brush', 262, -30, 1.9, 3)),
    wings: [mist, mist, flag('#6B2A3A'), flag('#6B2A3A')],
    // Streaks start at least 250 from the middle, on alternating sides, so the terrace itself
    // stays dry. The remainder spreads them over 110 without the seed, so the rain falls the same
    // in every drawing.
    air: (c) =>
      line(
        times(40, (i) => `M${(i % 2 ? 1 : -1) * (250 + ((i * 53) % 110))},${-760 + i * 34}l-8,44`),
        c.cloudLine,
        2.5,
      ),
  },
} satisfies Record<string, Setting>
