/*
 * Shows the exchange shop of one season act and requests, on opening, what has been exchanged
 * there. The act comes from the data the window was opened with and falls back to the asura act,
 * so the request, the rows and the gift button all concern the same act.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { arena_act } from '../state/arena_acts'
import { PATROL_SHOP_DOT } from '../state/dots'
import { type Exchange, exchanges_of } from '../state/exchange_rules'
import { exchanges_ask } from '../state/season_asks'
import { JJCKuaFu2DHRender } from './JJCKuaFu2DHRender'

/** What the tokens of a season buy. It asks by itself what she has exchanged already. */
export class JJCKuaFu2DHAlert extends WaresAlert<Exchange, { act_id?: Id } | undefined> {
  static override readonly S_NAME: string = 'JJCKuaFu2DHAlert'
  static override readonly oz_support = () => ['api.ZXSYCHANGE']

  protected override readonly renderer = JJCKuaFu2DHRender

  protected get title(): string {
    return Lang.season_exchange
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    Tools.cs_data(exchanges_ask(Number(this.act_id)))
    // The strict comparison needs a number, hence the conversion. Opening the shop of another act
    // leaves this dot alone.
    if (Number(this.act_id) === arena_act.patrols) light(PATROL_SHOP_DOT, false, { kept: true })
  }

  protected tabs(): Shelf<Exchange>[] {
    const { act_id } = this
    // Where members of a guild give each other these tokens, a button leads there.
    const union = retrv('UnionProxy')
    const gifts = union.union_id ? union.gifts_of_act(act_id) : undefined
    const action = () => Tools.pop_view('TYZLScreen', { act_id })
    // Without a guild gifts is undefined, so gifts_ended is not called and the shelf below gets no
    // button key at all.
    const may_give = gifts && !union.gifts_ended(gifts)
    const button = may_give && { label: Lang.xscb34, action, ts: !!Tools.get_tishi(gifts.dot) }
    return [{ rows: exchanges_of(act_id), ...(button && { button }) }]
  }

  private get act_id(): Id {
    return this.adata?.act_id ?? arena_act.asura
  }
}
