import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './LDZBRender.skin.xml'

export interface SixPathsSlot {
  /** The piece in it: 0 for none. */
  id: number
  type: string
  /** She has something for it. */
  ld_kzb: boolean
  mid: number
}

/** A slot of the six paths. */
export class LDZBRender extends row(skin)<SixPathsSlot> {
  override oz_dataChanged(): void {
    const { id = 0, type = '1', ld_kzb = false } = this.data ?? {}
    this.item.visible = !!id
    this.item.data = { type: itemtype.ITEM, id, chicun: this.width, no_tips: true }
    this.free_g.visible = !id
    this.plus_p.visible = ld_kzb
    this.name_t.text = Lang.six_paths_slots[Number(type) - 1]
    this.name_t.textColor = id || ld_kzb ? colors.green : colors.softInk
  }
}
