/*
 * Keeps the filling of ItemTip and changes only two lines: `owned` tells the source in place of a
 * count.
 */
import { Tools } from '#core/tools/Tools'
import { ItemTip } from './ItemTip'

/** Portraits, frames, bubbles, titles: how one comes by them. */
export class TouXiangTip extends ItemTip {
  static override readonly S_NAME = 'TouXiangTip'

  protected override get owned(): string {
    const { type = 0, id = 0 } = this.adata
    return Tools.get_item_info(type, id)?.sourse ?? ''
  }

  protected override get more(): string {
    const { type = 0, id = 0 } = this.adata
    // The expiry line wins; the effect stands in when there is none.
    return super.more || (Tools.get_item_info(type, id)?.effect_text ?? '')
  }
}
