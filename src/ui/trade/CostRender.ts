import { in_stock } from '#core/growth/cost'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { open_thing } from '#ui/cells/open_thing'
import { colors } from '#ui/theme/colors'
import skin from './CostRender.skin.xml'

/** Counts have word units from here on. */
const SHORT = 1e4

/** One thing of a ware's cost, red when she has less. */
export class CostRender extends row(skin)<AwardEntry> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && open_thing(this, this.data))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, id, num } = this.data
    this.item_p.source = Tools.get_item_res(type, id)
    this.num_t.text = amount_text(num, SHORT)
    this.num_t.textColor = in_stock(this.data) < num ? colors.red : colors.ink
  }
}
