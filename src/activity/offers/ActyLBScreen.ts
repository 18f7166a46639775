/*
 * Sells packs on two tabs: limited offers with a countdown, and packs earned by watching adverts.
 * Both are turned into the same OfferedPack, so one shop and one renderer serve them. fresh_cview
 * does all the drawing; it runs at the start, on a change of tab and on a refresh, and reads
 * Acty2Proxy anew.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { view } from '#ui/base/view'
import { type OfferedPack, PackRowRender } from '#ui/trade/PackRowRender'
import type { Shelf } from '#ui/trade/ShopUI'
import { end_of, pack_of_offer } from '../state/offers/offer'
import skin from './ActyLBScreen.skin.xml'

const activities = () => retrv('Acty2Proxy')

function limited(): OfferedPack[] {
  return activities()
    .open_offers()
    .flatMap((offer) => {
      const pack = pack_of_offer(offer)
      const countdown = { until: end_of(offer), done: state_changed }
      const buy = () => Tools.pop_view('ActyLBXQAlert', offer)
      // An offer without a pack is dropped by the empty array. The limit is taken off, and the
      // countdown reports a change of state when the offer ends.
      return pack ? [{ ...pack, limit: undefined, countdown, buy }] : []
    })
}

/**
 * These packs cost no money: ad_state counts the adverts watched against the daily limit, and buy
 * opens the advert's own alert.
 */
function adverts(): OfferedPack[] {
  return ApiTool.getAPI('ADLIBAO').map((row) => ({
    id: row.id,
    name: row.name,
    award: row.award,
    price: 0,
    limit: row.daily_limit,
    limit_kind: 'watched',
    bought: activities().adlibao_info[row.id]?.ad_state,
    tag: Lang.advert_watch,
    buy: () => Tools.pop_view('ActyADLBXQAlert', row),
  }))
}

/** The second tab. */
const ADVERTS = 1
const tabs = () =>
  [0, ADVERTS].map((type) => ({
    type,
    txt: Lang.limited_tabs[type],
    ts: type === ADVERTS && activities().adverts_call,
  }))

export class ActyLBScreen extends view(skin)<{ type?: number } | undefined> {
  static override readonly oz_support = () => [
    ...['api.LIBAO', 'api.ADLIBAO', 'api.RECHARGE'],
    `data.${OZ_NETS.CS_LIBAO_INFO}`,
  ]

  override screen_all = true

  /**
   * The first pass gives tab_ui its tabs, then the wanted one is selected, and the second pass
   * draws its shelf. With type 1 that second pass also marks the adverts as seen.
   */
  override init_view(): void {
    this.oz_evter(this.back_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.fresh_cview()
    this.tab_ui.selectedIndex = this.adata?.type ?? 0
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // A new day calls her to them again, but not while she is looking.
    if (this.tab_ui.selectedIndex === ADVERTS && activities().adverts_call) activities().adverts_seen()
    // Built after adverts_seen, so the dot is already gone in the same draw.
    this.tab_ui.set_list({ data: tabs(), turns: [this.shop] }, this.fresh_cview, this)
    const shelves: Shelf<OfferedPack>[] = [
      { rows: limited(), note: Lang.limited_note },
      { rows: adverts(), note: Lang.advert_note },
    ]
    // Passes on just the shelf of the selected tab: index 1 gives slice(1, 2), the adverts. An
    // index of -1 gives slice(-1, 0), which is empty.
    this.shop.set_data(shelves.slice(this.tab_ui.selectedIndex, this.tab_ui.selectedIndex + 1), PackRowRender)
  }
}
