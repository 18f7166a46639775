// What stands about in places. Unless it says otherwise a piece stands on 0,0 and is about 200 high.
import {
  at,
  both,
  crescent,
  cycle,
  dark,
  disc,
  EMBLEMS,
  each,
  entry,
  fill,
  GOLD,
  INK,
  IVORY,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { FORMS } from '../things/item'
import { oval, WOOD } from '../things/shapes'
import { BUILDINGS } from './buildings'
import { cloud, hills, type Light, rect, roof } from './land'
import { lantern } from './lanterns'
import type { Piece } from './setting'

export const FIRE = '#F2A23C'
/**
 * `thing` picks from these by its silk number, so the order counts: silk 0, the default, is RED,
 * and a new order would dye the props anew.
 */
export const SILKS = [RED, '#2F7F74', '#D9A03C', '#33508A', '#CF6176', '#7A4F9F']

/**
 * The strings are joined with nothing between them, so `draw` may give whole shapes or, as in
 * `flags`, pieces of one path. A count of 0 gives an empty string.
 */
export const times = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
/** Evenly over a box and never in rows: the steps are of irrational length. */
export const scatter = (count: number, top: number, height: number, draw: (i: number) => string): string =>
  times(count, (i) =>
    at(Math.round(((i * 0.7549 + 0.1) % 1) * 720 - 360), Math.round(top + ((i * 0.5698 + 0.2) % 1) * height), draw(i)),
  )
/** A box with its right third in shade. */
export const block = (x: number, y: number, w: number, h: number, colour: string): string =>
  rect(x, y, w, h, colour) + rect(x + w * 0.68, y, w * 0.32, h, dark(colour, 0.2))
/** One of the things that can be owned, as furniture; 100 high at size 1. */
export const thing = (form: string, x: number, y: number, size = 1, silk = 0): string =>
  at(x, y - 50 * size, entry(FORMS, form)(cycle(SILKS, silk), GOLD, EMBLEMS.plum), 0, size)
/**
 * Settles form, silk and size now and gives back a Piece that ignores light and chance, so a prop
 * looks alike by day and night. At size 1.5 it is 150 high, with its middle at y -75.
 */
export const prop =
  (form: string, silk = 0, size = 1.5): Piece =>
  () =>
    thing(form, 0, 0, size, silk)
/** One of the houses that can be tapped; about 300 high at size 1. */
export const house = (c: Light, form: string, x: number, y: number, size = 1): string =>
  at(x, y - 150 * size, entry(BUILDINGS, form)(c, `${form}${x}`), 0, size)
/**
 * The emblem is centred 46 * size above y, so y marks about its foot.
 */
export const flame = (x: number, y: number, size: number): string =>
  at(x, y - 46 * size, EMBLEMS.flame(FIRE, '#FBE3A4'), 0, size)
/**
 * Straight sides of h - half carry a half circle of radius `half`: with half 40 and h 100 they
 * rise 60 and the curve adds 40. Keep h at least as large as half, or the sides run downwards.
 */
export const arch = (x: number, y: number, half: number, h: number, colour: string): string =>
  fill(`M${x - half},${y}v${half - h}a${half},${half} 0 0 1 ${half * 2},0V${y}Z`, colour)

// ---- behind the horizon
export const range: Piece = (c, r) =>
  at(-360, 0, hills(-90, 190, 190, c.hills[0], c.hillLine, r) + hills(-30, 100, 160, c.hills[1], c.hillLine, r))
/**
 * Drawn 200 wide and 100 high, then scaled by w / 100 and h / 100, so w is half the width but h
 * the full height. With w 220 and h 330 at x -130 it spans -350 to 90.
 */
export const crag = (x: number, y: number, w: number, h: number, colour: string, cap?: string): string =>
  at(
    x,
    y,
    stack(
      fill('M-100,0L-62,-48L-40,-46L-10,-100L16,-72L30,-78L66,-30L100,0Z', colour),
      fill('M-10,-100L16,-72L30,-78L66,-30L100,0H20L8,-40Z', dark(colour, 0.2)),
      cap && fill('M-10,-100L16,-72L30,-78L43,-60L22,-63L8,-54L-4,-68L-18,-58L-29,-66Z', cap),
    ),
    0,
    w / 100,
    h / 100,
  )
/**
 * The outer two come last, in the second hill colour, and so overlap the inner two. They reach
 * well past the 720 of the place.
 */
export const crags =
  (cap?: string): Piece =>
  (c) =>
    crag(-130, 0, 220, 330, c.hills[0], cap) +
    crag(170, 0, 200, 280, c.hills[0], cap) +
    crag(-330, 0, 190, 400, c.hills[1], cap) +
    crag(350, 0, 190, 370, c.hills[1], cap)
/**
 * Takes no chance: the same count, top and height give the same stars. Sizes go round through 0.5,
 * 0.75, 1 and 1.25.
 */
export const stars = (count: number, top: number, height: number, colour = '#F8E6BC'): string =>
  scatter(count, top, height, (i) =>
    at(0, 0, fill('M0,-9L2,-2L9,0L2,2L0,9L-2,2L-9,0L-2,-2Z', colour), 0, 0.5 + (i % 4) * 0.25),
  )

// ---- grounds: from the horizon 800 down
export const bank = (y: number, swing: number, colour: string, edge: string): string =>
  fill(
    `M-364,${y}C-160,${y - swing} 120,${y + swing} 364,${y - swing / 3}V810H-364Z`,
    colour,
    `stroke="${edge}" stroke-width="3"`,
  )
/**
 * Spread from `top` down to 780. With top 70 the first lies at x -288, y 212; `shore` passes 290
 * to keep them off its water.
 */
const pebbles = (c: Light, top: number) =>
  scatter(13, top, 780 - top, (i) =>
    at(
      0,
      0,
      fill('M-16,0Q-12,-15 2,-14Q14,-12 16,0ZM22,3Q28,-8 36,3Z', dark(c.ground, 0.16)) +
        crescent(-12, -5, 4, -12, -3, -2, c.stone),
      0,
      0.6 + (i % 3) * 0.25,
    ),
  )
/**
 * Every bank is filled down to 810, so they must be drawn from the horizon forwards or a far one
 * would bury the nearer ones. The swing changes sign by turns, and the share of stone grows from
 * 0.16 to 0.64.
 */
export const earth: Piece = (c) =>
  rect(-360, 0, 720, 800, dark(c.ground, 0.16)) +
  each([60, 220, 430, 660], (y, i) =>
    bank(y, i % 2 ? -90 : 70, mix(dark(c.ground, 0.12), c.stone, 0.16 * (i + 1)), mix(c.ground, c.stone, 0.7)),
  ) +
  pebbles(c, 70)
/**
 * `earth` gets a copy of the light with greener ground, so banks and pebbles turn green too while
 * `c` stays as it was. Of the 22 marks each fourth, from 0 on, is a blossom: 6 blossoms and 16
 * tufts.
 */
export const meadow: Piece = (c, r) =>
  earth({ ...c, ground: mix(c.ground, c.leaf, 0.55) }, r) +
  scatter(22, 50, 740, (i) =>
    i % 4
      ? line('M-9,-10L-3,0M0,-15V0M9,-10L3,0', dark(c.leaf, 0.15), 3)
      : at(0, 0, EMBLEMS.plum(c.blossom, IVORY), 0, 0.2),
  )
/**
 * The gaps between the cross joints widen towards the viewer: y is 12, 51, 124, 231, 372, 547 and
 * 756. The long joints fan out from 84 apart at the top to 250 at the bottom, with the fifth
 * upright in the middle.
 */
export const flags = (colour: string, joint: string): string =>
  rect(-360, 0, 720, 800, colour) +
  line(
    times(7, (i) => `M-360,${12 + i * i * 17 + i * 22}H360`) +
      times(9, (i) => `M${(i - 4) * 84},12L${(i - 4) * 250},800`),
    joint,
    3,
  )
export const paving: Piece = (c) => flags(c.ground, mix(c.ground, c.stoneDark, 0.9)) + rect(-360, 0, 720, 12, c.stone)
/** A round inlay in the ground, where people stand. */
export const inlay = (colour: string, pattern: string, emblem = EMBLEMS.peony): string =>
  at(
    0,
    350,
    disc(0, 0, 310, colour) +
      each([294, 220], (radius) => disc(0, 0, radius, 'none', `stroke="${pattern}" stroke-width="9"`)) +
      at(0, 0, emblem(pattern, colour), 0, 3.2),
    0,
    1,
    0.42,
  )
/**
 * Night is told by `spots`, not by a Time, so a night light without spots would get the day's
 * water.
 */
export const wet = (c: Light): string => mix(c.hills[2], c.spots ? '#2A5C86' : '#5FAAB4', 0.7)
/**
 * Ripples are 40, 66, 92 or 118 long by turns. `shore` lays its banks over the lower part of this.
 */
export const water: Piece = (c) =>
  rect(-360, 0, 720, 800, wet(c)) +
  scatter(40, 14, 780, (i) => line(`M-30,0h${40 + (i % 4) * 26}`, mix(wet(c), c.hillLine, 0.4), 3))
/** Water, and this side of it the bank where people stand. */
export const shore: Piece = (c, r) =>
  water(c, r) +
  bank(176, 50, mix(wet(c), c.hillLine, 0.4), c.hillLine) +
  bank(200, 60, c.stoneDark, c.stone) +
  bank(260, 90, mix(c.ground, c.stone, 0.3), c.stone) +
  bank(520, -90, mix(c.ground, c.stone, 0.6), c.stone) +
  pebbles(c, 290)

// ---- plants and stones
export const pine: Piece = (c) =>
  line('M0,0C-10,-60 16,-90 0,-170', c.twig, 16) +
  each(
    [
      [-42, -96, 62],
      [44, -136, 56],
      [0, -186, 50],
    ],
    (x, y, r) => oval(x, y + 9, r, r / 2, dark(c.leaf)) + oval(x - 5, y, r * 0.9, r * 0.42, c.leaf),
  )
export const willow: Piece = (c) =>
  line('M0,0C24,-60 -24,-110 4,-190M-2,-110L44,-170', '#5B3A34', 18) +
  each(
    [
      [-52, -186, 44],
      [54, -180, 42],
      [0, -212, 52],
    ],
    (x, y, r) => disc(x, y, r, dark(c.leaf, 0.16)),
  ) +
  times(13, (i) => {
    // 5 and 13 share no factor, so the 13 strands take 13 different places, 16 apart from -96 to
    // 96. They come in a jumping order, which mixes light and dark strands.
    const x = (((i * 5) % 13) - 6) * 16
    // The crown is rounded: a strand starts at -252 in the middle and at about -198 when x is 96
    // or -96.
    const top = -252 + (x * x) / 170
    // The three strands at -16, 0 and 16 stop at -130 and leave the trunk in view; the others hang
    // to -50, -74 or -98.
    return line(
      `M${x * 0.7},${top}Q${x * 1.05},${top + 20} ${x},${Math.abs(x) < 20 ? -130 : -50 - (i % 3) * 24}`,
      i % 2 ? lit(c.leaf, 0.3) : c.leaf,
      11,
    )
  })
/**
 * The paler disc is smaller and moved up and left, which leaves a dark rim at the lower right. The
 * blossoms use their own x as the turn, so the one at -60 is turned by -60 degrees.
 */
export const tree: Piece = (c) =>
  line('M0,0C10,-60 -16,-90 4,-150M-2,-80L46,-130', '#5B2E2E', 15) +
  each(
    [
      [-48, -140, 46],
      [54, -146, 44],
      [4, -186, 54],
    ],
    (x, y, r) => disc(x, y, r, dark(c.blossom, 0.14)) + disc(x - 5, y - 6, r - 7, c.blossom),
  ) +
  each(
    [
      [-60, -146],
      [-20, -190],
      [24, -204],
      [56, -150],
      [-26, -128],
      [18, -160],
    ],
    (x, y) => at(x, y, EMBLEMS.plum(lit(c.blossom, 0.65), RED), x, 0.22),
  )
/**
 * Rows are x, height and turn. The four joints sit at fifths of the height, at 50, 100, 150 and
 * 200 for 250, and the leaves are inside the turned group, so they lean with their stalk.
 */
export const bamboo: Piece = (c) =>
  each(
    [
      [-30, 250, -5],
      [4, 310, 0],
      [36, 220, 7],
    ],
    (x, h, turn) =>
      at(
        x,
        0,
        block(-7, -h, 14, h, c.leaf) +
          line(
            times(4, (i) => `M-8,${(-h * (i + 1)) / 5}h16`),
            lit(c.leaf, 0.4),
            3,
          ) +
          at(0, 14 - h, EMBLEMS.bamboo(c.leaf, ''), 160, 1.1) +
          at(28, -h * 0.6, EMBLEMS.bamboo(lit(c.leaf), ''), 110, 0.7),
        turn,
      ),
  )
export const reeds: Piece = (c) =>
  times(7, (i) => {
    // Tips lie 20 apart from -60 to 60, while the feet at x / 3 stay within 20 of the middle.
    const x = (i - 3) * 20
    // Uneven without chance: 110, 147, 114, 151, 118, 155 and 122.
    const h = 110 + ((i * 37) % 70)
    return (
      line(`M${x / 3},0Q${x / 2},${-h / 2} ${x},${-h}`, c.leaf, 5) +
      at(x, -h, oval(0, -10, 7, 22, i % 2 ? '#E9D6B0' : '#C9A878'), x / 3)
    )
  })
/**
 * The smaller crag has its foot 8 lower and is drawn second, so it seems to lie in front.
 */
export const rock: Piece = (c) =>
  crag(0, 0, 80, 100, lit(c.hills[2], 0.14)) + crag(50, 8, 50, 54, lit(c.hills[1], 0.14))
export const lotus: Piece = (c) =>
  oval(0, -6, 84, 22, dark(c.leaf)) +
  oval(-8, -11, 72, 16, c.leaf) +
  at(0, -50, EMBLEMS.lotus('#EFA49C', '#C9586A'), 0, 0.85)
export const mist: Piece = (c) => cloud(c, 0, -20, 1)

// ---- made by hands
export const flag =
  (colour = RED): Piece =>
  () =>
    line('M0,0V-250', '#5B2E2E', 8) +
    disc(0, -254, 8, GOLD) +
    fill('M-34,-236H34V-100L0,-124L-34,-100Z', colour) +
    line('M-40,-236H40', GOLD, 6) +
    at(0, -182, EMBLEMS.cloud(GOLD, colour), 0, 0.46)
/**
 * `both` mirrors across x 0, so the one lantern at 40 also hangs at -40.
 */
export const lamp: Piece = (c) =>
  line('M0,0V-230M-44,-222H44', '#5B2E2E', 8) + block(-20, -16, 40, 16, c.stone) + both(0, lantern(40, -182, 0.64))
/**
 * The flame comes before the bowl, which hides its lower end.
 */
export const brazier: Piece = () =>
  line('M-30,0L-12,-70M30,0L12,-70', '#4A3A48', 9) +
  flame(0, -86, 0.9) +
  fill('M-50,-100H50C46,-50 -46,-50 -50,-100Z', '#64505F') +
  line('M-52,-100H52', GOLD, 6)
export const jars: Piece = () =>
  each(
    [
      [-30, 1.1, '#86B49C'],
      [34, 0.8, '#B9622F'],
    ],
    (x, size, colour) =>
      at(
        x,
        0,
        fill('M-22,0C-60,-50 -46,-84 -18,-92V-104H18V-92C46,-84 60,-50 22,0Z', colour) +
          fill('M8,0C36,-50 30,-80 8,-92H18C46,-84 60,-50 22,0Z', dark(colour, 0.24)) +
          line('M-22,-104H22M-40,-66H40', lit(colour, 0.5), 5),
        0,
        size,
      ),
  )
/**
 * A roof is placed by its ridge: at -160 its eaves come down to -90 and cover the top of the wall
 * at -100, so it has to come last.
 */
export const cottage = (c: Light, x: number, y: number, size: number): string =>
  at(
    x,
    y,
    stack(
      block(-84, -100, 168, 100, c.spots ? mix(c.stone, IVORY, 0.25) : '#F4E9D6'),
      rect(-62, -72, 46, 40, '#F6BE62'),
      line('M-39,-72v40M-62,-52h46', WOOD, 4),
      rect(10, -72, 42, 72, WOOD),
      at(0, -160, roof(c, 66, 122, 62, 18, 7)),
    ),
    0,
    size,
  )
/**
 * The hull follows mast and sail to hide the foot of the mast. Its keel touches y, and size scales
 * about that point.
 */
export const boat = (x: number, y: number, size: number, sail = '#E9D6B0'): string =>
  at(
    x,
    y,
    stack(
      line('M0,-20V-250', '#5B2E2E', 7),
      fill('M-46,-226L50,-252C100,-190 112,-120 104,-62H-60Z', sail),
      fill('M20,-244L50,-252C100,-190 112,-120 104,-62H50C56,-130 48,-190 20,-244Z', dark(sail, 0.16)),
      line('M-50,-186L80,-204M-53,-146L98,-156M-57,-104L104,-108', WOOD, 4),
      fill('M-150,-62C-90,-34 90,-34 150,-70C136,-16 100,0 70,0H-80C-110,0 -136,-20 -150,-62Z', WOOD),
      line('M-148,-60C-90,-32 90,-32 148,-68', GOLD, 5),
      disc(-96, -26, 8, IVORY) + disc(-97, -26, 4, INK),
    ),
    0,
    size,
  )
/**
 * The teeth rise 20 above h and reach 2 into the coping, so no gap shows. The joints are two
 * courses of 12, the lower one shifted by 30: for h 200 they lie at 124 and 60 above the foot.
 */
export const rampart = (c: Light, h: number): string =>
  rect(-360, -h, 720, h, c.stoneDark) +
  rect(-360, -h, 720, 12, c.stone) +
  times(15, (i) => rect(i * 48 - 351, -h - 20, 30, 22, c.stone)) +
  line(
    times(24, (i) => `M${(i % 12) * 62 - 350 + (i > 11 ? 30 : 0)},${-h * (i > 11 ? 0.3 : 0.62)}h30`),
    dark(c.stoneDark, 0.14),
    5,
  )
/** A gate of posts and roofs that stands by itself; 330 high. */
export const gateway = (c: Light): string =>
  both(
    0,
    block(80, -250, 22, 250, c.post) +
      block(196, -170, 20, 170, c.post) +
      rect(100, -166, 110, 22, c.tiles) +
      rect(72, -22, 38, 22, c.stone) +
      rect(188, -22, 36, 22, c.stone) +
      at(160, -216, roof(c, 46, 92, 44, 14, 6)),
  ) +
  rect(-110, -256, 220, 50, c.wall) +
  line('M-110,-206H110', GOLD, 4) +
  at(0, -228, EMBLEMS.sun(GOLD, c.wall), 0, 0.38) +
  at(0, -316, roof(c, 84, 156, 58, 20, 9))
