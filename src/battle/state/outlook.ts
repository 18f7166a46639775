/** From which side she looks at a battle. The battle itself counts every outcome for side 1. */
import { battle_mode } from '#core/battle/battle_mode'
import type { Camp, Id, LaunchRecord } from '#core/battle/record'
import { Main } from '#core/Main'
import { sideOf } from '../sim/roles/table'
import type { Battle, Result } from '../sim/state'

const DEFENDER = 2

/**
 * The side that is hers: the second in a replay of an attack on her, and in a duel to which she was challenged, which her own page
 * fights as well. What she only watches she sees from the first.
 */
export function own_camp({ mode, huifang, zdinfo }: LaunchRecord): Camp {
  const challenged = mode === battle_mode.cmpvp && Number(zdinfo?.[DEFENDER]?.player_info?.user_id) === Main.USER_ID
  return huifang === DEFENDER || challenged ? DEFENDER : 1
}

/** Does the unit fight for her? */
export const is_own = (b: Battle, id: Id): boolean => sideOf(id) === own_camp(b.rec)

/** Who was attacked has held unless the attacker has won. */
function own_result(b: Battle, result: Result): Result {
  if (own_camp(b.rec) === 1) return result
  return result === 1 ? DEFENDER : 1
}

export const has_won = (b: Battle): boolean => own_result(b, b.fight_result) === 1

/** How the fights of a battle of several teams have ended for her. */
export const own_results = (b: Battle): Result[] => b.waves_result.map((result) => own_result(b, result))
