// The land of the wild domain, 2160 x 1608: five countries from spring meadows to snow, and one road through them. It is painted in
// three sheets, of which she sees two at most.
import { at, cutout, dark, disc, each, fill, GOLD, INK, IVORY, line, lit, RED, seeded, stack, svg } from '../paper'
import { rect } from '../places/land'
import { type Point, path, smooth } from '../places/map'
import { boat, times } from '../places/scenery'
import { oval, WOOD } from '../things/shapes'
import { leaves } from './parts'
import { rows } from './slant'

const LAND_WIDTH = 2160
const LAND_HEIGHT = 1608
/**
 * 2160 / 720 makes three sheets, which `domain_land` counts from 0.
 */
const SHEET = 720

/** Where each district's landmark has its foot. The key is palace and number; a fourth one makes 地髓. */
export const DISTRICTS: Record<string, readonly [x: number, y: number, landmark: string]> = {
  '1_1': [150, 1130, 'windmill'],
  '1_2': [352, 905, 'post'],
  '1_3': [140, 690, 'terraces'],
  '1_4': [386, 1232, 'stage'],
  '2_1': [310, 450, 'salt'],
  '2_2': [580, 620, 'bridge'],
  '2_3': [546, 905, 'stele'],
  '2_4': [690, 346, 'fold'],
  '3_1': [836, 1128, 'mist'],
  '3_2': [1000, 850, 'ironwood'],
  '3_3': [850, 590, 'bell'],
  '3_4': [1090, 1236, 'lighthouse'],
  '4_1': [1080, 420, 'canyon'],
  '4_2': [1330, 610, 'bazaar'],
  '4_3': [1270, 916, 'spring'],
  '5_1': [1560, 1046, 'yurts'],
  '5_2': [1770, 786, 'ice'],
  '5_3': [1990, 520, 'gate'],
}
/**
 * Drops the landmark's name. The cast hides that an unknown key gives undefined, so pass only keys
 * of DISTRICTS.
 */
const place = (key: string): Point => DISTRICTS[key]?.slice(0, 2) as unknown as Point
/**
 * The road's stops in order. The districts numbered 4 lie off the road and are left out. `posts`
 * finds its stretch by the position in this list, so the order here and the shape of the road
 * belong together.
 */
const ORDER = ['1_1', '1_2', '1_3', '2_1', '2_2', '2_3', '3_1', '3_2', '3_3', '4_1', '4_2', '4_3', '5_1', '5_2', '5_3']

/** What a country is made of: its ground, its hills from foot to top, its trees. */
const COUNTRIES = [
  { from: -40, ground: '#C3D79E', foot: '#7FB48C', top: '#2F8A9A', tree: '#5F9F74', cap: '' },
  { from: 432, ground: '#AFD0AE', foot: '#6FB0A0', top: '#2F7FA8', tree: '#4F9684', cap: '' },
  { from: 700, ground: '#8FBC9E', foot: '#5F9C8E', top: '#2C6C8C', tree: '#2F6F62', cap: '' },
  { from: 1130, ground: '#ECC98E', foot: '#E09A5E', top: '#B4533C', tree: '#8FA05A', cap: '' },
  { from: 1480, ground: '#E4EAE8', foot: '#9FB9CC', top: '#5F8CB4', tree: '#5F8F94', cap: '#FBF6EA' },
] as const
/**
 * A union of the five rows above. `scenery` compares countries by identity, so pass the rows on
 * and do not copy them.
 */
type Country = (typeof COUNTRIES)[number]
const WATER = '#5FAFB8'

/**
 * Distance to the nearest of the points, not to the line between them. Height counts 1.3 times, so
 * a clearance of 118 means 118 to the side but only about 91 up or down. An empty list gives
 * Infinity.
 */
const gap = ([x, y]: Point, points: readonly Point[]): number =>
  Math.min(...points.map(([px, py]) => Math.hypot(px - x, (py - y) * 1.3)))

/**
 * The leading point lets the road come in from beyond the left edge, and it shifts the districts
 * by one: 1_1 is stop 1, not 0. The 14 more in height lead the road past just below a landmark's
 * foot.
 */
const ROAD = smooth([[-30, 1230], ...ORDER.map((key): Point => [place(key)[0], place(key)[1] + 14])])
const RIVER = smooth(rows<Point>('470,150 440,300 470,450 580,610 690,760 692,930 640,1080 566,1220 600,1420'))
/**
 * Must run from left to right, since `shore` takes the first point beyond x.
 */
