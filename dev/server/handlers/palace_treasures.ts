/*
 * Lets the player unseal treasures, raise their level and stars, hand them to people and collect
 * the tickets they grant. Handlers that cost something take the cost before they change the
 * record, so a shortage leaves the treasure as it was. Who wears a treasure is stored on the
 * treasure, as type and zinv_id. The daily record of tickets is shared by the single thanks and
 * the claims through grant, so both count against the same award_limit.
 */
import { reach } from '#core/growth/ladder'
import type { Award } from '#core/names/messages/fields'
import { error_code } from '#core/names/outcomes'
import { address_of, addressed } from '#palace/state/address'
import { is_grown } from '#palace/state/cultivation'
import {
  treasure_growth,
  treasure_reset,
  treasure_stars,
  treasure_thanks,
  treasure_unsealing,
  treasure_wearing,
} from '#palace/state/outcomes'
import {
  level_ladder,
  star_ladder,
  TAKEN_BACK,
  ticket_of,
  treasure_row,
  unseal_cost,
  unsealed,
} from '#palace/state/treasury'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, multiplied, spent_one, stock, take } from '../give'
import { carried_by, household, people } from '../household'
import { rows } from '../rows'

/** Kind of treasure > how many tickets it has given today. */
export const tickets = daily('treasure_tickets', (): Record<string, number> => ({}))

/** What the treasures of that kind still grant today, or those of every kind. */
function grant(visit: Visit, kind?: number) {
  const given = tickets(visit)
  const own = Object.values(household(visit.player).treasures)
  const noble_awards = rows('BAOJUTYPE').flatMap(({ type, award_limit }) => {
    // Pays the whole remainder and closes the kind for the day: with a limit of 5 and 2 given, 3
    // come now. A kind is paid once, however many treasures of it she owns.
    const left = award_limit - (given[type] ?? 0)
    // Without a kind, type is compared with itself and passes; a noble_type that is no number
    // matches nothing and ends in refused.
    if (left < 1 || type !== (kind ?? type) || !own.some((each) => treasure_row(each.noble)?.type === type)) return []
    given[type] = award_limit
    return give(visit, multiplied(ticket_of(type), left), 'add')
  })
  return noble_awards.length ? { state: error_code.done, noble_awards } : { state: error_code.refused }
}

export const handlers: Handlers = {
  CS_BAOJU_JCFY: ({ noble_id }, visit) => {
    const { treasures } = household(visit.player)
    const id = Number(noble_id)
    const [cost] = unseal_cost(id)
    // An owned treasure is refused as well, so a second unsealing can't overwrite its level and
    // stars.
    if (!cost || treasures[id]) return { state: treasure_unsealing.bad }
    if (!take(visit, [cost])) return { state: treasure_unsealing.short }
    treasures[id] = unsealed(id)
    return { state: treasure_unsealing.done_3, noble_id: id, item_id: cost.id, cost_item_num: cost.num }
  },

  CS_BAOJU_UPLV: ({ noble_id, type }, visit) => {
    const treasure = household(visit.player).treasures[Number(noble_id)]
    if (!treasure) return { state: treasure_growth.bad }
    const { noble, level } = treasure
    const ladder = level_ladder(noble)
    if (level >= ladder.top) return { state: treasure_growth.top }
    // Type 1 climbs as far as the stock allows, but asks for one level at least: if reach stays at
    // 4, the target is 5, and take reports the shortage instead of an empty cost passing as a
    // success.
    const to = Number(type) === 1 ? Math.max(level + 1, reach(ladder, level, {}, stock(visit)).level) : level + 1
    const cost = ladder.cost(level, to)
    if (!take(visit, cost)) return { state: treasure_growth.short }
    treasure.level = to
    return { state: treasure_growth.done, item_id: noble, level: to, cost_item_num: cost[0]?.num ?? 0 }
  },

  CS_BAOJU_STAR: ({ noble: id }, visit) => {
    const treasure = household(visit.player).treasures[Number(id)]
    if (!treasure) return { state: treasure_stars.unowned }
    const { noble, star } = treasure
    const ladder = star_ladder(noble)
    if (star >= ladder.top) return { state: treasure_stars.top }
    const cost = ladder.cost(star, star + 1)
    if (!take(visit, cost)) return { state: treasure_stars.short }
    treasure.star = star + 1
    return { state: treasure_stars.done, noble, star: star + 1, ...spent_one(cost) }
  },

  CS_BAOJU_CZ: ({ noble: id }, visit) => {
    const treasure = household(visit.player).treasures[Number(id)]
    if (!treasure) return { state: treasure_reset.unowned }
    if (!treasure.star) return { state: treasure_reset.needless }
    // The cost of all stars comes back, so it must be worked out before star is set to 0. The
    // level stays.
    give(visit, star_ladder(treasure.noble).cost(0, treasure.star))
    treasure.star = 0
    return { state: treasure_reset.done }
  },

  CS_BAOJU_SC({ noble_id, type, zinv_id }, { player }) {
    const treasure = household(player).treasures[Number(noble_id)]
    if (!treasure) return { state: treasure_wearing.unowned }
    const done = { state: treasure_wearing.done, noble_id: treasure.noble, type: Number(type) }
    if (done.type === TAKEN_BACK) {
      // A type of 0 means that nobody wears it, so there is nothing to take back.
      if (!treasure.type) return { state: treasure_wearing.bad }
      treasure.type = 0
      treasure.zinv_id = 0
      return { ...done, zinv_id: 0 }
    }
    const who = addressed({ type, id: zinv_id }, 'treasure', people(player))
    if (!who || !is_grown(who)) return { state: treasure_wearing.unfit }
    // A person carries one treasure at most, so changing it needs a take-back first. The treasure
    // itself may still be worn by somebody else: overwriting type and zinv_id below moves it away
    // from them.
    const carried = carried_by(household(player), who)
    if (carried) return { state: carried === treasure ? treasure_wearing.twice : treasure_wearing.wears_another }
    const { type: kind, id } = address_of(who, 'treasure')
    treasure.type = kind
    treasure.zinv_id = id
    return { ...done, zinv_id: id }
  },

  CS_BAOJU_TW: ({ type, zinv_id }, visit) => {
    const who = addressed({ type, id: zinv_id }, 'treasure', people(visit.player))
    const treasure = who && carried_by(household(visit.player), who)
    const kind = rows('BAOJUTYPE').find((row) => row.type === treasure_row(treasure?.noble ?? 0)?.type)
    if (!kind) return { state: treasure_thanks.unowned }
    const given = tickets(visit)
    const noble_awa = [] as Award[]
    const claimed = given[kind.type] ?? 0
    // Beyond the limit the thanks still succeed, only with an empty noble_awa; below it one ticket
    // is given and counted.
    if (claimed < kind.award_limit) {
      noble_awa.push(...give(visit, ticket_of(kind.type), 'add'))
      given[kind.type] = claimed + 1
    }
    return { state: treasure_thanks.done, noble_awa }
  },

  CS_BAOJU_YJTW: (_, visit) => grant(visit),
  CS_TICKET_LQ: ({ noble_type }, visit) => grant(visit, Number(noble_type)),
}
