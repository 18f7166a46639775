// The digs: what stands on a cell, 84 x 84 around 0,0. What can still be dug has an ivory rim, an empty pit has none.

import type { Effect } from '../motion/parts'
import {
  at,
  both,
  crescent,
  cutout,
  cycle,
  dark,
  disc,
  EMBLEMS,
  entry,
  fill,
  GOLD,
  INK,
  IVORY,
  JADE,
  line,
  lit,
  mix,
  name,
  RED,
  seeded,
  stack,
  svg,
} from '../paper'
import { far, LIGHT, type Light, rect, roof, sky, type Time } from '../places/land'
import { DAYS, NIGHTS } from '../places/lights'
import { earth, gateway, jars, range, rock, times } from '../places/scenery'
import { FORMS } from '../things/item'
import { bar, oval, STEEL, WOOD } from '../things/shapes'

/**
 * The ground colour that `tablet`, `pit` and `ground` share: each darkens or lightens this one
 * value, so a change here keeps the heap at a tablet's foot, the rim of a pit and the bare cells
 * in tune.
 */
const EARTH = '#C58F5C'
const HOLE = '#4A2438'

/** Its colour, its width and height, the thing inside with its two colours, and what shows on the outside. */
type Stone = [c: string, w: number, h: number, form: string, m: string, a: string, grain: (c: string) => string]
/**
 * Stones count from 1 outside and from 0 here, hence `type - 1` in `stone`; the order of the rows
 * is therefore part of the picture keys. The first three grains use the darkened stone colour they
 * are handed, the last three ignore it and bring a fixed colour of their own.
 */
const STONES: Stone[] = [
  ['#8E97A6', 1, 1, 'coins', GOLD, RED, (c) => line('M-26,12h12M-8,20h16M-30,22h8', c, 3.4)],
  [
    '#D3A463',
    1.04,
    0.86,
    'vase',
    '#3F7FA0',
    IVORY,
    (c) => line('M-36,6C-14,0 6,10 38,4M-34,20C-10,14 10,24 38,18', c, 3.4),
  ],
  ['#B8604A', 0.9, 1.06, 'seal', JADE, GOLD, (c) => line('M-24,14h.1M-10,22h.1M2,12h.1M-28,0h.1', c, 7)],
  ['#7FA68C', 1.04, 0.92, 'jadering', JADE, GOLD, () => line('M-34,16C-20,4 -8,20 8,12S30,16 38,6', '#D6EFE0', 6)],
  ['#8C79A8', 0.86, 1.1, 'gem', '#CF6176', GOLD, () => fill('M-34,30L-38,8L-28,-4L-20,12L-22,32Z', '#C9B0EA')],
  ['#6E5F6E', 1, 0.9, 'ingot', GOLD, RED, () => line('M-36,8L-22,14L-14,6L-2,18L12,12M-24,26L-10,24', GOLD, 4)],
]

/**
 * Each chip is a closed path, so several can be joined into one string and filled at once without
 * running into each other.
 */
const CHIPS = ['M-41,33l5,-7l12,4l-3,7Z', 'M23,35l6,-8l10,5l-3,7Z', 'M-17,38l4,-6l7,3l-2,5Z', 'M10,38l3,-5l6,3l-2,4Z']
/**
 * `far` is a count here and hides the imported function of that name. The chips pile up with the
 * damage: 2 when cracked, 3 with a hole, 4 when half gone, each step keeping those before it.
 */
const chips = (c: string, far: number) => fill(CHIPS.slice(0, far).join(''), dark(c, 0.1))

/**
 * `BROKEN` keeps this outline's left foot, right side and base, so a stone doesn't shift when its
 * upper part goes. The shaded faces and the bright torn edge in `stone` repeat these points by
 * hand and must follow any change of shape.
 */
const WHOLE = 'M-36,32L-41,4L-27,-23L-4,-37L22,-31L38,-9L41,18L31,35L-22,36Z'
/** The same with its upper part knocked off. */
const BROKEN = 'M-36,32L-41,4L-30,-6L-21,4L-8,-3L4,11L17,2L27,9L40,0L41,18L31,35L-22,36Z'

