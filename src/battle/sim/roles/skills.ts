import { fconfig } from '#core/battle/fconfig'
import { treasure_bonus } from '#core/battle/power/sources/treasures'
import { ask } from '../hooks'
import { draw } from '../random'
import { bonus_of } from '../sources/nobles'
import type { Battle, Role, Skill } from '../state'
import { attributeOf } from './attributes'
import { CAREER_MODES, ready_skills } from './career'

/** The chance of what a role does only now and then, such as a second skill that is ready. */
export function skillChance(b: Battle, role: Role): number {
  const fixed = attributeOf(b, role, 'skill_gailv') || Number(role.hero_info.skill_gailv ?? 0)
  const trigger = attributeOf(b, role, 'Trigger')
  return (fixed ? fixed / 100 : 0.15 + trigger / (trigger + 250)) + bonus_of(role, treasure_bonus.skill) / 100
}

/** The skill of the role's next ordinary action: the first in its order that qualifies. */
export function get_skill_order_new(b: Battle, role: Role): Skill | undefined {
  if (CAREER_MODES.includes(b.mode)) return ready_skills(role)[0]
  for (const skill of role.skills) {
    if (skill.action_s === 'passive' || ask(b, 'self.skill.may', role.hero_id, skill.action_s) === false) continue
    if (skill.action_s === 'ult' && role.mp >= fconfig.ult_mp) return skill
    if (skill.action_s === 'atk') return skill
    if (skill.action_s === 'atk2' && skill.nowcd <= 0 && skillChance(b, role) >= draw(b)) {
      skill.nowcd += skill.CD
      return skill
    }
  }
  return undefined
}

/** A round has passed for the cooldowns. */
export function cdchange(role: Role): void {
  for (const skill of role.skills) if (skill.nowcd > 0) skill.nowcd--
}
