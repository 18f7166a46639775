import { role_type } from '#core/battle/enums'
import { findRoles, get_team_info, HEROES, isCompanion, signOf } from '../sim/roles/table'
import type { Battle } from '../sim/state'
import { has_won, is_own, own_camp } from './outlook'

/** What has decided a lost battle: its rounds were over, or everybody fell, to this enemy most of all. */
export type Setback = { out_of_rounds: true } | { enemy: number; damage: number }

/** Nothing, where she has not lost or a rule of that battle ended it. */
export function setback_of(b: Battle): Setback | undefined {
  if (has_won(b)) return
  const stands = findRoles(b, signOf(own_camp(b.rec)), { type: 3, roletype: HEROES }).length > 0
  if (stands) return b.round_num >= b.round_max ? { out_of_rounds: true } : undefined
  const enemies = b.order.flatMap((id) => {
    const record = !is_own(b, id) && (b.roles[id]?.hero_info ?? get_team_info(b, id).die_info[id]?.record)
    return record && !isCompanion(record.roletype ?? role_type.hero)
      ? [{ enemy: record.mid, damage: b._dmg_info[id] ?? 0 }]
      : []
  })
  const worst = enemies.toSorted((one, other) => other.damage - one.damage)[0]
  return worst?.damage ? worst : undefined
}
