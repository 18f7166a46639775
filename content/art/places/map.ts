// A chapter seen from above: its landmark on the horizon, fields that step down from it, a river, and the road over them.
import {
  at,
  type Chance,
  cycle,
  dark,
  disc,
  entry,
  fill,
  GOLD,
  INK,
  line,
  lit,
  mirror,
  mix,
  name,
  RED,
  seeded,
  stack,
  svg,
} from '../paper'
import { oval, WOOD } from '../things/shapes'
import { cloud, type Light, rect, sky, type Time } from './land'
import { PLACES } from './scene'
import { boat, cottage, crag, times, wet } from './scenery'
import type { Setting } from './setting'

export type Point = readonly [x: number, y: number]

const WIDTH = 720
const HEIGHT = 1400
const HORIZON = 400
const FIELDS = 6

/** What grows on the land and what flows through it, where that is not grass and water. */
const LANDS: Record<string, { grass?: string; flood?: string }> = {
  mill: { grass: '#D9A441' },
  kiln: { grass: '#8A3A2A', flood: '#E2702E' },
  dunes: { grass: '#DE9A56' },
  frost: { grass: '#F2F0EE', flood: '#7FA9CF' },
  mirror: { grass: '#8E3550' },
  terrace: { grass: '#6A6E86', flood: '#15151F' },
}

/** Points of a smooth line through the given ones. */
export function smooth(points: readonly Point[]): Point[] {
  const cut = (all: readonly Point[], i: number): Point => all[Math.max(0, Math.min(i, all.length - 1))] ?? [0, 0]
  return Array.from({ length: (points.length - 1) * 12 + 1 }, (_, step): Point => {
    const i = Math.floor(step / 12)
    const t = (step % 12) / 12
    const along = (axis: 0 | 1) => {
      const [a = 0, b = 0, c = 0, d = 0] = [-1, 0, 1, 2].map((by) => cut(points, i + by)[axis])
      return b + (t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)))) / 2
    }
    return [along(0), along(1)]
  })
}

export const path = (points: readonly Point[]): string => `M${points.map((p) => p.map(Math.round)).join('L')}`
const distance = ([x, y]: Point, points: readonly Point[]): number =>
  Math.min(...points.map(([px, py]) => Math.hypot(px - x, py - y)))

const RIVER = smooth([
  [610, HORIZON + 6],
  [650, 480],
  [560, 570],
  [430, 690],
  [500, 850],
  [505, 960],
  [400, 1090],
  [280, 1190],
  [290, 1320],
  [380, 1460],
])
/** Half its width: it broadens as it comes nearer. */
const half = (y: number): number => 12 + (y - HORIZON) * 0.045
const banks = (more: number): string =>
  `${path([1, -1].flatMap((side) => (side > 0 ? RIVER : RIVER.toReversed()).map(([x, y]): Point => [x + side * (half(y) + more), y])))}Z`

/** Where a boat lies: the middle of the river, as far from the road as can be. */
const berth = (way: readonly Point[]): Point =>
  RIVER.filter(([, y]) => y > 600 && y < 1200).reduce((best, point) =>
    distance(point, way) > distance(best, way) ? point : best,
  )

const fields = (c: Light, r: Chance, grass: string): string =>
  times(FIELDS, (i) => {
    const y = HORIZON + i * 172
    const edge = i ? smooth([-40, 160, 360, 560, 760].map((x) => [x, y + r.pick([-36, -14, 10, 34])])) : []
    const top = i ? path(edge) : `M0,${y}H${WIDTH}`
    const colour = mix(c.ground, grass, 0.18 + (i % 2) * 0.14 + i * 0.035)
    return fill(`${top}V${HEIGHT}H-40Z`, colour) + line(top, lit(colour, 0.25), 4)
  })

function river(c: Light, flood: string): string {
  const ripples = RIVER.filter((_, i) => i % 5 === 2)
  return stack(
    fill(banks(10), c.stone),
    fill(banks(0), flood),
    ripples.map(([x, y], i) =>
      line(`M${x - 14 + (cycle([-0.4, 0.3, 0], i) * half(y)) / 1.2},${y}q7,-7 14,0q7,-7 14,0`, lit(flood, 0.45), 3),
    ),
  )
}

