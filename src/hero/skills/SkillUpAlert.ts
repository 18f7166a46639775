/*
 * Shows what a skill has gained, before beside after. The skill handed in already has its gain, so
 * the earlier state is worked out backwards from it. The gain in power is shown when the alert
 * closes.
 */
import { Skill } from '#core/battle/Skill'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { awakening, get_advance_desc, get_show, icon_of } from './skill_lines'

/**
 * Width and height of the icon in the alert.
 */
const ICON = 200

/** A skill has advanced, by one step where no more are told, or has awakened. */
export class SkillUpAlert extends ResultAlert<{ skill: Skill; type: 'jj' | 'jx'; add_level?: number }> {
  static override readonly S_NAME: string = 'SkillUpAlert'

  protected result(): Result {
    const { skill, type, add_level = 1 } = this.adata
    const picture = { source: icon_of(skill), width: ICON, height: ICON }
    if (type === 'jx') {
      // The copy stands one awakening lower: a skill now at 2 is compared from 1.
      const before = new Skill({ ...skill, skill_awake: skill.skill_awake - 1 })
      return { ...awakening(before, skill), picture, title: Lang.skilljj02, note: skill.skillName }
    }
    const note = get_advance_desc(skill) || skill.skillName
    // Going back uses a negative step: a skill now at 4 with add_level 3 is compared from 1.
    return { ...get_show(skill.advanced(-add_level), skill), picture, title: Lang.training_advanced, note }
  }

  /** What acts only in battle is no power. */
  protected override closed(): void {
    const { skill, type } = this.adata
    if (type === 'jx' || !skill.advance_effects.length)
      retrv('HeroProxy').addzl({ who: retrv('HeroProxy').get_hero_by_mid(skill.mid) })
  }
}
