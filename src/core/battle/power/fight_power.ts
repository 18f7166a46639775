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
  skills?: readonly Skill[]
  fy_skill?: Readonly<Record<string, { level: number }>>
}

/** The growth factor of a skill by what it does in battle. */
const GROWTH: Readonly<Record<string, number>> = { atk2: 0.08, ult: 0.12 }

function skill_power({ skill_id, skill_level: level }: Skill, { mid, star }: Rated, trigger: number): number {
  const group = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id })
  const action = String(get_skill_info(skill_id)?.action_s)
  const factor = GROWTH[action]
  if (!group?.LevelupGS || !factor || (star !== undefined && star < group.Unlock)) return 0
  const [base = 0, growth = 0] = String(group.LevelupGS).split('|').map(Number)
  const grown = (2 * growth + growth * (level - 1) * factor) * level * 0.5
  const talent = 1 + 0.1 * (get_talent(mid) - 1)
  return (base + grown) * talent * 10 * (action === 'atk2' ? 1 + trigger / 150 : 1)
}

function attribute_power(sums: AttrObject): number {
  const weighed = Object.entries(WEIGHTS).reduce((sum, [key, weight]) => sum + (Number(sums[key]) || 0) * weight, 0)
  return weighed + Math.max(0, (Number(sums.DBF) || 0) - DBF_FREE) * DBF_WEIGHT
}

/** The fight power of a unit with these attributes; without a unit, of the attributes alone. */
export function fight_power(sums: AttrObject, unit?: Rated): number {
  const skills = unit?.skills ?? []
  const skilled = skills.reduce((sum, skill) => sum + skill_power(skill, unit as Rated, Number(sums.Trigger) || 0), 0)
  const ultimate = skills.findLast(({ skill_id }) => get_skill_info(skill_id)?.action_s === 'ult')?.skill_level ?? 1
  const souls = Object.entries(unit?.fy_skill ?? {}).reduce((sum, [soul_id, { level }]) => {
    return sum + ultimate * level * (Number(ApiTool.getAPINode('SOULZLADD', { soul_id })?.jc) || 0)
  }, 0)
  return Math.floor((skilled + attribute_power(sums)) * 0.4 + souls + 0.5)
}
