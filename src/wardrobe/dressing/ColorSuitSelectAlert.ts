/*
 * Lists the suits that can be dyed and hands the tapped one on with the `INIT_COLOR` notice, which
 * turns the dressing screen to dyeing. Nothing is stored here.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { cloth_type } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { type ClothCard, ClothCardRender } from '../common/ClothCardRender'
import { is_dyeable } from '../state/dye'
import { ids_in, slot_of } from '../state/outfit'
import skin from './ColorSuitSelectAlert.skin.xml'

type SuitCard = ClothCard & { suit_id: number }

/** The suits of which she owns something that can be dyed; each is shown by its garment. */
function dyeable_suits(): SuitCard[] {
  const wardrobe = retrv('ClothesProxy')
  return Object.values(wardrobe._suit_skill).flatMap(({ suit_id, name, cloth_id }) => {
    const ids = ids_in(cloth_id)
    // One piece that is both owned and dyeable lets the suit in; owning one piece and being able
    // to dye another isn't enough.
    if (!ids.some((id) => wardrobe.get_cloth_detail(id) && is_dyeable({ cloth_id: id }))) return []
    // A suit without a garment of space is shown by its first piece.
    return { suit_id, name, cloth_id: ids.find((id) => slot_of(id) === cloth_type.spacefs) ?? ids[0], no_tip: true }
  })
}

/** Leads into dyeing, with the pieces of one suit first. */
export class ColorSuitSelectAlert extends popup(skin) {
  override init_view_by_type(): void {
    const suits = dyeable_suits()
    this.hint_t.text = suits.length ? Lang.dye_choose_hint : Lang.clothcolor10
    this.suit_list.renderer = ClothCardRender
    this.suit_list.data = suits
    this.oz_evter(this.suit_list, 'itemTap', ({ item }: ListEvent<SuitCard>) => {
      // Closes before the notice, so the alert no longer covers the screen when that changes its
      // mode. The screen takes only `suit_id` from the card.
      this.close_self()
      Tools.notice(OZ_NOTICE.INIT_COLOR, item)
    })
  }
}
