import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import skin from './ShareShijianView.skin.xml'

interface ShareEvent {
  /** Of the table of share events. */
  id: number
  /** The server's id of this one. */
  sj_id: number
}

/** Where each event happens. */
const PLACES: Readonly<Record<number, string>> = { 1: 'palace', 2: 'nursery', 5: 'street' }

/** Something happened that the player may tell others of. The host says when she has; closing it gives the event up. */
export class ShareShijianView extends popup(skin)<ShareEvent> {
  override init_view_by_type(): void {
    const { id } = this.adata
    retrv('DataProxy').cur_share_info = this.adata
    this.bg_p.source = painted(`wbsharebg${id}`) ?? `banner-${PLACES[id] ?? 'garden'}_png`
    const row = ApiTool.getAPINode('WBSHARESJ', { id })
    if (!row) return
    const { iconname, textPopup, rewardType, rewardID, rewardNum, textButton1, textButton2 } = row
    this.alert_title_t.text = iconname
    this.str_t.text = textPopup
    this.title_t.text = `${Tools.get_item_name(rewardType, rewardID)} x${rewardNum}`
    this.item_p.source = Tools.get_item_res(rewardType, rewardID)
    this.exit_b.label = textButton1
    this.ok_b.label = textButton2
  }

  override btn_click({ currentTarget: tapped }: TouchEvent): void {
    const { id, sj_id } = this.adata
    if (tapped === this.ok_b) {
      Tools.ts_share_game('share_sj', id)
      return
    }
    Tools.cs_data({ t: OZ_NETS.CS_WB_SJ_SHARE_LQ, id: sj_id, lq: 1 })
    this.close_self()
  }
}
