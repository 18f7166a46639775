/*
 * Looks up the MERGEAWARD row for the player's coop_award_id and VIP level, lists its awards and
 * lets the button ask for them with CS_HEFU_AWARD. The row is fetched again at each use, so the
 * list and the tap each read GameProxy as it stands then.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import skin from './HeFuAwardAlert.skin.xml'

/** A cell without its own count, which stands below it. */
const CELL = { chicun: 96, no_num: true, top: 98, di_size: 22, width: 96 }

/** A gift for players whose server was merged with another. */
export class HeFuAwardAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.MERGEAWARD']

  override init_view_by_type(): void {
    this.lq_b.label = Lang.clothpet011
    this.desc_t.text = Lang.hefu01
    this.item_list.renderer = GNumRender
    // CELL is spread last, so its size and no_num win over fields of the same name in an award.
    this.item_list.data = Tools.get_award(this.row?.awards, '#', '|').map((award) => ({ ...award, ...CELL }))
    this.oz_evter(this.lq_b, 'touchTap', this.view_click)
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  private get row(): Row<'MERGEAWARD'> | undefined {
    const { coop_award_id = 0, user_vip } = retrv('GameProxy')
    return ApiTool.getAPINode('MERGEAWARD', { type: coop_award_id, vip: user_vip })
  }

  private view_click(): void {
    // Without a matching row the tap sends nothing.
    if (this.row) Tools.cs_data({ t: OZ_NETS.CS_HEFU_AWARD })
  }
}
