// Hairdos, headdresses and things to hold that only the empress has: chance never picks them for anybody.
import {
  around,
  at,
  both,
  crescent,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  JADE,
  line,
  lit,
  phoenix,
} from '../paper'
import type { Colours } from './look'
import { bloom, curl, drop, gem, PEARL, petal, plume, spread, star, strand, tassel } from './trinkets'

/**
 * The centre is raised by ry, so the foot of the loop rests on the origin and a turn swings it
 * about that foot. The thick stroke without a fill leaves the hole open.
 */
const ring = (c: Colours, rx: number, ry: number) =>
  `<ellipse cy="${-ry}" rx="${rx}" ry="${ry}" fill="none" stroke="${c.hair}" stroke-width="15"/>` +
  crescent(-rx - 1, -ry, -4, -ry * 2 - 1, -7, 3, c.hairLit)
/**
 * A single strand on the near side, from the temple down to y 192; waterfall mirrors it for a
 * second one.
 */
const lock = (c: Colours) =>
  fill('M56,-6C76,40 52,84 70,126C80,150 74,176 60,192C64,160 42,140 44,104C46,70 54,50 46,24Z', c.hair) +
  crescent(58, 40, 60, 150, 7, 3, c.hairLit)
/**
 * Loose hair on both sides down to y 262. The hairdos return it as far, apart from the knots,
 * because it has to lie deeper than they do.
 */
const cascade = (c: Colours) =>
  both(
    6,
    fill('M6,-40H58C92,10 84,60 112,120C132,170 112,210 128,262C96,256 84,236 80,214C70,250 40,262 6,262Z', c.hair) +
      crescent(72, 10, 104, 200, -4, 4, c.hairLit),
  )

/**
 * Each hairdo returns its parts by depth instead of one drawing, since the head comes between
 * them. Coordinates are those of the face, where the hair ends at y -86; the knots start lower
 * than that, so no gap opens at their foot.
 */
export const FINE_HAIR = {
  serpent: (c: Colours) => ({
    back:
      fill(
        'M-26,-74C-44,-112 6,-118 -6,-142C-12,-156 -28,-154 -36,-146C-30,-176 30,-172 34,-134C36,-114 60,-102 46,-70Z',
        c.hair,
      ) +
      crescent(-14, -92, 20, -140, 9, 3.5, c.hairLit) +
      crescent(6, -86, 32, -112, 6, 3, c.hairLit),
    front: lock(c),
  }),
  // The upright loop comes last in the list to lie over the two leaning ones. A turn of 0 also
  // selects the greater height, 39 against 34, and turn / 3 sets the feet apart at about x -7, 23
  // and 8.
  fairy: (c: Colours) => ({
    far: cascade(c),
    back: each([-46, 46, 0], (turn) => at(8 + turn / 3, -78, ring(c, 17, turn ? 34 : 39), turn)),
  }),
  butterfly: (c: Colours) => ({
    back: both(
      7,
      fill(
        'M14,-78C30,-140 104,-152 112,-108C114,-80 84,-62 56,-58C96,-58 108,-24 88,-10C70,0 54,-20 48,-40Z',
        c.hair,
      ) +
        crescent(40, -88, 98, -118, -12, 3.5, c.hairLit) +
        crescent(52, -74, 100, -96, 6, 3, c.hairLit) +
        crescent(64, -46, 90, -22, -6, 3, c.hairLit),
    ),
  }),
  // A single path with a high middle and two low ends, so no seams show between the three humps.
  ingot: (c: Colours) => ({
    back:
      fill(
        'M-34,-62C-70,-66 -88,-100 -72,-118C-60,-130 -40,-124 -30,-114C-24,-158 40,-158 46,-114C56,-124 76,-130 88,-118C104,-100 86,-66 50,-62Z',
        c.hair,
      ) +
      crescent(-66, -106, 82, -106, 11, 3.5, c.hairLit) +
      crescent(-14, -122, 30, -122, -9, 3, c.hairLit),
  }),
  // The ring turned by 172 degrees hangs from its foot at y -22 instead of standing on it. The
  // gold band crosses just above that foot and hides where loop and bun meet.
  peaches: (c: Colours) => ({
    back: both(
      6,
      disc(56, -76, 30, c.hair) +
        crescent(38, -86, 76, -84, -12, 3.5, c.hairLit) +
        at(68, -22, ring(c, 13, 30), 172) +
        line('M58,-28L78,-32', GOLD, 6),
    ),
  }),
  // Uses all three depths: loose hair far behind, a smooth knot, and a lock on either side in
  // front.
  waterfall: (c: Colours) => ({
    far: cascade(c),
    back: fill('M-30,-72C-40,-124 52,-126 46,-70Z', c.hair) + crescent(-18, -96, 34, -96, -9, 3, c.hairLit),
    front: both(0, lock(c)),
  }),
}

