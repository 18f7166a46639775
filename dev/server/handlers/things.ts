/*
 * Trades things she holds for something else: stamina, silver, crafted items or a higher stamina
 * limit, and pays out two gifts that come once. A handler looks up its table row or recipe,
 * answers a refusal as a `state`, and grants only after `take` or a check of her profile has
 * passed. That order matters, since a gain written first would stay with her when the payment
 * fails.
 */
import { item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { open_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { cal_need_item, recipe_of } from '#core/system/recipes'
import { raised_limit } from '#core/tools/stamina_limit'
import { item_crafting, item_sale, stamina_use } from '#player/state/bag/outcomes'
import { stamina_limit } from '#player/state/data/outcomes'
import { merger_gift, opening_gift } from '#player/state/game/outcomes'
import type { Handlers, Visit } from '../define'
import { give, owned, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { bag } from './bag'
import { change } from './purse'

const left = ({ player }: Visit, id: number | string): number => bag(player)[id] ?? 0

/** Some tables write their awards with the two separators the other way round. */
const swapped = (text: string): string => text.replace(/[|#]/g, (sign) => (sign === '|' ? '#' : '|'))

export const handlers: Handlers = {
  CS_PACK_USE_TILI_ITEM({ item_id, num }, visit) {
    const row = rows('EQUIP').find(({ id }) => id === Number(item_id))
    // An item whose row has no Vitality is refused with the same state as one she lacks. The row
    // is tested first, so `take` never runs for such an item.
    if (!row?.Vitality || !take(visit, item(item_id), num)) return { state: stamina_use.short }
    change(visit, { [itemtype.TILI]: row.Vitality * Number(num) })
    return { state: stamina_use.done, item_id: Number(item_id), res_num: left(visit, item_id) }
  },

  CS_PACK_SELL_ITEM({ item_id, num }, visit) {
    const row = rows('EQUIP').find(({ id }) => id === Number(item_id))
    if (!row?.Sellprice || !take(visit, item(item_id), num)) return { state: item_sale.short }
    change(visit, { [itemtype.YINBI]: row.Sellprice * Number(num) })
    return { state: item_sale.done }
  },

  /** Parts that she lacks are made on the way. Asked without a count, the answer closes the recipe. */
  CS_PACK_EQUIP_HECHENG({ id, num }, visit) {
    const recipe = recipe_of(id)
    const count = Number(num ?? 1)
    if (!recipe || !Number.isSafeInteger(count) || count < 1) return { state: item_crafting.bad }
    // A recipe that wants 2 of a part, asked for 3 times, needs 6 of it.
    const parts = recipe.parts.map((part) => ({ ...part, num: part.num * count }))
    const { need, use, ybi } = cal_need_item(parts, (thing) => owned(visit, thing))
    // Anything left in `need` could not be covered by what she owns, so nothing is taken yet.
    if (Object.keys(need).length) return { state: item_crafting.short }
    const used = Object.entries(use).map(([part, amount]) => item(part, amount))
    // Parts were settled above, so a refusal here is answered as missing silver. The sum joins
    // `ybi` from the parts with the recipe's own cost for each piece.
    if (!take(visit, [...used, silver(ybi + recipe.cost * count)])) return { state: item_crafting.no_silver }
    give(visit, item(id, count), 'add')
    return { state: item_crafting.done, id: Number(id), type: Number(num === undefined), need: use }
  },

  CS_HBANG_AWARD({ id }, visit) {
    const { user_lv, hbang_log } = profile(visit.player)
    const row = rows('HBANG').find((each) => each.id === Number(id))
    const opening = rows('OPEN').find(({ fun }) => fun === row?.fun)
    // `param` is compared with her level only for openings of the level type, and a level equal to
    // it is enough.
    if (!row || !opening || (opening.type === open_type.level && opening.param > user_lv))
      return { state: opening_gift.bad }
    if (hbang_log.includes(row.id)) return { state: opening_gift.twice }
    hbang_log.push(row.id)
    // A text such as `4|70|2#4|71|1` becomes `4#70#2|4#71#1`, the order of separators used for
    // awards elsewhere.
    give(visit, swapped(row.awards))
    return { state: opening_gift.done }
  },

  CS_HEFU_AWARD(_, visit) {
    const own = profile(visit.player)
    const gift = rows('MERGEAWARD').find(({ type, vip }) => type === own.coop_award_id && vip === own.user_vip)
    if (!gift) return { state: merger_gift.none }
    if (!own.coop_award) return { state: merger_gift.twice }
    // `coop_award` is the right to one gift; at 0 the next request is answered with `twice`.
    own.coop_award = 0
    give(visit, swapped(gift.awards))
    return { state: merger_gift.done }
  },

  /** Uses all cap items: each raises the stamina's limit. */
  CS_TILI_LIMIT(_, visit) {
    const own = profile(visit.player)
    const { limit, used } = raised_limit(own.max_tili, left(visit, OZ_ITEM.sqhxm))
    if (!take(visit, item(OZ_ITEM.sqhxm), used)) return { state: stamina_limit.short }
    own.max_tili = limit
    return { state: stamina_limit.done }
  },
}
