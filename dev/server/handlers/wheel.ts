import { STONES, stone_rows, stones_of, TURN, WHEEL } from '#activity/state/wheel/rules'
import { acty_type } from '#core/names/activity'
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

const wheel = per_run('wheel', () => ({ points: 0, exchanged: {} as Record<number, number> }))
const stones = per_run('stones', () => ({ exchanged: {} as Record<number, number> }))

const stone_counts = (run: Held) =>
  Object.entries(stones(run).exchanged).map(([id, num]) => ({ exchange_id: Number(id), exchange_num: num }))

export const handlers: Handlers = {
  CS_ZHUANPAN_INFO(_, visit) {
    const run = run_of(visit, WHEEL * 100)
    if (!run) return { state: 0 }
    const { points, exchanged } = wheel(run)
    const exchanges = Object.entries(exchanged).map(([id, num]) => ({ id: Number(id), exchange_num: num }))
    return { state: 1, score_total: points, exchanges }
  },

  CS_ZHUANPAN_CHOU(_, visit) {
    const run = run_of(visit, WHEEL * 100)
    if (!run?.running) return { state: 0 }
    if (!take(visit, [TURN])) return { state: 1 }
    const [prize] = draw(rows('ROTARYAWARD'), 1)
    if (!prize) return { state: 0 }
    wheel(run).points += prize.point
    give(visit, [{ type: prize.award_type, id: prize.award_id, num: prize.num }], 'wait')
    return { state: 2, id: prize.id, score_total: wheel(run).points }
  },

  /** The points are good for as long as the run is listed. */
  CS_ZHUANPAN_DH({ id, num }, visit) {
    const run = run_of(visit, WHEEL * 100)
    const row = rows('ROTARYEXCHANGE').find((each) => each.id === Number(id))
    if (!run || !row) return { state: 0 }
    const own = wheel(run)
    const count = Number(num)
    if (own.points < row.cost * count) return { state: 1 }
    const { outcome } = sell(visit, { ...row, cost: '' }, num, own.exchanged)
    if (outcome !== 'done') return { state: outcome === 'sold_out' ? 2 : 0 }
    own.points -= row.cost * count
    return { state: 3, exchange_num: own.exchanged[row.id], score_total: own.points }
  },

  CS_LINGSHI_INFO(_, visit) {
    const run = run_of(visit, STONES * 100)
    return run ? { state: 2, data_exchange: stone_counts(run) } : { state: 0 }
  },

  CS_LINGSHI_DUIH({ id }, visit) {
    const run = run_of(visit, STONES * 100)
    const all = stone_rows()
    const row = all.find((each) => each.id === Number(id))
    if (!run?.running || !row) return { state: 0 }
    const ware = {
      id: row.id,
      award: `${row.award_type}#${row.award_id}#${row.num}`,
      cost: stones_of(row),
      limit: row.limit,
    }
    const { exchanged } = stones(run)
    const { outcome } = sell(visit, ware, 1, exchanged)
    if (outcome !== 'done') return { state: outcome === 'sold_out' ? 1 : 2 }
    const kinds = [...new Set(all.flatMap(stones_of).map((stone) => stone.id))]
    const data = kinds.map((item_id) => ({ item_id, num: owned(visit, { type: 4, id: item_id }) }))
    return { state: 3, data, data_exchange: [{ exchange_id: row.id, exchange_num: exchanged[row.id] ?? 0 }] }
  },
}