const COAST = smooth(
  rows<Point>(
    '-60,1430 180,1404 420,1396 640,1372 850,1300 960,1300 1080,1334 1180,1296 1236,1226 1340,1200 1460,1240 1640,1290 1900,1240 2220,1270',
  ),
)

/**
 * The height of the next coast point to the right, not an exact one between two. Beyond the last
 * point it is 0, which leaves no room for scenery there.
 */
const shore = (x: number): number => COAST.find(([px]) => px > x)?.[1] ?? 0

/** Where `count` monsters stand on the road from a district to the next; name plates hide the upper end of it. */
export function posts(from: string, count = 1): Point[] {
  // Position of the next district in ORDER and, because of the road's leading point, also the stop
  // of `from` on ROAD. `from` needs a district after it in ORDER.
  const at = ORDER.indexOf(from) + 1
  // When the road climbs, its upper end is the far one and the monsters start at once. Otherwise
  // the upper end is at `from`, and they start 0.16 of the stretch later.
  const skip = place(ORDER[at] ?? from)[1] < place(from)[1] ? 0 : 0.16
  // A stretch has twelve points. From 1_1, one monster stands at (1 + 0 + 0.4) * 12 = 16.8, so at
  // point 17; three stand at 14, 17 and 19. Even with the skip the share stays below 0.96, short
  // of the next district.
  return times_of(
    count,
    (i) => ROAD[Math.round((at + skip + (0.8 * (i + 1)) / (count + 1)) * 12)]?.map(Math.round) as never,
  )
}
/**
 * Gives a list, where `times` gives joined drawing text.
 */
const times_of = <T>(count: number, make: (i: number) => T): T[] => Array.from({ length: count }, (_, i) => make(i))

/** Mountains in the blue and green of old scrolls: green feet, blue heads, the right side in shade. */
function peak(c: Country, w: number, h: number): string {
  // Drawn about 100 wide and 100 high with the foot at 0, so that w / 100 and h / 100 scale it to
  // the wanted size.
  const body = 'M-50,0C-36,-8 -30,-62 -16,-88Q-2,-110 10,-88C24,-62 34,-12 50,0Q0,12 -50,0Z'
  return at(
    0,
    0,
    stack(
      fill(body, c.top),
      fill(
        'M-50,0C-40,-6 -35,-30 -29,-50Q-20,-36 -10,-46Q0,-58 8,-44Q18,-34 26,-50C33,-26 40,-6 50,0Q0,12 -50,0Z',
        c.foot,
      ),
      fill('M-3,-104Q4,-102 10,-88C24,-62 34,-12 50,0Q30,8 8,8Q16,-50 -3,-104Z', '#2A0F2A', 'opacity=".16"'),
      c.cap &&
        fill('M-21,-78Q-14,-92 -10,-96Q-2,-106 6,-94Q12,-84 16,-76Q8,-84 2,-72Q-6,-84 -12,-70Q-16,-78 -21,-78Z', c.cap),
      line('M-36,-16Q-26,-50 -18,-66M-22,-12Q-16,-36 -12,-46', lit(c.foot, 0.4), 2),
    ),
    0,
    w / 100,
    h / 100,
  )
}
/**
 * Takes the same arguments and the same frame of 100 as `peak`, so `scenery` can use either one.
 */
const mesa = (c: Country, w: number, h: number): string =>
  at(
    0,
    0,
    fill('M-50,0L-40,-40L-34,-84L-10,-96L24,-92L34,-58L42,-40L50,0Q0,12 -50,0Z', c.foot) +
      fill('M8,-94L24,-92L34,-58L42,-40L50,0Q30,8 10,8Z', c.top) +
      line('M-36,-66L6,-70M-42,-32L8,-36M-34,-82L4,-86', lit(c.foot, 0.4), 4),
    0,
    w / 100,
    h / 100,
  )
/**
 * The kind hangs on the caller's i, so all three trees of a grove are alike: round for odd i,
 * pointed for even.
 */
const grove = (colour: string, i: number): string =>
  each(rows('-22,0,1 20,4,0.9 0,-10,1.15'), (x, y, size) =>
    at(
      x,
      y,
      i % 2
        ? leaves([0, 0], 0.62, colour)
        : fill('M-14,0L0,-46L14,0Q0,6 -14,0Z', colour) + fill('M0,-46L14,0Q6,4 0,3Z', dark(colour, 0.2)),
      0,
      size,
    ),
  )

