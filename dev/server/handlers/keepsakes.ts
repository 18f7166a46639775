/*
 * Answers the requests about keepsakes: making them, raising them in several ways, rolling new
 * values for their seats and exchanging progress between two. Requests about an existing one go
 * through `of_hers`, which finds the record that the answer then changes in place. A rolled value
 * is not applied at once; it waits in `keepsake_rolls` until a second request keeps or drops it.
 * Payment is the last check before a change, so a refused request leaves the record as it was.
 */
import { get_keepsake, get_talent } from '#core/battle/lookup'
import { chance } from '#core/chance'
import { gain } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import {
  fed,
  free_seats,
  GIFTED,
  level_cap,
  level_line,
  open_seats,
  refining_ladder,
  roll_cost,
  seat_ranges,
  star_ladder,
  talent_ladder,
} from '#hero/state/awakening/keepsake_rules'
import {
  keepsake_choice,
  keepsake_draw,
  keepsake_exchange,
  keepsake_growth,
  keepsake_lock,
  keepsake_making,
  keepsake_refining,
  keepsake_star,
  keepsake_talent,
} from '#hero/state/awakening/outcomes'
import { type KeepsakeRecord, new_keepsake } from '#hero/state/awakening/records'
import { talent_cap } from '#hero/state/star_lines'
import type { Handlers, Visit } from '../define'
import { pay, take } from '../give'
import { json_entries } from '../json_entries'
import { keepsake_rolls, keepsakes, roll_of } from '../keepsakes'
import { rows } from '../rows'
import { bag } from './bag'
import { hero_of } from './heroes'
import { stars_of } from './six_paths'

/** Answers for a keepsake that she has, or that there is none. */
function of_hers<T extends object, State extends number>(
  { player }: Visit,
  id: Num,
  missing: State,
  answer: (own: KeepsakeRecord) => T,
) {
  // Ids are compared as numbers, since a request may bring them as text. `answer` gets the record
  // from her list and not a copy, so what it assigns stays.
  const own = keepsakes(player).find((each) => each.id === Number(id))
  return own ? answer(own) : { state: missing }
}

/**
 * Any other type drops the waiting roll.
 */
const KEEP = 1
/**
 * Any other type unlocks the seat.
 */
const LOCK = 2
/** Only these keepsakes can exchange their progress. */
const EXCHANGED = 4

/** What two keepsakes exchange. */
const progress_of = ({ level, exp, talent_star, refining, add_pro, lock_opt }: KeepsakeRecord) => ({
  level,
  exp,
  talent_star,
  refining,
  add_pro,
  lock_opt,
})

