/*
 * Raises a hero's companion to the level the player asks for, and takes a companion back to level
 * 0 in return for items worked out from its experience. Both handlers read the companion from the
 * hero record and write the new one back over it with Object.assign. A raise pays through feed
 * first, so a refusal leaves the hero untouched.
 */
import { get_hero } from '#core/battle/lookup'
import { as_items } from '#core/growth/curve'
import { companion_at, companion_line, companion_of, has_companions } from '#hero/state/companion_rules'
import { companion_growth, companion_reset } from '#hero/state/outcomes'
import type { Handlers } from '../define'
import { give } from '../give'
import { profile } from '../profile'
import { hero_of } from './heroes'
import { feed } from './training'

export const handlers: Handlers = {
  CS_SUNVO_SJ: ({ mid, type: kind, level: target }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const type = Number(kind)
    if (!hero || !has_companions(Number(get_hero(hero.mid)?.Talent), profile(visit.player).user_lv))
      return { state: companion_growth.bad }
    const now = companion_of(hero, type)
    const line = companion_line(type, now.exp)
    // The test is negated so that a target that is not a number fails as well, since NaN makes
    // both comparisons false. At level 4 with a top of 10, the targets 5 to 10 pass.
    if (!(Number(target) > now.level && Number(target) <= line.curve.top)) return { state: companion_growth.bad }
    const fed = feed(visit, line, Number(target), line.curve.top)
    if (!fed) return { state: companion_growth.short }
    Object.assign(hero, companion_at(type, fed))
    return {
      state: companion_growth.done,
      upgrade_info: { mid: hero.mid, type, level: fed.level, exp: fed.exp, award: fed.spent },
    }
  },

  CS_SUNVO_CZ: ({ mid, type: kind }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const type = Number(kind)
    const { feeds } = companion_line(type, 0)
    if (!hero || !feeds.length) return { state: companion_reset.bad }
    const { level, exp } = companion_of(hero, type)
    if (!level) return { state: companion_reset.needless }
    give(visit, as_items(exp, feeds))
    Object.assign(hero, companion_at(type, { level: 0, exp: 0 }))
    return { state: companion_reset.done }
  },
}
