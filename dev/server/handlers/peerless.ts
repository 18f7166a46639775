/*
 * Runs an event in which paid draws bring awards and tokens, and the tokens buy things from an
 * exchange with limits. Both handlers change the same record, which is kept per run: a draw raises
 * `tokens`, an exchange lowers them and notes how often a row was used. Drawing and exchanging
 * need a run that is still running, while the main view answers for a run that is merely held.
 */
import { DRAWS, draw_cost, PEERLESS, PER_DRAW, peerless_draw, peerless_exchange } from '#activity/state/peerless/rules'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { type Held, per_run, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, take } from '../give'
import { rows } from '../rows'

export const runs: Run[] = [
  {
    act_id: PEERLESS,
    name: '无双榜',
    text: '榜上只留五个名字，个个都说是笔误',
    banner: 12,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
  },
]

const kept = per_run('peerless', () => ({ tokens: 0, exchanged: {} as Record<number, number> }))
const run_now = (visit: Visit): Held | undefined => run_of(visit, PEERLESS * 100)

export const handlers: Handlers = {
  CS_WUS_MAIN(_, visit) {
    const run = run_now(visit)
    return run
      ? { state: plain_outcome.done, wus_num: kept(run).tokens, duihuan: kept(run).exchanged }
      : { state: plain_outcome.refused }
  },

  CS_ACT_WS_BUY({ type }, visit) {
    const run = run_now(visit)
    // `type` is an index that starts at 0, and an unknown one finds no count and is refused.
    const count = DRAWS[Number(type)]
    if (!run?.running || !count) return { state: peerless_draw.refused }
    if (!take(visit, [draw_cost], count)) return { state: peerless_draw.short }
    const own = kept(run)
    own.tokens += PER_DRAW * count
    const awards = draw(rows('WUSAWARD'), count).flatMap(({ award }) => give(visit, award, 'add'))
    return { state: peerless_draw.done, wus_num: own.tokens, awards }
  },

  CS_ACT_WS_DUIHUAN({ id, num }, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: peerless_exchange.over }
    const row = rows('WUSEXCHANGE').find((each) => each.id === Number(id))
    const count = Number(num)
    // Fractions and numbers below 1 must stop here: a negative count would add tokens and lower
    // the number already exchanged.
    if (!row || !Number.isSafeInteger(count) || count < 1) return { state: peerless_exchange.bad }
    const own = kept(run)
    const before = own.exchanged[row.id] ?? 0
    // The limit covers the whole run: with `cishu` 5 and 3 exchanged, 2 more pass and 3 are
    // refused whole.
    if (before + count > row.cishu) return { state: peerless_exchange.sold_out }
    if (own.tokens < row.price * count) return { state: peerless_exchange.short }
    own.tokens -= row.price * count
    own.exchanged[row.id] = before + count
    give(visit, [{ type: row.type, id: row.item_id, num: row.num * count }])
    // `cishu` in the reply is the new total for this row, not the number exchanged now.
    return { state: peerless_exchange.done, id: row.id, cishu: before + count, wus_num: own.tokens }
  },
}
