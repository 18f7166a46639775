/*
 * Trades her guoyun for awards with the merchants of a palace, with one of them or with all who
 * are still waiting. Both trading handlers start from the merchants whose unlock her last battle
 * has reached, go through their refusals before anything is spent, and leave the rest to trade,
 * which caps the count, deducts the guoyun and gives the awards. The day's counts per merchant are
 * the shared state: whatever is left is worked out from them afresh each time, so they must be
 * written before left is asked again.
 */
import { chance } from '#core/chance'
import type { TradeAwards } from '#core/names/messages/palace'
import { awards } from '#core/tools/awards'
import { ALL_VIP, type Merchant, merchants_of, QUICK_VIP } from '#palace/state/merchants'
import { trading, trading_with_all } from '#palace/state/outcomes'
import { PALACES } from '#palace/state/seats'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { profile } from '../profile'
import { last_battle, wilds } from '../wilds'

/** Merchant > trades. */
const today = daily('trades', (): Record<number, number> => ({}))

/**
 * A merchant she has not traded with today has no entry, which counts as 0.
 */
const done = (visit: Visit, { merchant_id }: Merchant): number => today(visit)[merchant_id] ?? 0
const open_merchants = ({ player }: Visit, palace: number): Merchant[] =>
  merchants_of(palace).filter(({ unlock }) => unlock <= last_battle(player))

/** How often she can still trade with him today. */
const left = (visit: Visit, merchant: Merchant): number => merchant.trade_limit - done(visit, merchant)
/**
 * Asks for the price of a single trade only; trade lowers a larger wish to what she can afford.
 */
const can_pay = ({ player }: Visit, { cost }: Merchant): boolean => wilds(player).guoyun >= cost

/**
 * Trades so often, as long as her guoyun lasts. Each trade brings the merchant's own thing and one of the others; the
 * last one of the day all of the others.
 */
function trade(visit: Visit, merchant: Merchant, wanted: number): { cost: number; awards: TradeAwards } {
  const own = wilds(visit.player)
  const others = awards.get_award(merchant.award_random)
  // The smallest of three bounds wins: with 10 wanted, 6 left today and 250 guoyun at 60 each, it
  // is min(10, 6, 4) = 4 trades for 240. It is 0 when the guoyun no longer covers one trade.
  const times = Math.min(wanted, left(visit, merchant), Math.floor(own.guoyun / merchant.cost))
  const cost = times * merchant.cost
  // The pick is made anew for each trade. Each of the others is wrapped in a list of its own so
  // that the picked one can be spread, and no pick adds nothing.
  const things = Array.from({ length: times }, () => [
    ...awards.get_award(merchant.award),
    ...(chance.pick(others.map((each) => [each])) ?? []),
  ])
  own.guoyun -= cost
  // Has to come before the answer is built, since left decides there whether this was the last
  // trade of the day.
  today(visit)[merchant.merchant_id] = done(visit, merchant) + times
  if (times) deed(visit, 'tongshang', times)
  const tsAwards = give(visit, awards.costhb(things.flat()), 'add')
  // With no trades made, times is 0 and jsAwards is left out, whatever left says.
  return {
    cost,
    awards: { tsAwards, ...(times && !left(visit, merchant) && { jsAwards: give(visit, others, 'add') }) },
  }
}

export const handlers: Handlers = {
  CS_TRADE_MAIN: (_, visit) => ({
    unlockArr: Object.fromEntries(
      PALACES.map((palace) => [
        palace,
        open_merchants(visit, palace).map((each) => ({ merchant_id: each.merchant_id, num: done(visit, each) })),
      ]),
    ),
  }),

  CS_TRADE_TS({ type, palace_id, merchant_id }, visit) {
    // Only open merchants are searched, so an unknown id, a merchant of another palace and one not
    // yet unlocked all get the same answer.
    const merchant = open_merchants(visit, Number(palace_id)).find((each) => each.merchant_id === Number(merchant_id))
    const quick = Number(type) === 2
    if (!merchant) return { state: trading.locked }
    if (quick && profile(visit.player).user_vip < QUICK_VIP) return { state: trading.low_vip }
    if (!left(visit, merchant)) return { state: trading.used_up }
    if (!can_pay(visit, merchant)) return { state: trading.short }
    // A quick trade asks for the full daily limit even if some of it is used; trade cuts that down
    // to what is left.
    const { cost, awards } = trade(visit, merchant, quick ? merchant.trade_limit : 1)
    return {
      state: trading.done,
      totalCostGuoYun: cost,
      palace_id: merchant.palace_id,
      merchant_id: merchant.merchant_id,
      totalTradeTimes: done(visit, merchant),
      awards,
    }
  },

  CS_TRADE_QBTS({ palace_id }, visit) {
    const merchants = open_merchants(visit, Number(palace_id))
    const waiting = merchants.filter((each) => left(visit, each))
    if (profile(visit.player).user_vip < ALL_VIP) return { state: trading_with_all.low_vip }
    if (!merchants.length) return { state: trading_with_all.nobody }
    if (!waiting.length) return { state: trading_with_all.used_up }
    // One affordable merchant is enough to go on; the others may end up with 0 trades.
    if (!waiting.some((each) => can_pay(visit, each))) return { state: trading_with_all.short }
    // The merchants are served in list order from one purse. With 100 guoyun, a first trade at 60
    // leaves 40, so a next merchant at 50 trades 0 times but is still listed in the answer.
    const traded = waiting.map((each) => ({ each, ...trade(visit, each, each.trade_limit) }))
    return {
      state: trading_with_all.done,
      totalCostGuoYun: traded.reduce((sum, { cost }) => sum + cost, 0),
      palace_id: Number(palace_id),
      allShowArr: traded.map(({ each, awards: showAwards }) => ({
        merchant_id: each.merchant_id,
        totalTradeTimes: done(visit, each),
        showAwards,
      })),
    }
  },
}
