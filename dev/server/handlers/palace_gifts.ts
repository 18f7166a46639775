/*
 * Gives a gift to one person of the household. Time is brought up to now before she is looked up
 * and judged; refusal() weighs person, item and count, bestowed() works out the cost and the new
 * fields, and these are written only after take() has succeeded.
 */
import type { Requests } from '#core/names/messages'
import { BUSY } from '#palace/state/busy'
import { gains_charm } from '#palace/state/cultivation'
import { bestowed, count_of, most_for, raises_charm, why_no_gift } from '#palace/state/gifts'
import { person_gift } from '#palace/state/outcomes'
import { is_child, is_dead, type Person } from '#palace/state/records'
import { charm_room } from '#player/state/charm'
import type { Handlers } from '../define'
import { take } from '../give'
import { household, let_time_pass, named_in } from '../household'

/** Why she may not have a gift; nothing for one that she may. */
function refusal(who: Person, gift: Requests['CS_FZ_SCDJ'], now: number): keyof typeof person_gift | undefined {
  const item = Number(gift.item_id)
  const count = count_of(gift)
  // NaN and fractions fail the first test, zero and less the second.
  if (!Number.isInteger(count) || count < 1 || (is_child(who) && is_dead(who))) return 'bad'
  const charm = raises_charm(item)
  if (charm ? !gains_charm(who) || BUSY.ill(who) : why_no_gift(who, item, now)) return 'needless'
  // Charm is bounded by charm_room(), other gifts by most_for(). With a bound of 3, a count of 3
  // passes and 4 is too many.
  return count > (charm ? charm_room(who.meili, count, count) : most_for(who, item, now)) ? 'too_many' : undefined
}

export const handlers: Handlers = {
  CS_FZ_SCDJ(request, visit) {
    const home = household(visit.player)
    let_time_pass(home, visit.now)
    const who = named_in(home, request)
    if (!who) return { state: person_gift.bad }
    const refused = refusal(who, request, visit.now)
    if (refused) return { state: person_gift[refused] }
    const { cost, changed } = bestowed(who, request, visit.now)
    if (!take(visit, cost)) return { state: person_gift.short }
    Object.assign(who, changed)
    return { state: person_gift.done }
  },
}
