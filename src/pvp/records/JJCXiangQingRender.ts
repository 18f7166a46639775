import { row } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import skin from './JJCXiangQingRender.skin.xml'

export interface DetailRow {
  /** Whose head is shown; without it the row is about the whole side. */
  mid?: number
  name: string
  /** The part of its side's damage, in percent. */
  share?: number
  fallen?: boolean
  /** It fought against her. */
  foe?: boolean
  text: string
}

export class JJCXiangQingRender extends row(skin)<DetailRow> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { mid, name, share, fallen = false, foe = false, text } = this.data
    this.currentState = mid ? '' : 'side'
    if (mid) this.head_ui.set_unit(mid)
    this.head_ui.alpha = fallen ? 0.5 : 1
    this.name_t.text = name
    this.name_t.textColor = fallen ? colors.softInk : mid ? colors.ink : colors.red
    this.bar.present = share !== undefined
    this.bar.set_res({ up: foe ? 'bar-red_png' : 'bar-jade_png' })
    this.bar.value = share ?? 0
    write_line(this.text_t, text)
  }
}
