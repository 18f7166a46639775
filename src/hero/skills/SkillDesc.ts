/*
 * Writes the description of a skill into one text field, once the skin is ready.
 */
import { widget } from '#ui/base/view'
import { type SkillArgs, skill_flow } from '#ui/tips/skill_flow'
import skin from './SkillDesc.skin.xml'

/** What a skill does at its level. */
export class SkillDesc extends widget(skin) {
  fresh_pop(skill: SkillArgs): void {
    this.when_ready(() => {
      // The first part of the flow is dropped.
      const [, ...description] = skill_flow(skill)
      this.desc_t.textFlow = description
    })
  }
}
