// A formation seen from above: five lanterns and the way between them. 300 x 300.
import { around, at, cycle, dark, disc, each, GOLD, INK, IVORY, line, lit, RED, seeded, svg } from '../paper'

type Post = [x: number, y: number]

/** The lanterns in the order in which they are lit; the first one leads. */
const SHAPES: Record<string, Post[]> = {
  62001: [
    [0, -74],
    [-46, -18],
    [46, -18],
    [-90, 42],
    [90, 42],
  ],
  62002: [
    [-84, 56],
    [-42, -44],
    [0, 56],
    [42, -44],
    [84, 56],
  ],
  63001: [
    [0, -88],
    [84, -27],
    [52, 71],
    [-52, 71],
    [-84, -27],
  ],
  63002: [
    [-70, -66],
    [12, -84],
    [-20, -4],
    [78, 20],
    [-34, 78],
  ],
  64001: [
    [64, -74],
    [-32, -70],
    [-76, 10],
    [-8, 72],
    [72, 26],
  ],
  64002: [
    [0, 0],
    [-66, -60],
    [66, -60],
    [66, 60],
    [-66, 60],
  ],
  65001: [
    [-92, 10],
    [-52, -58],
    [0, -84],
    [52, -58],
    [92, 10],
  ],
  65002: [
    [0, -86],
    [0, 14],
    [-84, 26],
    [0, 80],
    [84, 26],
  ],
}
/** By the second figure of its id, as by its rank. */
const GROUNDS = ['#5E3A86', '#A65A1C', '#8E2A22', '#7F5D1B']

const lantern = (lead: boolean): string =>
  disc(0, 0, 25, INK) +
  disc(0, 0, 22, lead ? GOLD : RED) +
  disc(0, -2, 13, lit(lead ? GOLD : RED, 0.4)) +
  line('M-9,-24H9M-9,24H9', GOLD, 6)

export function formation(id: string): string {
  const ground = cycle(GROUNDS, Math.max(0, Number(id[1]) - 2))
  const posts = SHAPES[id] ?? seeded(id).pick(Object.values(SHAPES))
  const way = posts.map(([x, y]) => `${x},${y}`).join('L')
  return svg(
    [-150, -150, 300, 300],
    disc(0, 0, 146, INK) +
      disc(0, 0, 140, ground) +
      disc(0, 0, 140, 'none', `stroke="${GOLD}" stroke-width="5"`) +
      around(8, line('M-20,-126H20M-20,-118H-5M5,-118H20', lit(ground, 0.4), 4)) +
      disc(0, 0, 108, dark(ground, 0.34)) +
      disc(0, 0, 108, 'none', `stroke="${lit(ground, 0.3)}" stroke-width="3"`) +
      line(`M${way}`, IVORY, 5) +
      each(posts, (x, y, place) => at(x, y, lantern(!place), 0, 0.9)),
  )
}
