/*
 * Fits the common gift screen to one event and adds a single shelf of exchanges. The event comes
 * in as a parameter and settles both the channel and the rows.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GiftScreen } from '#guild/common/GiftScreen'
import { address_of } from '#guild/state/gifts/channels'
import { JJCKuaFu2DHRender } from '#pvp/common/JJCKuaFu2DHRender'
import { type Exchange, exchanges_of } from '#pvp/state/exchange_rules'
import { exchanges_ask } from '#pvp/state/season_asks'
import type { Shelf } from '#ui/trade/ShopUI'

/** What the members of a guild give each other in an event, and what can be exchanged there. */
export class TYZLScreen extends GiftScreen<Exchange, { act_id: Id; secret?: number }> {
  static override readonly S_NAME = 'TYZLScreen'
  static override readonly oz_support = () => [...GiftScreen.oz_support(), 'api.ZXSYCHANGE']

  protected readonly title = Lang.feast_gifts
  protected override readonly renderer = JJCKuaFu2DHRender
  /**
   * Field initialisers run right after the base constructor, so adata must be set by then.
   */
  protected readonly channel = retrv('UnionProxy').gifts_of_act(this.adata.act_id)

  override init_view(): void {
    const { act_id } = this.adata
    super.init_view()
    Tools.cs_data(exchanges_ask(Number(act_id)))
    // The exchanges are asked for in any case, the ranking only when the event has a channel to
    // address.
    if (this.channel) Tools.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(this.channel) })
  }

  protected shelves(): Shelf<Exchange>[] {
    return [{ rows: exchanges_of(this.adata.act_id) }]
  }
}
