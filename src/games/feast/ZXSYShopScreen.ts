import { EventShopScreen } from '#activity/common/EventShopScreen'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { JJCKuaFu2DHRender } from '#pvp/common/JJCKuaFu2DHRender'
import { type Exchange, exchanges_of } from '#pvp/state/exchange_rules'
import type { Shelf } from '#ui/trade/ShopUI'

/** What the tallies of a feast buy. */
export class ZXSYShopScreen extends EventShopScreen<Exchange, void> {
  static override readonly S_NAME = 'ZXSYShopScreen'
  static override readonly oz_support = () => ['api.ZXSYCHANGE']

  protected readonly title = Lang.feast_doors.shop
  protected override readonly renderer = JJCKuaFu2DHRender

  protected tabs(): Shelf<Exchange>[] {
    return [{ rows: exchanges_of(retrv('ActyZXSYProxy').act_id) }]
  }
}
