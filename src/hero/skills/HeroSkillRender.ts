import type { Skill } from '#core/battle/Skill'
import { retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { next_lesson } from '#hero/state/skill_rules'
import { row } from '#ui/base/view'
import skin from './HeroSkillRender.skin.xml'
import { icon_of, level_line } from './skill_lines'

export interface HeroSkill {
  hero: HeroRecord
  skill: Skill
}

/** What seems to be out of reach is asked for all the same: the server says why not. */
function learn({ hero, skill }: HeroSkill): void {
  const lesson = next_lesson(hero, skill)
  if ('cost' in lesson && retrv('HeroProxy').c_skill_info?.num === 0) retrv('HeroProxy').buy_skill()
  else Tools.cs_data({ t: OZ_NETS.CS_SKILL_LVUP, id: hero.id, skill_id: skill.skill_id })
}

/** A skill, and what its next level costs. A tap beside the button shows all of it. */
export class HeroSkillRender extends row(skin)<HeroSkill> {
  override init_render(): void {
    this.oz_evter(this.up_b, 'touchTap', () => this.data && learn(this.data))
    this.oz_evter(this.detail_g, 'touchTap', () => this.data && Tools.pop_view('SkillXQView', this.data))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero, skill } = this.data
    const lesson = next_lesson(hero, skill)
    const open = 'cost' in lesson ? lesson : undefined
    this.icon_p.source = icon_of(skill)
    this.name_t.text = skill.skillName
    this.name_t.textColor = skill.qcolor
    this.lv_t.text = level_line(hero, skill)
    this.cost.set_data(open?.cost ?? [])
    this.up_b.label = open?.gives === 'awakening' ? Lang.skills_awaken : Lang.tyviewbtn19
    this.up_b.dimmed = !open || !!shortage(open.cost)
  }
}
