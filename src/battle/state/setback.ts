import { get_team_info } from '../sim/roles/table'
import type { Battle } from '../sim/state'

/** What has decided a lost battle: its rounds were over, or everybody fell, to this enemy most of all. */
export type Setback = { out_of_rounds: true } | { enemy: number; damage: number }

/** Nothing, where she has not lost or a rule of that battle ended it. */
export function setback_of(b: Battle): Setback | undefined {
  if (b.fight_result === 1) return
  const stands = b.order.some((id) => id > 0 && b.roles[id])
  if (stands) return b.round_num >= b.round_max ? { out_of_rounds: true } : undefined
  const enemies = b.order.filter((id) => id < 0)
  const dealt = (id: number): number => b._dmg_info[id] ?? 0
  const worst = enemies.toSorted((one, other) => dealt(other) - dealt(one))[0] ?? 0
  const record = b.roles[worst]?.hero_info ?? get_team_info(b, worst).die_info[worst]?.record
  return record && dealt(worst) ? { enemy: record.mid, damage: dealt(worst) } : undefined
}
