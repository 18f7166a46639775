import { type AttrObject, attrAll } from '#core/battle/attr/keys'
import { add_to, attributes, stepped, sum_of } from '#core/battle/power/sources/rules'
import { get_cloth_advance } from '#core/battle/power/sources/space'
import { OZ_COMMON } from '#core/names/common'
import { cloth_type } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { levels } from '#core/tools/levels'
import { dye_adds } from './dye'
import { ids_in, slot_of, space2id, TIERS } from './outfit'
import type { ClothRecord } from './records'

const PAIRS = ['', 2, 3, 4, 5, 6, 7, 8, 9, 10]

/** What owning a cloth adds. */
export function cloth_adds(id: number): AttrObject {
  const row = ApiTool.getAPINode('CLOTH', { id })
  const sums: AttrObject = {}
  for (const pair of PAIRS) {
    const key = attrAll[Number(row?.[`add_type${pair}`]) - 1]
    if (!key) break
    add_to(sums, { [key]: Number(row?.[`add_num${pair}`]) })
  }
  return sums
}

/** What those of one slot add among these clothes. Masks grow with their level. */
export function slot_sum(ids: readonly number[], type: number, mask_lv: number): AttrObject {
  const own = ids.filter((id) => slot_of(id) === type)
  const sums = add_to({ HP: 0, AD: 0, AD_Armor: 0 }, sum_of(own, cloth_adds))
  if (type === cloth_type.mj && mask_lv > 0)
    for (const [key, percent] of Object.entries(stepped(ApiTool.getAPI('MASKLV'), mask_lv)))
      sums[key] = (sums[key] ?? 0) * (1 + percent / 100)
  return sums
}

export const base_sum = (ids: readonly number[], mask_lv: number): AttrObject =>
  sum_of<number>(TIERS[0].slots, (type) => slot_sum(ids, type, mask_lv))

/** Suit > skill > its level or advance. */
type BySkill = Record<string, Record<string, number>>

export interface SpaceGrowth {
  space_cloth_arr: readonly Pick<ClothRecord, 'cloth_id' | 'qianghua' | 'color_level'>[]
  space_skill_cd: BySkill
  space_skilljj: BySkill
  space_wing: { qianghua: number }
  team_wing: { qianghua: number }
}

/** The wing among the skills. */
const WING_SKILL = 2
/** Skills up to this type serve every hero. */
const FOR_ALL = 2

/** What the levels of a cloth of space add, or of a wing. */
export const level_adds = (key: { cloth_id: number } | { cloth_type: number }, level: number): AttrObject =>
  level > 0 ? stepped(ApiTool.getAPINodes('CLOTHSPACELEVEL', key), level) : {}

/** By how many ten-thousandths a skill raises the clothes of its suit, or the wing those of all. */
export const skill_bonus = (key: { type: number } | { skill_id: string }, level: number): number =>
  level > 0 ? levels.cal_fd_val(ApiTool.getAPINodes('CLOTHSPACESKILL', key) ?? [], level, 'add') : 0

/** What levels, dyes, skills and wings of the clothes of space add. */
export function space_sum(growth: SpaceGrowth): AttrObject {
  const { space_cloth_arr, space_skill_cd, space_skilljj, space_wing, team_wing } = growth
  const sums = level_adds({ cloth_type: OZ_COMMON.SWING }, space_wing.qianghua)
  add_to(sums, level_adds({ cloth_type: OZ_COMMON.TEAM_SWING }, team_wing.qianghua))
  for (const { cloth_id, qianghua, color_level } of space_cloth_arr) {
    const suit = space2id(cloth_id)
    let bonus = skill_bonus({ type: WING_SKILL }, space_wing.qianghua)
    for (const [skill_id, level] of Object.entries(space_skill_cd[suit] ?? {}))
      bonus += skill_bonus({ skill_id }, level)
    add_to(sums, level_adds({ cloth_id }, qianghua), 1 + bonus / 10_000)
    for (const level of ids_in(color_level)) if (level > 0) add_to(sums, dye_adds(cloth_id, level))
  }
  for (const [suit, advances] of Object.entries(space_skilljj))
    for (const [skill, advance] of Object.entries(advances)) {
      const type = Number(skill.split('_').at(-1))
      const row = advance > 0 ? get_cloth_advance(Number(suit), advance, type) : undefined
      add_to(sums, attributes(row?.hero_advance_add), (type <= FOR_ALL && Number(Lang.attr22)) || 1)
    }
  return sums
}
