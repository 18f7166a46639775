/*
 * Opens partner slots for a leading hero, raises that hero's resonance level, undoes both with a
 * refund, and seats partners. The state is kept on the hero itself: resonance_field tells for each
 * slot whether it is LOCKED, and resonance_level starts from 0. Checks come first, then the price,
 * then the write, so a refusal leaves the hero unchanged.
 */
import { json_list } from '#core/battle/power/sources/rules'
import { item, sum } from '#core/growth/cost'
import { reach } from '#core/growth/ladder'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import { partner_place, resonance_growth } from '#hero/state/outcomes'
import type { SentHero } from '#hero/state/record'
import {
  FIRST_PARTNERS,
  LOCKED,
  leads,
  PARTNER_SLOTS,
  partners_in,
  resonance_ladder,
  seated,
  slot_with,
} from '#hero/state/resonance_rules'
import type { Handlers, Visit } from '../define'
import { give, stock, take } from '../give'
import type { Player } from '../World'
import { hero_of, heroes, lineups } from './heroes'

interface Seat {
  position: number
  mid: number
}

/**
 * Counts the free slot too, which is why the reset subtracts one before it works out the refund.
 */
const opened = ({ resonance_field }: SentHero): number =>
  PARTNER_SLOTS.filter((slot) => resonance_field[slot] !== LOCKED).length

/** Can it be this hero's partner? It leads nobody, fights nowhere, and serves no other. */
function can_serve(player: Player, main: SentHero, mid: number): boolean {
  const partner = hero_of(player, { mid })
  if (!partner || leads(mid)) return false
  const fights = Object.values(lineups(player)).some((team) => team.includes(partner.id))
  // The main hero is left out so that partners she already has can be seated again or change
  // places. The comparison is by object identity, so main must be the very object that heroes
  // returns.
  return !fights && !heroes(player).some((hero) => hero !== main && partners_in(hero.resonance_field).includes(mid))
}

function strengthen(visit: Visit, hero: SentHero, as_far_as_it_goes: boolean) {
  const ladder = resonance_ladder()
  const now = hero.resonance_level
  if (now >= ladder.top) return { state: resonance_growth.top }
  // Going as far as it goes, reach finds the level that her stock allows. A single step from 3
  // asks for 4 without looking at the stock, and take then decides.
  const level = as_far_as_it_goes ? reach(ladder, now, {}, stock(visit)).level : now + 1
  const cost = ladder.cost(now, level)
  // When reach stays at the present level there is nothing to buy, and this answers short before
  // take is called.
  if (level === now || !take(visit, cost)) return { state: resonance_growth.short }
  hero.resonance_level = level
  return { state: resonance_growth.done, resonance_info: { level, equip_id: OZ_ITEM.zrhys, num: cost[0]?.num ?? 0 } }
}

export const handlers: Handlers = {
  CS_HERO_GMJS: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero || !leads(hero.mid)) return { state: partner_place.locked }
    const position = slot_with(hero.resonance_field, LOCKED)
    if (!position) return { state: partner_place.none_left }
    if (!take(visit, [item(OZ_ITEM.gmzy, 1)])) return { state: partner_place.short }
    hero.resonance_field = { ...hero.resonance_field, [position]: 0 }
    return { state: partner_place.done, resonance_info: { position, equip_id: OZ_ITEM.gmzy, num: 1 } }
  },

  CS_HERO_GMQH: ({ mid, type }, visit) => {
    const hero = hero_of(visit.player, { mid })
    return hero && leads(hero.mid) ? strengthen(visit, hero, Number(type) === 2) : { state: resonance_growth.locked }
  },

  /** All that was spent comes back. */
  CS_HERO_GMCZ: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    // With three slots open, two were paid for and two items come back.
    const slots = hero ? opened(hero) - 1 : 0
    if (!hero || !(slots || hero.resonance_level)) return { state: error_code.refused }
    const spent = sum([item(OZ_ITEM.gmzy, slots)], resonance_ladder().cost(0, hero.resonance_level))
    hero.resonance_field = { ...FIRST_PARTNERS }
    hero.resonance_level = 0
    give(visit, spent)
    return { state: error_code.done, resonance_field: hero.resonance_field, resonance_level: 0 }
  },

  CS_HERO_GMUP: ({ mid, current }, { player }) => {
    const hero = hero_of(player, { mid })
    if (!hero || !leads(hero.mid)) return { state: error_code.refused }
    const asked = json_list<Partial<Seat> | null>(current)
    // The first seat that names a slot wins. A slot that nobody names, or whose mid is not a
    // number, is asked for as 0; null entries are tolerated by the optional access.
    const partner_in = (slot: number) => Number(asked.find((seat) => Number(seat?.position) === slot)?.mid) || 0
    const field = seated(hero.resonance_field, PARTNER_SLOTS.map(partner_in))
    const partners = partners_in(field)
    const distinct = new Set(partners).size === partners.length
    // One bad partner refuses the whole seating, because the field is stored only after all of
    // them pass.
    if (!distinct || !partners.every((each) => can_serve(player, hero, each))) return { state: error_code.refused }
    hero.resonance_field = field
    return { state: error_code.done, resonance_info: field }
  },
}
