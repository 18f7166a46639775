import { skill_type } from '#core/battle/enums'
import { get_keepsake } from '#core/battle/lookup'
import { checkAura } from '../buffs/aura'
import { creatFactorys } from '../buffs/factory'
import { source } from '../hooks'
import type { Battle, Role } from '../state'

/** Passive skills act once, when their role enters. */
function fresh_passive(b: Battle, role: Role): void {
  for (const skill of role.skills) {
    if (skill.action_s === 'passive') creatFactorys(b, skill, role.hero_id, skill.EffectParam)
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
