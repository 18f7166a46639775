import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from './amounts'
import skin from './BriefAwardRender.skin.xml'
import type { ItemCellData } from './ItemCellData'
import { open_thing } from './open_thing'

/** Counts have word units from here on. */
const SHORT = 1e4

/** A thing within a line of text: its picture and how many. A tap tells what it is. */
export class BriefAwardRender extends row(skin)<ItemCellData> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && open_thing(this, this.data))
  }

  override oz_dataChanged(): void {
    const { type = 0, id = 0, num } = this.data ?? {}
    this.item_p.source = Tools.get_item_res(type, id)
    this.num_t.text = `×${amount_text(num, SHORT)}`
  }
}
