/*
 * Answers the requests that strengthen a hero: feeding her level or exceed level, wearing
 * equipment, raising quality, and exchanging an item for a piece. A handler refuses with a state
 * while a condition fails, pays through `take` where there is a price, and only then changes the
 * record in place. `feed` pays but leaves storing the new level to its caller, while `advance`
 * writes the hero itself and must run after the payment.
 */
import { type Cost, counts, item, sum } from '#core/growth/cost'
import { type Feeding, feed_to } from '#core/growth/curve'
import { exceed_cap, exceeding, levelling } from '#core/growth/levelling'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { price_of } from '#core/system/recipes'
import {
  equipping,
  exceeding_growth,
  level_growth,
  piece_exchange,
  quality_growth,
  quality_leap,
} from '#hero/state/outcomes'
import { advance_level, advanced, outfit, plan_advance, unworn, with_piece } from '#hero/state/outfit'
import { ids_in, type SentHero } from '#hero/state/record'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { spent, stock, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { bag } from './bag'
import { hero_of } from './heroes'

/** The items of a cost, as replies list them. */
const listed = (cost: Cost) => spent(cost.filter(({ type }) => type === itemtype.ITEM))

/** Feeds towards the target as far as her items go. What would carry beyond the cap is lost. */
export function feed(visit: Visit, line: Feeding, target: number, cap: number) {
  const { level, exp, cost } = feed_to(line, target, stock(visit))
  if (!cost.length || !take(visit, cost)) return undefined
  // The highest exp that still belongs to the cap is one short of the next level's total: if level
  // 10 starts at 100 and level 11 at 150, a cap of 10 keeps at most 149. The maximum guards a cap
  // whose next total is no higher, where the subtraction would fall below the cap's own total.
  const most = Math.max(line.curve.total(cap), line.curve.total(cap + 1) - 1)
  return { level: Math.min(level, cap), exp: Math.min(exp, most), spent: listed(cost) }
}

/**
 * A piece without a row or a requirement counts as level 0.
 */
const fits = ({ level }: SentHero, piece: number): boolean =>
  (rows('EQUIP').find(({ id }) => id === piece)?.LevelRequirement ?? 0) <= level

/** Makes and wears what her materials allow, slot by slot. Answers what that took. */
function craft_and_wear(visit: Visit, hero: SentHero): Cost {
  return unworn(hero).flatMap((piece) => {
    // The stock is asked for again at each piece, after the earlier ones were paid, so no material
    // is counted twice. A piece that does not fit or cannot be paid is skipped, and the rest are
    // still tried.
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
    if (!hero) return { state: level_growth.no_hero }
    // Negated as a whole so that a target that is not a number, which fails both comparisons, is
    // refused too.
    if (!(target > hero.level && target <= cap)) return { state: level_growth.capped }
    const fed = feed(visit, levelling(hero.exp), target, cap)
    if (!fed) return { state: level_growth.short }
    // Must come before the new level is stored, because the deed counts the difference: from 12 to
    // 15 it is 3.
    deed(visit, 'level_up', fed.level - hero.level)
    hero.level = fed.level
    hero.exp = fed.exp
    return {
      state: level_growth.done,
      hero_info: { id: hero.id, level: hero.level, exp: hero.exp },
      xiaohao: fed.spent,
    }
  },

  CS_HERO_LVCY: ({ mid, exceed_level }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const target = Number(exceed_level)
    if (!hero || hero.level < OZ_COMMON.CY_OPEN_LV) return { state: exceeding_growth.bad }
    const cap = exceed_cap(hero.mid)
    if (!(target > hero.exceed_level && target <= cap)) return { state: exceeding_growth.top }
    const fed = feed(visit, exceeding(hero.exceed_exp), target, cap)
    if (!fed) return { state: exceeding_growth.short }
    const now = { exceed_level: fed.level, exceed_exp: fed.exp }
    Object.assign(hero, now)
    return { state: exceeding_growth.done, mid: hero.mid, ...now, use_item: fed.spent }
  },

  CS_HERO_EQUIP: ({ id, equip, type }, visit) => {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: equipping.no_hero }
    const pieces = ids_in(equip)
    // The slots still free, which the loop below uses up. With 5 and 7 open, a request for 5 twice
    // strikes out the first 5 and refuses the second as unfit. Nothing is paid until the whole
    // list has passed.
    const open = unworn(hero)
    for (const piece of pieces) {
      if (!open.includes(piece)) return { state: hero.equip.includes(piece) ? equipping.worn : equipping.unfit }
      if (!fits(hero, piece)) return { state: equipping.low_level }
      open.splice(open.indexOf(piece), 1)
    }
    if (!take(visit, sum(pieces.map((piece) => item(piece, 1))))) return { state: equipping.short }
    for (const piece of pieces) hero.equip = with_piece(hero, piece)
    // Runs after the named pieces are worn, so it crafts only for the slots they left open.
    const materials = String(type) === 'true' ? craft_and_wear(visit, hero) : []
    if (!pieces.length && !materials.length) return { state: equipping.short }
    return {
      state: equipping.done,
      id: hero.id,
      has_equip: hero.equip,
      equip: pieces.join('|'),
      sur: counts(sum(materials)),
    }
  },

  CS_HERO_UPPZ: ({ id }, { player }) => {
    const hero = hero_of(player, { id })
    if (!hero) return { state: quality_growth.no_hero }
    if (!outfit(hero).length) return { state: quality_growth.top }
    if (unworn(hero).length) return { state: quality_growth.incomplete }
    if (hero.level < advance_level(hero.quality)) return { state: quality_growth.low_level }
    // The worn pieces are the condition for this step and nothing is taken from the bag, hence the
    // empty `need`.
    return { state: quality_growth.done, need: {}, ...advance(hero, hero.quality + 1) }
  },

  CS_ZB_YJJJ: ({ id }, visit) => {
    const hero = hero_of(visit.player, { id })
    if (!hero) return { state: quality_leap.no_hero }
    if (!outfit(hero).length) return { state: quality_leap.top }
    const { quality, cost } = plan_advance(hero, stock(visit))
    // An unchanged quality means that her stock does not reach even the next one. Otherwise the
    // plan's quality is applied in a single step.
    if (quality === hero.quality || !take(visit, cost)) return { state: quality_leap.short }
    return { state: quality_leap.done, item_cost: listed(cost), ...advance(hero, quality) }
  },

  CS_ZB_ZHUANHUA({ equip_id }, visit) {
    const row = rows('EQUIPEXCHANGE').find((each) => each.equip_id === Number(equip_id))
    if (!row) return { state: piece_exchange.bad }
    if (!take(visit, item(OZ_ITEM.wnsp, row.exchange))) return { state: piece_exchange.short }
    const own = bag(visit.player)
    own[row.equip_id] = (own[row.equip_id] ?? 0) + 1
    return { state: piece_exchange.done, equip_id: row.equip_id, cost_num: own[OZ_ITEM.wnsp] ?? 0 }
  },
}
