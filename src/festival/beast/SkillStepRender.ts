import { row } from '#ui/base/view'
import skin from './SkillStepRender.skin.xml'

/** What a special skill does from one star on. */
export class SkillStepRender extends row(skin)<{ text: string; reached: boolean }> {
  override oz_dataChanged(): void {
    this.text_t.text = this.data?.text ?? ''
    this.alpha = this.data?.reached ? 1 : 0.6
  }
}
