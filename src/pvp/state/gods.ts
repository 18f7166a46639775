/** The gods of the arenas: forms of one hero each, who keep their wounds. For client and server alike. */
import { cal_point_add } from '#core/battle/attr/points'
import { ApiTool } from '#core/tables/ApiTool'
import type { Rows } from '#core/tables/rows/Rows'
import { arena_act } from './arena_acts'

/** Whose forms they are, and whose stars wake them: in the trials of day and night, and in the duels beside the raids. */
export const DAY_HERO = 321
export const DAY_GODS = [6, 7, 8, 9, 10]
export const RAID_HERO = 332
export const RAID_GODS = [1, 2, 3, 4, 5]
/** With so many stars of the raids' hero, what her gods win brings more. */
export const RAID_BONUS_STARS = 22

export const god_row = (id: number): Rows['KFJJC4GODAWAKE'] | undefined => ApiTool.getAPINode('KFJJC4GODAWAKE', { id })

/** The first one of a hero fights for everybody. */
export const is_awake = (id: number, stars: number): boolean => stars >= (god_row(id)?.unlock_hero_awake_star ?? 0)

const bands = (id: number) =>
  RAID_GODS.includes(id)
    ? ApiTool.getAPINodes('KFJJC4GODADD', { act_id: arena_act.raids })
    : ApiTool.getAPINodes('ACTNIANPOINTADD', { act_id: arena_act.day_and_night })

/** By the power of who leads them, without talents. */
export function god_attributes(id: number, zl: number) {
  const sums = cal_point_add({ apis: bands(id) ?? [], zl })
  const factors = god_row(id)?.point_add_value.split('#') ?? []
  for (const [place, key] of ['HP', 'AD', 'AttactSpeed'].entries())
    sums[key] = (sums[key] ?? 0) * (Number(factors[place]) || 1)
  return sums
}

export const god_life = (id: number, zl: number): number => Math.round(god_attributes(id, zl).HP ?? 0)

export const highest_god_talent = (type: number): number =>
  Math.max(0, ...(ApiTool.getAPINodes('KFJJC4GODBUFF', { type }) ?? []).map(({ level }) => level))
