import { itemtype } from '#core/names/items'
import type { Handlers, Visit } from '../define'
import { rows } from '../rows'
import { corner } from '../World'

type Purse = Record<number, number>

export const purse = corner(
  'purse',
  (): Purse => ({
    [itemtype.YINBI]: 2_400_000,
    [itemtype.YBAO]: 6800,
    [itemtype.TILI]: 180,
    [itemtype.NWJY]: 120,
    [itemtype.ZIJIN]: 320,
    [itemtype.XGB]: 150,
  }),
)

/** Changes currencies and puts their new totals into the reply. False, and nothing happens, when one does not suffice. */
export function change(visit: Visit, amounts: Readonly<Purse>): boolean {
  const own = purse(visit.player)
  const totals = Object.entries(amounts).map(([kind, amount]) => [kind, (own[Number(kind)] ?? 0) + amount] as const)
  if (totals.some(([, total]) => total < 0)) return false
  Object.assign(own, Object.fromEntries(totals))
  visit.say('SC_DATA_CURRENCY', { totals: Object.fromEntries(totals) })
  return true
}

const day_of = ({ now }: Visit): number => Math.floor((now + 8 * 3600) / 86_400)

/** Silver bought today. */
const counter = corner('silver', () => ({ day: 0, buy: 0 }))

function bought({ player }: Visit, day: number): { day: number; buy: number } {
  const today = counter(player)
  if (today.day !== day) Object.assign(today, { day, buy: 0 })
  return today
}

export const handlers: Handlers = {
  CS_BUY_INFO(_, visit) {
    const { buy } = bought(visit, day_of(visit))
    const total = rows('GOLDHAND').length
    return { state: 1, djs: { res: total - buy, total, buy } }
  },

  CS_BUY_DJS(_, visit) {
    const today = bought(visit, day_of(visit))
    const prices = rows('GOLDHAND')
    const offer = prices[today.buy]
    if (!offer) return { state: 0 }
    const silver = Math.round(20_000 * offer.Yield1)
    if (!change(visit, { [itemtype.YBAO]: -offer.Price, [itemtype.YINBI]: silver })) return { state: 2 }
    today.buy++
    const server_res = { res: prices.length - today.buy, total: prices.length, buy: today.buy }
    return { state: 1, server_res, log: [{ seliver: silver, rate: 1 }] }
  },
}
