import { eff2skill, parseEffects, push_ef } from '#core/battle/effect'
import { buff_type, role_type, skill_type, zdbuff } from '#core/battle/enums'
import { get_keepsake } from '#core/battle/lookup'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { spirits } from '#core/tools/spirits'
import { checkAura } from '../buffs/aura'
import { creatFactorys } from '../buffs/factory'
import { check_zdbuff, source } from '../hooks'
import { hero_arr } from '../roles/table'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'

/** Passive skills act once, when their role enters; so does the passive part of any other skill. */
export function fresh_passive(b: Battle, role: Role): void {
  for (const skill of role.skills) {
    const entries = parseEffects(skill.EffectParam, skill.skill_level)
    const passive = entries.filter((entry) => skill.action_s === 'passive' || check_zdbuff(entry) === zdbuff.passive)
    creatFactorys(b, skill, role.hero_id, passive)
  }
}

const spirit_effects = (id: number): string => String(ApiTool.getAPINode('ELFSKILLEFFECT', { id })?.effect ?? '')

/** What a spirit has been taught strengthens it from its entrance on, and its own skills do what spirits add to them. */
function check_cs_skill(b: Battle, role: Role, kind: string): void {
  const { hero_id, hero_info, roletype, skills } = role
  const taught = kind === 'fuhuo' ? [] : Object.values(hero_info.passive_skill ?? [])
  for (const skill_id of taught) {
    const skill = { hero_id, skill_id, skill_level: 1, skill_type: skill_type.skill }
    creatFactorys(b, skill, hero_id, spirit_effects(skill_id))
  }
  if (roletype === role_type.yao) for (const skill of skills) add_spirit_effects(b, skill)
}

/** Effects of this name begin at once; all others replace their like in the skill, or join it. */
const AT_ONCE = 'nuqiqian'

function add_spirit_effects(b: Battle, skill: Skill): void {
  const { skill_id, action_s, hero_id } = skill
  const effects = spirit_effects(action_s === 'atk2' ? spirits.elf_skill2special(skill_id) : skill_id)
  if (!effects) return
  if (effects.includes(AT_ONCE)) {
    creatFactorys(b, skill, hero_id, effects)
    return
  }
  const list = [...parseEffects(skill.EffectParam)]
  push_ef(effects, list)
  skill.EffectParam = eff2skill(list)
}

/** A keepsake of seven stars helps the whole side. */
function checkKeepsake(b: Battle, role: Role): void {
  const { keepsake } = role.hero_info
  const effects = keepsake && keepsake.star >= 7 ? get_keepsake(keepsake.keepsake_id)?.star7_skill : undefined
  if (!keepsake || !effects) return
  const skill = {
    hero_id: role.hero_id,
    skill_id: keepsake.keepsake_id,
    skill_level: 1,
    skill_type: skill_type.keepsake,
  }
  creatFactorys(b, skill, role.hero_id, effects)
}

/** Each refined seat of a keepsake is told when its hero takes the field. */
function tellKeepsakes(b: Battle): void {
  if (!b.show || !b.basic_wave) return
  for (const { hero_id, mid, hero_info } of hero_arr(b)) {
    const { keepsake, use_skin } = hero_info
    const count = OZ_COMMON.XINWU_CL_LEVEL.filter((least) => least <= Number(keepsake?.level ?? 0)).length
    if (!keepsake || !count) continue
    const told = { skill_id: keepsake.keepsake_id, skill_type: skill_type.keepsake, skill_name: Lang.xinwu102 }
    const banner = { hero_id, mid, use_skin: Number(use_skin ?? 0), ...told, count, bufftype: buff_type.aura }
    b.show.push({ kind: 'banner', banner })
  }
}

source({ 'wave.set': [40, tellKeepsakes] })
reads('passive_skill', ['ELFSKILLEFFECT'])
reads('yao_data', ['ELFSKILLEFFECT', 'ELFACTIVE'], (sides) => Object.values(Object(sides)).flat().length > 0)
source({ 'role.enter': [20, check_cs_skill] })
source({ 'role.enter': [30, fresh_passive] })
source({ 'role.enter': [40, checkKeepsake] })
source({ 'role.enter': [50, checkAura] })
