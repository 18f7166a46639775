/** The bee hive of the imperial garden. The server judges by the same rules. */
import { by_steps, type Ladder, last_level } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'

export const HONEY = { id: 3274, exp: 50 }
/** What the bees' skill costs. */
export const ROYAL_JELLY = 3275

interface HiveLevel {
  fchao_lv: number
  /** The experience with which the level begins and ends. */
  fchao_last_exp: number
  fchao_next_exp: number
}

/** Whatever lies beyond the last level stays there. */
export function hive_at(exp: number): HiveLevel | undefined {
  const rows = ApiTool.getAPI('FENGCHAO')
  const next = rows.findIndex((row) => row.exp > exp)
  const place = next < 0 ? rows.length - 1 : next
  const row = rows[place]
  return row && { fchao_lv: row.level, fchao_last_exp: rows[place - 1]?.exp ?? 0, fchao_next_exp: row.exp }
}

/** How much honey leads to the highest level that is allowed. */
export function honey_room(exp: number, limit: number): number {
  const highest = Math.min(limit, last_level(ApiTool.getAPI('FENGCHAO')))
  const begins = ApiTool.getAPINode('FENGCHAO', { level: highest - 1 })?.exp ?? 0
  return Math.max(0, Math.ceil((begins - exp) / HONEY.exp))
}

const skill_rows = () => ApiTool.getAPINodes('FCHAO_SKILL', { type: 1 }) ?? []

/** The hero who teaches the bees. */
export const bee_keeper = (): number => ApiTool.getAPINode('FCHAO_SKILL', { id: 1 })?.hero_id ?? 0

/** The first level is the keeper's gift. A row prices the steps that lead up to its level. */
export function bee_skill(): Ladder {
  const rows = skill_rows()
  return by_steps(last_level(rows), (level) => {
    const row = level ? rows.find((each) => each.level > level) : undefined
    return row && [{ type: row.cost_equip_type, id: row.cost_equip_id, num: row.cost }]
  })
}
