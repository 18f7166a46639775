/*
 * Turns one row of the exchange table into a ware that is paid in wheel points, together with the
 * question asked before one of it is requested.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { name_of, type Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'

/** What the points of the wheel buy. */
export class ActyZhuanPanRender extends WareRender<Row<'ROTARYEXCHANGE'>> {
  override look({ id, award, cost, limit }: Row<'ROTARYEXCHANGE'>): Ware {
    const { zhuanpan_jifen, zhuanpan_duihuan } = retrv('ActyProxy')
    const points = Tools.format(Lang.wheel_points, cost)
    // The price is shown as the tag while cost stays empty; a row without an entry in
    // zhuanpan_duihuan leaves bought undefined.
    const ware = { award, cost: '', limit, bought: zhuanpan_duihuan[id]?.exchange_num, tag: points }
    const ask = () =>
      Tools.ask_first(Tools.format(Lang.ware_ask, points, name_of(ware)), {
        t: OZ_NETS.CS_ZHUANPAN_DH,
        id,
        num: 1,
      })
    // With 90 points against a cost of 100, locked holds the text of Lang.wheel_short; with 100 it
    // is false.
    return { ...ware, locked: zhuanpan_jifen < cost && Lang.wheel_short, ask }
  }
}
