import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './JJCKuaFu4SDPreAlert.skin.xml'

interface RaidSweep {
  name: string
  /** Raids that she still has today, and the thing that each takes. */
  left: number
  ticket: number
  sweep(): void
}

/** Before a boss is felled without a battle. The next window tells what that has brought. */
export class JJCKuaFu4SDPreAlert extends popup(skin)<RaidSweep> {
  override init_view_by_type(): void {
    const { name, left, ticket, sweep } = this.adata
    this.name_t.text = name
    this.text_t.text = Tools.format(Lang.raid_sweep_text, left)
    this.sweep_b.set_price({ type: itemtype.ITEM, id: ticket, num: 1 })
    this.oz_evter(this.sweep_b, 'touchTap', sweep)
  }
}
