/** Buildings in rows from above, each so much below its row's line. The last row is low: it leaves room to the one above. */
export type Rows = readonly Readonly<Record<string, number>>[]

const CITY: Rows = [
  { tower: 0, tm: 31 },
  { wsfang: 0, xbs: 20 },
  { wulin: 14, jjc: 44 },
  { lduo: 0, sidestory: 19 },
]
const STEPS = CITY.length - 1

/** Where houses have their own size: from the top of the highest to the middle of its name, and on to the next row. */
const HOUSE = 187
const STEP = 250
const TOP = 105
const LARGEST = 1.2

/** The last row's line, from below. On low stages notes stand above the names. */
const FOOT = 237
const LOW = 1180
const LOW_FOOT = 207

/** Where the buildings stand along the road: the middle of each name by its key, and how large the houses are. Both grow with the stage. */
export function along_road(
  height: number,
  rows = CITY,
): { low: boolean; size: number; names: [key: string, y: number][] } {
  const low = height < LOW
  const last = height - (low ? LOW_FOOT : FOOT)
  const size = Math.min(LARGEST, (last - TOP) / (HOUSE + STEP * STEPS))
  const first = TOP + HOUSE * size
  const line = (row: number): number => first + (row * (last - first)) / STEPS
  const names = rows.flatMap((houses, row) =>
    Object.entries(houses).map(([key, below]): [string, number] => [key, line(row) + below]),
  )
  return { low, size, names }
}
