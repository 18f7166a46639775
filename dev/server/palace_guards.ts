/** Who defends the free seats of a palace: its guard leads a lineup of its own. */

import { heroes } from './handlers/heroes'
import { FIRST_ID } from './others'
import { profile } from './profile'
import { rows } from './rows'
import type { Player } from './World'

/** Above the ids of all residents. */
const GUARDS = FIRST_ID + 10_000
/** The better a palace, the stronger its guard. */
const LEVELS = 6
const WEAKEST = 24

export function guard_of(palace: number): Player {
  const guard: Player = { user_id: GUARDS + palace, sid: 1, name: '', since: 0, corners: {} }
  const row = rows('KFJJCBUILD').find(({ id }) => id === palace)
  profile(guard).user_lv = WEAKEST + LEVELS * (row?.building_quality ?? 1)
  const [leader] = heroes(guard)
  if (leader && row) {
    leader.mid = row.monster1
    leader.skill_info = {}
  }
  return guard
}
