/** How many achievements end each master level. */
const ENDS = [4, 8, 15, 20, 24, 31]

/** The master level that so many achievements reach, and the count that leads to the next one: 0 at the top. */
export function master_level(reached: number): { level: number; next: number } {
  const place = ENDS.findIndex((end) => reached < end)
  return place < 0 ? { level: ENDS.length, next: 0 } : { level: place + 1, next: ENDS[place] ?? 0 }
}
