/*
 * Shows one skill above two pages, its advances and its awakening. The chosen tab picks the page,
 * and draw hands the same hero and skill to the head and to that page. Word of an advance comes in
 * through fresh_cview, which draws first and then opens the alert with the gain.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { Panels } from '#ui/growth/Panels'
import type { HeroSkill } from './HeroSkillRender'
import { SkillJJ } from './SkillJJ'
import { SkillJX } from './SkillJX'
import skin from './SkillXQView.skin.xml'
import { icon_of, level_line } from './skill_lines'

/** One skill: what it does, its advances and its awakening. */
export class SkillXQView extends popup(skin)<HeroSkill> {
  private pages: Panels<string, HeroSkill> | undefined

  override init_view_by_type(): void {
    const data = [
      { type: 'jj', txt: Lang.sicong_zb_jj },
      { type: 'jx', txt: Lang.skills_awaken },
    ]
    // The keys must match the types of the tabs above, since draw looks the page up by the chosen
    // type.
    this.pages = new Panels<string, HeroSkill>(this.page_g, { jj: () => new SkillJJ(), jx: () => new SkillJX() })
    this.type_list.set_list({ data }, () => this.draw())
    this.draw()
  }

  /** It has advanced: by one key, if the steps are told. */
  override fresh_cview(body?: { type: 'jj'; skill: number; add_level?: number }): void {
    // A refresh for another skill, or one without a body, draws again but opens no alert.
    const { skill } = this.adata
    this.draw()
    if (body?.skill !== skill.skill_id) return
    if (body.add_level) Tools.pop_view('SkillYJUpAlert', { skill, type: 'jj', add_level: body.add_level })
    else Tools.pop_view('SkillUpAlert', { skill, type: 'jj' })
  }

  /**
   * Runs at the start, on a change of tab and on a refresh.
   */
  private draw(): void {
    const { hero, skill } = this.adata
    this.icon_p.source = icon_of(skill)
    this.name_t.text = skill.skillName
    this.name_t.textColor = skill.qcolor
    this.lv_t.text = level_line(hero, skill)
    this.desc.fresh_pop({ skill_id: skill.skill_id, level: skill.skill_level, hid: hero.id })
    this.pages?.show(String(this.type_list.type), this.adata)
  }
}
