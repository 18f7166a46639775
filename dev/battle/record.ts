import { battle_mode } from '#core/battle/battle_mode'
import { check_pvp } from '#core/battle/modes'
import type { LaunchRecord } from '#core/battle/record'
import { get_stage_row } from '#stage/state/battle_setup/stage'
import { pve_record, pvp_record } from '#stage/state/battle_setup/start'
import { enemy_battle, start_battle } from '#stage/state/battle_setup/teams'
import { plainTeam } from './team'

const LEVEL = 40

/** The record of a battle that a plain player of the stage's level would start, or of one against her equal. */
export function plainRecord(mode: battle_mode, stage_id: number): LaunchRecord | undefined {
  if (check_pvp(mode)) {
    const heroes = plainTeam(LEVEL)
    const fight = { ours: { heroes: start_battle(heroes, mode) }, theirs: { heroes: enemy_battle(heroes, mode) } }
    return pvp_record(mode, mode === battle_mode.nhjjc ? [fight, fight, fight] : [fight])
  }
  const stage = get_stage_row(mode, stage_id)
  const level = Number(stage?.MonsterLevel ?? stage?.nvhuang_level ?? LEVEL)
  return pve_record({ request: { mode }, stage_id, team: { heroes: start_battle(plainTeam(level), mode) } })
}
