/*
 * Lays out the clothes of a suit that the caller passes in, as cards by slot, with its talent
 * above them.
 */
import { Lang } from '#core/tables/Lang'
import type { WardrobeRows } from '#core/tables/rows/wardrobe'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { slot_cards, TaoZhuangRender } from '../common/TaoZhuangRender'
import { ids_in, is_space_slot, slot_of, TIERS } from '../state/outfit'
import skin from './ClothYLAlert.skin.xml'

/**
 * Just these columns, so a caller can pass a suit without having the whole table row.
 */
type Suit = Pick<WardrobeRows['CLOTH_SUIT_CONFIG'], 'suit_name' | 'suit_description' | 'talent' | 'cloth_id'>

/** The clothes of a suit. One of space also shows the slots that it leaves empty. */
export class ClothYLAlert extends popup(skin)<Suit> {
  override init_view_by_type(): void {
    const ids = ids_in(this.adata.cloth_id)
    const slots = ids.map(slot_of)
    this.talent_t.text = Tools.format(Lang.space45, this.adata.talent)
    this.slot_list.renderer = TaoZhuangRender
    // One piece of space is enough to bring in the whole row of that tier's slots. Otherwise the
    // slots are those of the ids, in the same order.
    this.slot_list.data = slot_cards(slots.some(is_space_slot) ? TIERS[1].slots : slots, ids)
  }
}
