import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Told } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'

interface Exchanged {
  id: number
  exchange_num: number
}

/** The lucky wheel: its draws give points, which buy more. */
export class Wheel {
  zhuanpan_jifen = 0
  /** By row of ROTARYEXCHANGE. */
  zhuanpan_duihuan = keyed<Exchanged>()

  init_zhuanpan({ score_total, exchanges }: Told<'SC_ZHUANPAN_INFO'>): void {
    if (score_total === undefined || !exchanges) return
    this.zhuanpan_jifen = score_total
    this.zhuanpan_duihuan = keyed(Object.fromEntries(exchanges.map((row) => [row.id, row])))
  }

  zhuanpan_chou_cb({ id, score_total }: Told<'SC_ZHUANPAN_CHOU'>): void {
    const prize = id && ApiTool.getAPINode('ROTARYAWARD', { id })
    if (!prize || score_total === undefined) return
    const gained = score_total - this.zhuanpan_jifen
    const { award_type: type, award_id, num } = prize
    this.zhuanpan_jifen = score_total
    retrv('GameProxy').wenzi_award = {
      awards: [{ type, id: award_id, shuliang: num }],
      text: texts.format(Lang.dbxys04, get_item_name(type, award_id), num, gained),
    }
    if (checks.check_view_state('ActyZhuanPanAlert', 'alert')) fronts.fresh_view(id, 'ActyZhuanPanAlert')
    else this.show_prize()
  }

  /** What she has drawn waits until the wheel rests, or she has left it. */
  show_prize(): void {
    fronts.pop_view('WanBaLiBaoAlert', 'wenzi')
  }

  /** She has exchanged points for the thing of that row. */
  zhuanpan_duih_cb({ exchange_num, score_total }: Told<'SC_ZHUANPAN_DH'>, id: number): void {
    if (!id || exchange_num === undefined || score_total === undefined) return
    this.zhuanpan_duihuan[id] = { id, exchange_num }
    this.zhuanpan_jifen = score_total
  }

  /** The purse was too light for a draw. */
  ask_for_gold(): void {
    jumps.open_shop_inquiry({ str: Lang.dbxys05 })
  }
}
