// The rooms of the palace. The first three have a screen of their own.
import {
  at,
  both,
  cycle,
  dark,
  disc,
  EMBLEMS,
  type Emblem,
  each,
  fill,
  GOLD,
  INK,
  IVORY,
  line,
  lit,
  mix,
  RED,
} from '../paper'
import { oval, WOOD } from '../things/shapes'
import { LIGHT, type Light, rect, roof, type Time } from './land'
import { lantern } from './lanterns'
import { ROOMS } from './rooms'
import { arch, block, brazier, flag, flags, flame, inlay, jars, lamp, prop, SILKS, thing, times } from './scenery'
import type { Piece, Setting } from './setting'

/**
 * A round window drawn at radius 100 and then scaled, so its frame grows with it: radius 170 turns
 * the stroke of 14 into 23.8. The hill's lower arc has radius 94 and the frame reaches in to 93,
 * so the two meet without a gap.
 */
const lattice = (c: Light, x: number, y: number, radius: number) =>
  at(
    x,
    y,
    disc(0, 0, 100, c.glow, `stroke="${c.wood}" stroke-width="14"`) +
      disc(26, -24, 28, c.orb) +
      fill('M-90,28Q-50,-40 -10,30Q40,-10 88,32A94,94 0 0 1 -90,28Z', c.hills[1]) +
      line('M-56,-78V78M56,-78V78M-78,-56H78M-78,56H78', c.wood, 6),
    0,
    radius / 100,
  )

/** A papered wall between two posts, under a painted beam. */
const papered =
  (emblem: Emblem): Piece =>
  (c) =>
    rect(-360, -1000, 720, 1000, c.plaster) +
    times(20, (i) =>
      at(
        (i % 4) * 160 - 280 + (Math.floor(i / 4) % 2) * 80,
        -660 + Math.floor(i / 4) * 116,
        emblem(c.plasterLine, c.plaster),
        0,
        0.5,
      ),
    ) +
    rect(-360, -120, 720, 120, dark(c.wood, 0.2)) +
    line(
      times(6, (i) => `M${i * 120 - 346},-100h92v80h-92Z`),
      c.wood,
      4,
    ) +
    both(0, block(330, -1000, 30, 1000, c.wood))

/**
 * Fourteen courses, each 72 high. Odd rows shift their joints by 72, half a brick of 144: row 0
 * has joints at -324, -180 and on, row 1 at -252, -108 and on. It takes the same plaster colours
 * as the papered wall, so a room can swap its back without a new palette.
 */
const bricks: Piece = (c) =>
  rect(-360, -1000, 720, 1000, c.plaster) +
  line(
    times(
      14,
      (row) => `M-360,${-row * 72}H360${times(5, (i) => `M${i * 144 - 324 + (row % 2) * 72},${-row * 72}v-72`)}`,
    ),
    c.plasterLine,
    4,
  )

/**
 * The discs span y -785 to -695 and the beam, painted after them, covers -810 to -740, so just
 * their lower halves show as a scalloped edge. Beams are centred on multiples of 90 from -360 and
 * discs sit midway between them, so the two rows must keep the same step.
 */
const ceiling: Piece = (c) =>
  rect(-360, -1000, 720, 200, dark(c.wood, 0.4)) +
  times(9, (i) => block(i * 90 - 374, -1000, 28, 200, dark(c.wood, 0.15))) +
  times(8, (i) =>
    disc(i * 90 - 315, -740, 45, i % 2 ? c.drape : dark(c.drape, 0.16), `stroke="${GOLD}" stroke-width="3"`),
  ) +
  rect(-360, -810, 720, 70, c.wood) +
  line('M-360,-806H360M-360,-742H360', GOLD, 4) +
  times(8, (i) => at(i * 90 - 315, -774, EMBLEMS.cloud(GOLD, c.wood), 0, 0.36)) +
  both(0, line('M270,-700V-650', GOLD, 3) + lantern(270, -606, 0.85))

/**
 * The second tone is derived from the ground, so it follows a room's own colour and its dimming at
 * night.
 */
