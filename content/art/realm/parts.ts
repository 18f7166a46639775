// What houses and landmarks are built of: storeys, towers, arches, and what stands about them.
import { at, dark, disc, each, fill, GOLD, INK, IVORY, line, lit, stack } from '../paper'
import { type Light, rect } from '../places/land'
import { lantern } from '../places/lanterns'
import { times } from '../places/scenery'
import { oval, WOOD } from '../things/shapes'
import { box, type Front, lot, type Point, roof, rows, type Spot, spot, stand } from './slant'

/** The colours of a mood, and those of this house's roof. */
export interface Dress extends Light {
  /**
   * When true, `bays` gives the panes one warm colour that skips `shade`, so they glow alike on
   * the light and the dark side.
   */
  lights: boolean
}

export const PLASTER = '#F7EAD2'
export const THATCH = { roof: '#C79A55', tiles: '#E3C183' }

/** Posts, and windows between them. */
export const bays =
  (c: Dress, h: number): Front =>
  (wide, shade) => {
    // A bay is about 24 wide, and even the narrowest wall gets one. A wall of 60 gives round(2.5)
    // = 3 bays of 20, each with a window of 10. Walls must be wider than 10, or the window's width
    // turns negative.
    const count = Math.max(1, Math.round(wide / 24))
    const bay = wide / count
    // Later parts cover earlier ones: panes, then posts, then the beam along the foot. The last
    // post is held at `wide - 3` so that it doesn't stick out past the corner.
    return stack(
      times(
        count,
        (i) =>
          rect(i * bay + 5, 6, bay - 10, h - 13, c.lights ? '#F8C56A' : shade('#F3D9A4')) +
          line(`M${i * bay + bay / 2},6v${h - 13}M${i * bay + 5},${h * 0.45}h${bay - 10}`, shade(c.lattice), 1.8),
      ),
      times(count + 1, (i) => rect(Math.min(i * bay - 1.5, wide - 3), 0, 3, h, shade(c.post))),
      rect(0, h - 4, wide, 4, shade(c.post)),
    )
  }

/**
 * `h` goes both to the box and to `bays`, since the front is drawn from the wall's top down and
 * has to know where the foot is.
 */
export const storey = (c: Dress, w: number, d: number, z: number, h: number, wall = c.wall): string =>
  box(w, d, z, h, wall, bays(c, h))
/** One storey with its roof. */
export const hut = (c: Dress, w: number, d: number, h: number, high: number, ridge = 0.5, wall = c.wall): string =>
  storey(c, w, d, 0, h, wall) + roof(c, w, d, h - 2, high, ridge, 9)
export const terrace = (c: Dress, w: number, h: number, d = w): string => box(w, d, 0, h, c.stone)

/**
 * The foot of the trunk stands on `where`. Each ball of leaves is a dark disc under a brighter
 * one, 3 smaller and moved up and left, which leaves a shadow at the lower right.
 */
export const leaves = (where: Spot, size: number, colour: string, dots?: string): string =>
  stand(
    where,
    oval(0, 0, 16, 6, INK, 'opacity=".16"') +
      line('M0,0V-26', '#6B3B2E', 6) +
      each(
        rows('-11,-32,15 12,-34,14 0,-48,17'),
        (x, y, r) => disc(x, y, r, dark(colour, 0.16)) + disc(x - 2, y - 3, r - 3, colour),
      ) +
      (dots ? each(rows<Point>('-14,-36 -2,-52 10,-38 2,-32'), (x, y) => disc(x, y, 2.6, dots)) : ''),
    size,
  )
export const lamp = (where: Spot, size = 1): string =>
  stand(where, line('M0,0V-44M0,-42H10', '#5B2E2E', 4) + at(10, -28, lantern(0, 0, 0.2)), size)
/**
 * Posts come after the goods, and the awning comes last, raised by 30, so that it hides the tops
 * of the posts.
 */
