/*
 * Shows how far today's payments are from the next prayer, with a log of earlier ones. One button
 * serves two ends: it prays when can_pray is set, else leads to the recharge while a further level
 * exists.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { to_recharge } from '../common/GiftsAlert'
import skin from './QiFuAlert.skin.xml'

/**
 * With 2 prayers made this looks up level 3; past the last level there is no row, which the popup
 * takes as done for today.
 */
const next_prayer = () => ApiTool.getAPINode('QIFULEVEL', { level: retrv('GameProxy').qifu_data.qifu + 1 })

/** Prayers: the more she has paid today, the more of them she has. */
export class QiFuAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.QIFULEVEL', `data.${OZ_NETS.CS_RECHARGE_INFO}`]

  override init_view_by_type(): void {
    this.oz_evter(this.pray_b, 'touchTap', this.pray)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { qifu_data, qifu_log, can_pray } = retrv('GameProxy')
    const next = next_prayer()
    const lines = qifu_log.map(({ name, qifu, lable }) =>
      Tools.format(Lang.pray_line, name, qifu, Lang.pray_lots[lable]),
    )
    this.paid_t.text = Tools.format(Lang.pray_paid, qifu_data.pay_today, qifu_data.qifu)
    // Without a next level the maximum equals the value, so the bar stands full.
    this.bar.max = next?.pay_num ?? qifu_data.pay_today
    this.bar.value = qifu_data.pay_today
    this.next_t.text = can_pray ? Lang.pray_ready : next ? Tools.format(Lang.pray_next, next.pay_num) : Lang.pray_done
    this.log_t.text = lines.join('\n') || Lang.pray_none
    this.pray_b.label = next && !can_pray ? Lang.pay_to_shop : Lang.pray_title
    this.pray_b.dimmed = !next
  }

  /**
   * can_pray is asked first, so a prayer she has earned is never turned into a visit to the shop.
   */
  private pray(): void {
    if (retrv('GameProxy').can_pray) Tools.cs_data({ t: OZ_NETS.CS_QIFU })
    else if (next_prayer()) to_recharge().go()
    else Tools.float(Lang.qifu004)
  }
}
