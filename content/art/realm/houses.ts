// The houses of the city: six kinds, each with five sizes. They stand around 0,0, the middle of a lot of 120 by 120.
import {
  at,
  cutout,
  cycle,
  dark,
  disc,
  EMBLEMS,
  each,
  entry,
  fill,
  IVORY,
  line,
  lit,
  mix,
  name,
  RED,
  stack,
  svg,
} from '../paper'
import { times } from '../places/scenery'
import { WOOD } from '../things/shapes'
import { MOODS } from './moods'
import {
  arch,
  bays,
  type Dress,
  fence,
  flag,
  lamp,
  leaves,
  PLASTER,
  stall,
  storey,
  THATCH,
  terrace,
  tower,
  well,
} from './parts'
import { box, lot, type Point, roof, rows, type Spot, shape, spot, stand } from './slant'

/**
 * Roof and lighter tiles go together as a pair. `city_house` picks one by the house's number, so a
 * changed order recolours the city.
 */
const ROOFS: [roof: string, tiles: string][] = [
  ['#2B6FA0', '#6FA9CC'],
  ['#2B7A70', '#5BAA98'],
  ['#8A3F6A', '#BE7C9C'],
  ['#B9622F', '#E2A25E'],
  ['#4A4A86', '#8484B8'],
]

/**
 * Five arcs, one to a petal. Their ends lie about 3.5 apart, less than the 4 that a radius of 2
 * can span, so each takes the long way round and bulges outwards.
 */
const FLOWER = 'M0,-3A2,2 0 1 1 2.9,-1A2,2 0 1 1 1.8,2.4A2,2 0 1 1 -1.8,2.4A2,2 0 1 1 -2.9,-1A2,2 0 1 1 0,-3Z'
/**
 * Each ball of leaves is a dark disc with a smaller, lighter one shifted up and left, which leaves
 * a shaded rim at the lower right. `where` may carry a height as its third number; the flower bed
 * uses that to set bushes on top of its hedge.
 */
const bush = (where: Spot, size: number, c: Dress, bloom: string): string =>
  stand(
    where,
    each(
      rows('-14,-5,12 13,-5,12 0,-12,15'),
      (x, y, r) => disc(x, y, r, dark(c.leaf, 0.14)) + disc(x - 2, y - 2, r - 2.5, c.leaf),
    ) +
      each(rows<Point>('-16,-9 -6,-19 6,-10 16,-9 -4,-4 8,-21'), (x, y) =>
        at(x, y, fill(FLOWER, bloom) + disc(0, 0, 1.6, IVORY)),
      ),
    size,
  )

/** What stands on a lot at each size from 1 to 5; `bloom` is the flower that was planted. */
type House = (c: Dress, size: number, bloom: string) => string

/**
 * The key is the `kind` given to `city_house`. Pieces are listed roughly from the back of the lot
 * to the front, as later ones cover earlier ones, and a condition that fails simply leaves its
 * piece out. Sizes also swap pieces: the road has a well at 1 and 2, an arch at 3 and 4, and a
 * larger arch at 5. The house has thatch at 1, tiles at 2, a second floor from 3 and a third at 5.
 * A roof starts a few units below the top of its storey to close the gap.
 */
