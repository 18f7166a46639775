/*
 * Exchanges universal fragments for the one piece named by the caller. The price comes from the
 * exchange table, and the server does the exchange. When the result arrives, fresh_cview either
 * stays open with an animation or, if the piece was wanted for a slot, hands over to a reward
 * popup and closes.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { zhb_zht } from '#core/names/hero'
import { made_for } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import skin from './ZBZhuanhuaAlert.skin.xml'

/** Turns universal fragments into a piece of equipment. */
export class ZBZhuanhuaAlert extends popup(skin)<{ item_id?: Id }> {
  static override readonly oz_support = () => ['api.EQUIPEXCHANGE']

  private get equip_id(): Id {
    return this.adata.item_id ?? 0
  }

  override init_view_by_type(): void {
    const { equip_id } = this
    const row = ApiTool.getAPINode('EQUIPEXCHANGE', { equip_id })
    if (!row) {
      // A piece that has no exchange row cannot be converted. Closing is put off by a timer of 0,
      // so the popup is not torn down in the middle of its own setup.
      this.oz_time(this.close_self, this, 0)
      return
    }
    this.cost.set_data([item(OZ_ITEM.wnsp, row.exchange)])
    this.show_piece()
    this.oz_evter(this.convert_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ZB_ZHUANHUA, equip_id }))
  }

  /** It shows what has been made, and closes. */
  readonly by_name = true

  /** A piece was made. One that a slot waits for is offered to be worn. */
  override fresh_cview(): void {
    // OutfitUI sets this mark when a slot lacking material is tapped; anything else counts as a
    // conversion for its own sake.
    if (retrv('FubenProxy').wanneng_type !== made_for.slot) {
      play_then(this, 'fashe', () => this.show_piece())
      return
    }
    Tools.pop_view('PRewardAlert', {
      item: [item(this.equip_id, 1)],
      success: () => Tools.pop_view('EquipInfoPop', { item_id: this.equip_id, etype: zhb_zht.kzhb }),
    })
    this.close_self()
  }

  override on_remove(): void {
    // The mark outlives the popup on the shared proxy. Left in place, it would make a later
    // conversion from elsewhere look as if a slot waited for it.
    retrv('FubenProxy').wanneng_type = undefined
  }

  private show_piece(): void {
    this.piece.data = { id: this.equip_id }
  }
}
