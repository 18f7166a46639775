type Places = Readonly<Record<string, { x: number; y: number }>>
type Posts = Readonly<Record<string, { x: readonly number[]; y: readonly number[] }>>

const ROWS = { from: 230, apart: 112, count: 10 }
const CLOUDS = { from: -20, apart: 136, count: 17 }
/** Above its foot stand the landmark, or whoever guards the road. */
const LANDMARK = 50
const GUARD = 40
const A_PALACE = 3

/**
 * The clouds over the wild domain, row by row, each with the district with which it parts: the nearest one, or the one from
 * which the road behind it leads on.
 */
export function banks(districts: Places, posts: Posts): { y: number; clouds: { x: number; of: string }[] }[] {
  const spots = Object.entries(districts).map(([of, { x, y }]) => ({ of, x, y: y - LANDMARK }))
  for (const [way, { x, y }] of Object.entries(posts)) {
    const before = Number.parseInt(way, 10) - 1
    const of = `${Math.floor(before / A_PALACE) + 1}_${(before % A_PALACE) + 1}`
    x.forEach((left, place) => void spots.push({ of, x: left, y: (y[place] ?? 0) - GUARD }))
  }
  return Array.from({ length: ROWS.count }, (_, row) => {
    const y = ROWS.from + row * ROWS.apart
    const clouds = Array.from({ length: CLOUDS.count }, (_, place) => {
      const x = CLOUDS.from + (place + (row % 2) / 2) * CLOUDS.apart
      const far = (spot: { x: number; y: number }): number => Math.hypot(spot.x - x, spot.y - y)
      return { x, of: spots.reduce((a, b) => (far(b) < far(a) ? b : a)).of }
    })
    return { y, clouds }
  })
}
