/*
 * Fills the tip of one thing from its type and id: picture, name, count, description and a last
 * line. The count and the last line come from the getters `owned` and `more`, so a subclass can
 * change their words and leave the filling as it is.
 */
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { dressed } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '../text/write_line'
import { describe } from './describe'
import { ImageTip, type TipData } from './ImageTip'
import skin from './ItemTip.skin.xml'

interface ItemTipData extends TipData {
  id?: Cell
  /** When it is lost, in server seconds. */
  expire_time?: number
}

const PICTURE = { chicun: 88, no_num: true }

/** What a thing is, and how many the player has. */
export class ItemTip extends dressed(ImageTip<ItemTipData>, skin) {
  override init_view_by_type(): void {
    const { type = 0, id = 0 } = this.adata
    // PICTURE is spread last, so its size and hidden count hold for every thing.
    this.item.data = { type, id, ...PICTURE }
    this.name_t.text = Tools.get_item_name(type, id)
    write_line(this.num_t, this.owned)
    write_line(this.desc_t, describe(type, id))
    write_line(this.more_t, this.more)
  }

  protected get owned(): string {
    const { type = 0, id = 0 } = this.adata
    return `${Lang.p0123}${amount_text(Tools.get_item_num(id, type))}`
  }

  /** The last line. */
  protected get more(): string {
    const { expire_time } = this.adata
    // An `expire_time` of 0 counts as none and leaves the line empty.
    return expire_time ? Tools.format(Lang.tip_until, Tools.format_time(expire_time, 'nyr')) : ''
  }
}
