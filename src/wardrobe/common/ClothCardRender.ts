import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_hold } from '#ui/base/on_hold'
import { row } from '#ui/base/view'
import { is_space_slot, TIERS } from '../state/outfit'
import skin from './ClothCardRender.skin.xml'

export interface ClothCard {
  /** None for an empty slot, which shows the name of its `type`. */
  cloth_id?: number | undefined
  type?: number
  /** Worn, or chosen. */
  on?: boolean
  new?: boolean
  /** A word over its edge. */
  flag?: string | undefined
  /** In place of the cloth's name. */
  name?: string
  /** A long press opens nothing. */
  no_tip?: boolean
}

const MOST_STARS = 6

export const slot_name = (type: number): string =>
  (is_space_slot(type) ? Lang.space02[type - TIERS[1].slots[0]] : Lang.nhzban02[type - 1]) ?? ''

/** What all cards of clothes share. A long press opens the cloth's details. */
export class ClothCardRender<T extends ClothCard = ClothCard> extends row(skin)<T> {
  constructor() {
    super()
    on_hold(this, () => {
      if (this.data?.cloth_id && !this.data.no_tip) Tools.pop_view('ClothDetailView', { id: this.data.cloth_id })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { cloth_id: id, type = 0, on, new: fresh, flag, name } = this.data
    const cloth = id ? ApiTool.getAPINode('CLOTH', { id }) : undefined
    const stars = Math.min(MOST_STARS, cloth?.level ?? 0)
    this.di_p.source = `cell-${stars || 'empty'}_png`
    this.icon_p.source = cloth ? Tools.get_item_res(itemtype.CLOTH, cloth.id) : ''
    this.name_t.text = name ?? cloth?.name ?? slot_name(type)
    this.flag_g.visible = !!flag
    this.on_p.visible = !!on
    this.new_p.visible = !!fresh
  }
}
