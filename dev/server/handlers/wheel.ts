/*
 * Runs two events: a wheel that costs a turn and gives a prize with points, and an exchange of
 * stones for goods. Both keep their counts by run, and both leave the limits on an exchange to
 * sell, which is handed those counts. Wheel points are no item, so the handler tests and subtracts
 * them itself, whereas stones are paid through sell.
 */
import { stone_exchange, stone_look, wheel_exchange, wheel_turn } from '#activity/state/outcomes'
import { STONES, stone_rows, stones_of, TURN, WHEEL } from '#activity/state/wheel/rules'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { type Held, per_run, type Run, run_of } from '../calendar'
import type { Handlers } from '../define'
import { draw } from '../draws'
import { give, owned, take } from '../give'
import { rows } from '../rows'
import { sell } from '../wares'

export const runs: Run[] = [
  {
    act_id: WHEEL,
    name: '好运转盘',
    text: '转一圈，看风往哪边吹',
    banner: 3,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
    usual: 'open',
  },
  { act_id: STONES, name: '灵石换宝', text: '四色石头，各有各的去处', banner: 10, kind: acty_type.changqi, days: 14 },
]

/**
 * exchanged counts by the id of the exchange row; points are what is left to spend, not all that
 * she ever won.
 */
const wheel = per_run('wheel', () => ({ points: 0, exchanged: {} as Record<number, number> }))
const stones = per_run('stones', () => ({ exchanged: {} as Record<number, number> }))

/**
 * Row ids come back from the object's keys as text and are made numbers again.
 */
const stone_counts = (run: Held) =>
  Object.entries(stones(run).exchanged).map(([id, num]) => ({ exchange_id: Number(id), exchange_num: num }))

export const handlers: Handlers = {
  CS_ZHUANPAN_INFO(_, visit) {
    const run = run_of(visit, WHEEL * 100)
    if (!run) return { state: plain_outcome.refused }
    const { points, exchanged } = wheel(run)
    const exchanges = Object.entries(exchanged).map(([id, num]) => ({ id: Number(id), exchange_num: num }))
    return { state: plain_outcome.done, score_total: points, exchanges }
  },

  CS_ZHUANPAN_CHOU(_, visit) {
    const run = run_of(visit, WHEEL * 100)
    if (!run?.running) return { state: wheel_turn.closed }
    // The turn is paid before the draw, so a player who cannot pay never reaches a prize.
    if (!take(visit, [TURN])) return { state: wheel_turn.too_poor }
    const [prize] = draw(rows('ROTARYAWARD'), 1)
    if (!prize) return { state: wheel_turn.closed }
    // A prize without points in its row adds none.
    wheel(run).points += prize.point ?? 0
    give(visit, [{ type: prize.award_type, id: prize.award_id, num: prize.num }], 'weizi')
    return { state: wheel_turn.done, id: prize.id, score_total: wheel(run).points }
  },

  /** The points are good for as long as the run is listed. */
  CS_ZHUANPAN_DH({ id, num }, visit) {
    const run = run_of(visit, WHEEL * 100)
    const row = rows('ROTARYEXCHANGE').find((each) => each.id === Number(id))
    if (!run || !row) return { state: wheel_exchange.closed }
    const own = wheel(run)
    const count = Number(num)
    // Tests the price of the whole count: with 50 points and a cost of 20, 2 pass at 40 and 3 are
    // short at 60.
    if (own.points < row.cost * count) return { state: wheel_exchange.short }
    // The cost is blanked because it is in points, which are not goods that sell could take. The
    // points go only after sell has answered done, so a refused exchange leaves them untouched.
    const { outcome } = sell(visit, { ...row, cost: '' }, num, own.exchanged)
    if (outcome !== 'done') return { state: outcome === 'sold_out' ? wheel_exchange.used_up : wheel_exchange.closed }
    own.points -= row.cost * count
    return { state: wheel_exchange.done, exchange_num: own.exchanged[row.id], score_total: own.points }
  },

  CS_LINGSHI_INFO(_, visit) {
    const run = run_of(visit, STONES * 100)
    return run ? { state: stone_look.told, data_exchange: stone_counts(run) } : { state: stone_look.closed }
  },

  CS_LINGSHI_DUIH({ id }, visit) {
    const run = run_of(visit, STONES * 100)
    const all = stone_rows()
    const row = all.find((each) => each.id === Number(id))
    if (!run?.running || !row) return { state: stone_exchange.closed }
    // Brings the row into the form that sell takes, with the award as text: type 4, id 1059 and
    // number 3 become 4#1059#3.
    const ware = {
      id: row.id,
      award: `${row.award_type}#${row.award_id}#${row.num}`,
      cost: stones_of(row),
      limit: row.limit,
    }
    const { exchanged } = stones(run)
    const { outcome } = sell(visit, ware, 1, exchanged)
    // Any refusal other than sold_out is told as short.
    if (outcome !== 'done') return { state: outcome === 'sold_out' ? stone_exchange.used_up : stone_exchange.short }
    // Gathers the stones of all rows and not just of this one, each kind once, so the answer tells
    // everything she has left after the exchange.
    const kinds = [...new Set(all.flatMap(stones_of).map((stone) => stone.id))]
    const data = kinds.map((item_id) => ({ item_id, num: owned(visit, { type: 4, id: item_id }) }))
    return {
      state: stone_exchange.done,
      data,
      data_exchange: [{ exchange_id: row.id, exchange_num: exchanged[row.id] ?? 0 }],
    }
  },
}
