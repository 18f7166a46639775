import { role_type } from '#core/battle/enums'
import { findRoles, get_team_info, HEROES, isCompanion } from '../sim/roles/table'
import type { Battle } from '../sim/state'

/** What has decided a lost battle: its rounds were over, or everybody fell, to this enemy most of all. */
export type Setback = { out_of_rounds: true } | { enemy: number; damage: number }

/** Nothing, where she has not lost or a rule of that battle ended it. */
export function setback_of(b: Battle): Setback | undefined {
  if (b.fight_result === 1) return
  const stands = findRoles(b, 1, { type: 3, roletype: HEROES }).length > 0
  if (stands) return b.round_num >= b.round_max ? { out_of_rounds: true } : undefined
  const enemies = b.order.flatMap((id) => {
    const record = id < 0 && (b.roles[id]?.hero_info ?? get_team_info(b, id).die_info[id]?.record)
    return record && !isCompanion(record.roletype ?? role_type.hero)
      ? [{ enemy: record.mid, damage: b._dmg_info[id] ?? 0 }]
      : []
  })
  const worst = enemies.toSorted((one, other) => other.damage - one.damage)[0]
  return worst?.damage ? worst : undefined
}
