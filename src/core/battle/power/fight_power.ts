import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../attr/keys'
import { get_skill_info, get_talent } from '../lookup'

/** Points of power for one point of an attribute. */
const WEIGHTS: Readonly<Record<string, number>> = {
  ...{ HP: 1, AD: 10.2, AD_Armor: 3, AD_CRT: 25.8, CRT_Rdc: 17.7, CRT_Eff: 20.3, AD_Prc: 18.1 },
  ...{ Accuracy: 250, Dodge: 250, Suck: 11, Treatment: 2500, Trigger: 10, IM_CTRL: 10, Hatred1: 250 },
  ...{ IM_DMG: 10, IM_DBF: 10, Esoteric: 2.5, Tenacity: 18.1, IM_Suck: 12.5, IM_Poison: 7.5, SelfHealing: 25 },
}
/** Counts from here on. */
const DBF_FREE = 10_000
const DBF_WEIGHT = 25

interface Skill {
  skill_id: number
  skill_level: number
}

export interface Rated {
  mid: number
  star?: number
  skills?: readonly Skill[] | Readonly<Record<string, Skill>>
  fy_skill?: Readonly<Record<string, { level: number }>>
}

/** How fast a skill grows, by what it does in battle. Others have no power. */
const GROWTH: Readonly<Record<string, number>> = { atk2: 0.08, ult: 0.12 }

const action_of = ({ skill_id }: Skill): string => String(get_skill_info(skill_id)?.action_s)
const rate_of = ({ skill_id }: Skill) => ApiTool.getAPINode('SKILLNEWGROUP', { skill_id })

/** Does the skill add power: has it any, and has its unit the stars for it? */
const counts = (skill: Skill, star = Number.POSITIVE_INFINITY): boolean => {
  const rate = rate_of(skill)
  return Boolean(rate?.LevelupGS) && action_of(skill) in GROWTH && star >= Number(rate?.Unlock)
}

function skill_power(skill: Skill, mid: number, trigger: number): number {
  const { skill_level: level } = skill
  const action = action_of(skill)
  const [base = 0, growth = 0] = String(rate_of(skill)?.LevelupGS).split('|').map(Number)
  const grown = (2 * growth + growth * (level - 1) * (GROWTH[action] ?? 0)) * level * 0.5
  const talent = 1 + 0.1 * (get_talent(mid) - 1)
  return (base + grown) * talent * 10 * (action === 'atk2' ? 1 + trigger / 150 : 1)
}

function attribute_power(sums: AttrObject): number {
  const weighed = Object.entries(WEIGHTS).reduce((sum, [key, weight]) => sum + (Number(sums[key]) || 0) * weight, 0)
  return weighed + Math.max(0, (Number(sums.DBF) || 0) - DBF_FREE) * DBF_WEIGHT
}

/** What souls add: the more, the higher the last ultimate. */
function soul_power(fy_skill: Rated['fy_skill'] = {}, skills: readonly Skill[]): number {
  const ultimate = skills.findLast((skill) => action_of(skill) === 'ult')?.skill_level ?? 1
  const each = Object.entries(fy_skill).map(
    ([soul_id, { level }]) => level * (Number(ApiTool.getAPINode('SOULZLADD', { soul_id })?.jc) || 0),
  )
  return ultimate * each.reduce((sum, power) => sum + power, 0)
}

/** The fight power of a unit with these attributes; without a unit, of the attributes alone. */
export function fight_power(sums: AttrObject, unit?: Rated): number {
  const skills = Object.values(unit?.skills ?? {}).filter((skill) => counts(skill, unit?.star))
  const trigger = Number(sums.Trigger) || 0
  const skilled = skills.reduce((sum, skill) => sum + skill_power(skill, unit?.mid ?? 0, trigger), 0)
  return Math.floor((skilled + attribute_power(sums)) * 0.4 + soul_power(unit?.fy_skill, skills) + 0.5)
}
