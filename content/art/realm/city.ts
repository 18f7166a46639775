// The ground of the city: an island of streets and canals, and the water and hills around it.
import { at, cycle, dark, disc, each, fill, IVORY, line, lit, mix, seeded, stack, svg } from '../paper'
import { cloud, hills, rect, sky } from '../places/land'
import { boat, lotus, reeds, scatter, stars, times } from '../places/scenery'
import { MOODS } from './moods'
import { type Dress, hut, leaves } from './parts'
import { box, lot, type Point, roof, rows, stand } from './slant'

/** Middles of the eight lots on the map, which is 1200 wide. */
export const LOTS = rows<Point>('250,250 950,250 600,425 250,600 950,600 600,775 250,950 950,950')
/** How much larger than drawn a house stands on its lot. */
const HOUSE_SIZE = 1.28

/**
 * Left, top, width and height of the view. It starts 40 above zero, which leaves room over the
 * upper coast.
 */
const MAP = [0, -40, 1200, 1260]
/**
 * Control points, not points on the shore: the curve from `closed` bends towards them and passes
 * halfway between neighbours, so the island comes out a little smaller than these numbers.
 */
const COAST = rows<Point>(
  '130,110 340,30 600,6 860,30 1070,110 1184,290 1160,500 1192,700 1170,940 1020,1090 800,1120 600,1196 400,1120 180,1090 30,940 8,700 40,500 16,290',
)

/**
 * The curve runs through the middles between neighbours and takes the points themselves as
 * controls, which keeps it smooth where segments meet. It starts at the middle of the last and
 * first point, where the last segment also ends. Example: 130,110 and 340,30 give the middle
 * 235,70. `drop` moves the whole outline down.
 */
const closed = (points: readonly Point[], drop = 0): string => {
  const middle = (i: number) => {
    const [ax, ay] = cycle(points, i)
    const [bx, by] = cycle(points, i + 1)
    return `${(ax + bx) / 2},${(ay + by) / 2 + drop}`
  }
  return `M${middle(points.length - 1)}${points.map(([x, y], i) => `Q${x},${y + drop} ${middle(i)}`).join('')}Z`
}

const waters = (c: Dress): string => (c.lights ? '#2C4A7C' : mix(c.hills[2], '#63B2B8', 0.72))

/** Streets lie between the lots: each is named by the height at which it meets the left edge, and falls (1) or climbs (-1). */
const way = (height: number, slope: 1 | -1): string => `M-40,${height - 20 * slope}L1240,${height + 620 * slope}`
const STREETS = [way(549, -1), way(899, -1), way(1249, -1), way(-50, 1), way(650, 1)].join('')
/**
 * Parallel to the falling streets: y = 300 + x / 2. It meets the climbing street y = 549 - x / 2
 * at about 249,424, and the other two at 599,599 and 949,774. The bridges in `city_map` are set
 * there by hand, so whoever moves a street or the canal must move them too.
 */
const CANAL = way(300, 1)
const band = (d: string, colour: string, width: number, more = ''): string =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" ${more}/>`
/** What nobody taps fills the corners that lots and streets leave: rows of small houses, and trees between them. */
const BLOCKS = rows('600,78,4 600,1110,4 66,425,2 1136,425,2 60,776,2 1140,776,2')

/** Houses that nobody taps: pale, without a rim. */
const cottage = (c: Dress, x: number, y: number, i: number): string => {
  const pale = (colour: string) => mix(colour, c.ground, 0.36)
  // Three colours by index, so that neighbours differ along both directions of a block: the next
  // row starts 4 or 2 further on, which is never a multiple of 3.
  const tiles = cycle(['#5F7F9A', '#7F8F6A', '#A9785A'], i)
  // The door is centred from the wall's width, and 6 + 12 brings it down to the foot of the 18
  // high wall. The roof starts at 16, two below the top of the wall, so no gap shows.
  return at(
    x,
    y,
    box(34, 28, 0, 18, pale(IVORY), (wide) => rect(wide / 2 - 5, 6, 10, 12, c.lights ? '#F8C56A' : pale('#8A4A34'))) +
      stand([0, 0], roof({ roof: pale(tiles), tiles: pale(lit(tiles)) }, 34, 28, 16, 18, 0.6, 6)),
  )
}

/**
 * Drawn around the crossing point for a climbing street, from lower left to upper right; it would
 * not fit a falling one without mirroring.
 */
const bridge = (c: Dress, x: number, y: number): string =>
  at(
    x,
    y,
    fill('M-52,10Q-14,-30 36,-34L56,-24Q6,-18 -32,20Z', c.stone) +
      line('M-52,2Q-14,-38 36,-42M-32,12Q6,-26 56,-32', c.post, 4) +
      line('M-52,10v-10M-24,-12v-10M4,-26v-10M36,-34v-10M-32,20v-10M-6,-2v-10M24,-16v-10M56,-24v-10', c.post, 4),
  )

/** In the wall, over a gate through which boats pass. */
const gatehouse = (c: Dress, water: string): string => {
  const pale = (colour: string) => mix(colour, c.stoneDark, 0.3)
  // A copy, because the dress in MOODS is shared by everything drawn in that mood.
  const dress = { ...c, wall: pale(c.wall), post: pale(c.post), roof: pale('#4A6A8A'), tiles: pale('#7F9CB4') }
  return (
    rect(-44, -30, 88, 54, c.stoneDark) +
    rect(-44, -34, 88, 8, c.stone) +
    fill('M-17,26V0a17,17 0 0 1 34,0V26Z', dark(water, 0.4)) +
    at(0, -40, hut(dress, 44, 30, 20, 24, 0.6))
  )
}

