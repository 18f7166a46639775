import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { flash } from '#ui/cells/flash'
import skin from './ZFYanRender.skin.xml'

export interface Eye {
  id: number
  name: string
  /** The thing that opens it. */
  equip_id: number
  /** 0 while it is closed. */
  lv: number
}

/** One of the six eyes of a formation. */
export class ZFYanRender extends row(skin)<Eye> {
  override oz_dataChanged(): void {
    const { name = '', equip_id = 0, lv = 0 } = this.data ?? {}
    this.eye_p.source = Tools.get_item_res(itemtype.ITEM, equip_id)
    oz_grayfy(this.eye_p, lv > 0)
    this.name_t.text = lv ? `${name}${lv}${Lang.ji}` : name
  }

  /** It has just opened, or risen. */
  show_ef(): void {
    void flash(this)
  }
}
