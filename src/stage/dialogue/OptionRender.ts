/*
 * Draws one answer of a dialogue's list, refilling its text and award whenever the row's data
 * changes.
 */
import { row } from '#ui/base/view'
import type { Option } from './choices'
import skin from './OptionRender.skin.xml'

export class OptionRender extends row(skin)<Option> {
  override init_render(): void {
    this.scalefy(this)
  }

  override oz_dataChanged(): void {
    this.text_t.textFlow = this.data?.textflow
    this.award_ui.set_data(this.data?.award)
  }
}
