/*
 * Works out how far a skill can climb its ladder and what that costs, and shows both before the
 * request goes out.
 */
import type { Skill } from '#core/battle/Skill'
import { reach } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { advance_ladder } from '#hero/state/skill_rules'
import { popup } from '#ui/base/view'
import skin from './SkillYjjjView.skin.xml'
import { get_show, icon_of } from './skill_lines'

/** Asks before a skill advances as far as her things go. The answer closes it. */
export class SkillYjjjView extends popup(skin)<Skill> {
  override init_view_by_type(): void {
    const skill = this.adata
    const { skill_id, mid, skill_advance } = skill
    // Reach gives the level to arrive at, while advanced takes a number of steps, hence the
    // difference: from 1 to 4 it is 3.
    const { level, cost } = reach(advance_ladder(skill), skill_advance)
    this.icon_p.source = icon_of(skill)
    this.compare.set_data(get_show(skill, skill.advanced(level - skill_advance)))
    this.cost.set_data(cost)
    // The request names no level, so how far it goes is settled by the answer.
    this.oz_evter(this.yjjj_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_SKILL_YJJJ, skill_id, mid }))
  }
}
