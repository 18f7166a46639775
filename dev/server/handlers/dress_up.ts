/*
 * Answers requests about looks: a costume worn for some hours, the level of masks, the mask fitted
 * to a suit, and the dyes of a cloth. A dye is fed while locked, opened once it is filled, and
 * then put on or taken off; these three handlers find it through one lookup and write back to the
 * cloth's record. Where something is paid, the checks come first, then the payment, and the state
 * changes last, so a refusal leaves everything as it was.
 */
import { item } from '#core/growth/cost'
import { by_segments } from '#core/growth/ladder'
import { plain_outcome } from '#core/names/outcomes'
import { cloth_type, color_mode } from '#core/names/wardrobe'
import { dye_of, feed_dye } from '#wardrobe/state/dye'
import { card_use, dye_feeding, dye_opening, dye_use, mask_growth, transformation } from '#wardrobe/state/outcomes'
import { CARD_HOURS, ids_in, shown_as, slot_of } from '#wardrobe/state/outfit'
import type { Handlers, Visit } from '../define'
import { spent, stock, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'
import { bag } from './bag'
import { cloth_of, wardrobe } from './wardrobe'

const HOUR = 3600

/**
 * Nothing clears show_id when the time runs out, so it means something only while until lies ahead
 * of now.
 */
const costume = corner('costume', () => ({ show_id: 0, until: 0 }))

/** Suit > the mask that is fitted to it. */
export const fitted_masks = corner('fitted_masks', (): Record<number, number> => ({}))

/**
 * Seconds: with until at 5000 and now at 4400 it is 600, and from 5000 on it is 0.
 */
const time_left = ({ player, now }: Visit): number => Math.max(0, costume(player).until - now)

/** The cloth and the dye that a request names. */
function named({ player }: Visit, request: { cloth_id?: unknown; colorid?: unknown }) {
  // The record may be missing here; the result is usable only if both the cloth and the dye were
  // found, so callers test it before they read it.
  const record = cloth_of(player, Number(request.cloth_id))
  const dye = dye_of(record, request.colorid)
  return record && dye && { record, dye }
}

/** "0|0|0" with another value for this dye. */
const with_value = (all: string, colorid: number, value: number): string =>
  ids_in(all)
    .with(colorid - 1, value)
    .join('|')

export const handlers: Handlers = {
  CS_CLOTH_SHEZHI({ cloth_flag }, { player }) {
    const flag = Number(cloth_flag)
    if (!(flag in shown_as)) return { state: plain_outcome.refused }
    profile(player).cloth_flag = flag
    return { state: plain_outcome.done }
  },

  CS_BZHUANG_INFO(_, visit) {
    // Tells a number for each known card, 0 for those she has none of.
    const cardNum = Object.fromEntries([...CARD_HOURS.keys()].map((id) => [id, bag(visit.player)[id] ?? 0]))
    const remain_time = time_left(visit)
    return remain_time
      ? { state: transformation.timed, cardNum, show_id: costume(visit.player).show_id, remain_time }
      : { state: transformation.none, cardNum }
  },

  CS_BZHUANG_USE({ item_id }, visit) {
    const id = Number(item_id)
    const worn = costume(visit.player)
    const remain_time = HOUR * (CARD_HOURS.get(id) ?? 0)
    // The same card is refused while it still runs, and none is used up. Another card may replace
    // it at once.
    if (worn.show_id === id && time_left(visit)) return { state: card_use.twice }
    // An unknown id has no hours and stops here before take is asked, so no other item can be used
    // up as a card.
    if (!remain_time || !take(visit, item(id))) return { state: card_use.short }
    worn.show_id = id
    // Counts from now, so what was left of another costume is lost: an hour left and a card of two
    // hours give 7200 seconds, not 10800.
    worn.until = visit.now + remain_time
    return { state: card_use.timed, item_id: id, remain_time, cardRemainNum: bag(visit.player)[id] ?? 0 }
  },

  CS_MASK_SJ({ level }, visit) {
    const own = wardrobe(visit.player)
    const ladder = by_segments(rows('MASKLV'))
    const newLevel = Number(level)
    const has_mask = own.clothes.some(({ cloth_id }) => slot_of(cloth_id) === cloth_type.mj)
    if (newLevel > ladder.top) return { state: mask_growth.top }
    // A level that is no number passes the comparison with the top and is caught here. The new
    // level must be higher than hers, since the cost is reckoned from one to the other.
    if (!has_mask || !Number.isInteger(newLevel) || newLevel <= own.mask_lv) return { state: mask_growth.bad }
    const cost = ladder.cost(own.mask_lv, newLevel)
    if (!take(visit, cost)) return { state: mask_growth.short }
    own.mask_lv = newLevel
    return { state: mask_growth.done, newLevel, need: spent(cost) }
  },

  CS_SELECT_MASK(request, { player }) {
    const cloth_id = Number(request.cloth_id)
    const suit_id = Number(request.suit_id)
    const known = rows('CLOTH_SUIT_CONFIG').some((suit) => suit.suit_id === suit_id)
    if (!known || slot_of(cloth_id) !== cloth_type.mj || !cloth_of(player, cloth_id))
      return { state: plain_outcome.refused }
    // One mask for each suit, a later choice replacing the earlier one; the same mask may serve
    // several suits.
    fitted_masks(player)[suit_id] = cloth_id
    return { state: plain_outcome.done }
  },

  CS_COLOR_SJ(request, visit) {
    const found = named(visit, request)
    const target = Number(request.level)
    if (!found || !Number.isInteger(target)) return { state: dye_feeding.bad }
    const { record, dye } = found
    const { cloth_id, colorid } = dye
    // A locked dye is fed towards level 1 whatever level was asked. The amount is worked out from
    // her stock before anything is taken.
    const { cost, num, exp, level } = feed_dye(dye, dye.mode === color_mode.lock ? 1 : target, stock(visit))
    if (!num || !take(visit, cost)) return { state: dye_feeding.short }
    // Dyes count from 1 and the list from 0: for dye 2, "0|3|0" with value 5 becomes "0|5|0".
    const color_exp = with_value(record.color_exp, colorid, exp)
    const color_level = with_value(record.color_level, colorid, level)
    record.color_exp = color_exp
    record.color_level = color_level
    return {
      state: dye_feeding.done,
      cloth_id,
      colorid,
      level,
      color_exp,
      color_level,
      cost_id: dye.feed.id,
      cost_num: num,
    }
  },

  CS_COLOR_JH(request, visit) {
    const found = named(visit, request)
    if (!found) return { state: dye_opening.bad }
    const { record, dye } = found
    if (dye.mode !== color_mode.lock) return { state: dye_opening.twice }
    if (!dye.filled) return { state: dye_opening.unfilled }
    // Appended in the order of opening: "1|3" and dye 2 give "1|3|2".
    record.colors = [...ids_in(record.colors), dye.colorid].join('|')
    record.color_level = with_value(record.color_level, dye.colorid, 1)
    // Read after the two changes, so that the reply carries the new strings.
    const { cloth_id, colors, color_exp, color_level } = record
    return { state: dye_opening.done, cloth_id, colorid: dye.colorid, colors, color_exp, color_level }
  },

  /** The dye in use is taken off. */
  CS_COLOR_USE(request, visit) {
    const found = named(visit, request)
    if (!found) return { state: dye_use.unknown }
    const { record, dye } = found
    if (dye.mode === color_mode.lock) return { state: dye_use.locked }
    // Must be settled before the next line overwrites colorid, which tells a change from a first
    // dye.
    const state = dye.mode === color_mode.using ? dye_use.taken_off : record.colorid ? dye_use.changed : dye_use.put_on
    record.colorid = dye.mode === color_mode.using ? 0 : dye.colorid
    return { state, cloth_id: dye.cloth_id, use_colorid: record.colorid }
  },
}