/** `damage` from 0 to 3: whole, cracked, a hole through which the find shines, half gone with the find standing out. */
export function stone(type: number, damage: number): string {
  const [c, w, h, form, main, accent, grain] = cycle(STONES, type - 1)
  // Scales about the foot at y 36 instead of the middle, so low and tall stones rest on the same
  // line. With h 0.86 the top at -37 comes to (-37 - 36) * 0.86 + 36, about -26.8, while y 36
  // stays at 36.
  const standing = (...parts: (string | false)[]) => at(0, 36, at(0, -36, stack(parts)), 0, w, h)
  // The find is drawn inside `standing`, so the stone's own width and height stretch it on top of
  // `size`.
  const find = (x: number, y: number, size: number) => at(x, y, entry(FORMS, form)(main, accent, EMBLEMS.plum), 0, size)
  const deep = dark(c, 0.62)
  // Half gone, the order makes the depth: dark hollow, then the find, then the broken front over
  // its lower part. The grain is left out here.
  if (damage > 2)
    return standing(
      fill('M-38,6L-22,-14L6,-18L30,-12L40,4L20,20H-20Z', deep),
      find(0, -14, 0.66),
      fill(BROKEN, c),
      fill('M40,0L41,18L31,35L2,36L8,18L4,11L17,2L27,9Z', dark(c, 0.22)),
      line('M-41,4L-30,-6L-21,4L-8,-3L4,11L17,2L27,9L40,0', lit(c, 0.5), 3.4),
      line('M-20,6L-14,18L-20,28M18,6L14,20', deep, 3.4),
      chips(c, 4),
    )
  // From back to front: body, light top, shaded side, grain, damage. `+` binds tighter than `&&`,
  // so at damage 1 the cracks and the chips come or go together; at 0 both conditions give false,
  // which `stack` is handed in place of a string.
  return standing(
    fill(WHOLE, c),
    fill('M-27,-23L-4,-37L22,-31L4,-14L-21,-8Z', lit(c, 0.34)),
    fill('M22,-31L38,-9L41,18L31,35L4,36L13,6L4,-14Z', dark(c, 0.22)),
    grain(dark(c, 0.2)),
    damage === 1 && line('M-6,-36L1,-22L-9,-9L3,2L-4,15M1,-22L14,-15M3,2L17,8', deep, 4) + chips(c, 2),
    damage === 2 &&
      stack(
        line('M-6,-36L0,-22M-20,-4L-36,-10M20,2L40,-4M-8,20L-14,35M10,18L18,34', deep, 4),
        fill('M0,-24L16,-17L23,0L14,19L-6,22L-22,8L-20,-10Z', deep),
        find(0, 0, 0.36),
        line('M0,-24L-20,-10L-22,8L-6,22', lit(c, 0.5), 3),
        chips(c, 3),
      ),
  )
}

/** A buried tablet: a red seal, three lines of writing long worn away, earth at its foot. */
export const tablet = (): string =>
  stack(
    fill('M-26,32V-18C-26,-44 26,-44 26,-18V32Z', '#D8CDBA'),
    fill('M12,-34C22,-31 26,-25 26,-18V32H12Z', dark('#D8CDBA', 0.24)),
    line('M-18,26V-16C-18,-33 18,-33 18,-16V26', dark('#D8CDBA', 0.4), 2.6),
    at(0, -13, EMBLEMS.cloud(RED, '#D8CDBA'), 0, 0.24),
    line('M-8,4V22M0,6V18M8,4V24', dark('#D8CDBA', 0.46), 3.4),
    fill('M-40,38C-36,22 -20,28 -12,26C0,20 14,30 22,25C34,22 40,32 40,38Z', dark(EARTH, 0.12)),
    crescent(-36, 33, -8, 28, -4, 3, lit(EARTH, 0.3)),
  )

/**
 * The hole is smaller than the ring of earth and sits 3 lower, which tilts the pit towards the
 * viewer: 8 of the ring shows at the far edge (-12 to -4), but 2 at the near one (30 to 32).
 */
export const pit = (): string =>
  stack(
    oval(0, 10, 36, 22, dark(EARTH, 0.34)),
    oval(1, 13, 30, 17, HOLE),
    crescent(-32, 18, 30, 20, 13, 6, lit(EARTH, 0.26)),
    line('M-32,-8h.1M-22,-13h.1M30,-6h.1', dark(EARTH, 0.22), 11) +
      line('M-33,-10h.1M-23,-15h.1M29,-8h.1', lit(EARTH, 0.12), 6),
  )

/** A will-o'-the-wisp on the corner of a cell where somebody has hidden a demon. */
export const wisp = (): string =>
  at(0, 4, EMBLEMS.flame('#8668AD', '#C9B0EA'), 0, 0.5) + both(0, oval(6, 9, 4, 5.4, INK) + disc(5, 7, 1.6, IVORY))

