/*
 * Answers for summoning a hero with items and silver, and for a wishing pool that turns daily
 * energy into fragments of heroes she already has. Handlers of the pool go through pool(), which
 * refills the energy on the first request of a day, so it has to run before energy is read or
 * spent. Koi add experience; the level is worked out from that each time and is not stored.
 */
import { get_hero } from '#core/battle/lookup'
import { item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { hero_summoning, koi_feeding, wishing } from '#hero/state/outcomes'
import { summoning } from '#hero/state/summoning'
import { energy_at, fragments_for, pool_curve, WISH_ENERGY } from '#hero/state/wishing'
import { starting } from '../accounts'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, pay, take } from '../give'
import { corner } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'

const KOI_EXP = 10

const kept = corner('wish_pool', (player) => ({
  exp: starting(player, { fresh: 0, played: 70, top: 5000 }),
  energy: 0,
  day: 0,
}))

/** It is full again each day. */
function pool(visit: Visit) {
  const own = kept(visit.player)
  const level = pool_curve().level_of(own.exp)
  // Any change of day sets the energy to the amount for the level, so what was left over is lost
  // and not added.
  if (own.day !== day_of(visit)) {
    own.day = day_of(visit)
    own.energy = energy_at(level)
  }
  return { own, level }
}

function told(visit: Visit) {
  const { own, level } = pool(visit)
  return { level, exp: own.exp, energy: own.energy }
}

export const handlers: Handlers = {
  CS_CHERO_LHSDH: ({ mid }, visit) => {
    const price = summoning(Number(mid))
    if (!price) return { state: hero_summoning.bad }
    // Summoning is for a hero she lacks; wishing below asks for one she has.
    if (hero_of(visit.player, { mid })) return { state: hero_summoning.twice }
    const short = pay(visit, [item(price.eid, price.need), silver(price.coin)], hero_summoning)
    if (short) return short
    give(visit, [{ type: itemtype.HERO, id: Number(mid), num: 1 }], 'add')
    return { state: hero_summoning.done, mid: Number(mid) }
  },

  CS_XUYUAN_INFO: (_, visit) => ({ data: told(visit) }),

  CS_XUYUAN: ({ mid }, visit) => {
    const { own } = pool(visit)
    // Gives undefined for a hero she does not have, so the next line refuses both that and a hero
    // without fragments.
    const kind = hero_of(visit.player, { mid }) && get_hero(Number(mid))
    if (!kind?.equip_id) return { state: wishing.bad }
    if (own.energy < WISH_ENERGY) return { state: wishing.no_energy }
    const things = bag(visit.player)
    const id = kind.equip_id
    const shuliang = fragments_for(kind.Talent)
    own.energy -= WISH_ENERGY
    things[id] = (things[id] ?? 0) + shuliang
    return { state: wishing.done, energy: own.energy, awards: [{ type: itemtype.ITEM, id, shuliang }] }
  },

  /** Koi that would carry beyond the top stay in the bag. What a new level holds more is there at once. */
  CS_JINLI: ({ num = 1 }, visit) => {
    const { own, level } = pool(visit)
    const curve = pool_curve()
    if (level >= curve.top) return { state: koi_feeding.refused }
    // Uses no more koi than reach the top: with 95 experience missing, 95 / 10 is rounded up to
    // 10, even if 30 were offered. The last one may go a little past the top.
    const count = Math.min(Number(num), Math.ceil((curve.total(curve.top) - own.exp) / KOI_EXP))
    if (!take(visit, item(OZ_ITEM.jl), count)) return { state: koi_feeding.short }
    own.exp += count * KOI_EXP
    // `level` is still the one from before feeding. Only the difference is added: if the daily
    // amount grows from 30 to 35 she gets 5, and energy already spent today does not come back.
    own.energy += energy_at(curve.level_of(own.exp)) - energy_at(level)
    return { state: koi_feeding.done, item_num: bag(visit.player)[OZ_ITEM.jl] ?? 0, up: told(visit) }
  },
}
