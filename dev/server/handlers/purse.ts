import { itemtype } from '#core/names/items'
import type { Purchases } from '#core/names/messages/player'
import { plain_outcome } from '#core/names/outcomes'
import { REFILL } from '#core/tools/stamina_limit'
import { silver_purchase, stamina_purchase } from '#player/state/data/outcomes'
import { daily } from '../daily'
import { type Deed, deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Giver, Gives } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner, type Player } from '../World'

export type Purse = Record<number, number>

export const CURRENCIES: readonly number[] = [
  itemtype.YINBI,
  itemtype.YBAO,
  itemtype.TILI,
  itemtype.ZIJIN,
  itemtype.XGB,
  itemtype.JIAZU,
]

/** What is spent of these is counted here, whoever takes it. */
const SPENDING = [
  [itemtype.YINBI, 'ybi'],
  [itemtype.YBAO, 'ybao'],
  [itemtype.ZIJIN, 'zjb'],
  [itemtype.TILI, 'stamina'],
] satisfies [itemtype, Deed][]

/** What a new role begins with. */
export const purse = corner(
  'purse',
  (): Purse => ({
    [itemtype.YINBI]: 20_000,
    [itemtype.YBAO]: 100,
    [itemtype.TILI]: 120,
    [itemtype.NWJY]: 0,
    [itemtype.ZIJIN]: 0,
    [itemtype.XGB]: 0,
    [itemtype.JIAZU]: 0,
  }),
)

/** What she has after so much more. Stamina above her ceiling is lost, but none that she has already. */
export function total_of(player: Player, kind: number, amount: number): number {
  const before = purse(player)[kind] ?? 0
  if (kind !== itemtype.TILI || amount <= 0) return before + amount
  return Math.max(before, Math.min(before + amount, profile(player).max_tili))
}

/** Tells these totals. Those of guild coins come with what the guild says. */
export function tell_totals(tell: Visit['say'], { [itemtype.JIAZU]: _, ...totals }: Purse): void {
  tell('SC_DATA_CURRENCY', { totals })
}

/** Changes currencies and puts their new totals into the reply. False, and nothing happens, when one does not suffice. */
export function change(visit: Visit, amounts: Readonly<Purse>): boolean {
  const totals = Object.entries(amounts).map(
    ([kind, amount]) => [kind, total_of(visit.player, Number(kind), amount)] as const,
  )
  if (totals.some(([, total]) => total < 0)) return false
  Object.assign(purse(visit.player), Object.fromEntries(totals))
  for (const [kind, spending] of SPENDING) {
    const spent = -(amounts[kind] ?? 0)
    if (spent > 0) deed(visit, spending, spent)
  }
  tell_totals(visit.say, Object.fromEntries(totals))
  return true
}

const pay_in: Giver = (visit, { type, shuliang }) => change(visit, { [type]: shuliang })

export const gives: Gives = Object.fromEntries(CURRENCIES.map((kind) => [kind, pay_in]))

/** Purchases of today. */
const bought = daily('bought', () => ({ silver: 0, stamina: 0 }))

const left = (total: number, buy: number): Purchases => ({ res: total - buy, total, buy })

/** Buys silver as long as its price stays. */
const ALL = 256
/** Each of so many purchases brings twice as much. */
const LUCKY = 5

function midas({ player }: Visit, factor: number, place: number): { seliver: number; rate: number } {
  const base = rows('LEVEL').find(({ id }) => id === profile(player).user_lv)?.MidasMoney ?? 0
  const rate = place % LUCKY === LUCKY - 1 ? 2 : 1
  return { seliver: Math.floor(base * factor) * rate, rate }
}

export const handlers: Handlers = {
  CS_BUY_INFO(_, visit) {
    const { silver, stamina } = bought(visit)
    return {
      state: plain_outcome.done,
      djs: left(rows('GOLDHAND').length, silver),
      tili: left(rows('TILIPRICE').length, stamina),
    }
  },

  CS_BUY_DJS({ num }, visit) {
    const today = bought(visit)
    const prices = rows('GOLDHAND')
    const price = prices[today.silver]?.Price
    if (price === undefined) return { state: silver_purchase.used_up }
    const log: { seliver: number; rate: number }[] = []
    const wanted = Number(num) === ALL ? ALL : 1
    while (log.length < wanted && prices[today.silver]?.Price === price) {
      const gain = midas(visit, prices[today.silver]?.Yield1 ?? 0, today.silver)
      if (!change(visit, { [itemtype.YBAO]: -price, [itemtype.YINBI]: gain.seliver })) break
      today.silver++
      deed(visit, 'buy_silver')
      log.push(gain)
    }
    if (!log.length) return { state: silver_purchase.too_poor }
    return { state: silver_purchase.done, server_res: left(prices.length, today.silver), log }
  },

  /** All of them cost what the next one does: that is the sum the player has agreed to. */
  CS_BUY_TILI({ num }, visit) {
    const today = bought(visit)
    const prices = rows('TILIPRICE')
    const offer = prices[today.stamina]
    const count = Math.floor(Number(num))
    if (!offer || !(count > 0) || today.stamina + count > prices.length) return { state: stamina_purchase.used_up }
    if (!change(visit, { [itemtype.YBAO]: -offer.jiage * count, [itemtype.TILI]: REFILL * count }))
      return { state: stamina_purchase.too_poor }
    today.stamina += count
    deed(visit, 'buy_tili', count)
    return { state: stamina_purchase.done }
  },
}
