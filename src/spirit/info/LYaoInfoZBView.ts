/*
 * Shows one record of `arr` at a time, and the button steps to the next. Each step builds the
 * spirit, its attributes and its power anew from the raw record.
 */
import { cal_fight_power } from '#core/battle/power/fight_power'
import { cal_elf_prop } from '#core/battle/power/spirit_attributes'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { new_spirit } from '#spirit/state/record'
import { popup } from '#ui/base/view'
import { attribute_lines, write_columns } from './attribute_lines'
import skin from './LYaoInfoZBView.skin.xml'

/** Pages through the spirits of anybody. A record may bring attributes of its own. */
export class LYaoInfoZBView extends popup(skin)<{ arr: readonly Row[]; order?: number }> {
  private order = this.adata.order ?? 0

  override init_view_by_type(): void {
    this.oz_evter(this.next_b, 'touchTap', () => {
      // After the last record comes the first: of three, place 2 leads to 0.
      this.order = (this.order + 1) % this.adata.arr.length
      this.draw()
    })
    this.draw()
  }

  private draw(): void {
    const record = this.adata.arr[this.order] ?? {}
    const spirit = new_spirit({ ...record, name: '' })
    // A value that is missing or 0 is left out here, and the computed one stays.
    const own = Object.keys(Lang.attr03).flatMap((key) => (record[key] ? [[key, record[key]]] : []))
    // The record's own values win: `AD: 900` is shown as 900 whatever was computed, and the power
    // is worked out from the same mixture.
    const zdsxing = { ...cal_elf_prop(spirit, { enemy: true }), ...Object.fromEntries(own) }
    this.sheet_ui.set_data(spirit, { power: cal_fight_power({ ...spirit, zdsxing }) })
    write_columns([this.left_t, this.right_t], attribute_lines(zdsxing))
  }
}
