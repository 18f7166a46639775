/*
 * Runs a sale of DAYS days in which goods are paid in one of two currencies and the totals spent
 * count towards rewards. The handlers look up the same run and share the state that kept holds for
 * it: a purchase raises the totals, and a claim measures its steps against them. Buying and
 * claiming need a running run, while reading needs just a run.
 */
import { type Currency, DAYS, DISCOUNTS, goods_of } from '#activity/state/discounts/goods'
import { discount_claim, discount_purchase } from '#activity/state/outcomes'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import type { Handlers } from '../define'
import { profile } from '../profile'
import { rows } from '../rows'
import { sell } from '../wares'

export const runs: Run[] = [
  {
    act_id: DISCOUNTS,
    name: '十日特卖',
    text: '一天一架货，架架有折扣',
    banner: 8,
    kind: acty_type.xianshi,
    days: DAYS,
  },
]

const kept = per_run('discounts', () => ({
  spent: { 1: 0, 2: 0 } as Record<Currency, number>,
  claimed: { 1: [], 2: [] } as Record<Currency, number[]>,
  bought: {} as Record<number, number>,
  visited: false,
}))

export const handlers: Handlers = {
  /** Day 0 asks for the totals. */
  CS_SHOP11_DATA({ dayNum, type }, visit) {
    const run = run_of(visit, DISCOUNTS * 100)
    if (!run) return { state: plain_outcome.refused }
    const { spent, claimed, bought, visited } = kept(run)
    if (Number(dayNum)) {
      // Set by asking for a day, not for the totals, so isFirstLogin stays 1 until she has opened
      // a day.
      kept(run).visited = true
      return { state: plain_outcome.done, dayNum: Number(dayNum), type: Number(type), goodsMsg: bought }
    }
    return {
      state: plain_outcome.done,
      dayNum: Math.min(run.day, DAYS),
      isFirstLogin: Number(!visited),
      costTotal_gold: spent[1],
      costTotal_zj: spent[2],
      alreadyGetAwards_gold: claimed[1],
      alreadyGetAwards_zj: claimed[2],
    }
  },

  CS_SHOP11_BUY({ id }, visit) {
    const run = run_of(visit, DISCOUNTS * 100)
    const row = rows('SHOP11').find((each) => each.id === Number(id))
    if (!run?.running) return { state: discount_purchase.over }
    // Goods of earlier days stay on sale: on day 3 the rows of days 1 to 3 sell, and day 4 is
    // refused.
    if (!row || row.day > run.day) return { state: discount_purchase.bad }
    if (row.viplimit > profile(visit.player).user_vip) return { state: discount_purchase.low_vip }
    const { spent, bought } = kept(run)
    const type = row.currency as Currency
    const { outcome } = sell(visit, goods_of(row), 1, bought)
    // Leaves before the total grows, so a refused purchase brings her no nearer to a reward.
    if (outcome !== 'done')
      return {
        state: { sold_out: discount_purchase.used_up, short: discount_purchase.too_poor, bad: discount_purchase.bad }[
          outcome
        ],
      }
    spent[type] += row.price
    return { state: discount_purchase.done, type, id: row.id, costTotal: spent[type], totalNum: bought[row.id] ?? 0 }
  },

  CS_SHOP11_LQ({ type, id }, visit) {
    const run = run_of(visit, DISCOUNTS * 100)
    if (!run?.running) return { state: discount_claim.over }
    // Whatever is not 2 counts as currency 1, so the lookups below always have a key.
    const kind: Currency = Number(type) === 2 ? 2 : 1
    const { spent, claimed } = kept(run)
    const steps = rows('SHOP11POINT').filter((row) => row.type === kind)
    const { outcome } = claim(
      visit,
      steps.map((row) => ({ ...row, now: spent[kind] })),
      claimed[kind],
      id,
    )
    return { state: discount_claim[outcome] }
  },
}
