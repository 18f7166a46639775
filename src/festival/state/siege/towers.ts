/** The towers of the siege as her screens know them, by what the server tells of them. */
import type { SentTower } from '#core/names/messages/festival'
import { type GodStage, is_cleared, stage_lives } from '#pvp/state/god_stages'

const FIGHTERS = 6
const BEATEN = 1

/** Who was beaten has all strength again, once it has been gathered. */
export function tower_of(act_id: number, { stage_id, step_id, blood, revive_flag, revive_time }: SentTower): GodStage {
  const left = Array.from({ length: FIGHTERS }, (_, place) => blood[place + 1] ?? 0)
  const rises = revive_flag === BEATEN && left.every((life) => !life)
  return {
    step_id,
    blood: rises ? stage_lives(act_id, stage_id, step_id) : left,
    revive_time: revive_flag === BEATEN ? revive_time : 0,
  }
}

/** Has that battle beaten the boss? On the last level nobody comes back. */
export const was_beaten = (update: Partial<SentTower>, after: GodStage): boolean =>
  update.revive_flag === BEATEN || is_cleared(after)

/** The highest level on which she has beaten a boss. */
export const highest_beaten = (towers: readonly GodStage[]): number =>
  Math.max(0, ...towers.map((tower) => tower.step_id - Number(!is_cleared(tower))))
