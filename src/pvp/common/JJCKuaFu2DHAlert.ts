import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { is_built, popup } from '#ui/base/ways'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { arena_act } from '../state/arena_acts'
import { type Exchange, exchanges_of } from '../state/exchange_rules'
import { JJCKuaFu2DHRender } from './JJCKuaFu2DHRender'

interface ExchangeParam {
  act_id?: Id
  /** The channel in which the members of a guild give each other these tokens. */
  secret?: number
  /** The key of its red dot. */
  dot?: string
}

/** What the tokens of a season buy. It asks by itself what she has exchanged already. */
export class JJCKuaFu2DHAlert extends WaresAlert<Exchange, ExchangeParam | undefined> {
  static override readonly S_NAME: string = 'JJCKuaFu2DHAlert'
  static override readonly oz_support = () => ['api.ZXSYCHANGE']

  protected override readonly renderer = JJCKuaFu2DHRender

  protected get title(): string {
    return Lang.season_exchange
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    Tools.cs_data({ t: OZ_NETS.CS_ZXSY_BOUGHT, act_id: this.act_id })
  }

  protected tabs(): Shelf<Exchange>[] {
    const { act_id } = this
    const { secret, dot = '' } = this.adata ?? {}
    const gifts = secret ? popup('TYZLScreen', { secret, act_id }) : undefined
    const button = { label: Lang.xscb34, action: () => gifts?.enter(), ts: !!Tools.get_tishi(dot) }
    return [{ rows: exchanges_of(act_id), ...(gifts && is_built(gifts) && { button }) }]
  }

  private get act_id(): Id {
    return this.adata?.act_id ?? arena_act.asura
  }
}
