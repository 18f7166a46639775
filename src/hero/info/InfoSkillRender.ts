/*
 * Draws one skill of a hero as an icon and a describing text; without data the row is left as it
 * was.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { type SkillArgs, skill_flow } from '#ui/tips/skill_flow'
import skin from './InfoSkillRender.skin.xml'

export class InfoSkillRender extends row(skin)<SkillArgs> {
  override oz_dataChanged(): void {
    if (!this.data) return
    this.icon_p.source = Tools.get_mn_res(this.data.skill_id, 'skill_icon')
    this.desc_t.textFlow = skill_flow(this.data)
  }
}
