import type { Cost } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { type Fighter, heal_cost, healing, revival, talent_lesson } from '#pvp/state/wounded'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { spent, take } from '../give'
import { rows } from '../rows'
import { fighter_of, free_points, type Infirmary, infirmaries, revived_today } from '../wounded'

const infirmary = (visit: Visit, act: Num): Infirmary | undefined => infirmaries.get(Number(act))?.(visit)

/** She has her full life again. */
function restore(visit: Visit, { wounds }: Infirmary, id: number, { max }: Fighter, cost: Cost) {
  delete wounds.hp[id]
  return { up: { hp: max, revive: revived_today(visit, wounds) }, need: spent(cost) }
}

/** Somebody who has fallen fights on, for a price, so many times a day. */
export function revive(visit: Visit, act_id: Num, id: number) {
  const place = infirmary(visit, act_id)
  const fighter = place && fighter_of(place, id)
  if (!fighter) return { state: revival.faulty } as const
  if (fighter.hp) return { state: revival.alive } as const
  const num = revived_today(visit, place.wounds) + 1
  const row = rows('ACTNIANREVIVE').find((each) => each.act_id === Number(act_id) && each.num === num)
  if (!row) return { state: revival.too_often } as const
  const cost = awards.get_award(row.cost)
  if (!take(visit, cost)) return { state: revival.too_poor } as const
  place.wounds.revivals = { day: day_of(visit), num }
  return { state: revival.done, ...restore(visit, place, id, fighter, cost) } as const
}

export const handlers: Handlers = {
  CS_KFJJC_JHT_REHP({ act_id, god_id = 0 }, visit) {
    const place = infirmary(visit, act_id)
    const id = Number(god_id)
    const fighter = place && fighter_of(place, id)
    if (!place || place.revives_only) return { state: healing.closed }
    if (!fighter?.hp) return { state: healing.faulty }
    if (fighter.hp >= fighter.max) return { state: healing.healthy }
    const cost = heal_cost(fighter, Number(act_id))
    if (!take(visit, cost)) return { state: healing.too_poor }
    return { state: healing.done, ...restore(visit, place, id, fighter, cost) }
  },

  CS_KFJJC_JHT_FUHUO: ({ act_id, god_id = 0 }, visit) => revive(visit, act_id, Number(god_id)),

  CS_KFJJC_JHTSKILL_LVUP({ act_id, god_id = 0, skill_type }, visit) {
    const place = infirmary(visit, act_id)
    const id = Number(god_id)
    const talent = Number(skill_type)
    if (!place) return { state: talent_lesson.closed }
    const highest = place.highest(talent)
    if (place.max(id) === undefined || !highest) return { state: talent_lesson.faulty }
    const known = { ...place.wounds.talents[id] }
    const level = (known[talent] ?? 0) + 1
    if (level > highest) return { state: talent_lesson.highest }
    if (!free_points(place)) return { state: talent_lesson.no_points }
    place.wounds.talents[id] = { ...known, [talent]: level }
    return { state: talent_lesson.done, num: level }
  },
}