export const stall = (where: Spot, colour: string, size = 1): string =>
  stand(
    where,
    box(34, 24, 0, 14, WOOD) +
      each(rows<Point>('-10,-20 2,-16 12,-20 -1,-25'), (x, y, i) => disc(x, y, 5, i % 2 ? GOLD : '#E2593C')) +
      line('M-27,-2V-40M3,14V-26M29,0V-40', '#5B2E2E', 3) +
      stand([0, 0, 30], roof({ roof: colour, tiles: IVORY }, 36, 26, 0, 14, 0.8, 4)),
    size,
  )
/**
 * The water lies at 13, the height of the box, and must follow it to cover its lid; 18 within 30
 * leaves a rim of 6. The posts at -13,-13 and 13,13 fall on one upright line on paper, one behind
 * the other.
 */
export const well = (c: Dress): string =>
  box(30, 30, 0, 13, c.stoneDark) +
  lot(18, 18, '#3F6F86', 13) +
  each([-13, 13], (x) => stand([x, x], line('M0,0V-42', WOOD, 4))) +
  stand([0, 0, 38], roof({ roof: WOOD, tiles: lit(WOOD) }, 30, 22, 0, 16, 0.6, 5))
/**
 * Both ends are put on paper first and the posts spaced between them there. Dividing by 5 for six
 * posts sets one on each end.
 */
export const fence = (a: Spot, b: Spot, colour: string): string => {
  const [x1, y1] = spot(a)
  const [x2, y2] = spot(b)
  return (
    line(`M${x1},${y1 - 9}L${x2},${y2 - 9}`, colour, 3) +
    line(
      times(6, (i) => `M${x1 + ((x2 - x1) * i) / 5},${y1 + ((y2 - y1) * i) / 5}v-14`),
      colour,
      4,
    )
  )
}
export const flag = (where: Spot, colour: string): string =>
  stand(
    where,
    line('M0,0V-58', '#5B2E2E', 3.6) +
      fill('M1,-56C12,-62 18,-50 30,-55L25,-44L30,-34C18,-30 12,-40 1,-35Z', colour) +
      disc(0, -60, 3, GOLD),
  )
const finial = (z: number): string =>
  line(`M0,${-z}v-20`, GOLD, 4) + disc(0, -z - 5, 5, GOLD) + disc(0, -z - 14, 3.4, GOLD)

/** Storeys that narrow upwards, each with its roof. */
export function tower(c: Dress, floors: number, w: number, high = 27 - floors): string {
  // The running height of the next floor's foot. The floors change it in turn, from the ground up,
  // and `finial` reads it only after them.
  let z = 10
  return stack(
    times(floors, (i) => {
      // Each floor loses 9, so `w` must be greater than 9 times `floors - 1`.
      const wide = w - i * 9
      const h = high - i * 1.5
      const last = i === floors - 1
      const part =
        storey(c, wide, wide, z, h) + roof(c, wide, wide, z + h - 3, last ? wide * 0.55 : 15, last ? 0 : 0.66, 10)
      // The next foot lies 7 above this wall, below the ridge of the roof just drawn, so the new
      // storey hides the ridge. With 3 floors and `w` 60, z runs 10, 41, 70.5, 114.6; the finial
      // starts at 109.6, 2 below the tip.
      z += h + (last ? wide * 0.55 : 7)
      return part
    }),
    finial(z - 5),
  )
}

/** An arch over the street, its front to the left. */
export const arch = (c: Dress, size: number): string =>
  stand(
    [0, 0],
    each([-34, 34], (x) => stand([x, 0], box(9, 9, 0, 54, c.post))) +
      box(
        86,
        7,
        44,
        13,
        c.wall,
        (wide, shade) => rect(wide / 2 - 15, 2, 30, 9, shade(INK)) + line(`M${wide / 2 - 15},2h30v9h-30Z`, GOLD, 1.6),
      ) +
      roof(c, 84, 8, 56, 22, 0.86, 9),
    size,
  )
