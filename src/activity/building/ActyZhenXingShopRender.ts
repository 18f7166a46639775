/*
 * Turns a row of the shop table into the ware that its base draws and sells: the price in COIN,
 * the number bought against the limit, what keeps it locked, and the request that buys one.
 */
import { retrv } from '#core/facade/proxies'
import { item, sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'
import { COIN } from '../state/building/rules'

/** Something for the coins of the tower, once she has brought it enough points. */
export class ActyZhenXingShopRender extends WareRender<Row<'ACTBUILDSHOP'>> {
  static override readonly S_NAME = 'ActyZhenXingShopRender'

  override look({ id, act_id, award, cost, num, value, name }: Row<'ACTBUILDSHOP'>): Ware {
    const { acty_time, shop_info, my_num } = retrv('Acty2Proxy')
    const run = acty_time?.[act_id]
    // The first reason in `locked` wins: a closed event is named before missing points. With 400
    // points and a value of 500 the text asks for 500; at exactly 500 the ware is open. `at_once`
    // looks at the first summed award only.
    return {
      award,
      name,
      cost: [item(COIN, cost)],
      limit: num,
      bought: shop_info[id],
      limit_kind: 'event',
      order: id,
      locked: (run && why_closed(run)) || (my_num < value ? Tools.format(Lang.hd140, value) : undefined),
      at_once: sum(award)[0]?.type === itemtype.GEM,
      ask: { t: OZ_NETS.CS_ZHENXING_DUIHUAN, id, act_id, num: 1 },
    }
  }
}
