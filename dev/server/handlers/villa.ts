/*
 * Answers requests about a player's villa: its layout and saved plans, its name, the furniture
 * shop, waiting gifts, litter and visits. The handlers fetch the villa through villa_of, test the
 * request against it, change it in place and reply with a state code. A layout from a request goes
 * through sound_layout before it is stored, so furniture has to be in the owned counts before it
 * can be placed. Those counts grow both by purchase and by awards, which reach the same villa
 * through gives.
 */
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { is_sound } from '#games/state/villa/check'
import { read_layout, write_layout } from '#games/state/villa/layout'
import {
  furniture_purchase,
  gift_gathering,
  villa_naming,
  villa_note,
  villa_plans,
  villa_saving,
  villa_tidying,
  villa_visit,
} from '#games/state/villa/outcomes'
import { LONGEST_NAME, PLANS } from '#games/state/villa/rules'
import { DAY, day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { entry_of, friends_of } from '../friendships'
import { type Gives, give, multiplied, spent, take } from '../give'
import type { Login } from '../logins'
import { everybody, is_resident, manner, player_of, residents, shuffled } from '../others'
import { rows } from '../rows'
import { note_villa, note_visit, type Villa, villa_of, worth } from '../villas'

/** A piece of litter brings so much silver. */
const SWEPT = '1#0#500'
/**
 * The most players that one CS_BY_SUIJI offers; a world with fewer strangers gives a shorter list.
 */
const STRANGERS = 10
/** All that a name may have. */
const WORDS = /^[\p{L}\p{N}]+$/u

/** The layout as the server keeps it; nothing when she cannot furnish like that. */
function sound_layout(own: Villa, detail: unknown): string | undefined {
  // A missing detail is read as empty text and judged like any other. is_sound gets a lookup of
  // how many pieces she owns, 0 for furniture she never had. The result is written anew from the
  // units that were read, so the text of the request itself is not what gets stored.
  const units = read_layout(String(detail ?? ''))
  return is_sound(units, (id) => own.owned[id] ?? 0) ? write_layout(units) : undefined
}

/**
 * A plan that was never saved is told with an empty detail, so the list has an entry for each
 * slot.
 */
const told_plan = (own: Villa, suit_id: number) => ({ suit_id, detail: own.plans[suit_id] ?? '' })

/** Once a day one of the residents drops in. */
function be_visited(visit: Visit, own: Villa): void {
  // find stops at the first note of this type, so the test for today needs the newest visit to
  // stand before older ones in own.notes.
  const today = day_of(visit)
  const last = own.notes.find(({ type }) => type === villa_note.visited)
  // The shuffle is seeded with her id plus the day, which ties the choice of guest to the player
  // and the date and not to the moment of asking. With no residents, guest is undefined and
  // nothing is noted.
  const [guest] = shuffled(residents(visit.world), visit.player.user_id + today)
  if (!guest || (last && day_of({ now: last.time }) === today)) return
  note_visit(own, guest.name, visit.now)
}

/**
 * Gives either a refusal, which is a plain number, or an object with the shop row and the count,
 * and CS_FURNITURE_BUY tells the two apart by typeof. The price is taken as the last step, so the
 * earlier refusals cost nothing. The pieces are not added here; the caller has to do that.
 */
function purchase(visit: Visit, id: Num, num: Num) {
  const row = rows('FURNITURE_SHOP').find((each) => each.id === Number(id))
  const own = villa_of(visit)
  const count = Number(num)
  // Stops NaN, fractions, zero and negative counts before they reach the sums below, where a
  // negative count would slip under MaxAmount.
  if (!row || !Number.isSafeInteger(count) || count < 1) return furniture_purchase.bad
  // MaxAmount bounds the pieces she owns, not those of one purchase. With a limit of 10 and 8
  // owned, 2 more pass, since 10 is not above 10, and 3 are refused.
  if ((own.owned[row.furniture] ?? 0) + count > row.MaxAmount) return furniture_purchase.sold_out
  const cost = multiplied(row.price, count)
  return take(visit, cost) ? { ...row, own, count, cost } : furniture_purchase.short
}

export const gives: Gives = {
  // Awarded pieces join the same counts as bought ones but are not held to MaxAmount. They do
  // count towards it in the next purchase.
  [itemtype.UNIT]({ player, now }, { id, shuliang }) {
    const { owned } = villa_of({ player, now })
    owned[id] = (owned[id] ?? 0) + shuliang
  },
}

export const login: Login = (visit) => ({ by_detail: villa_of(visit).detail })

export const handlers: Handlers = {
  CS_BIEYUAN_MAIN(_, visit) {
    const own = villa_of(visit)
    // Keys of an object are text, so each furniture id is turned back into a number for the list.
    return {
      has_furn: Object.entries(own.owned).map(([id, num]) => ({ furn_id: Number(id), num })),
      name: own.name,
      res_time: own.res_time,
      detail: own.detail,
      sty: worth(own),
      gift_time: own.since,
      giftAwards: own.waiting,
      rubbish: [own.litter, own.swept],
    }
  },

  CS_BIEYUAN_SAVE({ detail }, visit) {
    const own = villa_of(visit)
    const layout = sound_layout(own, detail)
    // Compared with undefined and not by truthiness, so a layout that is written as empty text
    // would still be saved. On refusal the earlier layout stays.
    if (layout === undefined) return { state: villa_saving.refused }
    own.detail = layout
    return {
      state: villa_saving.done,
      detail: layout,
      sty: worth(own),
      gift_time: own.since,
      giftAwards: own.waiting,
    }
  },

  CS_BIEYUAN_FANGAN({ flag, suit_id, detail, type }, visit) {
    const own = villa_of(visit)
    // A nonzero flag asks only for the list: nothing is saved, and slots 1 to PLANS are told,
    // place 0 being plan 1. Without it the request saves one plan.
    if (Number(flag)) {
      const userSuit = Array.from({ length: PLANS }, (_, place) => told_plan(own, place + 1))
      return { state: villa_plans.listed, userSuit }
    }
    const plan = Number(suit_id)
    const layout = sound_layout(own, detail)
    // The slot must be a whole number from 1 to PLANS; any other key in own.plans would never
    // appear in the list above.
    if (layout === undefined || !Number.isInteger(plan) || plan < 1 || plan > PLANS)
      return { state: villa_plans.refused }
    // Only the plan changes here. The layout in use, own.detail, is set by CS_BIEYUAN_SAVE alone.
    own.plans[plan] = layout
    return { state: villa_plans.changed, ...told_plan(own, plan), type: type ?? '' }
  },

  CS_BIEYUAN_GATHER({ flag, type, id }, visit) {
    const own = villa_of(visit)
    // With a flag all gifts are wanted; otherwise those that match in both type and id, so two
    // equal gifts are gathered together.
    const wanted = own.waiting.filter(
      (gift) => Number(flag) || (Number(gift.type) === Number(type) && Number(gift.id) === Number(id)),
    )
    if (!wanted.length) return { state: gift_gathering.nothing }
    // includes compares the objects themselves, so exactly the gifts picked above leave the list.
    // The answer then tells what still waits.
    own.waiting = own.waiting.filter((gift) => !wanted.includes(gift))
    give(
      visit,
      wanted.map((gift) => ({ type: gift.type, id: gift.id, num: gift.shuliang })),
    )
    return { state: gift_gathering.done, giftAwards: own.waiting }
  },

  CS_BIEYUAN_RENAME({ name }, visit) {
    const own = villa_of(visit)
    const wanted = String(name).trim()
    if (!wanted || wanted.length > LONGEST_NAME) return { state: villa_naming.bad }
    // The ends were trimmed already, so this refuses spaces and punctuation inside the name.
    if (!WORDS.test(wanted)) return { state: villa_naming.forbidden }
    // res_time is the first moment at which she may rename again, so a request at exactly that
    // time passes. It is set only after a name is accepted; a refused one starts no wait.
    if (own.res_time > visit.now) return { state: villa_naming.resting }
    own.name = wanted
    own.res_time = visit.now + DAY
    return { state: villa_naming.done, name: wanted, res_time: own.res_time }
  },

  CS_FURNITURE_BUY({ id, num }, visit) {
    const bought = purchase(visit, id, num)
    if (typeof bought === 'number') return { state: bought }
    // The id of the shop row and the id of the furniture are different things: the count is kept
    // by furniture, while the answer names the row.
    const { id: row_id, own, furniture, count, cost } = bought
    own.owned[furniture] = (own.owned[furniture] ?? 0) + count
    note_villa(own, { type: villa_note.furnished, time: visit.now, furn_id: furniture, num: count })
    deed(visit, 'furnish', count)
    return { state: furniture_purchase.done, id: row_id, num: count, cost: spent(cost) }
  },

  CS_BY_CLEAN(_, visit) {
    const own = villa_of(visit)
    if (!own.litter) return { state: villa_tidying.tidy }
    // Has to be read before swept is set to 1 below, or it would be 0 each time. It is 1 while
    // swept is still 0.
    const first_clean = Number(!own.swept)
    own.litter--
    own.swept = 1
    deed(visit, 'tidy')
    const up = { rubbish_num: own.litter, first_clean }
    return { state: villa_tidying.done, up, awards: give(visit, SWEPT, 'add') }
  },

  CS_BY_LOG(_, visit) {
    const own = villa_of(visit)
    // Comes before the notes are read, so that a guest of today can already stand in this answer.
    be_visited(visit, own)
    return { data: own.notes }
  },

  CS_BY_SUIJI(_, visit) {
    const { world, player, now } = visit
    const known = friends_of(world, player)
    const strangers = everybody(world, player.sid).filter((other) => other !== player && !known.includes(other))
    // The time is part of the seed, so a later request can bring other faces.
    const data = shuffled(strangers, player.user_id + now).slice(0, STRANGERS)
    return { data: data.map((other) => entry_of(visit, other)) }
  },

  CS_BY_OTHER({ other_id }, visit) {
    const host = player_of(visit.world, other_id)
    // An unknown id, her own id and a secluded host all get the same answer.
    if (!host || host === visit.player || manner(host) === 'secluded') return { state: villa_visit.closed }
    // The host takes the place of the visitor here, with the visitor's clock; passing visit itself
    // would open her own villa.
    const villa = villa_of({ player: host, now: visit.now })
    // Visits to residents leave no note. For other hosts the visitor's name goes into the host's
    // notes, not her own.
    if (!is_resident(host)) note_visit(villa, visit.player.name, visit.now)
    return {
      state: villa_visit.open,
      other_id: host.user_id,
      other_sid: host.sid,
      sid: visit.player.sid,
      data: { detail: villa.detail, sty: worth(villa), furn_name: villa.name || host.name },
    }
  },
}
