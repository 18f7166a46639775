/*
 * Raises levels by consuming items: a gem's refinement, one of two lines of a hero, and a hero's
 * gem title, which can also advance a stage. The feeding handlers find the target, refuse one at
 * its cap, turn the client's choice into a meal, charge for it and then store the new level and
 * experience. Payment is the last step that can refuse, so a refused request leaves the target as
 * it was.
 */
import { counts, silver, sum } from '#core/growth/cost'
import { type Curve, cost_of, gain, type Portion } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import {
  FL_FIELDS,
  FL_PRICE,
  fl_cap,
  fl_curve,
  fl_feeds,
  NO_TITLE,
  SHADOW,
  TITLE_PRICE,
  title_advance,
  title_cap,
  title_curve,
  title_feeds,
  WATCH,
} from '#hero/state/gear/fed_lines'
import { gem_refining, line_feeding, title_growth, title_rise } from '#hero/state/gear/outcomes'
import { refine_curve, refine_feeds } from '#hero/state/gems/gem_lines'
import type { Handlers } from '../define'
import { gem_of } from '../gems'
import { pay, spent } from '../give'
import { json_entries } from '../json_entries'
import { meal_in } from '../meals'
import { hero_of } from './heroes'

/** Level and experience after a meal. What carries beyond the cap is lost. */
function fed(curve: Curve, exp: number, meal: readonly Portion[], cap = curve.top) {
  // Experience is a running total, not progress within a level. With 900 held, a gain of 300 and a
  // total of 1000 at the cap, the result is 1000.
  const total = Math.min(exp + gain(meal), curve.total(cap))
  return { exp: total, level: Math.min(cap, curve.level_of(total)) }
}

const refine: Handlers['CS_GEM_JL'] = ({ gem_id, equip_data }, visit) => {
  const gem = gem_of(visit, gem_id)
  if (!gem || gem.quality < 5) return { state: gem_refining.unknown }
  const curve = refine_curve(gem)
  if (gem.refine_level >= curve.top) return { state: gem_refining.top }
  // The pairs are reshaped into item_id and num objects and serialised again, because meal_in is
  // handed its choice as JSON text.
  const chosen = json_entries(equip_data).map(([item_id, num]) => ({ item_id, num }))
  const meal = meal_in(JSON.stringify(chosen), refine_feeds())
  if (!meal.length) return { state: gem_refining.short }
  // Worked out before paying, since the silver depends on the experience really added. A gem 50
  // short of the top that is fed 80 pays silver for 50, but cost_of still charges the whole meal.
  const { level, exp } = fed(curve, gem.refine_exp, meal)
  // What is wasted costs no silver.
  const price = silver((exp - gem.refine_exp) * OZ_COMMON.GEM_JL_YB)
  const refused = pay(visit, sum(cost_of(meal), [price]), gem_refining)
  if (refused) return refused
  gem.refine_level = level
  gem.refine_exp = exp
  return { state: gem_refining.done, refine_level: level, refine_exp: exp }
}

export const handlers: Handlers = {
  CS_GEM_JL: refine,
  CS_GEMCS_JL: refine,

  CS_FLQH: ({ mid, type: asked, cost }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: line_feeding.no_hero }
    // Whatever does not convert to WATCH, a missing type included, is treated as SHADOW.
    const type = Number(asked) === WATCH ? WATCH : SHADOW
    const fields = FL_FIELDS[type]
    const curve = fl_curve(type)
    const { cap } = fl_cap(type, hero.quality)
    if (hero[fields.level] >= cap) return { state: line_feeding.top }
    const meal = meal_in(cost, fl_feeds(type))
    if (!meal.length) return { state: line_feeding.nothing_chosen }
    // Here the silver follows the full gain of the meal, including a part that the cap cuts off
    // afterwards.
    const price = sum(cost_of(meal), [silver(gain(meal) * FL_PRICE)])
    const refused = pay(visit, price, line_feeding)
    if (refused) return refused
    const { level, exp } = fed(curve, hero[fields.exp], meal, cap)
    Object.assign(hero, { [fields.level]: level, [fields.exp]: exp })
    return { state: line_feeding.done, mid: hero.mid, type, cost, level, exp }
  },

  CS_GEM_TITLE_SJ: ({ mid, items }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: title_growth.no_hero }
    const title = hero.gem_title ?? NO_TITLE
    const cap = title_cap(title.jinjie)
    if (title.level >= cap) return { state: title_growth.top }
    const meal = meal_in(items, title_feeds())
    if (!meal.length) return { state: title_growth.short }
    const cost = cost_of(meal)
    const refused = pay(visit, sum(cost, [silver(gain(meal) * TITLE_PRICE)]), title_growth)
    if (refused) return refused
    const up = fed(title_curve(), title.exp, meal, cap)
    // Stores a new object instead of writing into title, which may be the shared NO_TITLE. The
    // spread keeps jinjie.
    hero.gem_title = { ...title, ...up }
    return { state: title_growth.done, mid: hero.mid, up, items: spent(cost) }
  },

  CS_GEM_TITLE_JJ: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: title_rise.no_hero }
    const title = hero.gem_title ?? NO_TITLE
    // An empty cost marks the last stage.
    const cost = title_advance(title.jinjie)
    if (!cost.length) return { state: title_rise.top }
    // The level must have reached the cap of the present stage first; level and experience are
    // then carried over unchanged.
    if (title.level < title_cap(title.jinjie)) return { state: title_rise.low_level }
    const refused = pay(visit, cost, title_rise)
    if (refused) return refused
    hero.gem_title = { ...title, jinjie: title.jinjie + 1 }
    return { state: title_rise.done, mid: hero.mid, up: { jinjie: title.jinjie + 1 }, cost: counts(cost) }
  },
}
