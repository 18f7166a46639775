import type { ElfRecord } from '#spirit/state/record'
import { popup } from '#ui/base/view'
import skin from './LYaoMixResultAlert.skin.xml'

/** The spirit that two have become. */
export class LYaoMixResultAlert extends popup(skin)<ElfRecord> {
  override init_view_by_type(): void {
    this.sheet_ui.set_data(this.adata)
  }
}
