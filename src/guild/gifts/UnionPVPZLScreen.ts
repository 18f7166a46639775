/*
 * Joins the gifts for the guild's beast with the exchanges of act 206 on one gift screen. Opening
 * it lets the base set itself up first and then asks the server for both the exchanges and the
 * state of the channel. The shelves are worked out from exchange rules, with one shelf for each
 * name in the Lang list.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { JJCKuaFu2DHRender } from '#pvp/common/JJCKuaFu2DHRender'
import { type Exchange, exchanges_of } from '#pvp/state/exchange_rules'
import { exchanges_ask } from '#pvp/state/season_asks'
import type { Shelf } from '#ui/trade/ShopUI'
import { GiftScreen } from '../common/GiftScreen'
import { address_of, BEAST_GIFTS } from '../state/gifts/channels'

const ACT = 206

/** What members give each other for their guild's beast, and what is exchanged for it. */
export class UnionPVPZLScreen extends GiftScreen<Exchange> {
  static override readonly S_NAME = 'UnionPVPZLScreen'
  static override readonly oz_support = () => [...GiftScreen.oz_support(), 'api.ZXSYCHANGE', 'api.KFJJCCSJJ']

  protected readonly title = Lang.beast_gifts
  protected readonly channel = BEAST_GIFTS
  protected override readonly rules = 'gonghui_awake_exchange206'
  protected override readonly renderer = JJCKuaFu2DHRender

  override init_view(): void {
    super.init_view()
    Tools.cs_data(exchanges_ask(ACT))
    Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(BEAST_GIFTS) })
  }

  protected shelves(): Shelf<Exchange>[] {
    // A shelf's place is also the type of its exchanges: the third name, at place 2, gets those
    // with type 2. Reordering the names would put exchanges under the wrong one.
    return Lang.unionpvppy17.map((txt: string, place: number) => ({
      txt,
      rows: exchanges_of(ACT).filter(({ type }) => type === place),
    }))
  }
}