/**
 * The band's highest point is near 6,-79, which is why the crowns that use it set their middle
 * jewel around x 7 to 8 and y -78 to -82.
 */
const circlet = line('M-46,-52C-30,-88 42,-90 60,-48', GOLD, 6)
/**
 * The angles are deliberately uneven, so the leaves peep out on some sides of a flower only. The
 * size goes into the petal's measures: 0.7 makes a leaf of about 43 by 13.
 */
const leaves = (size: number) => each([70, 120, 320], (turn) => at(0, 0, petal(62 * size, 18 * size, JADE, GOLD), turn))

/**
 * Crowns are split into back and front like the hairdos. Within a part, strands and petals come
 * before the flower or gem that covers their roots.
 */
export const FINE_CROWNS = {
  // The largest flower is last and overlaps the others. Its leaves are turned by half a circle so
  // that they don't repeat those of the flower opposite.
  peonies: (c: Colours) => ({
    front:
      at(-48, -34, strand(5, c.main)) +
      at(-58, -44, strand(3, c.main)) +
      at(50, -66, leaves(0.7) + at(0, 0, bloom(lit(c.main, 0.35)), 0, 0.44)) +
      at(18, -86, bloom(c.under), 0, 0.34) +
      at(-34, -72, at(0, 0, leaves(0.9), 180) + at(0, 0, bloom(c.main), 0, 0.72)),
  }),
  // The middle petal is longest and palest, 74 long and lightened by 0.6; at t = 1 or -1 it is 58
  // long in the plain colour.
  lotus: (c: Colours) => ({
    front:
      line('M-66,-92H82', GOLD, 4) +
      both(8, at(82, -92, gem(5, c.main) + at(0, 4, strand(7, c.main)))) +
      spread(7, (t) =>
        at(8, -74, petal(74 - Math.abs(t) * 16, 21, lit(c.main, 0.6 - Math.abs(t) * 0.6), GOLD), t * 72),
      ) +
      at(8, -78, gem(7, c.accentDark)),
  }),
  // The moon is the gap between two arcs, radius 62 outside and 50 inside, that share their tips;
  // a star sits on each tip and turns with it. In front the stars shrink from 17 to 11 and sink by
  // 24 towards the sides, following the band.
  crescent: (c: Colours) => ({
    back: at(
      44,
      -80,
      fill('M-44,-86A62,62 0 1 0 44,-86A50,50 0 1 1 -44,-86Z', GOLD) +
        each([-44, 44], (x) => at(x, -86, star(10, PEARL))),
      -42,
      0.92,
    ),
    front:
      circlet +
      spread(5, (t) => at(7 + t * 46, -82 + t * t * 24, star(17 - Math.abs(t) * 6, PEARL) + gem(3.4, c.main))) +
      both(
        7,
        at(66, -50, line('M0,0V46M10,-8V22', GOLD, 1.6) + at(0, 54, star(12, c.main)) + at(10, 28, star(8, GOLD))),
      ),
  }),
  // The band is drawn after the plumes and covers their feet.
  peacock: (c: Colours) => ({
    front:
      spread(7, (t) => at(8, -70, plume(92 - Math.abs(t) * 12, c.main, c.ground), t * 66)) +
      circlet +
      at(8, -78, gem(9, c.main)) +
      both(7, at(62, -48, strand(4, c.main))),
  }),
  // Each butterfly is drawn twice: a gold one 1.14 times as large lies beneath and shows as a rim.
  // The rows hold x, y, turn and size.
  butterflies: (c: Colours) => ({
    front:
      at(70, -52, strand(6, c.main)) +
      each(
        [
          [52, -70, 24, 0.66],
          [-40, -70, -28, 0.46],
          [0, -112, -8, 0.34],
        ],
        (x, y, turn, size) =>
          at(x, y, at(0, 0, EMBLEMS.butterfly(GOLD, GOLD), 0, 1.14) + EMBLEMS.butterfly(c.main, PEARL), turn, size),
      ),
  }),
  snowballs: (c: Colours) => ({
    front:
      line('M-48,-44C-30,-84 42,-86 62,-40', c.main, 9) +
      both(
        7,
        at(66, -44, line('M0,0V30', GOLD, 2) + at(0, 30, tassel(38, c.main))) +
          disc(62, -52, 16, PEARL) +
          disc(38, -76, 11, PEARL) +
          at(54, -66, EMBLEMS.plum(c.main, GOLD), 0, 0.3),
      ) +
      at(7, -80, EMBLEMS.plum(c.main, GOLD), 0, 0.36),
  }),
  // The pearls lie inside each petal's own group, so they follow its turn. The cap in front hides
  // the petals' roots, and the row of pearls runs along its lower edge: t = 1 gives 61,-48, beside
  // the cap's corner at 64,-46.
  empress: (c: Colours) => ({
    back: both(
      8,
      each([62, 84, 106], (turn) =>
        at(46, -62, petal(84, 19, c.main, GOLD) + each([-34, -50, -66], (y) => disc(0, y, 3.4, PEARL)), turn),
      ) +
        at(116, -48, strand(8, c.main)) +
        at(100, -42, strand(6, c.main)),
    ),
    front:
      fill(
        'M-50,-48C-66,-104 -26,-130 8,-130C42,-130 80,-104 64,-46C40,-76 -26,-76 -50,-48Z',
        c.main,
        `stroke="${GOLD}" stroke-width="4"`,
      ) +
      both(8, at(44, -90, curl(GOLD, GOLD_DEEP), 30, 0.34)) +
      at(8, -118, phoenix(GOLD, GOLD_DEEP), 0, 0.44) +
      spread(11, (t) => disc(7 + t * 54, -70 + t * t * 22, 4.6, PEARL)) +
      at(-4, -66, drop(18, c.main)),
  }),
  // The inner shift by -70 happens before the turn, so the rays stand on a circle around the head
  // instead of meeting in a point. The test on t makes the middle gem larger and needs an odd
  // count, so that one t is exactly 0.
  rays: (c: Colours) => ({
    back: at(
      7,
      -48,
      spread(15, (t, i) => at(0, 0, at(0, -70, petal(i % 2 ? 46 : 34, 10, i % 2 ? GOLD : c.main, GOLD)), t * 104)) +
        line('M-78,20A80,80 0 1 1 78,20', GOLD, 5),
    ),
    front: circlet + spread(3, (t) => at(7 + t * 30, -80 + t * t * 9, gem(t ? 6 : 10, c.main))),
  }),
  clouds: (c: Colours) => ({
    front:
      both(7, at(84, -58, strand(6, c.main)) + at(54, -70, curl(lit(c.main, 0.3)), 16, 0.54)) +
      at(4, -92, curl(c.trim), 0, 0.66) +
      at(7, -76, gem(7, c.main)),
  }),
  // The pearls sit on the tips of the branches, so moving a branch means moving its pearl. As with
  // rays, the count of pearls in front must stay odd for the large one to appear.
  coral: (c: Colours) => ({
    back: both(
      8,
      line('M30,-76C44,-98 66,-104 74,-138M52,-100C70,-96 88,-102 98,-118M46,-96C38,-114 44,-128 50,-138', c.main, 8) +
        disc(74, -140, 6, PEARL) +
        disc(100, -120, 6, PEARL) +
        disc(50, -140, 5, PEARL),
    ),
    front:
      spread(5, (t) => at(8, -72, petal(46, 14, c.trim, GOLD), t * 56)) +
      spread(11, (t) => disc(7 + t * 52, -74 + t * t * 28, t ? 4.6 : 9, PEARL)),
  }),
}

