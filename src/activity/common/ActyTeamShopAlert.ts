import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { countdown_of } from '../state/entry'
import { type EventWare, wares_of } from '../state/event_wares'
import { ActyTeamShopRender } from './ActyTeamShopRender'

export interface EventShopParam {
  act_id?: Id
  /** Schedule id. */
  act_open_id: Id
}

/** The shop of an event. `CS_ACTYXL_SHOP` tells what she has bought. */
export class ActyTeamShopAlert extends WaresAlert<EventWare, EventShopParam> {
  static override readonly S_NAME: string = 'ActyTeamShopAlert'
  static override readonly oz_support = () =>
    ['ACTYQXBZSHOP', 'ACTY146_LIBAO', 'LIBAO', 'RECHARGE'].map((name) => `api.${name}`)

  protected override readonly renderer = ActyTeamShopRender

  protected get title(): string {
    return Lang.event_shop
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { act_open_id: act_id } = this.adata
    const has_packs = wares_of(act_id).some(({ limit_libao_id }) => limit_libao_id)
    if (has_packs) Tools.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id })
  }

  protected tabs(): Shelf<EventWare>[] {
    const run = retrv('Acty2Proxy').acty_time?.[this.adata.act_open_id]
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    const wares = wares_of(this.adata.act_open_id)
    const kinds = [...new Set(wares.map(({ shop_type }) => shop_type))]
    return kinds.map((kind) => ({
      txt: Lang.acty_qxbz_tab[kind - 1] ?? '',
      rows: wares.filter(({ shop_type }) => shop_type === kind),
      ...(countdown && { countdown }),
    }))
  }
}
