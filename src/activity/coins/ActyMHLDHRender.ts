/*
 * Turns a row of MHL_SHOP into the ware that the list draws and sells, priced in the coin item
 * `OZ_ITEM.fc` and bought one at a time.
 */
import { retrv } from '#core/facade/proxies'
import { item, sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'

/** Something for firefly coins, of which she must hold so many before it is sold. */
export class ActyMHLDHRender extends WareRender<Row<'MHL_SHOP'>> {
  static override readonly S_NAME = 'ActyMHLDHRender'

  override look({ id, act_id, award, cost, num, value, name }: Row<'MHL_SHOP'>): Ware {
    const activities = retrv('Acty2Proxy')
    // If the run is closed, that reason is shown ahead of a lack of coins; without a run the coins
    // alone decide.
    const run = activities.acty_time?.[act_id]
    // Holding is apart from paying: with value 500 and cost 300, someone with 400 coins could pay
    // but still finds it locked.
    const holds_enough = Tools.get_item_num(OZ_ITEM.fc) >= value
    return {
      award,
      name,
      cost: [item(OZ_ITEM.fc, cost)],
      limit: num,
      bought: activities.get_dh_info_byid(id),
      limit_kind: 'event',
      order: cost,
      locked: (run && why_closed(run)) || (holds_enough ? undefined : Tools.format(Lang.mhl_dh_tips[2], value)),
      at_once: sum(award)[0]?.type === itemtype.GEM,
      ask: { t: OZ_NETS.CS_MHL_DH, id, num: 1 },
    }
  }
}