export const HOUSES: Record<string, House> = {
  // streets: a lamp, stalls, at last an arch
  road: (c, n, bloom) =>
    stack(
      lot(112, 112, c.stone) +
        line(
          times(
            5,
            (i) =>
              `M${spot([-56, i * 22 - 44])}L${spot([56, i * 22 - 44])}M${spot([i * 22 - 44, -56])}L${spot([i * 22 - 44, 56])}`,
          ),
          c.stoneDark,
          1.6,
        ),
      n > 1 && stall([-28, -34], RED),
      n > 3 && stall([34, -30], '#2F7F74'),
      n > 2 ? arch(c, n > 4 ? 1.42 : 1.1) : well(c),
      n > 4 && lamp([-46, 20], 1),
      n > 3 && leaves([48, 0], 0.8, c.blossom, bloom),
      lamp([-44, 44], 1) + (n > 1 ? lamp([44, 44], 1) : ''),
      n > 4 && stall([8, 46], '#C78A2B', 0.8),
    ),
  // homes: a cottage becomes a manor
  house: (c, n, bloom) =>
    stack(
      lot(112, 112, mix(c.leaf, c.ground, 0.55)),
      n > 1 && leaves([-44, -30], 1, c.blossom, bloom),
      n > 3 && stand([34, -32], storey(c, 40, 36, 0, 26, PLASTER) + roof(c, 40, 36, 24, 22)),
      stand(
        [n > 3 ? -14 : 0, n > 3 ? 6 : -6],
        stack(
          n > 2 && terrace(c, 82, 6, 70),
          storey(c, 56 + n * 4, 44 + n * 3, n > 2 ? 6 : 0, 28, PLASTER),
          n < 3
            ? roof(n > 1 ? c : THATCH, 56 + n * 4, 44 + n * 3, 26, 30, 0.6)
            : roof(c, 56 + n * 4, 44 + n * 3, 31, 16, 0.74) +
                storey(c, 50 + n * 2, 38 + n * 2, 42, 25) +
                (n < 5
                  ? roof(c, 50 + n * 2, 38 + n * 2, 64, 30, 0.6)
                  : roof(c, 60, 48, 64, 16, 0.74) + storey(c, 46, 36, 75, 23) + roof(c, 46, 36, 95, 28, 0.56)),
        ),
      ),
      n > 2 && lamp([50, 20], 0.9),
      fence([-54, 54], [-14, 54], n > 3 ? c.post : WOOD) + fence([14, 54], [54, 54], n > 3 ? c.post : WOOD),
      n > 1 && leaves([44, 44], 0.55, c.leaf),
    ),
  // towers: one storey more each time
  building: (c, n) =>
    stack(
      terrace(c, 112, 10),
      n > 3 && flag([-46, -46, 10], RED),
      n > 2 && flag([46, -46, 10], RED),
      n < 2 ? stand([0, 0, 10], storey(c, 74, 62, 0, 30) + roof(c, 74, 62, 28, 36, 0.56)) : tower(c, n, 66 + n * 3),
      stand(
        [10, 56],
        fill(shape([-14, 0, 10], [14, 0, 10], [14, 14], [-14, 14]), c.stoneDark) +
          line(`M${spot([-14, 5, 6])}L${spot([14, 5, 6])}M${spot([-14, 10, 3])}L${spot([14, 10, 3])}`, c.stone, 2),
      ),
      n > 1 && lamp([-46, 46, 10], 0.9) + lamp([46, 46, 10], 0.9),
    ),
  // flower paths: hoops over a walk
  path: (c, n, bloom) =>
    stack(
      lot(112, 112, c.leaf) + lot(34, 112, c.stone),
      times(n, (i) => bush([-40, 46 - i * 24 - 44], 0.7, c, bloom)),
      times(n, (i) => {
        // Keeps the row of hoops centred for any size: one stands at 0, three at -23, 0 and 23,
        // five from -46 to 46, still inside the lot. They go from back to front, so a nearer hoop
        // covers the one behind.
        const y = (i - (n - 1) / 2) * 23
        // The blossoms follow the hoop's curve point by point, so a new curve needs new points.
        // Even ones are lighter, and each is turned 20 degrees further so that they do not look
        // stamped.
        return stand(
          [0, y],
          line('M-22,-11V-52C-22,-82 22,-62 22,-30V11', dark(c.leaf, 0.1), 8) +
            each(rows<Point>('-22,-20 -22,-46 -14,-66 4,-68 18,-52 22,-28 22,-6'), (px, py, k) =>
              at(px, py, EMBLEMS.plum(k % 2 ? bloom : lit(bloom, 0.4), IVORY), k * 20, 0.16),
            ),
        )
      }),
      times(n, (i) => bush([42, i * 22 - 40], 0.7, c, lit(bloom, 0.3))),
    ),
  // flower beds: they fill from the middle, then climb
  bed: (c, n, bloom) =>
    stack(
      lot(112, 112, c.stone) + lot(98, 98, dark(mix(c.leaf, c.ground, 0.3), 0.1)),
      times(16, (i) => {
        // Four columns at -37, -12, 13 and 38; the rows use the same numbers.
        const x = (i % 4) * 25 - 37
        const y = Math.floor(i / 4) * 25 - 37
        // True for the outer twelve. The four in the middle, at -12 and 13, stay within 20.
        const ring = Math.max(Math.abs(x), Math.abs(y)) > 20
        // From size 3 on the middle four are raised on a hedge.
        const tall = !ring && n > 2
        // At size 1 only the middle four are planted.
        if (ring && n < 2) return ''
        // A hedge block is 25 wide, exactly the step of the grid, so four of them join into one.
        // It is 16, 32 and 48 high at sizes 3, 4 and 5, and the bush gets the same height to stand
        // on top. Change one and the other must follow.
        return (
          (tall ? stand([x, y], box(25, 25, 0, (n - 2) * 16, c.leaf)) : '') +
          bush(
            [x, y, tall ? (n - 2) * 16 : 0],
            0.86 + n * 0.04,
            c,
            cycle([bloom, lit(bloom, 0.45), '#F2C14E'], ring ? i : i + 1),
          )
        )
      }),
      n > 3 && bush([0, 0, (n - 2) * 16 + 16], 1.1, c, bloom),
      n > 4 && lamp([-46, 50], 0.9) + lamp([50, 50], 0.9),
    ),
  // flower trees: from a seedling to a crown with a house in it
  tree: (c, n, bloom) => {
    // From 0.68 at size 1 to 1.4 at size 5.
    const size = 0.5 + n * 0.18
    // The little house is not inside the scaled tree, so its height is multiplied by `size` to
    // keep it in the crown: about 76 at size 4 and 87 at size 5. Bushes at the back come before
    // the tree, those in front after it.
    return stack(
      lot(112, 112, c.leaf) + lot(60, 60, c.stone) + lot(48, 48, dark(c.leaf, 0.24)),
      n > 1 && bush([-44, -10], 0.7, c, bloom) + bush([-10, -46], 0.7, c, lit(bloom, 0.4)),
      at(
        0,
        4,
        stack(
          line('M0,0C8,-30 -10,-44 2,-70M-2,-44L-28,-66M2,-52L26,-74', '#6B3B2E', 12),
          each(
            rows('-36,-74,26 36,-80,26 -14,-106,28 20,-110,24 0,-80,28'),
            (x, y, r) => disc(x, y, r, dark(bloom, 0.12)) + disc(x - 3, y - 4, r - 4, bloom),
          ),
          each(rows<Point>('-44,-80 -26,-96 -8,-118 16,-122 30,-94 44,-78 4,-92 -18,-74 18,-70'), (x, y) =>
            at(x, y, EMBLEMS.plum(lit(bloom, 0.65), RED), x * 2, 0.13),
          ),
        ),
        0,
        size,
      ),
      n > 3 && stand([0, 10, 62 * size], box(26, 26, 0, 18, c.wall, bays(c, 18)) + roof(c, 26, 26, 16, 22, 0, 8)),
      n > 2 && bush([46, 10], 0.7, c, bloom) + bush([10, 46], 0.7, c, lit(bloom, 0.4)) + lamp([44, 44], 0.9),
    )
  },
}