/**
 * Starts 34 below the origin, where the hand grips, and runs up to the given height.
 */
const stick = (to: number) => line(`M0,34V${to}`, GOLD_DEEP, 6)

/**
 * The origin is the grip: handles and stems pass through or close by it, and negative y points up.
 * Several props wrap their parts in a group at 0,0 merely to tilt the whole about that point.
 */
export const FINE_PROPS = {
  // The ribs begin 14 below the pivot, so they cross there as in a real fan. Alternate panels are
  // lighter to suggest folds. The tassel is outside the tilted group and therefore hangs straight.
  foldingFan: (c: Colours) =>
    at(0, 24, tassel(54, c.main)) +
    at(
      4,
      -6,
      spread(9, (t, i) =>
        at(
          0,
          0,
          line('M0,14V-50', GOLD_DEEP, 3) +
            fill('M-6,-44L-15,-122Q0,-130 15,-122L6,-44Z', lit(c.main, i % 2 ? 0.25 : 0)) +
            line('M-15,-122Q0,-130 15,-122'),
          t * 52,
        ),
      ) + at(0, -86, c.emblem(c.trim, c.main), 0, 0.5),
      10,
    ),
  // The middle plume is longest, 150 against 124 at the sides, and the added 10 degrees leans the
  // whole fan.
  plumeFan: (c: Colours) =>
    stick(-30) +
    spread(7, (t) => at(4, -24, plume(150 - Math.abs(t) * 26, c.main, c.ground), 10 + t * 40)) +
    at(3, -30, gem(10, c.main)),
  // The pole ends at y -140, inside the roof, which is drawn later and hides the joint.
  palaceLamp: (c: Colours) =>
    line('M0,34V-120Q4,-176 62,-164V-140', GOLD_DEEP, 6) +
    at(
      62,
      -96,
      both(0, at(42, -36, line('M0,0V40', GOLD, 2) + at(0, 40, tassel(36, c.main)))) +
        at(0, 44, tassel(48, c.main)) +
        fill('M-30,-32H30L34,0L26,36H-26L-34,0Z', '#FBE3A6', `stroke="${c.main}" stroke-width="6"`) +
        at(0, 2, c.emblem(c.main, '#FBE3A6'), 0, 0.42) +
        fill('M-48,-42Q-20,-34 0,-54Q20,-34 48,-42L34,-28H-34Z', GOLD),
    ),
  bouquet: (c: Colours) =>
    line('M0,40V-60M0,0L44,-70', '#3F7F63', 6) +
    at(20, -84, around(7, at(0, -30, petal(52, 17, JADE, GOLD)))) +
    at(54, -68, bloom(c.under), 0, 0.56) +
    at(34, -126, bloom(lit(c.main, 0.35)), 0, 0.6) +
    at(2, -78, bloom(c.main), 0, 0.8),
  lute: (c: Colours) =>
    at(
      0,
      0,
      fill(
        'M-7,30V-40C-12,-70 -46,-96 -46,-136C-46,-196 46,-196 46,-136C46,-96 12,-70 7,-40V30Z',
        c.main,
        `stroke="${GOLD}" stroke-width="5"`,
      ) +
        at(0, -124, c.emblem(c.trim, c.main), 0, 0.54) +
        line('M-4,30V-160M4,30V-160', PEARL, 1.4) +
        line('M-16,-162H16M-18,36H18M-16,50H16M0,30V58', GOLD, 7),
      14,
    ),
  // Blade, guard, grip and gem follow one another so that each covers the root of the one before.
  // The tassel is inside the group and leans with the sword.
  fineSword: (c: Colours) =>
    at(
      0,
      0,
      at(0, 44, tassel(56, c.main)) +
        fill('M-16,-24L-13,-214L0,-250L13,-214L16,-24Z', PEARL, `stroke="${GOLD}" stroke-width="5"`) +
        line('M0,-44V-206', c.main, 7) +
        fill('M-44,-30Q0,-56 44,-30L28,-10H-28Z', GOLD) +
        line('M0,-10V40', c.main, 14) +
        at(0, -28, gem(11, c.main)),
      20,
    ),
  fineSabre: (c: Colours) =>
    at(
      0,
      0,
      at(0, 44, tassel(56, c.main)) +
        fill(
          'M-18,-24C-26,-110 -18,-180 34,-244L44,-196L62,-190C32,-130 26,-80 20,-24Z',
          PEARL,
          `stroke="${GOLD}" stroke-width="5"`,
        ) +
        line('M0,-44C-4,-110 2,-160 26,-200', c.main, 8) +
        line('M-32,-22H36', GOLD, 13) +
        line('M0,-14V40', c.main, 15),
      16,
    ),
  // Reaches far below the hand, to y 250. The gold bands are wider than the shaft, 15 against 12,
  // so they stand out at its edges.
  fineSpear: (c: Colours) =>
    at(
      0,
      0,
      line('M0,-190V250', c.main, 12) +
        line('M0,-176V-150M0,-40V-20M0,40V60M0,230V250', GOLD, 15) +
        fill(
          'M0,-310C24,-270 20,-226 9,-190H-9C-20,-226 -24,-270 0,-310Z',
          PEARL,
          `stroke="${GOLD}" stroke-width="5"`,
        ) +
        both(0, at(14, -186, tassel(60, c.main))),
      14,
    ),
  // The ribbon is drawn first so that it passes behind the stick.
  wand: (c: Colours) =>
    fill('M4,-110C60,-110 40,-50 92,-20L80,-4C30,-40 46,-90 2,-98Z', c.main) +
    stick(-110) +
    at(0, -150, EMBLEMS.moon(GOLD, GOLD), -20, 0.92) +
    at(12, -162, star(30, c.main) + star(14, PEARL)) +
    each(
      [
        [66, -190, 11],
        [74, -140, 8],
      ],
      (x, y, r) => at(x, y, star(r, GOLD)),
    ),
}
