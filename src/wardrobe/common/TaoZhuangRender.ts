import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { slot_of } from '../state/outfit'
import { type ClothCard, ClothCardRender, slot_name } from './ClothCardRender'

/** A card for each of these slots, with its cloth if there is one. */
export const slot_cards = (slots: readonly number[], ids: readonly number[]): ClothCard[] =>
  slots.map((type) => ({ type, cloth_id: ids.find((id) => slot_of(id) === type) }))

/** One slot of a suit or an outfit. */
export class TaoZhuangRender extends ClothCardRender {
  override oz_dataChanged(): void {
    super.oz_dataChanged()
    const { cloth_id, type = 0 } = this.data ?? {}
    if (!cloth_id) this.name_t.text = Tools.format(Lang.nhzban04, slot_name(type))
  }
}