/** What jumps out of a spoilt dig; 150 high, feet at y 74. */
export function demon(): { body: string; arms: string; charm: string } {
  const robe = '#3B4A86'
  const skin = '#B9D6C4'
  // Three separate strings, because the `jiangshi` effect takes them as parts of their own. Body
  // and arms are already in place around 0,0; the charm hangs from its own origin and must be
  // moved by whoever draws it.
  return {
    body: stack(
      both(0, oval(13, 70, 14, 8, INK)),
      fill('M-27,8H27L37,66C14,73 -14,73 -37,66Z', robe),
      fill('M6,8H27L37,66C28,69 18,71 10,71Z', dark(robe)),
      line('M-36,60C-14,67 14,67 36,60', GOLD, 5),
      disc(0, 34, 13, GOLD) + at(0, 34, EMBLEMS.moon(robe, GOLD), 0, 0.17),
      oval(0, -20, 40, 34, skin) + fill('M14,-52C50,-42 50,4 10,13C34,-2 34,-36 14,-52Z', dark(skin, 0.2)),
      both(
        0,
        oval(21, -16, 8, 9.5, IVORY) +
          disc(20, -15, 5.4, INK) +
          disc(18, -18, 2, IVORY) +
          oval(30, -2, 6, 3.6, '#E88C84'),
      ),
      line('M-12,3Q0,10 12,3', INK, 3.6) + both(0, fill('M4,6H10L7,14Z', IVORY)),
      fill('M-48,-38C-30,-52 30,-52 48,-38C30,-30 -30,-30 -48,-38Z', INK),
      fill('M-31,-42C-32,-74 32,-74 31,-42C14,-37 -14,-37 -31,-42Z', '#4A2A4A') +
        line('M-31,-43C-14,-38 14,-38 31,-43', RED, 6),
      disc(0, -68, 7, RED),
    ),
    arms: both(
      0,
      disc(27, 22, 18, lit(robe, 0.16)) +
        disc(27, 22, 13, GOLD) +
        disc(27, 22, 10, dark(robe, 0.5)) +
        fill('M17,20C16,12 38,12 37,20C38,34 34,42 27,42C20,42 16,34 17,20Z', skin) +
        crescent(24, 24, 24, 38, -1, 2.4, dark(skin)) +
        crescent(30, 24, 30, 38, -1, 2.4, dark(skin)),
    ),
    charm: fill('M-10,0H10V40L5,36L0,41L-5,36L-10,40Z', '#F3D27A') + line('M-5,8H5M0,8V18C-8,20 8,26 0,31', RED, 3),
  }
}

const standing = () => {
  const { body, arms, charm } = demon()
  // The charm comes last, over the hat's brim, and reaches from y -44 to -3. It is 10 wide to each
  // side and the eyes begin at 13, so it hangs between them.
  return body + arms + at(0, -44, charm)
}

/** Floor by floor a tower loses its roofs: `damage` from 0 to 3. 168 x 210, foot at y 100. */
export function tower(damage: number, c: Light = LIGHT.day): string {
  // `y` is the foot of the floor and `half` half its width. Floor 0 gets a dark doorway, those
  // above a window. A floor cracks once the damage exceeds its number: at damage 2 floors 0 and 1.
  const floor = (y: number, half: number, i: number) =>
    stack(
      rect(-half, y - 46, half * 2, 46, c.wall),
      rect(half * 0.36, y - 46, half * 0.64, 46, dark(c.wall)),
      rect(-9, y - 36, 18, 36, i ? c.window : INK),
      damage > i &&
        line(`M${half * 0.7},${y - 46}L${half * 0.3},${y - 28}L${half * 0.6},${y - 16}L${half * 0.2},${y}`, INK, 4),
    )
  // Counts the floors that keep a roof; one more is drawn, torn open, but never over three in all.
  // Damage 1 gives two roofs and a torn third floor, damage 2 one roof and a torn second, damage 3
  // the torn ground floor alone.
  const top = 3 - damage
  return stack(
    fill('M-76,100L-64,78H64L76,100Z', c.stone) + fill('M20,78H64L76,100H26Z', c.stoneDark),
    times(Math.min(3, top + 1), (i) => {
      // Feet at 78, 18 and -42, half widths 50, 40 and 30. Walls are 46 high, which leaves 14 for
      // the roof before the next foot; going upwards, each floor is painted over the roof below
      // it.
      const y = 78 - i * 60
      const half = 50 - i * 10
      const torn = `M${-half},${y - 45}L${-half * 0.5},${y - 62}L${-half * 0.1},${y - 50}L${half * 0.3},${y - 66}L${half},${y - 45}Z`
      const roofed = i < top || !damage
      return (
        floor(y, half, i) +
        (roofed ? at(0, y - 72, roof(c, 84, 156, 58, 20, 9), 0, (half + 26) / 156) : fill(torn, dark(c.wall, 0.16)))
      )
    }),
    !damage && line('M0,-120V-138', GOLD, 5) + disc(0, -128, 7, GOLD),
    damage > 1 && at(-46, 58, chips(c.tiles, 4)) + at(48, 60, chips(c.wall, 4)),
  )
}

