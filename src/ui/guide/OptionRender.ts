/*
 * Shows one `Option` as a row and hands the whole row to `scalefy`.
 */
import type { Option } from '#core/guide/AVGProxy'
import { row } from '#ui/base/view'
import skin from './OptionRender.skin.xml'

export class OptionRender extends row(skin)<Option> {
  override init_render(): void {
    this.scalefy(this)
  }
}
