import { token_exchange } from '#activity/state/outcomes'
import { per_run, run_of } from '../calendar'
import type { Handlers } from '../define'
import { profile } from '../profile'
import { rows } from '../rows'
import { sell } from '../wares'

/** The tower and the lantern show: the run of the schedule in which the rows of an edition can be had. */
export const RUNS: Readonly<Record<number, number>> = { 5400: 1054, 9400: 9400 }

/** How often she has used each exchange of a run. */
export const exchanges = per_run('event exchanges', (): Record<number, number> => ({}))

export const handlers: Handlers = {
  CS_ZHENXING_PDUIHUAN({ id, num }, visit) {
    const row = rows('ACTBUILDEX').find((each) => each.id === Number(id))
    const run = row && run_of(visit, RUNS[row.act_id] ?? 0)
    if (!row || !run?.running) return { state: token_exchange.closed }
    if (profile(visit.player).user_vip < Number(row.vip)) return { state: token_exchange.low_vip }
    const { outcome } = sell(visit, { ...row, limit: row.num }, num, exchanges(run))
    const count = Number(num)
    return {
      state: {
        done: token_exchange.done,
        sold_out: token_exchange.used_up,
        short: token_exchange.short,
        bad: token_exchange.bad,
      }[outcome],
      id: row.id,
      act_id: row.act_id,
      num: count,
    }
  },
}
