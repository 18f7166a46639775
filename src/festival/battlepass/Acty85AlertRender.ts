/*
 * Fills one row of the list of other things the pass gives, from type, id and tier: the cell and
 * both texts come from the first two, the tier's name from the third.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { describe } from '#ui/tips/describe'
import type { PassThing } from '../state/battlepass/pass'
import skin from './Acty85AlertRender.skin.xml'

const CELL = { chicun: 104, no_num: true }

export class Acty85AlertRender extends row(skin)<PassThing> {
  override oz_dataChanged(): void {
    const { data } = this
    // A row without data leaves early and keeps what it drew last.
    if (!data) return
    const { type, id, tier } = data
    this.cell.data = { type, id, ...CELL }
    this.name_t.text = Tools.get_item_name(type, id)
    this.desc_t.text = describe(type, id)
    this.tier_t.text = tier === 1 ? Lang.acty85yl001 : Lang.acty85yl002
  }
}
