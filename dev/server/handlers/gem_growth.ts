/*
 * Handles all that can be done to a gem she owns: feeding, stars, talents, wings and stamps,
 * wearing, breaking down, rebirth and rolling attributes. The handlers share one pattern: find the
 * gem in her casket, refuse with a state of their own, take the cost, and only then change the gem
 * in place. That order has to be kept, because a change made before take() would stand even if she
 * couldn't pay. Rolled attributes take two requests: the first stores what was rolled beside the
 * values in use, and the second takes it over or drops it.
 */
import { chance } from '#core/chance'
import { type Cost, item, silver, zijin } from '#core/growth/cost'
import { feed_to } from '#core/growth/curve'
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { gems } from '#core/tools/gems'
import { at_top_star, fodder_for, fodder_needed, roll_price } from '#hero/state/gems/fodder'
import {
  level_cap,
  level_curve,
  level_feeds,
  mark_field,
  mark_ladder,
  star_items,
  talent_ladder,
} from '#hero/state/gems/gem_lines'
import { GemTools, reply_field } from '#hero/state/gems/gem_tools'
import {
  attribute_choice,
  attribute_draw,
  full_growth,
  gem_breakdown,
  gem_growth,
  gem_rebirth,
  gem_removal,
  gem_star,
  gem_sublimation,
  gem_talent,
  gem_wearing,
  rare_choice,
  stamp_growth,
  wing_growth,
} from '#hero/state/gems/outcomes'
import { at_level, waiting_wash } from '#hero/state/gems/random_values'
import type { GemRecord } from '#hero/state/gems/record'
import { born_items, can_be_reborn, fjie_items, reborn, reborn_price } from '#hero/state/gems/returns'
import { jade_of, outcomes, sublimable } from '#hero/state/gems/sublimation'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { casket, drop, free_treasures, gem_of, ids_of, random_attributes } from '../gems'
import { give, pay, spent, stock, take } from '../give'
import { json_entries } from '../json_entries'
import { rows } from '../rows'
import { hero_of } from './heroes'

const AT_ONCE = 20
const CANDIDATES = 3

/** Raises the wing or the stamp to a level; without a state where that cannot be. */
function raise_mark(visit: Visit, gem: GemRecord, wanted: Num): { refused: 'top' | 'short' } | { cost: Cost } {
  const field = mark_field(gem)
  const level = Math.trunc(Number(wanted))
  const ladder = mark_ladder(gem)
  // Written as a negation so that an unreadable level, which is NaN, is refused too. At level 3 a
  // wish for 3.9 is cut to 3 and refused as well.
  if (!(level > gem[field] && level <= ladder.top)) return { refused: 'top' }
  const cost = ladder.cost(gem[field], level)
  if (!take(visit, cost)) return { refused: 'short' }
  gem[field] = level
  // All of the cost has been paid, but the replies name just an item, so other kinds are left out
  // here.
  return { cost: cost.filter(({ type }) => type === itemtype.ITEM) }
}

const star_up: Handlers['CS_GEM_STAR'] = ({ id, cost, flag }, visit) => {
  const gem = gem_of(visit, id)
  if (!gem) return { state: gem_star.unknown }
  if (at_top_star(gem)) return { state: gem_star.top }
  const ids = ids_of(cost)
  const fodder = fodder_for(gem, casket(visit.player).gems).filter((each) => ids.includes(each.id))
  const missing = fodder_needed(gem) - fodder.length
  // Fewer fodder gems than ids means that one of those named can't be used, and a negative number
  // that there are too many: 4 gems where 3 are needed give -1.
  if (fodder.length < ids.length || missing < 0) return { state: gem_star.unfit }
  const stand_in = star_items(gem, missing)
  // With 2 gems of 3 needed, items must stand in for the third, which takes the flag, a suitable
  // item and enough of it. take() comes last so that nothing is paid unless the rest holds, and no
  // gem has been dropped yet.
  if (missing && !(Number(flag) && stand_in.length && take(visit, stand_in))) return { state: gem_star.short }
  drop(visit, fodder)
  gem.star++
  const [paid] = missing ? stand_in : []
  return {
    state: gem_star.done,
    id: gem.id,
    cost,
    ...(paid && { use_item: paid.id, res_item_num: stock(visit)(paid) }),
  }
}

