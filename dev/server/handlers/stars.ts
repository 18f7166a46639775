/*
 * Raises a hero's stars, talent and glow, and turns one kind of item into the pieces of a chosen
 * hero. The three kinds of growth share a course: find the hero, refuse at the top of the ladder,
 * take the cost, and only then change the hero, so a refusal leaves the hero as it was. Stars also
 * set the limit for talent, while glow is fed from whatever the player has in stock.
 */
import { get_hero, get_talent } from '#core/battle/lookup'
import { item } from '#core/growth/cost'
import { fed_level, feed_to } from '#core/growth/curve'
import { OZ_ITEM } from '#core/names/named-items'
import { glow_growth, soul_turning, star_growth, talent_growth } from '#hero/state/outcomes'
import { GIFTED, GlowBy, glowing, star_ladder, talent_cap, talent_ladder } from '#hero/state/star_lines'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give, pay, stock, take } from '../give'
import { bag } from './bag'
import { hero_of } from './heroes'

export const handlers: Handlers = {
  CS_HERO_UPXX: ({ id }, visit) => {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: star_growth.no_hero }
    const ladder = star_ladder(hero.mid)
    if (hero.star >= ladder.top) return { state: star_growth.top }
    // pay answers with a refusal to pass on when the cost can't be met; otherwise the cost for
    // exactly one star is gone and the star may be added.
    const short = pay(visit, ladder.cost(hero.star, hero.star + 1), star_growth)
    if (short) return short
    hero.star++
    deed(visit, 'star_up')
    return { state: star_growth.done, id: hero.id }
  },

  CS_HERO_TALENT: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: talent_growth.no_hero }
    const ladder = talent_ladder(hero.mid)
    const from = hero.talent_star
    if (from >= ladder.top) return { state: talent_growth.top }
    // The hero's stars limit the talent, so it can be held back below the top of its own ladder
    // until the stars rise.
    if (from >= talent_cap(hero.star)) return { state: talent_growth.capped }
    const short = pay(visit, ladder.cost(from, from + 1), talent_growth)
    if (short) return short
    hero.talent_star++
    return { state: talent_growth.done, mid: hero.mid }
  },

  CS_HERO_XYSJ: ({ mid, type }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero || get_talent(hero.mid) < GIFTED) return { state: glow_growth.bad }
    const line = glowing(hero.shine_star_exp)
    if (hero.shine_star >= line.curve.top) return { state: glow_growth.top }
    // One key aims for the highest level that the stock can feed; any other type aims one level
    // up.
    const target = Number(type) === GlowBy.one_key ? fed_level(line, stock(visit)) : hero.shine_star + 1
    const { level, exp, cost } = feed_to(line, target, stock(visit))
    // If the stock doesn't carry the hero to a new level, the first test ends the matter and take
    // is never called, so nothing is spent.
    if (level <= hero.shine_star || !take(visit, cost)) return { state: glow_growth.short }
    hero.shine_star = level
    hero.shine_star_exp = exp
    const award = cost.map(({ id, num }) => ({ equip_id: id, equip_num: num }))
    // The answer's exp is what this feeding added, not the total: from 300 to 450 it is 150.
    return { state: glow_growth.done, upgrade_info: { level, exp: exp - line.exp, award } }
  },

  CS_HUNPO_ZHUANHUA: ({ mid, num }, visit) => {
    const kind = get_hero(Number(mid))
    if (kind?.UnitType !== 'Hero') return { state: soul_turning.no_hero }
    if (!take(visit, item(OZ_ITEM.smhpo), num)) return { state: soul_turning.short }
    // The same num sets how much is taken and how much is given.
    give(visit, item(kind.equip_id, Number(num)), 'add')
    // Read after the payment, so it shows what remains; no entry in the bag counts as 0.
    return { state: soul_turning.done, res: bag(visit.player)[OZ_ITEM.smhpo] ?? 0 }
  },
}
