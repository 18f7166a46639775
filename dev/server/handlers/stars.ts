import { get_hero, get_talent } from '#core/battle/lookup'
import { fed_level, feed_to } from '#core/growth/curve'
import { OZ_ITEM } from '#core/names/named-items'
import { GIFTED, GlowBy, glowing, star_ladder, talent_cap, talent_ladder } from '#hero/state/star_lines'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give, item, pay, stock, take } from '../give'
import { bag } from './bag'
import { hero_of } from './heroes'

export const handlers: Handlers = {
  CS_HERO_UPXX: ({ id }, visit) => {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: 0 }
    const ladder = star_ladder(hero.mid)
    if (hero.star >= ladder.top) return { state: 1 }
    const short = pay(visit, ladder.cost(hero.star, hero.star + 1), { item: 2, silver: 3 })
    if (short) return short
    hero.star++
    deed(visit, 'star_up')
    return { state: 4, id: hero.id }
  },

  CS_HERO_TALENT: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: 0 }
    const ladder = talent_ladder(hero.mid)
    const from = hero.talent_star
    if (from >= ladder.top) return { state: 1 }
    if (from >= talent_cap(hero.star)) return { state: 2 }
    const short = pay(visit, ladder.cost(from, from + 1), { item: 4, silver: 5 })
    if (short) return short
    hero.talent_star++
    return { state: 6, mid: hero.mid }
  },

  CS_HERO_XYSJ: ({ mid, type }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero || get_talent(hero.mid) < GIFTED) return { state: 3 }
    const line = glowing(hero.shine_star_exp)
    if (hero.shine_star >= line.curve.top) return { state: 1 }
    const target = Number(type) === GlowBy.one_key ? fed_level(line, stock(visit)) : hero.shine_star + 1
    const { level, exp, cost } = feed_to(line, target, stock(visit))
    if (level <= hero.shine_star || !take(visit, cost)) return { state: 2 }
    hero.shine_star = level
    hero.shine_star_exp = exp
    const award = cost.map(({ id, num }) => ({ equip_id: id, equip_num: num }))
    return { state: 0, upgrade_info: { level, exp: exp - line.exp, award } }
  },

  CS_HUNPO_ZHUANHUA: ({ mid, num }, visit) => {
    const kind = get_hero(Number(mid))
    if (kind?.UnitType !== 'Hero') return { state: 1 }
    if (!take(visit, item(OZ_ITEM.smhpo), num)) return { state: 2 }
    give(visit, item(kind.equip_id, Number(num)), 'add')
    return { state: 3, res: bag(visit.player)[OZ_ITEM.smhpo] ?? 0 }
  },
}
