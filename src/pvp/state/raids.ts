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

/** Who has rested has all lives again. */
export function lives_at(mode: RaidMode, { stage, res_num, cold_time }: Raid, now: number): number {
  if (res_num > 0) return res_num
  return cold_time > now ? 0 : (raid_row(mode, stage)?.challenge_num ?? 0)
}

function after_victory(mode: RaidMode, raid: Raid, now: number): Raid {
  const res_num = lives_at(mode, raid, now) - 1
  const rest = raid_row(mode, raid.stage)?.challenge_time ?? 0
  return { ...raid, res_num, cold_time: res_num > 0 ? 0 : now + rest }
}

/** One of them has fallen so many times. */
export const after_victories = (
  mode: RaidMode,
  raids: readonly Raid[],
  stage: number,
  now: number,
  times = 1,
): Raid[] =>
  raids.map((raid) => {
    if (raid.stage !== stage) return raid
    let left = raid
    for (let time = 0; time < times; time++) left = after_victory(mode, left, now)
    return left
  })

/** What a player knows of them. */
export interface KnownRaids {
  /** The one that she has looked at last. */
  stage: number
  /** Those whom she may fight. */
  raids: readonly Raid[]
  /** Those whom she may fell again without a battle. */
  felled: readonly number[]
}

/** What the server tells when she looks at one: for how long each still rests, and whether she may sweep this one. */
interface SentRaids {
  stage?: number
  data?: readonly Raid[]
  has_pass?: object
}

export function seen<Known extends KnownRaids>(
  known: Known,
  { stage, data, has_pass = {} }: SentRaids,
  now: number,
): Known {
  if (!stage || !data?.length) return known
  const others = known.felled.filter((each) => each !== stage)
  return {
    ...known,
    stage,
    raids: data.map((raid) => ({ ...raid, cold_time: raid.cold_time && now + raid.cold_time })),
    felled: Object.keys(has_pass).length ? [...others, stage] : others,
  }
}
