/** The ship of the wild domain. It sails once a day, each day with another cargo. */

import { itemtype } from '#core/names/items'
import { awards } from '#core/tools/awards'
import { ship_sending } from '#stage/state/wilds/outcomes'
import { voyage } from '#stage/state/wilds/voyage'
import { daily, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, spent, take } from '../give'
import { rows } from '../rows'
import { domain } from '../wilds'

/**
 * CS_HY_JY goes on only from ready and leaves sent or laden behind, which is what refuses a second
 * voyage.
 */
const sailing = daily('wild_ship', () => ({ state: voyage.ready }))

const row_today = (visit: Visit) => {
  const ships = rows('HY_SHIP')
  // The remainder walks through the table and starts over: with 3 ships, day 7 gives 7 % 3 = 1,
  // the second row. An empty table gives undefined, which both callers allow for.
  return ships[day_of(visit) % ships.length]
}

/** Today's ship, as her client knows it. */
export function ship_of(visit: Visit) {
  const row = row_today(visit)
  return { ship_id: row?.id ?? 0, state: sailing(visit).state, awards: String(row?.award ?? '') }
}

export const handlers: Handlers = {
  /** It takes marrow; for gold besides it brings twice as much. */
  CS_HY_JY({ type }, visit) {
    const own = domain(visit)
    const today = sailing(visit)
    const row = row_today(visit)
    if (!row) return { state: ship_sending.bad }
    if (today.state !== voyage.ready) return { state: ship_sending.away }
    const rich = Number(type) === 1
    const [marrow] = awards.get_award(row.cost1)
    // A plain voyage has an empty cost here. Marrow is left out because it is taken from the
    // domain's own count below.
    const cost = awards.get_award(row.cost2).filter((each) => rich && each.type !== itemtype.MORENUM)
    const cost_ds = marrow?.num ?? 0
    if (own.marrow < cost_ds) return { state: ship_sending.no_marrow }
    if (cost.length && !take(visit, cost)) return { state: ship_sending.too_poor }
    // Marrow goes only after the gold is paid, so a refusal costs neither.
    own.marrow -= cost_ds
    today.state = rich ? voyage.laden : voyage.sent
    // Each entry is copied before its number doubles, say 5 to 10, so the list from get_award
    // keeps its own.
    const cargo = awards.get_award(row.award).map((each) => ({ ...each, num: each.num * (rich ? 2 : 1) }))
    give(visit, cargo, 'wait')
    return { state: ship_sending.done, type: Number(rich), cost: spent([...awards.get_award(row.cost1), ...cost]) }
  },
}
