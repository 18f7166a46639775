import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GiftScreen } from '#guild/common/GiftScreen'
import { JJCKuaFu2DHRender } from '#pvp/common/JJCKuaFu2DHRender'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_GIFTS } from '#pvp/state/day_rules'
import { type Exchange, exchanges_of } from '#pvp/state/exchange_rules'
import type { Shelf } from '#ui/trade/ShopUI'

/** Members of a guild give each other tickets for day and night, and exchange them. */
export class JJCKuaFu3ZLScreen extends GiftScreen<Exchange> {
  static override readonly S_NAME = 'JJCKuaFu3ZLScreen'
  static override readonly oz_support = () => [...GiftScreen.oz_support(), 'api.ZXSYCHANGE']

  protected readonly title = Lang.dn_tools[4]
  protected readonly channel = DAY_GIFTS
  protected override readonly renderer = JJCKuaFu2DHRender

  override init_view(): void {
    super.init_view()
    Tools.cs_data({ t: OZ_NETS.CS_ZXSY_BOUGHT, act_id: arena_act.day_and_night })
  }

  protected shelves(): Shelf<Exchange>[] {
    return [{ rows: exchanges_of(arena_act.day_and_night) }]
  }
}
