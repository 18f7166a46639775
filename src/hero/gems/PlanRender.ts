/*
 * Draws one line of a comparison: a raised line shows the arrow and its next text in green, any
 * other hides the arrow and turns red.
 */
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './PlanRender.skin.xml'

export interface PlanLine {
  name: string
  now: string
  /** The new value, or why there is none. */
  next: string
  raised: boolean
}

export class PlanRender extends row(skin)<PlanLine> {
  override oz_dataChanged(): void {
    // A row without data falls back to no arrow and an empty text.
    const { raised = false, next = '' } = this.data ?? {}
    this.arrow_p.visible = raised
    this.next_t.text = next
    this.next_t.textColor = raised ? colors.green : colors.red
  }
}
