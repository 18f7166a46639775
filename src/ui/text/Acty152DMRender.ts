/*
 * Puts a row's text, plain or in styled runs, into its label on each data change.
 */
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import skin from './Acty152DMRender.skin.xml'

export class Acty152DMRender extends row(skin)<string | TextRun[]> {
  override oz_dataChanged(): void {
    this.line_t.textFlow = this.data
  }
}