/** A free lot. */
const site = (c: Dress): string =>
  stack(
    lot(112, 112, c.stoneDark) + lot(100, 100, lit(c.ground, 0.25)),
    lot(78, 78, 'none', 0, `stroke="${RED}" stroke-width="4" stroke-dasharray="12 8"`),
    each(rows<Point>('-39,-39 39,-39 -39,39 39,39'), (x, y) =>
      stand([x, y], box(6, 6, 0, 18, WOOD) + disc(0, -18, 4, RED)),
    ),
    each(rows('-22,0,0.2 -12,0,0.3 -17,7,0.4'), (y, z, light) => stand([-18, y], box(40, 8, z, 7, lit(WOOD, light)))),
    stand([16, 16], box(22, 16, 0, 12, '#C4663A')),
  )

/**
 * Left, top, width and height. Starting at -140,-230 puts the 0,0 of the drawings at 140,230, with
 * most of the room above for towers and crowns.
 */
const VIEW = [-140, -230, 280, 300]

/** The flowers that can be planted, by the last digit of their number. */
const BLOOMS = '#EC8FA6 #E0705F #F2C14E #FBF0DA #A98AD0 #7FA9D8 #F09A5C #D9548A #C9E08A #C4321F'.split(' ')

/** 280 x 300, the middle of its lot at 140,230. Size 0 is a free lot. */
export function city_house(id: string, kind: string, size: number, mood: string, flower?: string): string {
  const c = entry(MOODS, mood)
  // The number repeats after five, so houses 1 and 6 share a roof. An id that does not start with
  // a number counts as 0 and gets the first pair.
  const [tiles, light] = cycle(ROOFS, Number.parseInt(id, 10) || 0)
  // With the lights on, roofs are darkened.
  const shade = (colour: string) => (c.lights ? dark(colour, 0.16) : colour)
  // Size 0 never looks up a kind. Otherwise the kind gets a copy of the mood's dress with this
  // house's roof, since the dress itself is shared. There are ten blooms, so flower 13 takes the
  // one at index 3; without a flower the mood's own blossom colour is used.
  const body = size
    ? entry(HOUSES, kind)(
        { ...c, roof: shade(tiles), tiles: shade(light) },
        size,
        flower ? cycle(BLOOMS, Number(flower)) : c.blossom,
      )
    : site(c)
  // The name holds every input that changes the picture. A new one that alters the drawing belongs
  // in it too, or two different cutouts would share a name.
  return svg(VIEW, cutout(name('city', id, kind, size, mood, flower ?? ''), body, 3))
}
