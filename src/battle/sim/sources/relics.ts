import { buff_name } from '#core/battle/buff_name'
import { type EffectInfo, eff2skill, push_ef, toEffect } from '#core/battle/effect'
import { skill_type } from '#core/battle/enums'
import { effects_upto, get_hj_staref } from '#core/battle/lookup'
import type { Camp, Id, SideInfo } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import { teamOf } from '../roles/table'
import type { Battle, Role } from '../state'
import { reads } from '../tables'
import { arm } from './arm'

export interface Artifact {
  artifact_id: number
  level: number
  /** Its advance. */
  ds_level: number
  /** By kind of battle: 1 against monsters, 2 against players. */
  element_advance: Readonly<Record<number, number>>
}
export interface SacredWeapon {
  sacred_id: number
  level: number
  use_skin: number
}
export interface JointSkill {
  id: number
  star: number
  talent_star: number
  awake_num: number
}

/** Once its event has come often enough, an artifact strikes; with advances it also weakens the enemy at once. */
function check_sqi(
  b: Battle,
  hero_id: Id,
  { artifact_id = 0, level = 0, ds_level = 0, element_advance = {} }: Partial<Artifact>,
): void {
  const row = ApiTool.getAPINodes('HEROARTIFACTLEVEL', { artifact_id })?.findLast((each) => each.level <= level)
  const effects = effects_upto('HEROARTIFACTLEVEL', { artifact_id }, level)
  if (!row || !effects.length) return
  const skill = { hero_id, skill_id: artifact_id, skill_level: Math.max(ds_level, 1), skill_type: skill_type.sqi }
  const advance = ds_level ? ApiTool.getAPINode('HEROACTIFACTADVANCE', { artifact_id, stage: ds_level }) : undefined
  creatFactorys(b, skill, -hero_id, String(advance?.effect1 ?? ''))
  const type = b.isPVP ? 2 : 1
  const talent = ApiTool.getAPINode('HEROARTIFACTMAIN', { id: artifact_id })?.talent ?? 0
  const EffectParam = eff2skill([
    ...effects,
    ...(advance
      ? effects_upto('HEROACTIFACTADVANCE', { artifact_id }, ds_level, { column: 'effect2', lvkey: 'stage' })
      : []),
    ...effects_upto('HEROARTIFACTELEMENT', { talent, type }, element_advance[type] ?? 0, { lvkey: 'advance' }),
  ])
  arm(b, hero_id, { ...skill, EffectParam, stage: ds_level }, row.skill_trigger || '10|1|7', { times: 1 })
}

const SACRED_USES = 5

/** The sacred weapon helps once, after so many of its side's awakened skills. */
function check_shengqi(
  b: Battle,
  hero_id: Id,
  { sacred_id = 0, level = 0, use_skin = 0 }: Partial<SacredWeapon>,
): void {
  const entries = effects_upto('SPACEWEAPONHALLOWSLV', { space_weapon_hallows_id: sacred_id }, level)
  const uses = entries.find(({ type }) => type === buff_name.nluse)?.value ?? SACRED_USES
  const buff = eff2skill(entries.filter(({ type }) => type !== buff_name.nluse))
  const skill = { hero_id, skill_id: sacred_id, skill_level: 1, skill_type: skill_type.shengqi, skin: use_skin }
  if (buff) arm(b, hero_id, skill, `10|1|${uses}`, { times: 1, buff })
}

/** The more looks of her sacred weapons she has, the stronger is her whole side, also who joins it later. */
function check_shengqi_txx(b: Battle, hero_id: Id, looks: number): void {
  const skill = { hero_id, skill_id: 1, skill_level: 1, skill_type: skill_type.shengqi }
  creatFactorys(b, skill, hero_id, effects_upto('SPACEWEAPONHALLOWSACH', { type: 2 }, looks))
}

/** In team challenges the relics of a member's wardrobe strengthen her hero after her first ultimate. */
function init_sqtl(b: Battle, { hero_id, hero_info }: Role): void {
  const level = Number(hero_info.space_shengqi_tlv) || 0
  const buff = eff2skill(effects_upto('SPACEWEAPONHALLOWSACH', { type: 1 }, level))
  // The one that assists, and after "_" its look.
  const [assisting] = String(hero_info.space_shengqi_use ?? '').split('_')
  const skill = { hero_id, skill_id: Number(assisting) || 1, skill_level: 1 }
  if (buff) arm(b, hero_id, { ...skill, skill_type: skill_type.shengqi }, '4|0|1', { times: 1, buff })
}

/** The joint gear of a side, in its order. */
export const joint_gear = ({ hj_arr }: SideInfo): JointSkill[] =>
  Object.values(hj_arr ?? {}).map((piece) => ({ id: 0, star: 1, talent_star: 0, awake_num: 0, ...piece }))

/** Its awakenings ask for heroes, or for something else. */
const HEROES = 1

/** The heroes of whom a piece of joint gear tells: those who awaken it together. */
export function comrades_of(heji_id: number): number[] {
  const awakenings = ApiTool.getAPINodes('HJAWAKE', { heji_id, condition_type: HEROES }) ?? []
  const named = awakenings.map(({ condition_val }) => String(condition_val).split('|').map(Number))
  return named.find(({ length }) => length > 1) ?? []
}

/** A joint skill answers the ultimates of its side, at most once a round. */
export function add_hj_skill(b: Battle, hero_id: Id, joint: JointSkill, active_round = 1): void {
  const row = ApiTool.getAPINode('HJSTAR', { heji_id: joint.id, star: joint.star })
  const awakened = ApiTool.getAPINodes('HJAWAKE', { heji_id: joint.id })
  if (!row || !awakened) return
  const stars = get_hj_staref(joint.id, joint.star)
  const blow = stars.find(({ type }) => type === buff_name.damage)
  const more: EffectInfo[] = []
  for (const { skill } of awakened.slice(0, joint.awake_num)) push_ef(String(skill), more)
  const strike = blow ? toEffect(blow) : `damage#2|0|0|${row.skill}|0|0|0`
  const EffectParam = [strike, eff2skill(more), eff2skill(stars)].filter(Boolean).join('$')
  const skill = {
    hero_id,
    skill_id: joint.id,
    skill_level: 1,
    skill_type: skill_type.hj,
    EffectParam,
    einfo: { ...joint },
  }
  arm(b, hero_id, skill, '4|1|1', { active_round, round_cd: 1 })
}

/** What a side brings beside its heroes is registered once, when both sides are new. */
function registerRelics(b: Battle, camp: Camp): void {
  const info = b.zdinfo[camp]
  const hero_id = teamOf(camp)
  for (const artifact of Object.values(info.artifact_info ?? {})) check_sqi(b, hero_id, artifact)
  if (info.space_shengqi) check_shengqi(b, hero_id, info.space_shengqi)
  if (info.space_shengqi_txx) check_shengqi_txx(b, hero_id, Number(info.space_shengqi_txx))
  const joint = joint_gear(info)[0]
  if (joint) add_hj_skill(b, hero_id, joint)
}
reads('artifact_info', ['HEROARTIFACTMAIN', 'HEROARTIFACTLEVEL', 'HEROARTIFACTELEMENT', 'HEROACTIFACTADVANCE'])
reads('space_shengqi', ['SPACEWEAPONHALLOWSLV'])
reads('hj_arr', ['HJSTAR', 'HJAWAKE'])
for (const field of ['space_shengqi_txx', 'space_shengqi_tlv']) reads(field, ['SPACEWEAPONHALLOWSACH'])
source({ 'side.set': [30, registerRelics], 'role.enter': [75, init_sqtl] })
