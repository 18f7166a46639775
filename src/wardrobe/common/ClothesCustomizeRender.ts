/*
 * Draws one suit as a cell with the picture of its garment. Rows are reused, so each part is set
 * anew on every change, and missing data falls back to defaults that empty the cell.
 */
import { itemtype } from '#core/names/items'
import { cloth_type } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { ids_in, slot_of } from '../state/outfit'
import skin from './ClothesCustomizeRender.skin.xml'
import type { SuitEntry } from './suits'

const GARMENTS = [cloth_type.fs, cloth_type.spacefs]

/** A suit, by its garment. */
export class ClothesCustomizeRender extends row(skin)<SuitEntry> {
  override oz_dataChanged(): void {
    const { cloth_id, quality = 1, use = false, get = false, is_xxiang = false, num = '' } = this.data ?? {}
    // Takes the first id whose slot is one of the two garment slots; a suit without one gets no
    // picture.
    const garment = ids_in(cloth_id).find((id) => GARMENTS.includes(slot_of(id)))
    this.di_p.source = `cell-${quality}_png`
    this.icon_p.source = garment ? Tools.get_item_res(itemtype.CLOTH, garment) : ''
    oz_grayfy(this.icon_p, get)
    // The count shows only until she has the suit.
    this.num_t.text = get ? '' : num
    this.use_g.visible = use
    this.use_t.text = Lang.space_in_use
    this.worn_p.visible = is_xxiang
  }
}
