import { get_skill_group } from '#core/battle/lookup'
import type { Skill } from '#core/battle/Skill'
import { type Cost, silver, sum } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'

/** Points of one purchase, and of one manual. */
export const POINTS_A_LOT = 10
/** From this VIP level on points can be bought. */
export const BUYING_VIP = 2

/** The star at which its hero learns it. */
export const opened_by = ({ skill_id }: Skill): number => Number(get_skill_group(skill_id)?.Unlock) || 0

export const level_cap = (hero: { level: number }, skill: Skill): number => hero.level + skill.maxLvAdd

/** What a point buys, and what it costs besides; or why she can't have it. */
export type Lesson = { gives: 'level' | 'awakening'; cost: Cost } | { refused: 'locked' | 'capped' | 'top' }

/** At its highest level a skill awakens instead, once for each of its advances. */
export function next_lesson(hero: { level: number; star: number }, skill: Skill): Lesson {
  const { skill_level, skill_advance, skill_awake } = skill
  if (hero.star < opened_by(skill)) return { refused: 'locked' }
  if (skill_level < level_cap(hero, skill)) return { gives: 'level', cost: [silver(prices.skill_level * skill_level)] }
  if (skill_awake < Math.min(skill_advance, OZ_COMMON.MAX_JX)) return { gives: 'awakening', cost: jx_cost(skill) }
  return { refused: skill_awake >= OZ_COMMON.MAX_JX ? 'top' : 'capped' }
}

export const jx_cost = (skill: Skill): Cost => sum(skill.advance_api?.level_cost)

/** Every advance costs the same. */
export const advance_ladder = ({ advance_api, factor }: Skill): Ladder =>
  by_steps(advance_api ? OZ_COMMON.MAX_JJ : 0, () =>
    sum(advance_api?.advance_cost).map((entry) => ({ ...entry, num: Math.floor(entry.num * factor) })),
  )

export interface Points {
  num: number
  /** Server time at which the next one comes; 0 while none does. */
  cold: number
}

export const most_points = (vip: number): number => Number(ApiTool.getAPINode('VIP', { id: vip })?.MaxSkillPoints) || 0

/** The points at a time. They come back one by one, and only up to the most. */
export function refilled({ num, cold }: Points, most: number, now: number): Points {
  const { TIME_SKILLCD } = OZ_COMMON
  const next = cold || now + TIME_SKILLCD
  const come = Math.max(0, Math.floor((now - next) / TIME_SKILLCD) + 1)
  return num + come < most
    ? { num: num + come, cold: next + come * TIME_SKILLCD }
    : { num: Math.max(num, most), cold: 0 }
}

/** Gold for the next lot of a day. */
export const points_price = (bought: number): number =>
  ApiTool.getAPINode('SKILLPOINTPRICE', { id: Math.min(bought + 1, OZ_COMMON.MAX_JND_BUY) })?.price ?? 0