export const handlers: Handlers = {
  // The waiting rolls are stored by keepsake id but sent as a plain list; `k_id` in each tells
  // whose it is.
  CS_XINWU_HERO_INFO: (_, { player }) => ({
    keepsake: keepsakes(player),
    keepsake_select_data: Object.values(keepsake_rolls(player)),
  }),

  CS_XINWU_KQ: ({ keepsake_id }, visit) => {
    const kind = get_keepsake(Number(keepsake_id))
    const own = keepsakes(visit.player)
    if (!kind || !hero_of(visit.player, { mid: kind.hero })) return { state: keepsake_making.none }
    // She can have one keepsake of each kind, so `keepsake_id` is unique in her list, as `id` is.
    if (own.some((each) => each.keepsake_id === kind.id)) return { state: keepsake_making.twice }
    // `pay` gives back a refusal that can be sent as it is, or nothing once she has paid.
    const refused = pay(visit, star_ladder(kind).cost(0, 1), {
      short: keepsake_making.short,
      too_poor: keepsake_making.bad,
    })
    if (refused) return refused
    // One above the highest id in use: 1, 2 and 5 lead to 6. The 0 makes the first id 1, because
    // `Math.max` of nothing is -Infinity.
    const id = Math.max(0, ...own.map((each) => each.id)) + 1
    const keepsake = { ...new_keepsake(), id, keepsake_id: kind.id, hero_id: kind.hero }
    own.push(keepsake)
    return { state: keepsake_making.done, keepsake }
  },

  CS_XINWU_SX: ({ id }, visit) =>
    of_hers(visit, id, keepsake_star.bad, (own) => {
      const ladder = star_ladder(get_keepsake(own.keepsake_id))
      // Checked before the price is asked for, as there is no step beyond the top.
      if (own.star >= ladder.top) return { state: keepsake_star.top }
      const refused = pay(visit, ladder.cost(own.star, own.star + 1), {
        short: keepsake_star.short,
        too_poor: keepsake_star.bad,
      })
      if (refused) return refused
      own.star++
      return { state: keepsake_star.done, keepsake_id: own.keepsake_id, star: own.star }
    }),

  CS_XINWU_SJ: ({ id, use_id }, visit) =>
    of_hers(visit, id, keepsake_growth.bad, (own) => {
      // The star sets the highest level, so at the cap she has to raise the star before feeding
      // goes on.
      if (own.level >= level_cap(own.star)) return { state: keepsake_growth.short }
      const { feeds } = level_line(own)
      // A thing that can't feed this keepsake gets 0 experience, which makes the check below
      // refuse the whole request.
      const chosen = json_entries(use_id).map(([item, num]) => ({
        id: Number(item),
        num: Number(num),
        exp: feeds.find((feed) => feed.id === Number(item))?.exp ?? 0,
      }))
      // An empty choice is refused, and one bad entry spoils all. Counts must be whole and
      // positive, because they go into the cost unchanged.
      const sound = chosen.length && chosen.every(({ exp, num }) => exp > 0 && Number.isSafeInteger(num) && num > 0)
      const cost = chosen.map(({ id, num }) => ({ type: itemtype.ITEM, id, num }))
      if (!sound || !take(visit, cost)) return { state: keepsake_growth.short }
      Object.assign(own, fed(own, gain(chosen)))
      // Comes after the growth is written, because the open seats are read from the grown record.
      // `??=` gives a first value to seats that have none and leaves the others alone.
      for (const seat of open_seats(own)) own.add_pro[seat] ??= roll_of(seat_ranges(own.hero_id, seat))
      const { keepsake_id, exp, level, add_pro } = own
      return {
        state: keepsake_growth.done,
        item_consume: cost.map(({ id: item_id, num }) => ({ item_id, num })),
        keepsake_info: { id: own.id, keepsake_id, exp, level, add_pro },
      }
    }),

  CS_XINWU_CL: ({ id }, visit) =>
    of_hers(visit, id, keepsake_draw.unknown, (own) => {
      const rolls = keepsake_rolls(visit.player)
      // One roll waits per keepsake. Without this check a second roll would overwrite one that she
      // has paid for and not yet decided on.
      if (rolls[own.id]) return { state: keepsake_draw.undecided }
      // The seat is picked before paying, so she pays nothing when no seat is free. Seats count
      // from 1, so a false value here can only mean none.
      const seat = chance.pick(free_seats(own))
      if (!seat) return { state: keepsake_draw.few_stars }
      const refused = pay(visit, roll_cost(own.keepsake_id), keepsake_draw)
      if (refused) return refused
      const pro_v = roll_of(seat_ranges(own.hero_id, seat))
      // `add_pro` keeps the old value until she chooses.
      rolls[own.id] = { k_id: own.id, seat, pro_v }
      return { state: keepsake_draw.done, id: own.id, seat, pro_v }
    }),

  CS_XINWU_CL_XZ: ({ id, type }, visit) =>
    of_hers(visit, id, keepsake_choice.bad, (own) => {
      const rolls = keepsake_rolls(visit.player)
      const roll = rolls[own.id]
      if (!roll) return { state: keepsake_choice.nothing }
      // The roll goes whichever way she decides, which also lets her roll again. Only keeping it
      // writes over the value of the seat.
      delete rolls[own.id]
      if (Number(type) === KEEP) own.add_pro[roll.seat] = roll.pro_v
      return { state: keepsake_choice.done, id: own.id, seat: roll.seat, type: Number(type) }
    }),

  CS_XINWU_CL_LOCK: ({ id, seat: asked, type }, visit) =>
    of_hers(visit, id, keepsake_lock.unknown, (own) => {
      const seat = Number(asked)
      const locks = Number(type) === LOCK
      if (!open_seats(own).includes(seat)) return { state: keepsake_lock.no_seat }
      // One stays free for the next roll.
      if (locks && free_seats(own).every((free) => free === seat)) return { state: keepsake_lock.too_many }
      // Seats count from 1 but the list from 0: locking seat 3 sets `lock_opt[2]` to 1. If seat 2
      // is the only free one, the check above refuses to lock it.
      own.lock_opt[seat - 1] = Number(locks)
      return { state: keepsake_lock.done, id: own.id, seat, type: Number(type) }
    }),

  CS_XINWU_JL: ({ id, refining }, visit) =>
    of_hers(visit, id, keepsake_refining.unknown, (own) => {
      const ladder = refining_ladder(get_talent(own.hero_id))
      const target = Number(refining)
      // Several steps can be taken at once, so the target needs its own range check. From 3 to 7
      // she pays the steps in between in one price; a target of 3 or less, a fraction or one past
      // the top is refused.
      if (!Number.isInteger(target) || target <= own.refining || target > ladder.top)
        return { state: keepsake_refining.top }
      if (!take(visit, ladder.cost(own.refining, target))) return { state: keepsake_refining.short }
      own.refining = target
      return {
        state: keepsake_refining.done,
        id: own.id,
        refining: target,
        item_num: bag(visit.player)[OZ_ITEM.jinghun] ?? 0,
      }
    }),

  CS_XINWU_TFSX: ({ keepsake_id }, visit) =>
    of_hers(visit, keepsake_id, keepsake_talent.unknown, (own) => {
      const ladder = talent_ladder(own.hero_id, stars_of(visit.player, own.hero_id) > 0)
      // Too little talent and a finished ladder share one answer, while the cap set by the star
      // has its own below.
      if (get_talent(own.hero_id) < GIFTED || own.talent_star >= ladder.top) return { state: keepsake_talent.top }
      if (own.talent_star >= talent_cap(own.star)) return { state: keepsake_talent.capped }
      const refused = pay(visit, ladder.cost(own.talent_star, own.talent_star + 1), keepsake_talent)
      if (refused) return refused
      own.talent_star++
      return { state: keepsake_talent.done, talent_star: own.talent_star, equip_id: own.keepsake_id }
    }),

  CS_XINWU_ZS: ({ id, to_id }, visit) =>
    of_hers(visit, id, keepsake_exchange.bad, (one) =>
      of_hers(visit, to_id, keepsake_exchange.bad, (other) => {
        const talent = get_talent(one.hero_id)
        const others = get_talent(other.hero_id)
        // The same id given twice finds the same record twice, so comparing the records is enough.
        if (one === other) return { state: keepsake_exchange.bad }
        // The star limits the level, and the talent decides the refining ladder. Exchanging only
        // between equal stars and equal talents keeps both values within the limits of their new
        // owner.
        if (one.star !== other.star) return { state: keepsake_exchange.other_star }
        if (talent < EXCHANGED) return { state: keepsake_exchange.low_talent }
        if (talent !== others) return { state: keepsake_exchange.other_talent }
        if (!take(visit, rows('REBIRTH').find(({ rebrith_type }) => rebrith_type === 3)?.cost2 ?? ''))
          return { state: keepsake_exchange.short }
        // Both sets are taken before either is written; otherwise the second would copy what the
        // first had just replaced. Star, ids and hero are not part of them and stay where they
        // are.
        const update = progress_of(other)
        const toUpdate = progress_of(one)
        Object.assign(one, update)
        Object.assign(other, toUpdate)
        // Waiting rolls follow the progress that they were made for. Both are removed first, so a
        // keepsake whose partner had none ends without one. If 2 has a roll and 5 has none, it
        // ends under 5 with `k_id` 5, and 2 is free to roll again.
        const rolls = keepsake_rolls(visit.player)
        const waiting = [rolls[one.id], rolls[other.id]]
        delete rolls[one.id]
        delete rolls[other.id]
        if (waiting[0]) rolls[other.id] = { ...waiting[0], k_id: other.id }
        if (waiting[1]) rolls[one.id] = { ...waiting[1], k_id: one.id }
        const item_num = bag(visit.player)[OZ_ITEM.csfs] ?? 0
        return { state: keepsake_exchange.done, id: one.id, update, to_id: other.id, toUpdate, item_num }
      }),
    ),
}