/**
 * A diamond of count x count places around x,y. One step goes 56 across and 28 down, the same
 * slant as the streets. With count 2 the places are y - 28, x + 56, x - 56 and y + 28, in this
 * order, so a house is painted after the ones behind it.
 */
const quarter = (c: Dress, x: number, y: number, count: number): string =>
  times(count * count, (i) => {
    const right = (i % count) - (count - 1) / 2
    const left = Math.floor(i / count) - (count - 1) / 2
    const px = x + (right - left) * 56
    const py = y + (right + left) * 28
    // Places too near the edge of the map stay empty: the block at 66,425 loses its left house,
    // which would stand at x 10.
    if (px < 40 || px > 1160 || py < 40 || py > 1150) return ''
    // True for i = 4, 9 and 14, so a block of 4 by 4 has up to three trees and a block of 2 by 2
    // has none.
    return (i * 7) % 5 === 3 ? leafy(c, px, py, i) : cottage(c, px, py, i)
  })
/**
 * One tree in three blossoms, the one where i leaves 1 when divided by 3.
 */
const leafy = (c: Dress, x: number, y: number, i: number): string =>
  at(x, y, leaves([0, 0], 0.86, mix(cycle([c.leaf, c.blossom, c.leaf], i), c.ground, 0.22)))

export function city_map(mood: string): string {
  const c = MOODS[mood] ?? (MOODS.spring as Dress)
  const water = waters(c)
  const street = mix(c.stone, c.ground, 0.2)
  const wall = mix(c.stoneDark, c.ground, 0.2)
  const coast = closed(COAST)
  // Ids count for the whole page, so maps of different moods shown together need different ones.
  const clip = `coast${mood}`
  // The order is the depth: dropped outlines first as cliff and shallows, then the ground, then
  // streets and canal. These run past the island and are cut at the coast by the clip group, which
  // opens and closes in separate entries; what stands between them is cut too. The canal covers
  // the streets, and the bridges come later to lead over it.
  return svg(
    MAP,
    stack(
      fill(closed(COAST, 58), dark(water, 0.2)),
      fill(closed(COAST, 38), dark(wall, 0.22)),
      band(closed(COAST, 18), dark(wall, 0.34), 4, 'stroke-dasharray="34 8"'),
      fill(coast, c.ground),
      `<clipPath id="${clip}"><path d="${coast}"/></clipPath><g clip-path="url(#${clip})">`,
      band(STREETS, wall, 34) + band(STREETS, street, 28),
      band(CANAL, dark(wall, 0.1), 50) + band(CANAL, c.stone, 42) + band(CANAL, water, 34),
      line(
        times(13, (i) => `M${20 + i * 92},${311 + i * 46 + (i % 3) * 8 - 8}l26,13`),
        lit(water, 0.34),
        2.5,
      ),
      '</g>',
      band(coast, wall, 12) +
        band(closed(COAST, -7), c.stone, 9, 'stroke-dasharray="11 7"') +
        band(closed(COAST, 2), c.stone, 5),
      mood === 'flowers' &&
        times(70, (i) =>
          disc(((i * 0.7549) % 1) * 1060 + 70, ((i * 0.5698) % 1) * 960 + 90, 4.5, i % 2 ? c.blossom : '#F2C14E'),
        ),
      LOTS.map(([x, y]) => at(x, y, lot(122, 122, wall) + lot(116, 116, mix(c.ground, c.leaf, 0.4)), 0, HOUSE_SIZE)),
      each(rows<Point>('249,424 599,599 949,774'), (x, y) => bridge(c, x, y)),
      each(rows<Point>('600,1196 182,1086 1018,1086'), (x, y, i) =>
        at(x, y + 14, gatehouse(c, water), 0, i ? 0.8 : 1.2),
      ),
      each(BLOCKS, (x, y, count) => quarter(c, x, y, count)),
      each(
        rows<Point>('425,340 775,340 425,690 775,690 425,860 775,860 425,1036 775,1036 775,512 425,165 775,165'),
        (x, y, i) => leafy(c, x - 34, y + 2, i) + leafy(c, x + 36, y + 4, i + 1),
      ),
    ),
  )
}

/** 720 x 1560: what lies around the city. */
export function city_shore(mood: string): string {
  const c = MOODS[mood] ?? (MOODS.spring as Dress)
  // One sequence for hills, lotus and reeds, drawn in the order of the calls below. A mood looks
  // the same each time, but a new draw in between changes whatever follows it.
  const r = seeded(`shore${mood}`)
  const water = waters(c)
  // Far hills come before near ones, and the water from 474 down hides the feet of both.
  return svg(
    [0, 0, 720, 1560],
    stack(
      sky(c, 560, 250, 56),
      c.lights && at(360, 0, stars(22, 120, 220)),
      cloud(c, 150, 250, 0.6),
      hills(430, 190, 190, c.hills[0], c.hillLine, r),
      hills(490, 110, 170, c.hills[1], c.hillLine, r),
      rect(0, 474, 720, 1086, water) + rect(0, 470, 720, 5, c.hillLine),
      at(
        360,
        500,
        scatter(46, 14, 1040, (i) => line(`M-26,0h${34 + (i % 4) * 22}`, mix(water, c.hillLine, 0.36), 3)),
      ),
      boat(664, 560, 0.22),
      boat(64, 600, 0.26, '#E2794C'),
      each(rows('60,1330,0.5 660,1290,0.56 180,1400,0.6 560,1420,0.5'), (x, y, size) => at(x, y, lotus(c, r), 0, size)),
      at(24, 1480, reeds(c, r), 0, 0.9) + at(700, 1490, reeds(c, r), 0, 1),
    ),
  )
}
