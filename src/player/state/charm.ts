/** The first of the two charm items leads up to here, a point each; the second from here to the top. */
const FAIR = 100
const TOP = 125

/** By how much a charm can be raised with so many of the two items. */
export function charm_room(charm: number, blhz: number, hxzhu: number): number {
  const first = Math.max(0, FAIR - charm)
  return blhz < first ? blhz : Math.max(0, Math.min(first + hxzhu, TOP - charm))
}

/** How many of each item raise a charm by so many points. */
export function charm_cost(charm: number, points: number): { blhz: number; hxzhu: number } {
  const blhz = Math.min(points, Math.max(0, FAIR - charm))
  return { blhz, hxzhu: points - blhz }
}
