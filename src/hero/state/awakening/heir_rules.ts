import { sum } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import type { HeirSkillRecord } from './records'

/** Every hero has these slots; the others are bought one by one. */
const FREE_SLOTS = 4
export const SLOTS = OZ_COMMON.CCSKILL_MAX

/** Stars, from none to the top. */
export const star_ladder = (): Ladder =>
  by_steps(ApiTool.getAPI('CCGLORY').at(-1)?.id ?? 0, (id) => {
    const { equip_type: type = 0, equip_id = 0, equip_num: num = 0 } = ApiTool.getAPINode('CCGLORY', { id }) ?? {}
    return [{ type, id: equip_id, num }]
  })

/** Advances, which begin at 1. */
export const advance_ladder = (): Ladder =>
  by_steps(ApiTool.getAPI('CCJJ').at(-1)?.id ?? 1, (id) => ApiTool.getAPINode('CCJJ', { id })?.cost)

/** The keepsake's star that the next advance asks for. */
export function star_needed(advance: number): { keepsake: number; star: number } {
  const [keepsake = 0, star = 0] = String(ApiTool.getAPINode('CCJJ', { id: advance })?.keepsake_star_need ?? '')
    .split('#')
    .map(Number)
  return { keepsake, star }
}

export const slot_price = (hole: number) => sum(ApiTool.getAPINode('CCSKILLUNLOCKCFG', { hole })?.cost)

/** The highest slot that is open on a hero. */
export const open_slots = (bought: Readonly<Record<string, number>>, mid: Id): number =>
  Math.max(FREE_SLOTS, Number(bought[mid]) || 0)

/** The level that her heirlooms give each skill. */
export function taught(heirlooms: Iterable<{ hl_id: number; level: number }>): Map<number, number> {
  const levels = new Map<number, number>()
  for (const { hl_id, level } of heirlooms) {
    const type = ApiTool.getAPINode('CHUANCHENG', { id: hl_id })?.type
    if (type) levels.set(type, (levels.get(type) ?? 0) + Number(level))
  }
  return levels
}

/** The best first; among equals those that a hero has already. */
export const by_worth = (a: HeirSkillRecord, b: HeirSkillRecord): number =>
  b.shine - a.shine || b.level - a.level || b.mid - a.mid

/** The skills that one key puts on a hero: the best of her own and the free ones. */
export const best_for = (skills: readonly HeirSkillRecord[], mid: number, slots: number): HeirSkillRecord[] =>
  skills
    .filter((skill) => !skill.mid || skill.mid === mid)
    .sort(by_worth)
    .slice(0, slots)
