import { EventShopScreen } from '#activity/common/EventShopScreen'
import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { blood_offers } from '../state/bloodgoods/offers'
import { shelf } from '../state/bloodgoods/wares'

interface Param {
  act_id: Id
  /** The place of the tab that it opens with; the first by default. */
  tab?: number
}

/** The shop of an activity: for money, and for what its draws bring besides. */
export class Acty77ShopScreen extends EventShopScreen<Ware, Param> {
  static override readonly S_NAME = 'Acty77ShopScreen'
  static override readonly oz_support = () => ['api.BLOODSHOP']
  protected readonly title = Lang.blood_entries.shop

  override init_view(): void {
    super.init_view()
    this.tab_ui.selectedIndex = this.adata.tab ?? 0
    this.fresh_cview()
  }

  protected tabs(): Shelf[] {
    const { act_id } = this.adata
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    return [shelf.money, shelf.things].map((type) => ({
      txt: Lang.acty14625[type + 1],
      rows: blood_offers(act_id, type),
      ...(countdown && { countdown }),
    }))
  }
}
