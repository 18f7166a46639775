/*
 * Shows the materials of a mixture with the amount in stock and sends the request to mix them.
 * Each refresh reads the stock again, for the list and for the button alike.
 */
import { in_stock } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import { can_mix, MATERIALS, MIXED } from '../state/blood/mixing'
import skin from './Acty78LzUI.skin.xml'

const EDGE = 112

/** Four things that the draws bring make a hero's fragments. */
export class Acty78LzUI extends popup(skin)<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty78LzUI'

  override init_view_by_type(): void {
    this.oz_mediator(new ItemNumMediator(this))
    this.list.renderer = GNumRender
    this.award_ui.set_data(MIXED)
    this.oz_evter(this.mix_b, 'touchTap', this.mix)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.list.data = MATERIALS.map((thing) => ({ ...thing, has: in_stock(thing), no_num: true, chicun: EDGE }))
    // Dimmed while can_mix says no, by the same stock that the list shows.
    this.mix_b.dimmed = !can_mix()
  }

  private mix(): void {
    // Only the activity is named; what is mixed and how much is not part of the request.
    Tools.cs_data({ t: OZ_NETS.CS_ACTY75_HC, act_id: this.adata.act_id })
  }
}
