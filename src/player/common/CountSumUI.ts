/*
 * Draws the icon and shortened amount of one entry, read once in pre_init; CountAlert makes new
 * ones for each outcome instead of updating them.
 */
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './CountSumUI.skin.xml'

/** One thing that a count costs or brings. */
export class CountSumUI extends widget(skin)<AwardEntry> {
  override pre_init(): void {
    const { type, id, num } = this.adata
    this.icon_p.source = Tools.get_item_res(type, id)
    this.num_t.text = amount_text(num, 1e5)
  }
}
