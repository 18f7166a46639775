import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './JJCKuaFu4SDPreAlert.skin.xml'

interface RaidSweep {
  name: string
  /** What it brings, where that is not the same as that of the season's raids. */
  text?: string
  /** Raids that she still has today, those of them that take nothing, and the thing that each of the others takes. */
  left: number
  free?: number
  ticket: number
  /** So many can be felled at once. */
  most?: number
  sweep(num: number): void
}

/** Before a boss is felled without a battle. The next window tells what that has brought. */
export class JJCKuaFu4SDPreAlert extends popup(skin)<RaidSweep> {
  override init_view_by_type(): void {
    const { name, text, left, most = 1, sweep } = this.adata
    this.name_t.text = name
    this.text_t.text = text ?? Tools.format(Lang.raid_sweep_text, left)
    this.one_t.present = this.many_g.present = most > 1
    this.one_t.text = Tools.format(Lang.quick_fights, 1)
    this.many_t.text = Tools.format(Lang.quick_fights, most)
    this.sweep_b.set_price(this.price(1))
    this.many_b.set_price(this.price(most))
    this.oz_evter(this.sweep_b, 'touchTap', () => sweep(1))
    this.oz_evter(this.many_b, 'touchTap', () => sweep(most))
  }

  private price(count: number) {
    const { free = 0, ticket: id } = this.adata
    const num = Math.max(0, count - free)
    return num ? { type: itemtype.ITEM, id, num } : Lang.p0023
  }
}
