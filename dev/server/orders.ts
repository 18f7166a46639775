import { shared, type World } from './World'

export interface Order {
  order_id: string
  user_id: number
  /** The recharge whose price it has, and the gift pack that it brings in place of that one's goods. */
  id: number
  libao: number
  money: number
  time: number
  state: 'open' | 'paid' | 'credited'
  /** Of the iOS store. */
  transaction?: string
}

/** All orders, oldest first. */
export const orders = shared('orders', (): Order[] => [])

/** A platform reports that it has taken the money. False for an unknown order; a second report changes nothing. */
export function report_paid(world: World, form: string): boolean {
  const id = new URLSearchParams(form).get('order_id')
  const order = orders(world).find(({ order_id }) => order_id === id)
  if (order?.state === 'open') order.state = 'paid'
  world.store()
  return Boolean(order)
}