const boards: Piece = (c) => flags(c.ground, dark(c.ground, 0.2))
/**
 * The emblem is fixed when the room is built, while light and chance arrive when the piece is
 * drawn. Boards come first because the carpet lies on them, and its second colour is the drape
 * moved 45 percent towards gold, which ties it to the curtains.
 */
const carpeted =
  (emblem: Emblem): Piece =>
  (c, r) =>
    boards(c, r) + at(0, -30, inlay(c.drape, mix(c.drape, GOLD, 0.45), emblem))

/** Its wall, wood, floor and cloth by day; the night darkens them. */
function room(time: Time, colours: string, emblem: Emblem) {
  // The order is fixed as plaster, wood, ground, drape, parted by single spaces. A doubled space
  // would shift the later colours by one place.
  const [plaster = '', wood = '', ground = '', drape = ''] = colours.split(' ')
  // Only these five surfaces change. Sky, glow, orb and hills stay those of the base, so a window
  // still shows the true time of day. Wood and drape take half the dimming: at 0.42 the plaster
  // darkens by 0.42, its pattern by 0.51, wood and drape by 0.21.
  const dimmed = (base: Light, t: number): Light => ({
    ...base,
    plaster: dark(plaster, t),
    plasterLine: dark(plaster, t + 0.09),
    wood: dark(wood, t / 2),
    ground: dark(ground, t),
    drape: dark(drape, t / 2),
  })
  // Rooms spread this first and then name what differs, so an override has to stand after the
  // spread to win. The subject and the wings are not set here; each room brings its own.
  return {
    time,
    indoors: true,
    day: dimmed(LIGHT.day, 0),
    night: dimmed(LIGHT.night, 0.42),
    back: papered(emblem),
    ground: carpeted(emblem),
    air: ceiling,
  }
}

/**
 * The origin is the middle of the floor under the table, and the top lies at -h, so things on it
 * are placed at y -h. The top is 16 thick and painted last, hiding the upper ends of legs and
 * brackets. With half 90 and h 70 a leg runs from x 64 to 78 and the top from y -70 to -54.
 */
const table = (x: number, y: number, half: number, h: number, colour = WOOD) =>
  at(
    x,
    y,
    both(0, rect(half - 26, -h, 14, h, dark(colour)) + fill(`M${half - 26},${14 - h}h-30q26,4 30,30Z`, dark(colour))) +
      rect(-half, -h, half * 2, 16, lit(colour, 0.14)),
  )

/** A case of shelves, a row of things on each. */
const shelves = (x: number, rows: string[]) =>
  at(
    x,
    0,
    rect(-84, -rows.length * 92 - 12, 168, rows.length * 92 + 12, WOOD) +
      each(
        rows,
        (forms, row) =>
          rect(-74, -row * 92 - 92, 148, 82, dark(WOOD, 0.55)) +
          each(forms.split(' '), (form, i) => thing(form, i * 72 - 36, -row * 92 - 12, 0.64, row * 2 + i)),
      ),
  )

/**
 * One curtain is described on the right and both adds its twin, leaving a gap of 40 at the top.
 * The cloth is gathered at 0.4 of its height, where the gold tie sits: for half 300 and h 440 it
 * narrows to x 270 at y -176 and falls to a hem from 254 to 300.
 */
const curtains = (colour: string, half: number, h: number) =>
  both(
    0,
    fill(
      `M20,${-h}H${half}V0H${half - 46}Q${half - 20},${-h * 0.3} ${half - 30},${-h * 0.4}Q50,${-h * 0.6} 20,${-h}Z`,
      colour,
    ) +
      line(`M${half * 0.5},${10 - h}Q${half * 0.6},${-h * 0.6} ${half - 18},${-h * 0.42}`, dark(colour, 0.24), 6) +
      line(`M${half - 34},${-h * 0.39}H${half}`, GOLD, 8),
  )

/**
 * The origin is the middle of the upper rod, and the scroll hangs 200 down from it. The emblem
 * gets the paper's own colour as its second tone, so the two literals must change together.
 */
