/*
 * Shows the text from `skill_flow` in the layout that TextScroTip uses.
 */
import { dressed } from '#ui/base/view'
import { ImageTip, type TipData } from './ImageTip'
import { type SkillArgs, skill_flow } from './skill_flow'
import skin from './TextScroTip.skin.xml'

const WIDTH = 420

/** What a skill does. Long ones scroll. */
export class SkillTip extends dressed(ImageTip<TipData & { args: SkillArgs }>, skin) {
  static override readonly S_NAME = 'SkillTip'

  override init_view_by_type(): void {
    // The width is set before the text, and overflow is measured after both.
    this.desc_t.width = WIDTH
    this.desc_t.textFlow = skill_flow(this.adata.args)
    this.scrolls = this.sco.endV > 0
  }
}
