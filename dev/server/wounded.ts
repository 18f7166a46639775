/** Fighters of the arenas' events who keep their wounds: what the server stores of them, and what heals them. */
import type { Cost } from '#core/growth/cost'
import { awards } from '#core/tools/awards'
import { type Fighter, heal_cost } from '#pvp/state/wounded'
import { day_of } from './daily'
import type { Visit } from './define'
import { take } from './give'
import { rows } from './rows'

/** By their numbers; who fights alone is number 0. Who is not in `hp` is unhurt. */
export interface Wounds {
  hp: Record<number, number>
  /** How often she has revived somebody on that day. */
  revivals: { day: number; num: number }
  /** Levels by kind of talent. */
  talents: Record<number, Record<number, number>>
}

export const unhurt = (): Wounds => ({ hp: {}, revivals: { day: 0, num: 0 }, talents: {} })

export const revived_today = (visit: Visit, { revivals }: Wounds): number =>
  revivals.day === day_of(visit) ? revivals.num : 0

/** An event in which somebody keeps her wounds. */
export interface Infirmary {
  wounds: Wounds
  /** Her full life; nothing when the player has no such fighter. */
  max(id: number): number | undefined
  /** Talent points that she has won by now. */
  points: number
  /** Wounds do not heal there: who has fallen can only be revived. */
  revives_only?: true
  /** The highest level of a kind of talent; 0 for one that there is not. */
  highest(talent: number): number
}

/** By act: what a handler file keeps for its event, as long as that runs. */
export const infirmaries = new Map<number, (visit: Visit) => Infirmary | undefined>()

export const fighter_of = ({ wounds, max }: Infirmary, id: number): Fighter | undefined => {
  const full = max(id)
  return full === undefined ? undefined : { hp: Math.min(full, wounds.hp[id] ?? full), max: full }
}

/** Talent points that she has not spent yet: each level costs one. */
export function free_points({ wounds, points }: Infirmary): number {
  const levels = Object.values(wounds.talents).flatMap((known) => Object.values(known))
  return Math.max(0, points - levels.reduce((sum, level) => sum + level, 0))
}

/** She has her full life again, and what it has cost. */
export interface Restored {
  outcome: 'done'
  max: number
  cost: Cost
}

export function heal(
  visit: Visit,
  act_id: number,
  place: Infirmary,
  id: number,
): Restored | { outcome: 'bad' | 'no_need' | 'too_poor' } {
  const fighter = fighter_of(place, id)
  if (!fighter?.hp) return { outcome: 'bad' }
  if (fighter.hp >= fighter.max) return { outcome: 'no_need' }
  const cost = heal_cost(fighter, act_id)
  if (!take(visit, cost)) return { outcome: 'too_poor' }
  delete place.wounds.hp[id]
  return { outcome: 'done', max: fighter.max, cost }
}

export function bring_back(
  visit: Visit,
  act_id: number,
  { wounds, max }: Infirmary,
  id: number,
): Restored | { outcome: 'bad' | 'alive' | 'too_often' | 'too_poor' } {
  const full = max(id)
  if (full === undefined) return { outcome: 'bad' }
  if (wounds.hp[id] !== 0) return { outcome: 'alive' }
  const num = revived_today(visit, wounds) + 1
  const row = rows('ACTNIANREVIVE').find((each) => each.act_id === act_id && each.num === num)
  if (!row) return { outcome: 'too_often' }
  const cost = awards.get_award(row.cost)
  if (!take(visit, cost)) return { outcome: 'too_poor' }
  wounds.revivals = { day: day_of(visit), num }
  delete wounds.hp[id]
  return { outcome: 'done', max: full, cost }
}
