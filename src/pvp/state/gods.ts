/** The gods of the day-and-night arena: forms of one hero, who keep their wounds. For client and server alike. */
import { cal_point_add } from '#core/battle/attr/points'
import { ApiTool } from '#core/tables/ApiTool'
import type { Rows } from '#core/tables/rows/Rows'
import { arena_act } from './arena_acts'

/** Whose forms they are, and whose stars wake them. */
export const DAY_HERO = 321
export const DAY_GODS = [6, 7, 8, 9, 10]

export const god_row = (id: number): Rows['KFJJC4GODAWAKE'] | undefined => ApiTool.getAPINode('KFJJC4GODAWAKE', { id })

/** The first one fights for everybody. */
export const is_awake = (id: number, stars: number): boolean =>
  DAY_GODS.includes(id) && stars >= (god_row(id)?.unlock_hero_awake_star ?? 0)

/** By the power of who leads them, without talents. */
export function god_attributes(id: number, zl: number) {
  const apis = ApiTool.getAPINodes('ACTNIANPOINTADD', { act_id: arena_act.day_and_night }) ?? []
  const sums = cal_point_add({ apis, zl })
  const factors = god_row(id)?.point_add_value.split('#') ?? []
  for (const [place, key] of ['HP', 'AD', 'AttactSpeed'].entries())
    sums[key] = (sums[key] ?? 0) * (Number(factors[place]) || 1)
  return sums
}

export const god_life = (id: number, zl: number): number => Math.round(god_attributes(id, zl).HP ?? 0)

export const highest_god_talent = (type: number): number =>
  Math.max(0, ...(ApiTool.getAPINodes('KFJJC4GODBUFF', { type }) ?? []).map(({ level }) => level))
