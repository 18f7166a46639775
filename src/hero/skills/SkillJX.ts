/*
 * Compares a skill with itself awakened once more and shows the price of that; at MAX_JX the price
 * gives way to the notice of the top.
 */
import { Skill } from '#core/battle/Skill'
import { OZ_COMMON } from '#core/names/common'
import { jx_cost } from '#hero/state/skill_rules'
import { widget } from '#ui/base/view'
import type { HeroSkill } from './HeroSkillRender'
import skin from './SkillJX.skin.xml'
import { awakening } from './skill_lines'

/** What the awakening of a skill adds, and how it comes. */
export class SkillJX extends widget(skin) {
  fresh_pop(shown?: HeroSkill): void {
    if (!shown) return
    const { skill } = shown
    const at_top = skill.skill_awake >= OZ_COMMON.MAX_JX
    // A copy is made with the count raised, so the hero's own skill stays untouched.
    const after = at_top ? undefined : new Skill({ ...skill, skill_awake: skill.skill_awake + 1 })
    this.compare.set_data(awakening(skill, after))
    this.cost.set_data(jx_cost(skill))
    this.cost_g.visible = !at_top
    this.max_t.visible = at_top
  }
}
