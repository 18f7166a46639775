/** Bosses who have several lives: each victory takes one, and once none is left they gather their strength. For client and server alike. */
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'

/** Where the bosses of a mode come from. */
const TABLES = { [battle_mode.rebellious_raid]: 'KFJJC4STAGE', [battle_mode.wsf]: 'WENSHUSTAGE' } as const
export type RaidMode = keyof typeof TABLES

/** How a boss stands. */
export interface Raid {
  stage: number
  /** Lives that it has left. */
  res_num: number
  /** Once none is left: until then it cannot be fought. */
  cold_time: number
}

const raid_rows = (mode: RaidMode) => ApiTool.getAPI(TABLES[mode])
export const raid_row = (mode: RaidMode, stage: number) => ApiTool.getAPINode(TABLES[mode], { id: stage })

export const fresh_raids = (mode: RaidMode): Raid[] =>
  raid_rows(mode).map(({ id, challenge_num }) => ({ stage: id, res_num: challenge_num, cold_time: 0 }))

/** As the server tells of them: for how long each still rests. */
export const raids_at = (told: readonly Raid[], now: number): Raid[] =>
  told.map((raid) => ({ ...raid, cold_time: raid.cold_time && now + raid.cold_time }))

/** Who has rested has all lives again. */
export function lives_at(mode: RaidMode, { stage, res_num, cold_time }: Raid, now: number): number {
  if (res_num > 0) return res_num
  return cold_time > now ? 0 : (raid_row(mode, stage)?.challenge_num ?? 0)
}

export function after_victory(mode: RaidMode, raid: Raid, now: number): Raid {
  const res_num = lives_at(mode, raid, now) - 1
  const rest = raid_row(mode, raid.stage)?.challenge_time ?? 0
  return { ...raid, res_num, cold_time: res_num > 0 ? 0 : now + rest }
}