/** Paved, and of planks where it crosses the river. */
function road(c: Light, way: readonly Point[]): string {
  const d = path(way)
  const planks = way.flatMap(([x, y], i) => {
    const [nx, ny] = way[i + 1] ?? [x, y]
    if (distance([x, y], RIVER) > half(y) + 12) return []
    const turn = (Math.atan2(ny - y, nx - x) * 180) / Math.PI
    return at(x, y, rect(-12, -27, 24, 54, dark(WOOD)) + rect(-10, -22, 19, 44, lit(WOOD, 0.25)), turn)
  })
  return stack(
    at(0, 5, line(d, dark(c.ground, 0.25), 40)),
    line(d, lit(c.stone, 0.2), 38),
    way.map(([x, y], i) => (i % 2 ? '' : disc(x, y, 4, mix(c.stone, c.stoneDark, 0.9)))),
    planks,
  )
}

/** Groves, houses and hills stand wherever road and river leave room; the nearer, the larger. */
function scenery(place: Setting, c: Light, r: Chance, way: readonly Point[], grass: string): string {
  return times(120, (i) => {
    const y = HORIZON + 50 + i * 8.2
    const x = ((i * 0.618034 + r.pick([0, 0.02, 0.04])) % 1) * (WIDTH + 40) - 20
    const size = 0.26 + (y - HORIZON) / 4600
    if (distance([x, y], RIVER) < half(y) + 30 || distance([x, y], way) < 36) return ''
    const cramped = distance([x, y - 70 * size], way) < 78
    if (cramped || i % 3 === 1)
      return line(`M${x - 9},${y - 9}l5,9M${x},${y - 14}v14M${x + 9},${y - 9}l-5,9`, dark(grass, 0.12), 3)
    const rim = Math.abs(x - WIDTH / 2) > 310
    const hill = crag(0, 0, 190, 300, c.hills[1]) + crag(130, 14, 130, 170, c.hills[2])
    const piece = rim && i % 2 ? hill : i % 7 ? cycle(place.wings, i)(c, r) : cottage(c, 0, 0, 1.1)
    return at(x, y, oval(0, 4, 96, 20, dark(mix(c.ground, grass, 0.4), 0.12)) + piece, 0, size)
  })
}

/**
 * 720 x 1400. `stops` are the points that the road leads through, from its foot on: "170,1270 400,1215". Where it comes
 * from the right, the whole land lies the other way round.
 */
export function chapter_map(chosen: string, stops: string, wished?: Time): string {
  const place = entry(PLACES, chosen)
  const c = place[wished ?? place.time]
  const r = seeded(name('map', chosen))
  const { grass: green = c.leaf, flood = wet(c) } = LANDS[chosen] ?? {}
  const grass = mix(green, c.ground, c === place.night ? 0.35 : 0)
  const told = stops.split(' ').map((stop): Point => [Number.parseInt(stop, 10), Number(stop.split(',')[1])])
  const turned = (told[0]?.[0] ?? 0) > WIDTH / 2
  const points = turned ? told.map(([x, y]): Point => [WIDTH - x, y]) : told
  const way = smooth([[60, HEIGHT + 30], ...points, [WIDTH / 2, HORIZON + 24]])
  const far = [-1, 1, 0].map((side) => at(360 + side * 430, HORIZON, place.back(c, r), 0, side ? -0.6 : 0.6, 0.6))
  const land = stack(
    sky(c, 590, 200, 48),
    far,
    fields(c, r, grass),
    river(c, flood),
    !LANDS[chosen]?.flood && boat(...berth(way), 0.26),
    road(c, way),
    at(360, HORIZON + 18, place.subject(c, r), 0, 0.66),
    scenery(place, c, r, way, grass),
    [cloud(c, 20, 560, 0.8), cloud(c, 720, 880, 0.75), cloud(c, 660, 1380, 1), cloud(c, 90, 190, 0.6)],
  )
  return svg([0, 0, WIDTH, HEIGHT], turned ? mirror(WIDTH / 2, land) : land)
}

const RIMS: Record<string, [rim: string, ground: string]> = {
  plain: [GOLD, '#3F7F74'],
  current: [RED, '#F6CF86'],
  boss: [GOLD, '#8E2A2E'],
}

/** What marks a stage on the road; the `veil` over a closed one, and the `glow` behind the next. */
export function medallion(kind: string): string {
  const [rim, ground] = entry(RIMS, kind)
  const parts: Record<string, string> = {
    veil: disc(0, 0, 72, INK, 'opacity="0.62"'),
    glow: times(3, (i) => disc(0, 0, 72 - i * 9, '#FFF2C4', 'opacity="0.34"')),
  }
  return svg([-74, -74, 148, 148], parts[kind] ?? disc(0, 0, 73, INK) + disc(0, 0, 69, rim) + disc(0, 0, 62, ground))
}
