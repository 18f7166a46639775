/*
 * Draws a suit's card from its SuitEntry: the frame by quality, the picture of one garment in
 * place of the whole suit, and marks for use and wear.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { ids_in, slot_of, TIERS } from '../state/outfit'
import type { CustomSuitRecord } from '../state/Suits'
import skin from './SpaceClothRender.skin.xml'

export interface SuitEntry extends CustomSuitRecord {
  /** In battle use. */
  use: boolean
  /** "3/8": how much of it she owns. */
  num: string
  owned: number
  get: boolean
  /** She wears exactly these clothes. */
  is_xxiang: boolean
}

/**
 * The first slot in the order of TIERS[1], read once when the module loads.
 */
const [GARMENT] = TIERS[1].order

/** A suit, by its garment. */
export class SpaceClothRender extends row(skin)<SuitEntry> {
  override oz_dataChanged(): void {
    const { cloth_id, quality = 1, use = false, get = false, is_xxiang = false, num = '' } = this.data ?? {}
    const garment = ids_in(cloth_id).find((id) => slot_of(id) === GARMENT)
    this.di_p.source = `cell-${quality}_png`
    // A suit with no piece in that slot gets an empty source, so the card does not keep an earlier
    // picture.
    this.icon_p.source = garment ? Tools.get_item_res(itemtype.CLOTH, garment) : ''
    oz_grayfy(this.icon_p, get)
    // The count, such as "3/8", gives way to nothing once get is true.
    this.num_t.text = get ? '' : num
    this.use_g.visible = use
    this.use_t.text = Lang.space_in_use
    this.worn_p.visible = is_xxiang
  }
}
