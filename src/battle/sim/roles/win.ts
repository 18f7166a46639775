import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { Battle, Result } from '../state'
import { findRoles, HEROES } from './table'

const BOSS_DECIDES: readonly battle_mode[] = [battle_mode.ghsecret, battle_mode.rebellious_raid, battle_mode.wsf]

/** Whether the enemies of this wave came with a boss. */
export const has_boss = (b: Battle): boolean =>
  Object.values(b.sets[2]).some(({ roletype }) => roletype === role_type.boss)

/** Who has won, by the heroes, bosses and monsters that are left, on the field or off it. */
export function check_win(b: Battle): Result {
  const ours = findRoles(b, 1, { type: 3, roletype: HEROES }).length
  const bossDecides = b.win_type === 1 || (BOSS_DECIDES.includes(b.mode) && has_boss(b))
  const theirs = findRoles(b, -1, { type: 3, roletype: bossDecides ? [role_type.boss] : HEROES }).length
  if (!theirs) return ours || !b.isPVP ? 1 : 0
  return ours ? -1 : 2
}
