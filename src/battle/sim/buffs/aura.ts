import { parseEffects } from '#core/battle/effect'
import { buff_type, target_type } from '#core/battle/enums'
import type { Battle, Buff, Role } from '../state'
import { check_condition } from './conditions'
import { newBuff } from './factory'
import { addBuff, getAllState } from './live'

/** The camps that the target codes of an aura mean, seen from its creator. */
const CAMPS: Record<string, target_type> = { '2': target_type.enemy, '3': target_type.team, '5': target_type.all }

function reaches(buff: Buff, role: Role): boolean {
  const camp = CAMPS[parseEffects(buff.EffectParam)[0]?.target_type ?? '']
  if (camp === undefined) return false
  return camp === target_type.all || buff.creatHeroId * role.hero_id * camp > 0
}

/** Brings the auras in force onto a role that has just taken the field. */
export function checkAura(b: Battle, role: Role): void {
  const seen = new Set<string>()
  for (const aura of b.buffs.filter(({ bufftype }) => bufftype === buff_type.aura)) {
    const { skillInfo, EffectParam, nowCD, type, creatHeroId } = aura
    const name = `${creatHeroId} ${skillInfo.skill_id} ${EffectParam}`
    if (seen.has(name) || !reaches(aura, role)) continue
    seen.add(name)
    const has = getAllState(b, role, type).some(
      (own) => own.creatHeroId === creatHeroId && own.EffectParam === EffectParam,
    )
    const entry = parseEffects(EffectParam, skillInfo.skill_level)[0]
    const asked = { role, creator: creatHeroId, attack: null }
    if (entry && !has && check_condition(b, entry.con_info, asked))
      addBuff(b, { ...newBuff(b, skillInfo, role.hero_id, { entry, attack: null }), nowCD })
  }
}