/**
 * Height, cells and cross strings follow from this number. The eight columns don't: they are
 * written out as 672, `% 8`, `ROWS * 8` and `times(7, ...)`, which have to change together.
 */
const ROWS = 7
/** The open ground, 696 x 622, its first cell at 12,18: eight cells to a row, strings from peg to peg, planks that hold the edge. */
export function ground(): string {
  const w = 672
  const h = ROWS * 84
  // One seeded run serves the whole ground, cell after cell. An extra draw anywhere moves the
  // pebbles of every later cell.
  const r = seeded('dig')
  // A function, so that each call draws a new place. With draws from 0 to 1 the first pebble lies
  // at 14 to 64 across and the second about 10 further, so the pair stays within its cell of 84.
  const pebbles = () => `M${Math.round(14 + r.next() * 50)},${Math.round(18 + r.next() * 50)}h.1m10,5h.1`
  return svg(
    [-12, -18, 696, h + 34],
    stack(
      bar(-12, -18, 696, h + 34, dark(WOOD, 0.34), 4),
      bar(-12, -18, 696, h + 26, WOOD, 4),
      rect(-12, -18, 696, 5, lit(WOOD, 0.24)),
      rect(0, 0, w, h, EARTH),
      times(ROWS * 8, (i) => {
        const column = i % 8
        const row = Math.floor(i / 8)
        // Chessboard: where column plus row is odd a paler tile is laid, elsewhere the earth
        // painted before shows through, as at the first cell, 0 + 0.
        const tile = (column + row) % 2 ? rect(0, 0, 84, 84, mix(EARTH, IVORY, 0.13)) : ''
        // The chance is drawn for every cell, the two numbers for the place just where it
        // succeeds.
        return at(column * 84, row * 84, tile + (r.chance(0.6) ? line(pebbles(), dark(EARTH, 0.16), 7) : ''))
      }),
      rect(0, -8, w, 14, dark(EARTH, 0.42)),
      line(
        times(7, (i) => `M${(i + 1) * 84},-6V${h}`) + times(ROWS - 1, (i) => `M0,${(i + 1) * 84}H${w}`),
        mix(EARTH, IVORY, 0.5),
        2,
      ),
      line(
        times(7, (i) => `M${(i + 1) * 84},-12v8m0,${h + 6}v8`) +
          times(ROWS - 1, (i) => `M-6,${(i + 1) * 84}h8m${w - 4},0h8`),
        IVORY,
        8,
      ),
    ),
  )
}

/** Where the pit lies, 720 x 1560: all of it that is seen stands between 400 and 620, the rest is under the board. */
export function site(time: Time = 'day'): string {
  const c = time === 'day' ? DAYS.sand : NIGHTS.ember
  // Handed in turn to the range, the earth, the jars and the rock, so their order in the stack
  // matters for more than what covers what.
  const r = seeded('site')
  // Drawn with the middle of its foot at 0,0, so x and y say where it stands whatever its size.
  // The flagpole reaches 140 up: the first tent, at 626 and size 0.9, ends at y 500.
  const tent = (x: number, y: number, size: number, silk: string) =>
    at(
      x,
      y,
      fill('M-90,0L-14,-112H14L90,0Z', silk) +
        fill('M14,-112L90,0H26Z', dark(silk)) +
        fill('M-26,0L0,-84L26,0Z', INK) +
        line('M-92,0L-14,-112H14L92,0', GOLD, 5) +
        line('M0,-112V-140', WOOD, 6) +
        fill('M2,-140L34,-130L2,-120Z', RED),
      0,
      size,
    )
  return svg(
    [0, 0, 720, 1560],
    stack(
      sky(c, 250, 440, 50),
      at(360, 680, range(c, r)),
      at(360, 600, earth(c, r)),
      at(446, 640, gateway(far(c, 0.25)), -6, 0.46),
      tent(104, 626, 0.9, '#E9D6B0'),
      at(330, 640, jars(c, r), 0, 0.5),
      tent(628, 630, 0.74, '#2F7F74'),
      at(520, 646, rock(c, r), 0, 0.44),
    ),
  )
}

