import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './XHRender.skin.xml'

/** A kind of progress. It is lit while it is going to be reset. */
export class XHRender extends row(skin)<{ text: string; show: boolean }> {
  override oz_dataChanged(): void {
    const { text = '', show = false } = this.data ?? {}
    this.line_t.text = `${show ? '◆' : '◇'} ${text}`
    this.line_t.bold = show
    this.line_t.textColor = show ? colors.gold : colors.softIvory
  }
}
