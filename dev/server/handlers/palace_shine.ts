/*
 * Raises the shine of grown consorts and children, swaps cards for an item, and unlocks special
 * portraits. The shine handlers find the person through shown, check the card and the stars, take
 * the price, and only then change the person. A shine_star of 0 means nothing is chosen:
 * CS_ZNSY_STATE sets it to 1, growing needs it above 0, and a reset returns it to 0 so that a
 * choice can be made again. Special portraits are kept apart, in a list of their own for each
 * player.
 */
import { counts, item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { addressed } from '#palace/state/address'
import { CARD_WORTH, is_grown, shine_ladder, shining, talent_ladder, talent_waits } from '#palace/state/cultivation'
import {
  shine_choice,
  shine_exchange,
  shine_growth,
  shine_reset,
  special_portrait,
} from '#palace/state/growing/outcomes'
import { is_child, type Person } from '#palace/state/records'
import { may_unlock } from '#palace/state/special_portraits'
import type { Handlers } from '../define'
import { is_retired } from '../gardens'
import { give, take } from '../give'
import { household, people } from '../household'
import { json_entries } from '../json_entries'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { bag } from './bag'

/** The portraits of the game's own consorts that she has unlocked. */
export const special_portraits = corner('special_portraits', (): { open: number[] } => ({ open: [] }))

const shown = (player: Player, { type, id }: { type: unknown; id: unknown }) => {
  const who = addressed({ type: Number(type), id: Number(id) }, 'shine', people(player))
  // Someone not yet grown is treated like someone who does not exist, so both get the same
  // refusal.
  return who && is_grown(who) ? who : undefined
}

/** Answers name a child by its id, and a consort by her record's. */
const told = (who: Person) => (is_child(who) ? { type: 1, id: Number(who.id) } : { type: 2, inc_id: Number(who.id) })

export const handlers: Handlers = {
  CS_ZNSY_STATE: ({ id, type, avatar }, visit) => {
    const who = shown(visit.player, { type, id })
    const form = who && shining(who)
    if (!who) return { state: shine_choice.gone }
    // The avatar asked for must be the one shining gives for this person; it cannot be picked
    // freely.
    if (!form || form.sharp_id !== Number(avatar)) return { state: shine_choice.unowned }
    if (who.shine_star) return { state: shine_choice.twice }
    // Choosing is itself the first step of the ladder, from 0 to 1. That is why a reset pays back
    // from 0.
    const cost = shine_ladder(form.equip_id).cost(0, 1)
    if (!take(visit, cost)) return { state: shine_choice.short }
    who.shine_avatar = String(form.sharp_id)
    who.shine_star = 1
    who.shine_talent_star = 0
    // Read after the price was taken, so it is what remains.
    const itemRemain = bag(visit.player)[form.equip_id] ?? 0
    return { state: shine_choice.done, ...told(who), avatar: form.sharp_id, equip_id: form.equip_id, itemRemain }
  },

  CS_ZNSY_STAR: ({ id, type }, visit) => {
    const who = shown(visit.player, { type, id })
    const card = who && shining(who)?.equip_id
    if (!who) return { state: shine_growth.gone }
    if (!card || !who.shine_star) return { state: shine_growth.bad_2 }
    const ladder = shine_ladder(card)
    // Stops before the ladder is asked for a step beyond its top.
    if (who.shine_star >= ladder.top) return { state: shine_growth.top }
    const cost = ladder.cost(who.shine_star, who.shine_star + 1)
    if (!take(visit, cost)) return { state: shine_growth.short }
    who.shine_star += 1
    return { state: shine_growth.done, ...told(who), up_star: who.shine_star, use_item_arr: counts(cost) }
  },

  CS_ZNSY_TSTAR: ({ id, type }, visit) => {
    const who = shown(visit.player, { type, id })
    if (!who) return { state: shine_growth.gone }
    // Talent stars need a chosen shine first, and must not be waiting by talent_waits; both cases
    // get the same answer.
    if (!who.shine_star || talent_waits(who)) return { state: shine_growth.bad_2 }
    const ladder = talent_ladder(who)
    if (who.shine_talent_star >= ladder.top) return { state: shine_growth.top }
    const cost = ladder.cost(who.shine_talent_star, who.shine_talent_star + 1)
    if (!take(visit, cost)) return { state: shine_growth.short }
    who.shine_talent_star += 1
    // Only the first item of the price is reported, and an empty price gives zeros.
    const [{ id: equip_id = 0, num: equip_num = 0 } = {}] = cost
    return {
      state: shine_growth.done,
      ...told(who),
      up_star: who.shine_talent_star,
      use_item_arr: { equip_id, equip_num },
    }
  },

  CS_ZNSY_RESET: ({ id, type }, visit) => {
    const who = shown(visit.player, { type, id })
    if (!who) return { state: shine_reset.gone }
    const card = shining(who)?.equip_id
    if (!card || !who.shine_star) return { state: shine_reset.needless }
    // Must run before the fields are cleared, as it reads the stars from them. With 3 shine stars
    // and 2 talent stars it gives back steps 0 to 3 of one ladder and 0 to 2 of the other.
    give(visit, [...shine_ladder(card).cost(0, who.shine_star), ...talent_ladder(who).cost(0, who.shine_talent_star)])
    who.shine_avatar = ''
    who.shine_star = 0
    who.shine_talent_star = 0
    return { state: shine_reset.done, ...told(who) }
  },

  CS_ZNXY_CQSTAR({ avatar }, visit) {
    // A missing avatar or number becomes NaN here, which the check below refuses.
    const wanted = json_entries(avatar).map(([, card]) => ({ avatar: Number(card?.avatar), num: Number(card?.num) }))
    const cards = wanted.map((each) => ({
      ...each,
      card: rows('LIHUIRES').find(({ sharp_id }) => sharp_id === each.avatar)?.equip_id,
    }))
    // One bad entry refuses the whole exchange, and so does an empty list. Counts must be whole
    // and at least 1.
    if (!cards.length || cards.some(({ card, num }) => !card || !Number.isInteger(num) || num < 1))
      return { state: shine_exchange.bad }
    const cost = cards.map(({ card, num }) => item(card ?? 0, num))
    if (!take(visit, cost)) return { state: shine_exchange.short }
    // Only the number of cards matters, not which they are: 2 of one and 3 of another give 5 times
    // CARD_WORTH.
    give(visit, item(OZ_ITEM.syxc, CARD_WORTH * cost.reduce((sum, { num }) => sum + num, 0)))
    return { state: shine_exchange.done, avatar: JSON.stringify(wanted) }
  },

  CS_SPECIALTJ_JF({ id }, visit) {
    const own = special_portraits(visit.player)
    const row = rows('SYSFZINFO').find((each) => each.id === Number(id))
    if (!row?.unlock_lihui_cost) return { state: special_portrait.bad }
    // The list holds portrait ids, not the ids of the consorts.
    if (own.open.includes(row.unlock_lihui_id)) return { state: special_portrait.twice }
    const at_home = household(visit.player).consorts.some(({ mid }) => mid === row.id)
    // A consort who has retired counts just like one at home.
    if (!may_unlock(row, at_home || is_retired(visit.player, row.id))) return { state: special_portrait.early }
    if (!take(visit, row.unlock_lihui_cost)) return { state: special_portrait.short }
    own.open.push(row.unlock_lihui_id)
    const cost = awards.get_cost(row.unlock_lihui_cost)
    // The data lists every open portrait, the new one included, and the price goes out as type, id
    // and number in that order.
    return {
      state: special_portrait.done,
      data: own.open.map((avatar) => ({ avatar })),
      unlock_cost: [cost.type, cost.id, cost.num],
    }
  },
}
