/*
 * Shows one line of text, and an empty one while the row has no data.
 */
import { row } from '#ui/base/view'
import skin from './GainTextRender.skin.xml'

/** What one attribute gains. */
export class GainTextRender extends row(skin)<{ text: string }> {
  override oz_dataChanged(): void {
    this.gain_t.text = this.data?.text ?? ''
  }
}