/** For `EFFECTS`: the first colour is the tool's, the second that of its handle. */
export const TOOLS: Record<string, Effect> = {
  mallet: {
    tones: [STEEL, WOOD],
    view: [-130, -150, 260, 300],
    edge: 3,
    parts: {
      // The handle goes first so that the head hides its upper end. The origin lies near the lower
      // end of the handle, which makes a turn swing the head.
      tool: (a, b) =>
        line('M0,8V-77', b, 10) +
        fill('M-50,-74C-32,-99 32,-99 50,-74C32,-83 16,-85 10,-83V-70H-10V-83C-16,-85 -32,-83 -50,-74Z', a) +
        fill('M0,-93C21,-93 40,-86 50,-74C32,-83 16,-85 10,-83V-70H0Z', dark(a)),
      shard: (a) => fill('M-9,4L-2,-9L10,-3L6,8Z', a) + fill('M-2,-9L10,-3L6,8Z', dark(a)),
    },
  },
  lens: {
    tones: ['#DCEFEA', WOOD],
    view: [-70, -70, 160, 160],
    edge: 0,
    parts: {
      // The centre of the glass is the origin. The ring has no fill and the glass half opacity, so
      // what lies beneath stays visible; the view reaches further right and down to hold the
      // handle.
      tool: (a, b) =>
        line('M30,30L66,66', b, 15) +
        disc(0, 0, 38, 'none', `stroke="${GOLD}" stroke-width="9"`) +
        disc(0, 0, 34, a, 'opacity="0.5"') +
        line('M-20,2C-20,-12 -12,-20 2,-20', IVORY, 6),
      shard: (a) => fill('M0,-12L3,-3L12,0L3,3L0,12L-3,3L-12,0L-3,-3Z', a),
    },
  },
  jiangshi: {
    tones: ['#3B4A86', GOLD],
    view: [-70, -84, 140, 168],
    edge: 3,
    parts: { body: () => demon().body, arms: () => demon().arms, charm: () => demon().charm },
  },
}

/** With its rim, on a box as large as a cell and what stands over it. */
const cell = (id: string, inner: string): string => svg([-48, -52, 96, 96], cutout(name('dig', id), inner, 2))

export const stonePicture = (key: string): string => {
  // "3_2" is type 3 with damage 2, and "3" alone is whole. The defaults step in for a part that is
  // absent; an empty part becomes 0 and a word NaN.
  const [type = 1, damage = 0] = key.split('_').map(Number)
  return cell(key, at(0, 1, stone(type, damage), 0, 0.92))
}
export const tabletPicture = (): string => cell('tablet', tablet())
/**
 * The same box as `cell` gives, so a pit can take a stone's place without a shift.
 */
export const pitPicture = (): string => svg([-48, -52, 96, 96], pit())
export const wispPicture = (): string => svg([-32, -32, 64, 64], cutout('wisp', wisp(), 2))
/**
 * Box and rim width equal `view` and `edge` of the `jiangshi` effect; keep them equal so that the
 * still figure and the moving one match.
 */
export const demonPicture = (): string => svg([-70, -84, 140, 168], cutout('jiangshi', standing(), 3))
export const towerPicture = (damage: string): string =>
  svg([-90, -146, 180, 252], cutout(name('tower', damage), tower(Number(damage || 0)), 2.4))
/** A tool as its button shows it. */
export function toolPicture(kind: string): string {
  const { parts, tones } = entry(TOOLS, kind)
  // The lens stays upright; other tools turn by 32 about the lower end of the handle, set at
  // -22,36. The mallet's handle top, 77 up, lands near 15,-23, so the tool lies slantwise across
  // the button.
  const [size, turn, y] = kind === 'lens' ? [0.86, 0, -8] : [0.9, 32, 36]
  return svg(
    [-64, -64, 128, 128],
    cutout(name('tool', kind), at(kind === 'lens' ? -8 : -22, y, parts.tool?.(...tones) ?? '', turn, size), 3),
  )
}
