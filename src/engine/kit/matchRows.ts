/**
 * Which of the shown rows goes on to show each wanted record: the one that has it, else the one that stands in its place,
 * else any that is free; -1 where a row is missing.
 */
export function matchRows(shown: readonly unknown[], wanted: readonly unknown[]): number[] {
  const holders = new Map<unknown, number[]>()
  shown.forEach((record, row) => {
    const rows = holders.get(record)
    if (rows) rows.push(row)
    else holders.set(record, [row])
  })
  const rows = wanted.map((record) => holders.get(record)?.shift() ?? -1)
  const free = new Set(shown.keys())
  for (const row of rows) free.delete(row)
  const take = (row: number | undefined) => (row !== undefined && free.delete(row) ? row : -1)
  const inPlace = rows.map((row, place) => (row < 0 ? take(place) : row))
  return inPlace.map((row) => (row < 0 ? take(free.values().next().value) : row))
}
