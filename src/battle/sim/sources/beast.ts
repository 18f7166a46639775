/*
 * Turns a beast's table rows into strikes. The stage reached at its level gives both the number of
 * its skill and its look. One path builds the skill that get_space_beast_skill hands out; the
 * other hooks into a hero's turn, puts her entry back in the queue and lets the beast stand in
 * first. The effect records remember the round of that strike, which keeps it to one a round.
 */
import { buff_name } from '#core/battle/buff_name'
import { eff2skill } from '#core/battle/effect'
import { att_type, role_type, skill_type, target_type } from '#core/battle/enums'
import { effects_upto } from '#core/battle/lookup'
import { get_space_beast_hl2 } from '#core/battle/power/sources/space'
import type { Id } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import type { Entry } from '../attack/records'
import { effect_record, get_effect_cd } from '../hit/record'
import { source } from '../hooks'
import { stand_in } from '../phases/deputies'
import { newSkill } from '../roles/build'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'

export interface SpaceBeast {
  unreal_beast_id: number
  level: number
  star: number
  talent_star: number
  hl_advance: number
}

type Leveled = Pick<SpaceBeast, 'unreal_beast_id' | 'level'>

/** How far a beast has grown. */
export const stage_of = ({ unreal_beast_id, level }: Leveled): number =>
  (ApiTool.getAPINodes('UNREALBEASTLEVEL', { unreal_beast_id }) ?? []).findLast((row) => row.level <= level)?.stage ?? 0

/** Its skill has a number for each stage. */
export const beast_skill_id = ({ unreal_beast_id = 0, level = 0 }: Partial<Leveled>): number =>
  100 * unreal_beast_id + stage_of({ unreal_beast_id, level })

/** The skill that a beast has at its level. */
export function get_space_beast_skill(beast: Leveled, hero_id: Id): Skill | undefined {
  const { unreal_beast_id: id, level } = beast
  const aim = ApiTool.getAPINode('UNREALBEAST', { id })?.skill_trigger
  if (!aim) return undefined
  // A trigger of two parts aims at 'all'; a third part replaces that.
  const [affectcamp, aoenum, target = 'all'] = aim.split('|')
  const EffectParam = eff2skill(effects_upto('UNREALBEASTLEVEL', { unreal_beast_id: id }, level, { column: 'skill' }))
  const known = { skill_id: beast_skill_id(beast), skill_level: level, action_s: 'ult', EffectParam }
  const skill = newSkill(hero_id, { ...known, affectcamp, aoenum, target })
  // The type is set on a copy after newSkill has run, so it wins over the one that newSkill gave.
  return skill && { ...skill, skill_type: skill_type.skzh }
}

/** In a team room a hero's own beast goes before her, once a round. */
function beast_skill(b: Battle, role: Role, entry: Entry): true | undefined {
  const { unreal_beast_id = 0, level = 0, star = 0, hl_advance } = role.hero_info.zd_spacebeast ?? {}
  const beast = { unreal_beast_id, level, ...(hl_advance !== undefined && { hl_advance }) }
  const { hero_id } = role
  const use = { hero_id, type: target_type.zdbeast }
  if (!unreal_beast_id || entry.atttype !== att_type.atk || get_effect_cd(b, use) === b.round_num) return undefined
  // A value that is missing or not a number becomes 0, and then the beast stays out.
  const value = Number(get_space_beast_hl2(beast, 3)) || 0
  const EffectParam = `${buff_name[buff_name.damage]}#0|${value}|0|0|0|0|0`
  const skill = newSkill(hero_id, { skill_id: unreal_beast_id, skill_level: 1, action_s: 'atk', EffectParam })
  if (!value || !skill) return undefined
  // Must be recorded before her entry goes back to the front of the queue: when that entry is
  // taken again, the check above finds this round and lets the hero act herself.
  effect_record(b, { ...use, round: b.round_num })
  b.temp_atk.unshift(entry)
  const skill_info = { ...skill, skill_type: skill_type.zdbeast }
  const own = { roletype: role_type.huanhua, HP: 100, battle_skin: stage_of(beast), star }
  stand_in(
    b,
    role,
    { hero_id, atttype: att_type.zd_beast, skill_info },
    { id: target_type.zdbeast, mid: unreal_beast_id, own },
  )
  return true
}

reads('zd_spacebeast', ['UNREALBEAST', 'UNREALBEASTLEVEL', 'UNREALBEASTADVANCE'])
source({ 'turn.role': [15, beast_skill] })
