/*
 * Handles composing, levelling, binding and washing embodiments, and exchanging an item for their
 * pieces. Handlers for one she already has go through a common guard that finds her record and its
 * kind, then change that record in place and answer with it. Washing has two stages: the first
 * roll of a side takes effect at once, while a later roll waits beside the current one until it is
 * saved or dropped.
 */
import { chance } from '#core/chance'
import { type Cost, item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { lists } from '#core/tools/lists'
import {
  type EmbodimentKind,
  embodiment_ladder,
  FIELDS,
  is_empty,
  kind_of,
  ROLLED,
  side,
  wash_cost,
  wash_ranges,
} from '#hero/state/awakening/embodiment_rules'
import { embodiment_change, soul_exchange } from '#hero/state/awakening/outcomes'
import { type EmbodimentRecord, new_embodiment } from '#hero/state/awakening/records'
import type { Handlers, Visit } from '../define'
import { give, pay, spent, take } from '../give'
import { embodiments, roll_of } from '../keepsakes'
import { rows } from '../rows'
import { hero_of } from './heroes'

const NO_COST: Cost = []

const done = (epi_id: number, record: EmbodimentRecord, cost = NO_COST) => ({
  state: embodiment_change.done,
  epi_id,
  record,
  need: spent(cost.filter(({ type }) => type === itemtype.ITEM)),
})

/** Answers for an embodiment that she has composed. */
function of_hers<T extends object>(
  { player }: Visit,
  epi_id: Num,
  answer: (own: EmbodimentRecord, kind: EmbodimentKind) => T,
) {
  const own = embodiments(player)[Number(epi_id)]
  const kind = kind_of(Number(epi_id))
  // Refuses both an unknown id and an embodiment she doesn't own, so the callbacks can rely on
  // both arguments.
  return own && kind ? answer(own, kind) : { state: embodiment_change.bad }
}

/** Rolls the attributes of a side: those that it has, or others for her to choose from. */
function wash(visit: Visit, { epi_id, active_flag }: { epi_id: Num; active_flag: Num }, again: boolean) {
  return of_hers(visit, epi_id, (own, kind) => {
    const of = Number(active_flag) as side
    // Number(active_flag) may be NaN or an unknown side; this check must come before FIELDS is
    // read with it.
    if (!side[of]) return { state: embodiment_change.bad }
    const [now, waiting] = FIELDS[of]
    // A first roll needs an empty side and a repeated one needs a filled side. Neither may start
    // while a result is waiting, or that result would be overwritten.
    if (is_empty(own[now]) === again || !is_empty(own[waiting])) return { state: embodiment_change.bad }
    const cost = wash_cost(kind, of)
    if (!take(visit, cost)) return { state: embodiment_change.short }
    const ranges = wash_ranges(of).map(({ att: key, att_min: least, att_max: most }) => ({ key, least, most }))
    // Shuffles by giving each range a random place, then keeps the first ROLLED, so no range is
    // picked twice. Places 0.7, 0.2 and 0.5 put the second range first, then the third, then the
    // first.
    const rolled = ranges
      .map((range) => ({ range, place: chance.next() }))
      .sort((one, other) => one.place - other.place)
      .slice(0, ROLLED)
    own[again ? waiting : now] = Object.assign({}, ...rolled.map(({ range }) => roll_of([range])))
    return done(kind.id, own, cost)
  })
}

export const handlers: Handlers = {
  CS_HUASHEN_INFO: (_, { player }) => ({ hsfzInfo: embodiments(player) }),

  CS_HUASHEN_HC: ({ epi_id }, visit) => {
    const kind = kind_of(Number(epi_id))
    const all = embodiments(visit.player)
    // An embodiment can be composed only once; a second time would replace the record and lose its
    // level and attributes.
    if (!kind || all[kind.id]) return { state: embodiment_change.bad }
    const cost = embodiment_ladder(kind).cost(0, 1)
    const refused = pay(visit, cost, embodiment_change)
    if (refused) return refused
    const own = new_embodiment()
    all[kind.id] = own
    return done(kind.id, own, cost)
  },

  CS_HUASHEN_LVLUP: ({ epi_id }, visit) =>
    of_hers(visit, epi_id, (own, kind) => {
      const ladder = embodiment_ladder(kind)
      // Checked before the cost, since there is no step above the top to pay for.
      if (own.level >= ladder.top) return { state: embodiment_change.top }
      const cost = ladder.cost(own.level, own.level + 1)
      const refused = pay(visit, cost, embodiment_change)
      if (refused) return refused
      own.level++
      return done(kind.id, own, cost)
    }),

  CS_HUASHEN_BIND: ({ epi_id, mid }, visit) =>
    of_hers(visit, epi_id, (own, kind) => {
      const hero = hero_of(visit.player, { mid: Number(mid) })
      if (!hero) return { state: embodiment_change.bad }
      // A hero has at most one embodiment, and 0 means none. The loop also clears this embodiment
      // if it already had the hero, so it must run before the new binding is set.
      for (const other of Object.values(embodiments(visit.player))) if (other.heroID === hero.mid) other.heroID = 0
      own.heroID = hero.mid
      return done(kind.id, own)
    }),

  CS_HUASHEN_TRANSFORM: ({ transfer_data }, visit) => {
    const { target_id, num } = lists.get_json(transfer_data) as { target_id?: Num; num?: Num }
    const kind = rows('HUASHENFZ').find(({ equip_id }) => equip_id === Number(target_id))
    if (!kind) return { state: soul_exchange.bad }
    // The exchange is one for one: a num of 5 takes 5 of the item and gives 5 pieces.
    if (!take(visit, [item(OZ_ITEM.hshp, 1)], num)) return { state: soul_exchange.short }
    give(visit, [item(kind.equip_id, Number(num))])
    return { state: soul_exchange.done }
  },

  // JH makes the first roll of a side, XL the repeated ones.
  CS_HS_JH: (ask, visit) => wash(visit, ask, false),
  CS_HS_XL: (ask, visit) => wash(visit, ask, true),

  CS_HS_SAVE: ({ epi_id, active_flag, is_save }, visit) =>
    of_hers(visit, epi_id, (own, kind) => {
      const of = Number(active_flag) as side
      if (!side[of]) return { state: embodiment_change.bad }
      const [now, waiting] = FIELDS[of]
      if (is_empty(own[waiting])) return { state: embodiment_change.bad }
      // A zero drops the waiting roll and leaves the current one as it was.
      if (Number(is_save)) own[now] = own[waiting]
      // Needs a fresh object: after a save both fields hold the same one, and emptying it in place
      // would wipe the saved attributes too. Once this is empty, the side can be washed again.
      own[waiting] = {}
      return done(kind.id, own)
    }),
}
