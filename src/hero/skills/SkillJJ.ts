/*
 * Compares a skill now with the same skill one advance later, and hands the step panel what it
 * needs to ask for that advance. Nothing changes here on a tap: the step panel gets a function
 * that builds the request, with the skill and its hero's mid.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { advance_ladder, opened_by } from '#hero/state/skill_rules'
import { too_few_for } from '#hero/state/too_few_for'
import { widget } from '#ui/base/view'
import type { HeroSkill } from './HeroSkillRender'
import skin from './SkillJJ.skin.xml'
import { get_advance_desc, get_show } from './skill_lines'

/** The advances of a skill. The first one activates them. */
export class SkillJJ extends widget(skin) {
  fresh_pop(shown?: HeroSkill): void {
    if (!shown) return
    const { hero, skill } = shown
    const { skill_id, skill_advance: level } = skill
    const ladder = advance_ladder(skill)
    // At the top of the ladder there is no later skill, so the comparison shows one side and the
    // note tells of the skill as it stands.
    const after = level < ladder.top ? skill.advanced(1) : undefined
    const label = level ? Lang.sicong_zb_jj : Lang.skilljj18
    this.compare.set_data({ ...get_show(skill, after), of: skill_id })
    this.note_t.text = get_advance_desc(after ?? skill) || (level ? '' : Lang.skilljj17)
    this.step.set_data({
      ladder,
      level,
      label,
      top: Lang.skilljj26,
      short: too_few_for(label),
      unit: 'jie',
      // The one-key way is offered from the first advance on; at level 0 there is just the single
      // step.
      request: () => ({ t: OZ_NETS.CS_SKILL_JJ, skill_id, mid: hero.mid }),
      ...(hero.star < opened_by(skill) && { gate: { cap: 0, text: Lang.j0006, judge: 'server' } }),
      ...(level && { one_key: { label: Lang.zbyjjj01, open: () => Tools.pop_view('SkillYjjjView', skill) } }),
    })
  }
}