const hanging = (x: number, y: number, emblem: Emblem, colour: string) =>
  at(
    x,
    y,
    rect(-48, 0, 96, 200, '#C9A878') +
      rect(-38, 18, 76, 164, '#FDF5E4') +
      line('M-54,0H54M-54,200H54', '#5B2E2E', 8) +
      at(0, 90, emblem(colour, '#FDF5E4'), 0, 0.66) +
      rect(14, 156, 14, 14, RED),
  )

/**
 * The things sit at -70 because the table is 70 high; change both together. It takes no light, so
 * the table keeps plain WOOD by day and by night.
 */
const desk: Piece = () => table(0, 0, 90, 70) + thing('book', -30, -70, 0.6, 3) + thing('brush', 40, -70, 0.6, 1)

/**
 * A fixed string made once on loading, standing on y 0. The front panel comes after pillow and
 * blanket and hides their lower edges, so they seem to lie inside. The rocker's curve dips to y -8
 * in the middle, and its stroke of 10 brings it to -3, just above the floor.
 */
const crib =
  fill('M-120,-130V-170A80,80 0 0 1 -40,-250V-130Z', '#E88C84') +
  line('M-40,-250V-130', GOLD, 6) +
  oval(-60, -134, 36, 18, IVORY) +
  fill('M-20,-120Q0,-160 116,-140V-120Z', '#6FB2A4') +
  rect(-120, -124, 240, 76, '#F3E3C6') +
  line(
    `M-124,-124H124M-124,-48H124${times(7, (i) => `M${i * 40 - 120},-124v76`)}M-80,-48L-92,-18M80,-48L92,-18M-150,-40Q0,24 150,-40`,
    WOOD,
    10,
  )

/**
 * Subjects are drawn around x 0 with the floor at y 0, so height is negative and a positive y lies
 * nearer the viewer. The satisfies clause checks each room yet keeps the room names in the type.
 */
