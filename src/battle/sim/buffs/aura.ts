import { parseEffects } from '#core/battle/effect'
import { buff_type, target_type } from '#core/battle/enums'
import type { Aura, Battle, Role } from '../state'
import { check_condition } from './conditions'
import { newBuff } from './factory'
import { addBuff, getAllState } from './live'

/** The camps that the target codes of an aura mean, seen from its creator. */
const CAMPS: Record<string, target_type> = { '2': target_type.enemy, '3': target_type.team, '5': target_type.all }

function reaches({ EffectParam, skillInfo }: Aura, role: Role): boolean {
  const camp = CAMPS[parseEffects(EffectParam)[0]?.target_type ?? '']
  if (camp === undefined) return false
  return camp === target_type.all || skillInfo.hero_id * role.hero_id * camp > 0
}

/** What heroes grant is in force as long as somebody has it. */
const inForce = ({ buffs, side }: Battle): Aura[] => [
  ...side[1].auras,
  ...side[2].auras,
  ...buffs.filter(({ bufftype }) => bufftype === buff_type.aura),
]

/** Brings the auras in force onto a role that has just taken the field. */
export function checkAura(b: Battle, role: Role): void {
  const seen = new Set<string>()
  for (const aura of inForce(b)) {
    const { skillInfo, EffectParam, nowCD } = aura
    const creator = skillInfo.hero_id
    const name = `${creator} ${skillInfo.skill_id} ${EffectParam}`
    const entry = parseEffects(EffectParam, skillInfo.skill_level)[0]
    if (!entry?.type || seen.has(name) || !reaches(aura, role)) continue
    seen.add(name)
    const has = getAllState(b, role, entry.type).some(
      (own) => own.creatHeroId === creator && own.EffectParam === EffectParam,
    )
    if (!has && check_condition(b, entry.con_info, { role, creator, attack: null }))
      addBuff(b, { ...newBuff(b, skillInfo, role.hero_id, { entry, attack: null }), nowCD })
  }
}
