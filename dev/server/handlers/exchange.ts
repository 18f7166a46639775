/** Shops that take the tokens of a season or an event. */
import type { Exchanged } from '#core/names/messages/arena'
import type { Counts } from '#core/names/messages/fields'
import { exchange_outcome, exchanges_of, lock_of } from '#pvp/state/exchange_rules'
import { act_run, type Held, per_run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { profile } from '../profile'
import { stars_of } from '../rivals'
import { sell } from '../wares'
import { hero_of } from './heroes'

/** How often she has exchanged what its shop offers, by the row's id. */
export const exchanged = per_run('exchange', (): Counts => ({}))

/** How the main answer of a season tells them. */
export const exchanges_told = (run: Held): Exchanged[] =>
  Object.entries(exchanged(run)).map(([id, num]) => ({ ex_id: Number(id), num }))

/** By what has kept her from it. */
const REFUSED = {
  bad: exchange_outcome.bad,
  short: exchange_outcome.short,
  sold_out: exchange_outcome.sold_out,
  vip: exchange_outcome.locked,
  hero: exchange_outcome.locked,
  stars: exchange_outcome.few_stars,
}

const buyer = ({ player }: Visit) => ({
  vip: profile(player).user_vip,
  stars_of: (mid: number) => (hero_of(player, { mid }) ? stars_of(player, mid) : undefined),
})

export const handlers: Handlers = {
  CS_ZXSY_BUY({ act_id, ex_id, num }, visit) {
    const run = act_run(visit, act_id)
    if (!run) return { state: exchange_outcome.closed }
    const row = exchanges_of(run.act_id).find(({ id }) => id === Number(ex_id))
    if (!row) return { state: exchange_outcome.bad }
    const lock = lock_of(row, buyer(visit))
    if (lock) return { state: REFUSED[lock] }
    const { id, award, cost, num: limit } = row
    const { outcome } = sell(visit, { id, award, cost, limit }, num, exchanged(run), 'add')
    if (outcome !== 'done') return { state: REFUSED[outcome] }
    return { state: exchange_outcome.done, act_id: run.act_id, ex_id: id, num: Number(num) }
  },
}
