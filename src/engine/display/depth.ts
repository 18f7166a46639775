/** What stands before what on a floor that is seen aslant, from its back corner. */

/** The cells that something covers, from its back corner. */
export interface Place {
  x: number
  y: number
  /** Along x and along y: turned already, where the piece is mirrored. */
  x0: number
  y0: number
}

/** a is nearer to the back than b. Where that holds both ways, one stands beside the other, and neither hides anything. */
const behind = (a: Place, b: Place) => a.x + a.x0 <= b.x || a.y + a.y0 <= b.y

/** All places back to front. What lies flat covers nothing (x0 is 0) and comes first. */
export function back_to_front<P extends Place>(places: readonly P[]): P[] {
  const flat = places.filter((place) => !place.x0)
  const left = places.filter((place) => place.x0).sort((a, b) => a.x + a.y - b.x - b.y)
  const order: P[] = []
  while (left.length) {
    // boxes that share no cell never stand in a circle; those that do are taken as they come
    const next = left.findIndex((place) =>
      left.every((other) => other === place || !behind(other, place) || behind(place, other)),
    )
    order.push(...left.splice(Math.max(0, next), 1))
  }
  return [...flat, ...order]
}

/** The cells of somebody who walks by (dx, dy) and will stand on (x, y): from where she comes to where she goes. */
export const path_of = (x: number, y: number, dx = 0, dy = 0): Place => ({
  x: x - Math.max(0, dx),
  y: y - Math.max(0, dy),
  x0: Math.abs(dx) + 1,
  y0: Math.abs(dy) + 1,
})