/** Hills, groves and grass stand wherever road, river and districts leave room. */
function scenery(from: number): string {
  // Raised by 30 from the foot, because the landmark to keep clear stands above it.
  const spots = Object.values(DISTRICTS).map(([x, y]): Point => [x, y - 30])
  // The seed is fixed, and each sheet goes through all 560 tries again. They must come to the same
  // places, or a hill on the edge of two sheets would be cut in half.
  const r = seeded('domain')
  // The first entry never blocks anything: the topmost try is at y 150, which counts as 195, and
  // the widest spacing is 192.
  const taken: Point[] = [[0, 0]]
  return times(560, (i) => {
    // Steps of 0.7549, wrapped at 1, spread the tries evenly over the width without a visible
    // pattern: 4.8 first, then about 1696. As y only grows, lower pieces are painted over higher
    // ones.
    const x = ((i * 0.7549 + 0.02) % 1) * (LAND_WIDTH + 80) - 40
    const y = 150 + i * 2.2
    // Drawn before any return, so each try uses one number on every sheet.
    const chance = r.next()
    const spot: Point = [x, y]
    // The last country whose wavy left border lies left of x. The list is copied because `reverse`
    // would turn the shared one around.
    const c = [...COUNTRIES].reverse().find((country) => x > country.from + 40 * Math.sin(y / 130)) ?? COUNTRIES[0]
    // What is left after the clearance to landmarks, road, river and coast; the tightest one
    // counts, and below 0 nothing may stand here.
    const room = Math.min(gap(spot, spots) - 118, gap(spot, ROAD) - 26, gap(spot, RIVER) - 34, shore(x) - y - 24)
    if (room < 0) return ''
    // A hill reaches far up, so the places 60 and 70 above its foot must be free as well, or it
    // would hide road or landmark behind it.
    const large = i % 4 !== 2 && room > 54 && gap([x, y - 60], ROAD) > 66 && gap([x, y - 70], spots) > 118
    if (gap(spot, taken) < (large ? 128 + (i % 5) * 16 : 50)) return ''
    // Noted before the sheet is tested; otherwise the sheets would disagree on what is taken.
    taken.push(spot)
    // The margin of 140 is wider than half a group of hills, so a group across the edge is painted
    // on both sheets.
    if (x < from - 140 || x > from + SHEET + 140) return ''
    const high = 110 + chance * 90
    const hill = c === COUNTRIES[3] ? mesa : peak
    const piece = large
      ? oval(0, 4, 80, 15, dark(c.ground, 0.14)) +
        at(-44, -4, hill(c, 84, high * 0.62)) +
        at(40, 0, hill(c, 96, high * 0.74)) +
        at(0, 6, hill(c, 116, high))
      : i % 3
        ? grove(c.tree, i)
        : line('M-9,-9l5,9M0,-14v14M9,-9l-5,9', dark(c.ground, 0.2), 3)
    return at(Math.round(x), Math.round(y), piece)
  })
}

/** Of planks where it crosses the river. */
function road(): string {
  const d = path(ROAD)
  const plank = rect(-13, -24, 26, 48, dark(WOOD)) + rect(-10, -19, 20, 38, lit(WOOD, 0.25))
  // The shadow's colour closes its own quotes to add an opacity. That works as long as `line`
  // writes the colour into the tag unchanged.
  return stack(
    at(0, 5, line(d, '#2A0F2A" opacity=".18', 34)),
    line(d, '#CBB184', 34) + line(d, '#F6E8C8', 27),
    ROAD.map(([x, y], i) => {
      // Gives the direction to the next point; the last point has none and takes itself, which
      // makes the angle 0.
      const [nx, ny] = ROAD[i + 1] ?? [x, y]
      if (gap([x, y], RIVER) < 30) return at(x, y, plank, (Math.atan2(ny - y, nx - x) * 180) / Math.PI)
      return i % 2 ? disc(x, y, 3.6, '#CBB184') : ''
    }),
  )
}

/**
 * `long` counts across, and the jetty falls half as much: 120 ends at 120,60 and has six boards,
 * one each 18.
 */
const jetty = (x: number, y: number, long: number): string =>
  at(
    x,
    y,
    fill(`M0,0L${long},${long / 2}L${long - 26},${long / 2 + 13}L-26,13Z`, lit(WOOD, 0.26)) +
      fill(`M-26,13L${long - 26},${long / 2 + 13}v7L-26,20Z`, dark(WOOD)) +
      line(
        times(Math.floor(long / 18), (i) => `M${i * 18 + 8},${i * 9 + 4}l-26,13`),
        WOOD,
        2,
      ),
  )

