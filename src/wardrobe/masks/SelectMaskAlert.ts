/*
 * Lets her pick one of the masks she had when the popup was built and sends it with the suit's id.
 * The choice is kept in chosen as a cloth_id, with 0 for none: choose sets it and redraws, and
 * save reads it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cloth_type } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { ClothCardRender } from '../common/ClothCardRender'
import skin from './SelectMaskAlert.skin.xml'

/** Fits one of her masks to a custom suit. The reply closes it. */
export class SelectMaskAlert extends popup(skin)<{ suit_id: number }> {
  private readonly masks = retrv('ClothesProxy').get_type_cloth(cloth_type.mj)
  private chosen = 0

  override init_view_by_type(): void {
    this.mask_list.renderer = ClothCardRender
    this.oz_evter(this.mask_list, 'itemTap', ({ itemIndex }: ListEvent<unknown>) => this.choose(itemIndex))
    this.oz_evter(this.save_b, 'touchTap', this.save)
    // Picks the first mask beforehand. It is also needed when she has none, because this call
    // fills the texts and dims the button.
    this.choose(0)
  }

  private choose(place: number): void {
    // A place outside the list gives 0, so no card is marked and save answers with a message
    // instead of a request.
    this.chosen = this.masks[place]?.cloth_id ?? 0
    const mask = ApiTool.getAPINode('CLOTH', { id: this.chosen })
    // The whole list is built anew so that the mark leaves the old card and moves to the new one.
    this.mask_list.data = this.masks.map(({ cloth_id }) => ({ cloth_id, on: cloth_id === this.chosen }))
    this.name_t.text = mask?.name ?? Lang.mask_none
    this.desc_t.text = mask?.description ?? ''
    this.save_b.dimmed = !mask
  }

  private save(): void {
    if (this.chosen) Tools.cs_data({ t: OZ_NETS.CS_SELECT_MASK, cloth_id: this.chosen, suit_id: this.adata.suit_id })
    else Tools.float(Lang.mask_none)
  }
}
