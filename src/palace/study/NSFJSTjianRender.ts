/*
 * Draws progress as a capped count and a mark, both judged by the same comparison.
 */
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './NSFJSTjianRender.skin.xml'

/** A condition, and how far she has come with it. */
export class NSFJSTjianRender extends row(skin)<{ desc: string; reached: number; required: number }> {
  override oz_dataChanged(): void {
    const { reached = 0, required = 0 } = this.data ?? {}
    const met = reached >= required
    // 7 of 5 reads 5/5; a condition that needs just one shows no count.
    this.count_t.text = required > 1 ? `${Math.min(reached, required)}/${required}` : ''
    this.count_t.textColor = met ? colors.green : colors.red
    this.done_p.visible = met
  }
}
