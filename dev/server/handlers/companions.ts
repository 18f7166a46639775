import { get_hero } from '#core/battle/lookup'
import { as_items } from '#core/growth/curve'
import { companion_at, companion_line, companion_of, has_companions } from '#hero/state/companion_rules'
import type { Handlers } from '../define'
import { give } from '../give'
import { profile } from '../profile'
import { hero_of } from './heroes'
import { feed } from './training'

export const handlers: Handlers = {
  CS_SUNVO_SJ: ({ mid, type: kind, level: target }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const type = Number(kind)
    if (!hero || !has_companions(Number(get_hero(hero.mid)?.Talent), profile(visit.player).user_lv)) return { state: 1 }
    const now = companion_of(hero, type)
    const line = companion_line(type, now.exp)
    if (!(Number(target) > now.level && Number(target) <= line.curve.top)) return { state: 1 }
    const fed = feed(visit, line, Number(target), line.curve.top)
    if (!fed) return { state: 2 }
    Object.assign(hero, companion_at(type, fed))
    return { state: 0, upgrade_info: { mid: hero.mid, type, level: fed.level, exp: fed.exp, award: fed.spent } }
  },

  CS_SUNVO_CZ: ({ mid, type: kind }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const type = Number(kind)
    const { feeds } = companion_line(type, 0)
    if (!hero || !feeds.length) return { state: 1 }
    const { level, exp } = companion_of(hero, type)
    if (!level) return { state: 2 }
    give(visit, as_items(exp, feeds))
    Object.assign(hero, companion_at(type, { level: 0, exp: 0 }))
    return { state: 0 }
  },
}
