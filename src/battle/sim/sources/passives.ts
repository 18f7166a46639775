import { parseEffects } from '#core/battle/effect'
import { skill_type, zdbuff } from '#core/battle/enums'
import { get_keepsake } from '#core/battle/lookup'
import { checkAura } from '../buffs/aura'
import { creatFactorys } from '../buffs/factory'
import { check_zdbuff, source } from '../hooks'
import type { Battle, Role } from '../state'

/** Passive skills act once, when their role enters; so does the passive part of any other skill. */
export function fresh_passive(b: Battle, role: Role): void {
  for (const skill of role.skills) {
    const entries = parseEffects(skill.EffectParam, skill.skill_level)
    const passive = entries.filter((entry) => skill.action_s === 'passive' || check_zdbuff(entry) === zdbuff.passive)
    creatFactorys(b, skill, role.hero_id, passive)
  }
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

source({ 'role.enter': [30, fresh_passive] })
source({ 'role.enter': [40, checkKeepsake] })
source({ 'role.enter': [50, checkAura] })
