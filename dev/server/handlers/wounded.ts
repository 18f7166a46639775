/*
 * Answers the requests to heal, to revive and to raise a talent in the infirmary that the act id
 * names. Healing and reviving leave the decision to `heal` and `bring_back`, then turn a refusal
 * into a state by the tables below or add the new life and the cost. The talent lesson checks its
 * own limits and writes the new level itself.
 */
import type { Num } from '#core/names/messages/fields'
import { healing, revival, talent_lesson } from '#pvp/state/wounded'
import type { Handlers, Visit } from '../define'
import { spent } from '../give'
import { bring_back, free_points, heal, type Infirmary, infirmaries, type Restored, revived_today } from '../wounded'

const infirmary = (visit: Visit, act: Num): Infirmary | undefined => infirmaries.get(Number(act))?.(visit)

/**
 * Keyed by each outcome of `heal` other than 'done'; an outcome without an entry would leave the
 * answer without a state.
 */
const HEALED = {
  bad: healing.faulty,
  no_need: healing.healthy,
  too_poor: healing.too_poor,
} as const
const REVIVED = {
  bad: revival.faulty,
  alive: revival.alive,
  too_often: revival.too_often,
  too_poor: revival.too_poor,
} as const

/** She has her full life again. */
const told = (visit: Visit, { wounds }: Infirmary, { max: hp, cost }: Restored) => ({
  up: { hp, revive: revived_today(visit, wounds) },
  need: spent(cost),
})

/** Somebody who has fallen fights on, for a price, so many times a day. */
export function revive(visit: Visit, act_id: Num, id: number) {
  const place = infirmary(visit, act_id)
  if (!place) return { state: revival.faulty } as const
  const revived = bring_back(visit, Number(act_id), place, id)
  if (revived.outcome !== 'done') return { state: REVIVED[revived.outcome] } as const
  return { state: revival.done, ...told(visit, place, revived) } as const
}

export const handlers: Handlers = {
  CS_KFJJC_JHT_REHP({ act_id, god_id = 0 }, visit) {
    const place = infirmary(visit, act_id)
    // A place that only revives answers like an unknown one here, though `revive` still serves it.
    if (!place || place.revives_only) return { state: healing.closed }
    const healed = heal(visit, Number(act_id), place, Number(god_id))
    if (healed.outcome !== 'done') return { state: HEALED[healed.outcome] }
    return { state: healing.done, ...told(visit, place, healed) }
  },

  CS_KFJJC_JHT_FUHUO: ({ act_id, god_id = 0 }, visit) => revive(visit, act_id, Number(god_id)),

  CS_KFJJC_JHTSKILL_LVUP({ act_id, god_id = 0, skill_type }, visit) {
    const place = infirmary(visit, act_id)
    const id = Number(god_id)
    const talent = Number(skill_type)
    if (!place) return { state: talent_lesson.closed }
    const highest = place.highest(talent)
    if (place.max(id) === undefined || !highest) return { state: talent_lesson.faulty }
    // Works on a copy, so a refusal below leaves the stored talents as they were. Somebody without
    // talents yet starts from an empty record.
    const known = { ...place.wounds.talents[id] }
    // An unlearned talent counts as 0, so its first lesson gives 1. With a highest level of 5, a
    // talent at 5 would reach 6 and is refused.
    const level = (known[talent] ?? 0) + 1
    if (level > highest) return { state: talent_lesson.highest }
    if (!free_points(place)) return { state: talent_lesson.no_points }
    place.wounds.talents[id] = { ...known, [talent]: level }
    return { state: talent_lesson.done, num: level }
  },
}
