import { type Cost, counts, items, sum } from '#core/growth/cost'
import { type Feeding, feed_to } from '#core/growth/curve'
import { exceed_cap, exceeding, levelling } from '#core/growth/levelling'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { price_of } from '#core/system/recipes'
import { advance_level, advanced, outfit, plan_advance, unworn, with_piece } from '#hero/state/outfit'
import { ids_in, type SentHero } from '#hero/state/record'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { item, stock, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { bag } from './bag'
import { hero_of } from './heroes'

/** The items of a cost, as replies list them. */
const listed = (cost: Cost) =>
  cost.filter(({ type }) => type === itemtype.ITEM).map(({ type, id, num }) => ({ type, id, shuliang: num }))

/** Feeds towards the target as far as her items go. What would carry beyond the cap is lost. */
export function feed(visit: Visit, line: Feeding, target: number, cap: number) {
  const { level, exp, cost } = feed_to(line, target, stock(visit))
  if (!cost.length || !take(visit, cost)) return undefined
  const most = Math.max(line.curve.total(cap), line.curve.total(cap + 1) - 1)
  return { level: Math.min(level, cap), exp: Math.min(exp, most), spent: listed(cost) }
}

const fits = ({ level }: SentHero, piece: number): boolean =>
  (rows('EQUIP').find(({ id }) => id === piece)?.LevelRequirement ?? 0) <= level

/** Makes and wears what her materials allow, slot by slot. Answers what that took. */
function craft_and_wear(visit: Visit, hero: SentHero): Cost {
  return unworn(hero).flatMap((piece) => {
    const cost = fits(hero, piece) && price_of([piece], stock(visit))
    if (!cost || !take(visit, cost)) return []
    hero.equip = with_piece(hero, piece)
    return cost
  })
}

function advance(hero: SentHero, quality: number) {
  Object.assign(hero, advanced(hero, quality))
  return { hero_info: { quality, level: hero.level, exp: hero.exp }, equip: hero.equip }
}

export const handlers: Handlers = {
  CS_HERO_UPLV: ({ id, level }, visit) => {
    const hero = hero_of(visit.player, { id })
    const cap = profile(visit.player).user_lv
    const target = Number(level)
    if (!hero) return { state: 0 }
    if (!(target > hero.level && target <= cap)) return { state: 1 }
    const fed = feed(visit, levelling(hero.exp), target, cap)
    if (!fed) return { state: 2 }
    deed(visit, 'level_up', fed.level - hero.level)
    hero.level = fed.level
    hero.exp = fed.exp
    return { state: 3, hero_info: { id: hero.id, level: hero.level, exp: hero.exp }, xiaohao: fed.spent }
  },

  CS_HERO_LVCY: ({ mid, exceed_level }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const target = Number(exceed_level)
    if (!hero || hero.level < OZ_COMMON.CY_OPEN_LV) return { state: 0 }
    const cap = exceed_cap(hero.mid)
    if (!(target > hero.exceed_level && target <= cap)) return { state: 2 }
    const fed = feed(visit, exceeding(hero.exceed_exp), target, cap)
    if (!fed) return { state: 3 }
    const now = { exceed_level: fed.level, exceed_exp: fed.exp }
    Object.assign(hero, now)
    return { state: 1, mid: hero.mid, ...now, use_item: fed.spent }
  },

  CS_HERO_EQUIP: ({ id, equip, type }, visit) => {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: 0 }
    const pieces = ids_in(equip)
    const open = unworn(hero)
    for (const piece of pieces) {
      if (!open.includes(piece)) return { state: hero.equip.includes(piece) ? 3 : 5 }
      if (!fits(hero, piece)) return { state: 2 }
      open.splice(open.indexOf(piece), 1)
    }
    if (!take(visit, sum(pieces.map((piece) => items(piece, 1))))) return { state: 1 }
    for (const piece of pieces) hero.equip = with_piece(hero, piece)
    const materials = String(type) === 'true' ? craft_and_wear(visit, hero) : []
    if (!pieces.length && !materials.length) return { state: 1 }
    return { state: 4, id: hero.id, has_equip: hero.equip, equip: pieces.join('|'), sur: counts(sum(materials)) }
  },

  CS_HERO_UPPZ: ({ id }, { player }) => {
    const hero = hero_of(player, { id })
    if (!hero) return { state: 0 }
    if (!outfit(hero).length) return { state: 1 }
    if (unworn(hero).length) return { state: 2 }
    if (hero.level < advance_level(hero.quality)) return { state: 4 }
    return { state: 3, need: {}, ...advance(hero, hero.quality + 1) }
  },

  CS_ZB_YJJJ: ({ id }, visit) => {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: 0 }
    if (!outfit(hero).length) return { state: 1 }
    const { quality, cost } = plan_advance(hero, stock(visit))
    if (quality === hero.quality || !take(visit, cost)) return { state: 2 }
    return { state: 4, item_cost: listed(cost), ...advance(hero, quality) }
  },

  CS_ZB_ZHUANHUA({ equip_id }, visit) {
    const row = rows('EQUIPEXCHANGE').find((each) => each.equip_id === Number(equip_id))
    if (!row) return { state: 0 }
    if (!take(visit, item(OZ_ITEM.wnsp, row.exchange))) return { state: 2 }
    const own = bag(visit.player)
    own[row.equip_id] = (own[row.equip_id] ?? 0) + 1
    return { state: 1, equip_id: row.equip_id, cost_num: own[OZ_ITEM.wnsp] ?? 0 }
  },
}
