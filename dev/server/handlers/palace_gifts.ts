import type { Replies, Requests } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { BUSY } from '#palace/state/busy'
import { gains_charm } from '#palace/state/cultivation'
import { gift_effect, most_for, why_no_gift } from '#palace/state/gifts'
import { is_child, is_dead, type Person } from '#palace/state/records'
import { charm_cost, charm_room } from '#player/state/charm'
import type { Handlers, Visit } from '../define'
import { item, take } from '../give'
import { household, let_time_pass, named_in } from '../household'
import { bag } from './bag'

const { blhz, hxzhu } = OZ_ITEM
const DONE = 1
const TOO_MANY = 2
const LACKING = 3
const NOT_FOR_HER = 4

/** The state that refuses a gift, or what it costs and changes. */
type Outcome = number | { cost: ReturnType<typeof item>; changed: Replies['SC_FZ_SCDJ']['changed'] }

function charm(who: Person, points: number): Outcome {
  if (!gains_charm(who) || BUSY.ill(who)) return NOT_FOR_HER
  if (points > charm_room(who.meili, points, points)) return TOO_MANY
  const cost = charm_cost(who.meili, points)
  return { cost: [...item(blhz, cost.blhz), ...item(hxzhu, cost.hxzhu)], changed: { meili: who.meili + points } }
}

function gift(who: Person, id: number, num: number, now: number): Outcome {
  if (why_no_gift(who, id, now)) return NOT_FOR_HER
  if (num > most_for(who, id, now)) return TOO_MANY
  return { cost: item(id, num), changed: gift_effect(who, id, num, now) }
}

/** `item_id2` is the count of the second charm item, where both are given. */
function outcome_of(who: Person, { item_id, num = 1, item_id2 = 0 }: Requests['CS_FZ_SCDJ'], { now }: Visit): Outcome {
  const is_charm = [blhz, hxzhu].includes(Number(item_id))
  const count = Number(num) + (is_charm ? Number(item_id2) : 0)
  if (!Number.isInteger(count) || count < 1 || (is_child(who) && is_dead(who))) return 0
  return is_charm ? charm(who, count) : gift(who, Number(item_id), count, now)
}

export const handlers: Handlers = {
  CS_FZ_SCDJ(request, visit) {
    const home = household(visit.player)
    let_time_pass(home, visit.now)
    const who = named_in(home, request)
    if (!who) return { state: 0 }
    const outcome = outcome_of(who, request, visit)
    if (typeof outcome === 'number') return { state: outcome }
    const { cost, changed } = outcome
    if (!take(visit, cost)) return { state: LACKING }
    Object.assign(who, changed)
    return {
      state: DONE,
      id: Number(request.id),
      zinv_id: Number(request.zinv_id),
      item_id: Number(request.item_id),
      sctype: 'fz_cg',
      changed,
      left: cost.map(({ id }) => ({ item_id: id, num: bag(visit.player)[id] ?? 0 })),
    }
  },
}