const rebirth: Handlers['CS_GEM_BORN'] = ({ gem_id }, visit) => {
  const gem = gem_of(visit, gem_id)
  if (!gem) return { state: gem_rebirth.bad }
  if (gem.mid) return { state: gem_rebirth.worn }
  if (!can_be_reborn(gem)) return { state: gem_rebirth.unfit }
  if (!take(visit, [zijin(reborn_price(gem))])) return { state: gem_rebirth.too_poor }
  // Worked out from the gem as it still is; the reset below would leave no growth to pay back.
  const returned = [...GemTools.exp2item(gem.exp), ...born_items(gem)]
  const freed = free_treasures(visit.player, gem)
  Object.assign(gem, { suiji: at_level(gem, 1) }, reborn(gem))
  if (freed.length) visit.add('SC_ZHENBAO_ADD', { data: freed })
  give(visit, returned)
  return { state: gem_rebirth.done, gem_id: gem.id }
}

export const handlers: Handlers = {
  CS_GEM_LVUP({ id, level }, visit) {
    const gem = gem_of(visit, id)
    if (!gem) return { state: gem_growth.bad }
    const curve = level_curve(gem)
    const cap = level_cap(gem)
    if (gem.level >= cap) return { state: gem_growth.top }
    const line = { curve, feeds: level_feeds(), exp: gem.exp }
    // An unreadable level becomes 0, which leads to a refusal in the next line, and a level beyond
    // the cap is brought down to it.
    const fed = feed_to(line, Math.min(cap, Math.trunc(Number(level)) || 0), stock(visit))
    if (fed.exp <= gem.exp || !take(visit, fed.cost)) return { state: gem_growth.short }
    const reached = Math.min(cap, fed.level)
    deed(visit, 'gem_up')
    // Feeding can overshoot. If the cap stands at 1000 in total and the feeds reach 1040, the gem
    // keeps 1000 and the other 40 are lost.
    Object.assign(gem, GemTools.grown(gem, { level: reached }), { exp: Math.min(fed.exp, curve.total(cap)) })
    const item_consume = fed.cost.map((entry) => ({ item_id: entry.id, num: entry.num }))
    return {
      state: gem_growth.done,
      id: gem.id,
      item_consume,
      up: { exp: gem.exp, level: gem.level, suiji: gem.suiji },
    }
  },

  CS_GEM_STAR: star_up,
  CS_GEMCS_STAR: star_up,

  CS_GEM_SH({ by_id, gem_arr }, visit) {
    // The set keeps a gem that is named twice from counting twice: 7, 7 and 8 are two gems, and
    // don't do where three are needed.
    const ids = [...new Set(json_entries(gem_arr).map(([, id]) => Number(id)))]
    const jade = jade_of(by_id)
    const chosen = jade
      ? sublimable(jade, casket(visit.player).gems).filter(({ id, mid }) => !mid && ids.includes(id))
      : []
    // Drawn before anything is paid, so a jade without a possible outcome costs her nothing.
    const kind = chance.pick(jade ? outcomes(jade, chosen[0]) : [])
    // The number must be exactly the jade's, and a gem that is worn, unfit or not hers makes
    // chosen shorter than ids.
    if (!jade || !kind || ids.length !== jade.gem_num || chosen.length < ids.length)
      return { state: gem_sublimation.bad }
    const refused = pay(visit, [item(jade.sublime_equip, 1), silver(jade.coin)], gem_sublimation)
    if (refused) return refused
    drop(visit, chosen)
    give(visit, [{ type: itemtype.GEM, id: kind, num: 1 }], 'wait')
    return { state: gem_sublimation.done, gem_arr: ids, by_id: jade.sublime_equip }
  },

  CS_GEM_TF_SX({ gem_id }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem) return { state: gem_talent.unknown }
    const ladder = talent_ladder(gem)
    if (gem.talent_star >= ladder.top) return { state: gem_talent.top }
    // Talent can't overtake the stars: a gem with 4 stars stops at talent 4 until it has a fifth.
    if (gem.talent_star >= gem.star) return { state: gem_talent.capped }
    if (!take(visit, ladder.cost(gem.talent_star, gem.talent_star + 1))) return { state: gem_talent.short }
    // Raised while the reply is built, with the increment in front, so the client gets the new
    // value.
    return { state: gem_talent.done, gem_id: gem.id, equip_id: gem.equip_gem, talent_star: ++gem.talent_star }
  },

  CS_WING_LV({ gem_id, level }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem || mark_field(gem) !== 'wings_level') return { state: wing_growth.unknown }
    const raised = raise_mark(visit, gem, level)
    // The reasons from raise_mark are keys of the outcomes, here and for the stamp, so both tables
    // need the same words.
    if ('refused' in raised) return { state: wing_growth[raised.refused] }
    // If the cost held no item, the reply names item 0 with number 0.
    const [{ id, num } = item(0, 0)] = raised.cost
    return { state: wing_growth.done, gem_id: gem.id, wings_level: gem.wings_level, equip_id: id, equip_num: num }
  },

  CS_GEM_STAMP_LVUP({ gem_id, level }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem || mark_field(gem) !== 'stamp_level') return { state: stamp_growth.unknown }
    const raised = raise_mark(visit, gem, level)
    if ('refused' in raised) return { state: stamp_growth[raised.refused] }
    const [{ id, num } = item(0, 0)] = raised.cost
    return { state: stamp_growth.done, newLevel: gem.stamp_level, cost_item_id: id, cost_item_num: num }
  },

  CS_GEM_EQUIP({ mid, id }, visit) {
    const gem = gem_of(visit, id)
    const hero = hero_of(visit.player, { mid })
    if (!gem || !hero) return { state: gem_wearing.unknown }
    // A hero wears one gem of each type, so the new one takes the place of the old. Clearing comes
    // before setting, because the gem found may be the very one that she puts on.
    const worn = casket(visit.player).gems.find((each) => each.mid === hero.mid && each.type === gem.type)
    if (worn) worn.mid = 0
    gem.mid = hero.mid
    return { state: gem_wearing.done, mid: hero.mid, id: gem.id, ...(worn && { down_gem: worn.id }) }
  },

  CS_GEM_DOWN({ id }, visit) {
    const gem = gem_of(visit, id)
    if (!gem?.mid) return { state: gem_removal.unworn }
    const { mid } = gem
    gem.mid = 0
    return { state: gem_removal.done, mid, id: gem.id }
  },

  CS_GEM_FJ({ id }, visit) {
    const ids = ids_of(id)
    const chosen = ids.flatMap((each) => gem_of(visit, each) ?? [])
    // One unknown gem refuses the whole request, since flatMap has left it out and chosen is then
    // too short.
    if (!ids.length || ids.length > AT_ONCE || chosen.length < ids.length) return { state: gem_breakdown.bad }
    if (!chosen.every((gem) => gems.check_gem_fjie(gem, false))) return { state: gem_breakdown.unfit }
    // Has to be read before the gems are dropped, while their growth can still be counted.
    const returned = fjie_items(chosen)
    drop(visit, chosen)
    give(visit, returned)
    return { state: gem_breakdown.done, id }
  },

  CS_GEM_BORN: rebirth,
  CS_GEMCS_BORN: rebirth,

  CS_GEM_XL({ gem_id }, visit) {
    const gem = gem_of(visit, gem_id)
    if (gem?.quality !== 5) return { state: attribute_draw.bad }
    const price = roll_price() ?? ''
    if (!take(visit, price)) return { state: attribute_draw.short }
    // Kept beside suiji, which stays in force until CS_GEM_XLSAVE decides between them.
    gem.washed = random_attributes(gem, chance.next)
    return { state: attribute_draw.done, gem_id: gem.id, vice_attr: gem.washed, need: spent(awards.get_award(price)) }
  },

  CS_GEM_XLSAVE({ gem_id, drop: dropped }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem) return { state: attribute_choice.unknown }
    if (!gem.washed) return { state: attribute_choice.failed }
    if (!Number(dropped)) gem.suiji = waiting_wash(gem)
    // Cleared whether she keeps the roll or drops it, so it can be settled only once.
    gem.washed = ''
    return { state: attribute_choice.done, vice_attr: gem.suiji }
  },

  CS_GEM_SXL({ gem_id }, visit) {
    const gem = gem_of(visit, gem_id)
    if (gem?.quality !== 5) return { state: attribute_draw.bad }
    const price = roll_price() ?? ''
    if (!take(visit, price)) return { state: attribute_draw.short }
    const kinds = rows('GEMATTSPECIALSHOW')
    const record = Object.fromEntries(
      Array.from({ length: CANDIDATES }, (_, seat) => {
        const { att_id, max } = chance.pick(kinds) ?? { att_id: 1, max: 1 }
        // Stored as kind and value, like 3#7. With a max of 10, a draw of 0.31 gives 4, and a draw
        // of exactly 0 would give 0, which is raised to 1. Each seat is drawn by itself, so a kind
        // can come up more than once.
        return [seat + 1, `${att_id}#${Math.max(1, Math.ceil(chance.next() * max))}`]
      }),
    )
    // Replaces the candidates of an earlier roll that she hasn't chosen from.
    gem.special_attr_record = record
    return {
      state: attribute_draw.done,
      gem_id: gem.id,
      special_attr_record: record,
      surp: stock(visit)(awards.get_cost(price)),
    }
  },

  CS_GEM_SXLSAVE({ gem_id, seat }, visit) {
    const gem = gem_of(visit, gem_id)
    if (!gem) return { state: rare_choice.bad }
    // The seat comes from the request, so names that every object inherits, such as constructor,
    // must find nothing.
    const special = keyed(gem.special_attr_record as Record<string, string> | undefined)[seat]
    if (!special) return { state: rare_choice.failed }
    gem.special = special
    // Taking one candidate gives up the others.
    gem.special_attr_record = undefined
    return { state: rare_choice.done }
  },

  CS_GEM_YJQH({ g_inc_id }, visit) {
    const gem = gem_of(visit, g_inc_id)
    if (!gem) return { state: full_growth.unknown }
    const purse = { owned: stock(visit), gems: casket(visit.player).gems }
    const { arr, xharr } = GemTools.check_gem_yjqh(gem, purse)
    const gone = GemTools.spent_gems(gem, xharr, purse)
    // The costs are split because gems are single records to be dropped, while everything else is
    // taken from her stock by number. The things are paid first, as that is the step which can
    // fail.
    const things = xharr.filter(({ type }) => type !== itemtype.GEM)
    if (!take(visit, things)) return { state: full_growth.short }
    drop(visit, gone)
    const raised = arr.filter(({ can }) => can)
    // Only the kinds of growth that can go on are raised, each to its next value, and all in one
    // go.
    Object.assign(gem, GemTools.grown(gem, Object.fromEntries(raised.map(({ key, next }) => [key, next]))))
    return {
      state: full_growth.done,
      g_inc_id: gem.id,
      suiji: gem.suiji,
      to_refining_exp: gem.refine_exp,
      ...Object.fromEntries(raised.map(({ key, next }) => [reply_field(key), next])),
    }
  },
}