/** One of the three sheets, from the left. */
export function domain_land(sheet: number): string {
  const from = sheet * SHEET
  // Reaches from -30 to 1650, past the top and bottom of the sheet. Its swing of 40 follows about
  // the same wave as the test in `scenery`, so trees change roughly where the ground does; change
  // the two together.
  const border = (x: number) =>
    smooth(times_of(9, (i): Point => [x + 40 * Math.sin((i * 200) / 130) + (i % 2 ? 14 : -14), i * 210 - 30]))
  const sea = `${path(COAST)}L2230,1700H-60Z`
  const waves = times_of(90, (i): Point => [((i * 0.7549) % 1) * 2200 - 20, 1230 + ((i * 0.5698) % 1) * 380])
  // Everything is in the coordinates of the whole land, and the view picks the sheet. A country's
  // ground covers all to its right until the next one is laid over it, so COUNTRIES must go from
  // left to right. The sea comes after the river and hides its end. Inside the clip only the
  // seaward half of the wide coast lines shows, 95 and 33 wide.
  return svg(
    [from, 0, SHEET, LAND_HEIGHT],
    stack(
      rect(-60, 0, 2300, LAND_HEIGHT, COUNTRIES[0].ground),
      COUNTRIES.slice(1).map((c) =>
        fill(`${path(border(c.from))}L2230,1700V-40Z`, c.ground, `stroke="${lit(c.ground, 0.5)}" stroke-width="5"`),
      ),
      line(path(RIVER), '#F6E8C8', 44) +
        line(path(RIVER), WATER, 34) +
        line(path(RIVER.map(([x, y]): Point => [x - 6, y])), lit(WATER, 0.3), 3),
      fill(sea, '#F6E8C8', 'stroke="#F6E8C8" stroke-width="26"'),
      `<clipPath id="sea${sheet}"><path d="${sea}"/></clipPath><g clip-path="url(#sea${sheet})">`,
      fill(sea, dark(WATER, 0.08)) + line(path(COAST), WATER, 190) + line(path(COAST), lit(WATER, 0.3), 66),
      '</g>',
      waves.map(([x, y], i) =>
        y > shore(x) + 46
          ? line(`M${x - 16},${y}q8,-8 16,0q8,-8 16,0${i % 3 ? '' : 'q8,-8 16,0'}`, lit(WATER, 0.46), 3)
          : '',
      ),
      road(),
      scenery(from),
      jetty(1226, 1238, 120) + jetty(1350, 1206, 100),
    ),
  )
}

/** 280 x 190: a bank of clouds. There are three; `banks` says where they lie. */
export function fog(kind: number): string {
  const puffs = (row: string, colour: string) => each(rows(row), (x, y, r) => disc(x, y, r, colour))
  // The banks go from grey at the back to pale in front. Kind 1 is mirrored and kind 2 a twentieth
  // higher; any other number gives the bank as drawn.
  return svg(
    [-140, -100, 280, 190],
    at(
      0,
      0,
      stack(
        puffs('-74,-26,40 -18,-48,46 44,-40,42 88,-12,38', '#D3DEE4'),
        puffs('-98,6,36 -44,-4,44 20,-10,50 80,14,42', '#E6EBE8') +
          line('M-4,-20A24,24 0 0 1 44,-20A15,15 0 0 1 14,-18A8,8 0 0 1 29,-18', '#BFCDD3', 2.6),
        line('M-98,44H96', '#F8F3E7', 42),
        puffs('-84,34,36 -26,26,44 36,34,38 90,40,30', '#F8F3E7'),
      ),
      0,
      kind === 1 ? -1 : 1,
      kind === 2 ? 1.05 : 1,
    ),
  )
}
/** Over whatever can be fought. */
export const fight_badge = (): string =>
  svg(
    [-34, -34, 68, 68],
    disc(0, 0, 33, INK) +
      disc(0, 0, 30, GOLD) +
      disc(0, 0, 26, RED) +
      each([45, -45], (turn) =>
        at(
          0,
          0,
          fill('M-3.4,10V-16L0,-22L3.4,-16V10Z', IVORY) + line('M-7,10H7', GOLD, 3.4) + line('M0,11V18', GOLD, 4),
          turn,
        ),
      ),
  )

/** The harbour's ship. */
export const ship = (): string =>
  svg(
    [-170, -270, 340, 290],
    cutout('ship', boat(0, 0, 1, '#E2794C') + line('M0,-250V-262', WOOD, 6) + fill('M2,-264L34,-256L2,-246Z', RED), 4),
  )
