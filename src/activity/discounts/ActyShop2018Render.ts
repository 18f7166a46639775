/*
 * Turns a row of the SHOP11 table into a ware and sends the purchase. The look joins the goods of
 * the row with what the proxy knows: how many were bought, which day it is, and her VIP level. The
 * reasons for a lock are tried in order, and the first that holds is shown.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { offer_shop } from '#ui/alerts/offers'
import { name_of, question_of, type Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'
import { currency_of, DISCOUNTS, goods_of } from '../state/discounts/goods'

/** A thing of the discount shop. */
export class ActyShop2018Render extends WareRender<Row<'SHOP11'>> {
  override look(row: Row<'SHOP11'>): Ware {
    const { id, day, discount, viplimit, currency } = row
    const { shop11_cur_day, shop11_sale } = retrv('ActyProxy')
    const run = retrv('Acty2Proxy').get_acty(DISCOUNTS)
    // A closed run outweighs the day. On day 5 a thing of day 7 is locked, while those of days 1
    // to 5 stay open.
    const closed = why_closed(run) || (day > shop11_cur_day && Lang.hd106[3])
    // At VIP 5 a thing with a viplimit of 6 is locked. As this is no closing, `unlock` then offers
    // the way to recharge.
    const too_low = viplimit > retrv('GameProxy').user_vip && Tools.format(Lang.hd103, viplimit)
    return {
      ...goods_of(row),
      bought: shop11_sale[id],
      sold_out: Lang.hd106[0],
      flag: discount ? Tools.format(Lang.hd104, discount) : undefined,
      locked: closed || too_low,
      unlock: closed ? undefined : () => Tools.open_shop_inquiry({ str: Lang.hd107 }),
      lack: () => void offer_shop(currency_of(currency)),
      ask: () => this.buy(row),
    }
  }

  private buy(row: Row<'SHOP11'>): void {
    const { id, currency: type } = row
    // The request carries the current day of the shop, not the day of the row, and the row's
    // currency goes out as `type`.
    const request = { t: OZ_NETS.CS_SHOP11_BUY, dayNum: retrv('ActyProxy').shop11_cur_day, type, id }
    const goods = goods_of(row)
    // The question names the summed cost and the goods, and the request is handed over with it.
    Tools.ask_first(question_of(Lang.p0076, sum(goods.cost), name_of(goods)), request)
  }
}
