import { multiplied } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Exchanged } from '#core/names/messages/arena'
import type { Counts, Num } from '#core/names/messages/fields'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { count_bought } from '#core/tools/bought'
import { fronts } from '#core/tools/fronts'
import { exchange_outcome, exchanges_of } from '../exchange_rules'

/** What she has exchanged in the seasons and events that have such a shop. */
export class Exchanges {
  readonly #exchanged = keyed<Counts>()

  /** How often, by the row's id. */
  exchanged(act: Num): Counts {
    return this.#exchanged[act] ?? {}
  }

  /** The main answer of each season and event tells it. */
  exchanges_in(act: Num, rows: readonly Exchanged[]): void {
    this.#exchanged[act] = keyed(Object.fromEntries(rows.map(({ ex_id, num }) => [ex_id, num])))
  }

  exchange_cb = answer<'SC_ZXSY_BUY'>({
    [exchange_outcome.done]: ({ act_id, ex_id, num }) => {
      const row = exchanges_of(act_id).find(({ id }) => id === ex_id)
      if (!row || !num) return
      this.#exchanged[act_id] ??= keyed()
      count_bought(this.#exchanged[act_id], ex_id, num)
      spend_items(multiplied(awards.get_award(row.cost), num))
      fronts.float(Lang.zxsy131[exchange_outcome.done])
    },
    other: entry_by_state('zxsy131'),
  })
}
