import type { Order } from '../sim/orders'
import { type Phase, ROAD } from '../sim/state'

/** What happens between the entrance of a wave and its first attack. */
export const CEREMONY: readonly Phase[] = ROAD.slice(ROAD.indexOf('star'), ROAD.indexOf('turn'))

/** The same steps with all their contests in one show, where the first of them was held. */
export function together(steps: Order[][]): Order[][] {
  const held = steps.flat().flatMap((order) => (order.kind === 'contest' ? [order.contest] : []))
  const [first, ...others] = held
  if (!others.length) return steps
  const shown = (order: Order): Order[] => {
    if (order.kind !== 'contest') return [order]
    return order.contest === first ? [{ ...order, others }] : []
  }
  return steps.map((orders) => orders.flatMap(shown))
}