export const INDOORS = {
  chamber: {
    ...room('night', '#F1DDBB #B23324 #8A4A34 #2F7F74', EMBLEMS.plum),
    day: LIGHT.day,
    night: LIGHT.night,
    screen: ROOMS.chamber,
    wings: [prop('vase', 1)],
    // The curtains come after the window because they overlap it: near y -286 they reach in to
    // about x 98, where the window is still 157 wide to each side.
    subject: (c) => lattice(c, 0, -220, 170) + curtains(c.drape, 300, 440),
  },
  hall: {
    ...room('night', '#8E3B34 #B23324 #5B2E2E #C4321F', EMBLEMS.cloud),
    day: LIGHT.day,
    night: LIGHT.night,
    screen: ROOMS.hall,
    wings: [flag('#2F6F8A')],
    // The gold line runs 16 inside the panel's edge on each side. The peony sits above the panel's
    // middle at -200, since the chair is painted last and stands in front.
    subject: (c) =>
      block(-200, -400, 400, 400, c.wood) +
      line('M-184,-384H184V-16H-184Z', GOLD, 6) +
      at(0, -270, EMBLEMS.peony(GOLD, c.wood), 0, 1.9) +
      thing('chair', 0, 0, 2.1, 2),
  },
  study: {
    ...room('night', '#C99A66 #8A4A34 #6B3A2C #33508A', EMBLEMS.diamond),
    screen: ROOMS.study,
    wings: [desk],
    // Rows are listed from the bottom up, and four of them make a case 380 high. Two names fill a
    // row, at -36 and 36; a third would land at 108, outside the half width of 84. The cases start
    // at x 136, which clears the window's frame at about 118.
    subject: (c) =>
      lattice(c, 0, -250, 110) +
      shelves(-220, ['book scroll', 'vase book', 'seal cup', 'book gourd']) +
      shelves(220, ['chest book', 'teapot book', 'scroll burner', 'book vase']),
  },

  // consorts
  bedroom: {
    ...room('night', '#C9586A #8E2A2E #7A3A3A #B8304A', EMBLEMS.peony),
    // Painted from back to front: panel, window, bed, bedding, curtains, frame. The posts cover
    // the curtains' outer edge at 220, and the beam from -416 to -370 covers their upper edge at
    // -380, so both must stay behind the curtains in the list.
    subject: (c) =>
      rect(-210, -380, 420, 380, '#E9B078') +
      lattice(c, 0, -230, 90) +
      block(-210, -76, 420, 76, c.wood) +
      rect(-200, -106, 400, 34, IVORY) +
      rect(-60, -114, 260, 62, '#2F7F74') +
      oval(-120, -120, 46, 20, GOLD) +
      curtains('#E88C84', 220, 380) +
      both(0, block(214, -400, 20, 400, c.wood)) +
      rect(-246, -416, 492, 46, c.wood) +
      times(7, (i) => at((i - 3) * 66, -393, EMBLEMS.plum(GOLD, c.wood), 0, 0.3)),
    wings: [prop('candle'), prop('candle'), prop('burner', 1, 1.2), prop('vase', 3, 1.2)],
  },
  // children
  nursery: {
    ...room('day', '#F8DCC4 #D9794C #D9AE78 #6FB2A4', EMBLEMS.butterfly),
    // Subtracting a negative makes the middle pennant hang 4 lower, at -370 against -374 for its
    // neighbours, which follows the sag of the string.
    subject: (c) =>
      lattice(c, 0, -340, 104) +
      line('M-270,-400Q-200,-350 -116,-390M270,-400Q200,-350 116,-390', c.wood, 3) +
      both(
        0,
        times(3, (i) => at(146 + i * 48, -374 - (i % 2) * -4, fill('M-18,0H18L0,44Z', cycle(SILKS, i)))),
      ) +
      crib +
      thing('kite', -210, -170, 1.2, 1) +
      thing('drum', 210, 0, 1) +
      thing('ball', -200, 0, 0.8, 2),
    wings: [prop('gift', 3, 1), prop('bonsai', 1, 1.3), prop('ball', 0, 0.9), prop('dice', 1, 0.8)],
  },
  // lessons, masters and pupils
  school: {
    ...room('day', '#DCE4C8 #6B4A34 #B9976A #4F8C78', EMBLEMS.diamond),
    ground: boards,
    // The table is 100 high, so scroll, book and brush stand at -100. The hangings keep clear of
    // the window: their rods begin at x 152 and its frame ends near 128.
    subject: (c) =>
      lattice(c, 0, -310, 120) +
      hanging(-206, -430, EMBLEMS.plum, RED) +
      hanging(206, -430, EMBLEMS.crane, INK) +
      table(0, 0, 190, 100) +
      thing('scroll', 0, -100, 0.8) +
      thing('book', -120, -100, 0.7, 3) +
      thing('brush', 120, -100, 0.8, 1),
    wings: [desk],
  },
  // clothes
  wardrobe: {
    ...room('day', '#E6CCDC #7A3560 #B98A82 #8668AD', EMBLEMS.butterfly),
    // The gowns are placed one by one because they differ in their last argument, while the rails
    // are alike and go through both. The mirror's foot at -48 meets the table's top at -50. Its
    // two ovals differ by 16 in each radius, which leaves the gold rim.
    subject: (c) =>
      both(0, line('M140,-380H290M280,-380V0', c.wood, 10) + line('M215,-380v30', GOLD, 4)) +
      thing('gown', -208, -190, 1.7, 0) +
      thing('gown', 208, -190, 1.7, 1) +
      table(0, 0, 90, 50, c.wood) +
      oval(0, -240, 122, 192, GOLD) +
      oval(0, -240, 106, 176, '#CFE0DC') +
      line('M-60,-290L10,-370M-66,-240L40,-356', IVORY, 10) +
      thing('silk', -200, 0, 1.1, 3) +
      thing('shoes', 200, 0, 0.9, 4),
    wings: [prop('screen', 5, 1.7), prop('vase', 1), prop('chest', 4, 1.2), prop('bonsai', 4, 1.2)],
  },
  // weapons, gems
  forge: {
    ...room('night', '#8A6A66 #5B3A34 #6B5558 #8E2A2E', EMBLEMS.flame),
    back: bricks,
    ground: boards,
    // The second fill repeats the right flank in a darker tone and so shades the furnace. The
    // mouth is built from outside in, dark arch, red arch, flame, each covering part of the last.
    // The anvil's origin is at y 30, which sets it in front of the furnace.
    subject: () =>
      fill('M-170,0V-230L-70,-330V-640H70V-330L170,-230V0Z', '#B9622F') +
      fill('M110,0V-230L36,-330V-640H70V-330L170,-230V0Z', dark('#B9622F')) +
      line('M-176,-230H176M-76,-332H76', '#E9A468', 12) +
      arch(0, -20, 104, 190, '#5A1622') +
      arch(0, -20, 78, 160, '#B8402C') +
      flame(0, -20, 1.5) +
      thing('sword', -236, -230, 1.3, 3) +
      thing('axe', 236, -230, 1.3, 1) +
      at(
        -170,
        30,
        fill('M-100,-100H70V-72H40Q20,-40 56,0H-56Q-20,-40 -40,-66Q-80,-70 -100,-100Z', '#8C8AA0') +
          line('M-94,-98H68', '#C9C6D6', 6),
      ) +
      thing('shield', 214, 0, 1.1, 3),
    wings: [brazier, brazier, prop('ore', 1, 1), jars],
  },
  // feasts
  kitchen: {
    ...room('day', '#EBD0A0 #8A4A34 #B98A62 #33508A', EMBLEMS.wave),
    back: bricks,
    ground: boards,
    // The shift of 110 opens a gap for the window: the four foods land at -236, -152, 152 and 236
    // instead of 84 apart. The slab's top is at -144 and the pots stand at -140, slightly into it,
    // so no gap shows beneath them.
    subject: (c) =>
      lattice(c, 0, -370, 84) +
      line('M-280,-440H-110M110,-440H280', WOOD, 9) +
      each(['fish', 'gourd', 'zongzi', 'ginseng'], (form, i) =>
        thing(form, (i - 1.5) * 84 + (i > 1 ? 110 : -110), -346, 0.85, i + 1),
      ) +
      block(-260, -130, 520, 130, '#B9622F') +
      rect(-274, -144, 548, 20, '#F3E3C6') +
      both(0, arch(120, 0, 48, 96, '#5A1622') + flame(120, 0, 0.74)) +
      thing('steamer', -140, -140, 1.5, 2) +
      thing('pot', 140, -140, 1.5, 3) +
      thing('noodles', 0, -142, 0.8),
    wings: [jars, prop('wine', 0, 1.3), prop('steamer', 2, 1), jars],
  },
  // shops, treasures
  treasury: {
    ...room('night', '#3F9488 #8E2A2E #4A6A66 #B8402C', EMBLEMS.diamond),
    // The hole in the coin is a square of plaster colour painted on top, so it has to match the
    // wall. The darker disc is 16 smaller and leaves a bright rim. The ingots at y 36 lie in front
    // of the chest.
    subject: (c) =>
      shelves(-206, ['chest pouch', 'vase jadering', 'crown pearl', 'seal burner']) +
      shelves(206, ['silk chest', 'gem mirror', 'cup orb', 'bangle vase']) +
      disc(0, -320, 96, GOLD) +
      disc(0, -320, 80, dark(GOLD, 0.16)) +
      rect(-28, -348, 56, 56, c.plaster) +
      thing('chest', 0, 0, 2) +
      times(3, (i) => thing('ingot', (i - 1) * 84, 36, 0.7, 2)),
    wings: [prop('vase', 3), prop('bonsai', 0), prop('coins', 2, 1), prop('chest', 1, 1.2)],
  },
  // captives
  prison: {
    ...room('night', '#6F7C94 #4A4252 #66687A #4A5878', EMBLEMS.moon),
    back: bricks,
    // The straws are scattered by remainders instead of r, so they fall alike each time and use up
    // no draws. For i = 4 the start is 148 - 330 = -182 and 60 + 356 = 416, and the stroke runs 38
    // across and 12 down.
    ground: (c, r) =>
      boards(c, r) +
      line(
        times(
          30,
          (i) => `M${((i * 197) % 640) - 330},${60 + ((i * 89) % 420)}l${30 + (i % 3) * 8},${(i % 5) * 6 - 12}`,
        ),
        '#A88A54',
        4,
      ),
    air: undefined,
    // Bars shorten with the square of their distance from the middle, to follow the arch: the
    // central one is 404 high, the outermost 404 - 77.4 = 326.6. The same term stands in top and
    // height, so each bar ends on the floor. The orb comes earlier and is seen through them.
    subject: (c) =>
      arch(0, 0, 214, 430, c.plasterLine) +
      arch(0, 0, 190, 406, '#1B1C28') +
      disc(0, -300, 46, c.orb) +
      oval(0, -10, 150, 30, '#A88A54') +
      times(7, (i) => block((i - 3) * 52 - 8, -404 + (i - 3) ** 2 * 8.6, 16, 404 - (i - 3) ** 2 * 8.6, WOOD)) +
      line('M-186,-230H186M-186,-70H186', dark(WOOD), 16) +
      block(-28, -170, 56, 46, GOLD) +
      line('M-16,-170v-22h32v22', GOLD, 7) +
      both(0, thing('torch', 256, -230, 1.2)),
    wings: [brazier, brazier, jars, prop('key', 2, 0.9)],
  },
  // ancestors, awakening, wishes
  shrine: {
    ...room('night', '#4F68A8 #8E2A2E #4A4A72 #B0601F', EMBLEMS.lotus),
    // The discs go from large to small, or the largest would hide the rest. The tablets are 94,
    // 122, 150, 122 and 94 high, and each gold line stops 30 below its tablet's top. They stand at
    // -120, the height of the altar. The roof follows the posts and hides their upper ends.
    subject: (c) =>
      rect(-210, -370, 420, 290, dark(c.wood, 0.45)) +
      each([130, 100, 70], (radius, i) => disc(0, -230, radius, mix(c.wood, GOLD, 0.15 + i * 0.2))) +
      times(5, (i) =>
        at(
          (i - 2) * 74,
          -120,
          arch(0, 0, 24, 150 - Math.abs(i - 2) * 28, INK) + line(`M0,-20V${Math.abs(i - 2) * 28 - 120}`, GOLD, 6),
        ),
      ) +
      both(0, block(200, -380, 22, 380, c.wood)) +
      at(0, -450, roof(c, 150, 280, 76, 24, 12)) +
      block(-240, -120, 480, 120, c.wood) +
      rect(-100, -120, 200, 96, GOLD) +
      at(0, -72, EMBLEMS.lotus(RED, GOLD), 0, 0.8) +
      both(0, thing('candle', 180, -120, 0.9)),
    wings: [lamp, lamp, prop('burner', 2, 1.2), prop('burner', 2, 1.2)],
  },
  // draws, plays, contests of beauty
  theatre: {
    ...room('night', '#B8402C #7A2232 #8A5A3C #2F7F74', EMBLEMS.cloud),
    // The posts cover the curtains' outer edge, the roof covers the tops of the posts, and the
    // stage front, painted after them, hides the lowest 44 of posts, curtains and backdrop.
    subject: (c) =>
      rect(-270, -400, 540, 400, '#21606C') +
      disc(0, -220, 130, '#F6DCA0') +
      at(0, -220, EMBLEMS.crane(RED, '#F6DCA0'), 0, 1.9) +
      curtains(RED, 270, 400) +
      both(0, block(262, -410, 24, 410, c.post)) +
      at(0, -480, roof(c, 190, 330, 76, 24, 14)) +
      rect(-300, -44, 600, 44, WOOD) +
      line('M-300,-44H300', GOLD, 6) +
      times(7, (i) => at((i - 3) * 80, -20, EMBLEMS.diamond(GOLD, WOOD), 0, 0.26)),
    wings: [prop('drum'), prop('pipa', 2), prop('chair', 0, 1.3), prop('chair', 0, 1.3)],
  },
} satisfies Record<string, Setting>
