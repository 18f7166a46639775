/*
 * Lists what a shop sells, on one of two paths chosen by whether ShopProxy has a keeper for the
 * shop's kind. With a keeper the wares come from its current stock, the foot shows the price of a
 * refresh, and marked offers can be bought together. Without one, the shop's goods are listed as
 * standing wares. set_data stores the shop that the buttons and offer_marked then work on, so it
 * has to come first.
 */
import { retrv } from '#core/facade/proxies'
import { is_told, sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { by_stock, left } from '#core/tools/wares'
import { act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { name_of, type Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { GENERAL, type Good, goods_of, type Keeper, type Shop, trade_of } from '../state/shops'
import skin from './ShelfUI.skin.xml'

/**
 * Only clothing has a count of what was bought, read from clo_arr by item id; other goods count 0.
 * An item whose id occurs in ITEMAWARDS opens BuyZhiGouAlert, and anything else is bought singly
 * with CS_SHOP_BUY.
 */
function standing_ware(good: Good): Ware {
  const { id, type, item_id: key } = good
  const is_pack = type === itemtype.ITEM && ApiTool.getAPI('ITEMAWARDS').some(({ item }) => item === key)
  return {
    ...trade_of(good),
    bought: type === itemtype.CLOTH ? retrv('ShopProxy').clo_arr[key] : 0,
    judge: 'server',
    ask: is_pack ? () => Tools.pop_view('BuyZhiGouAlert', { key, id }) : { t: OZ_NETS.CS_SHOP_BUY, id, num: 1 },
  }
}

/**
 * The stock's offers and bought run in parallel, so a count is read by its place in offers, not in
 * goods. An unknown id is dropped without shifting the rest: with offers 7, 99, 8 and no good 99,
 * the good 8 still reads bought[2].
 */
function offered_wares(shop: Shop, keeper: Keeper): (Ware & { id: number })[] {
  const { offers, bought } = keeper.stock()
  const { open, items } = keeper.auto_buy()
  const goods = goods_of(shop)
  return offers.flatMap((id, place) => {
    const good = goods.find((row) => row.id === id)
    if (!good) return []
    // offer_marked filters by this text, so it is the mark itself and not just a label. It stays
    // empty while auto-buy is switched off.
    const flag = open && items.includes(id) ? Lang.shop_marked : ''
    const state = { bought: bought[place], locked: keeper.locked?.(good), flag }
    return { ...trade_of(good, shop.coin), ...state, ask: keeper.buy(id), judge: 'server' }
  })
}

/** What one shop has for sale. */
export class ShelfUI extends widget(skin) {
  /** Said where there are no wares. */
  none: string = Lang.shop_no_offers

  private shop = GENERAL

  private get keeper(): Keeper | undefined {
    return retrv('ShopProxy').keepers.get(this.shop.kind)
  }

  override pre_init(): void {
    this.list.renderer = WareRender
    this.oz_evter(this.auto_b, 'touchTap', () => Tools.pop_view('AutoBuyAlert', this.shop))
    this.oz_evter(this.fresh_b, 'touchTap', () => {
      // Looked up at each tap, because the shelf is reused for other shops.
      const { keeper } = this
      if (keeper) act(keeper.refresh)
    })
  }

  set_data(shop: Shop): void {
    // The shop is stored inside this callback too, so until it runs the buttons and offer_marked
    // still work on the previous one.
    this.when_ready(() => {
      // Compared by identity and before the next line overwrites the old shop. A redraw of the
      // same shop keeps its scroll position.
      if (shop !== this.shop) this.goods_s.scrollV = 0
      this.shop = shop
      const { keeper } = this
      const closed = keeper?.closed?.()
      // The standing state serves both a shop without a keeper and one whose keeper gives a reason
      // for being closed.
      this.currentState = keeper && !closed ? '' : 'standing'
      this.none = closed ?? Lang.shop_no_offers
      this.refreshSkin()
      // The empty list makes none_t visible below, where the keeper's reason takes the place of
      // the usual text.
      if (closed) this.list.data = []
      else if (keeper) this.list.data = offered_wares(shop, keeper)
      else this.list.data = by_stock(goods_of(shop).map(standing_ware), (ware) => ware)
      this.none_t.visible = !this.list.data.length
      if (keeper) this.draw_foot(keeper)
    })
  }

  /** Buys those of these offers that are marked, after one question about their sum. */
  offer_marked(ids: readonly number[]): void {
    const { keeper } = this
    if (!keeper) return
    // An id counts only if it is on offer, marked, in stock and not locked. If nothing passes, no
    // question is asked.
    const wares = offered_wares(this.shop, keeper).filter(
      (ware) => ids.includes(ware.id) && ware.flag && left(ware) && !ware.locked,
    )
    if (!wares.length) return
    const cost = sum(...wares.map((ware) => ware.cost))
    // A cost that is not yet told shows as Lang.some, so the bill never gives an unknown amount as
    // a number.
    const bill = cost
      .map((entry) => (is_told(entry) ? `${entry.num}${Tools.get_item_name(entry.type, entry.id)}` : Lang.some))
      .join('、')
    Tools.ask_first(Tools.format(Lang.shop_auto_ask, wares.map(name_of).join('、'), bill), () => {
      // One request goes out per ware. Keeper and wares are those of the moment of asking, so what
      // is bought is what the question named, even if the shelf has changed since.
      for (const { id } of wares) act(keeper.buy(id))
    })
  }

  private draw_foot(keeper: Keeper): void {
    const { refresh_cost } = keeper.stock()
    const done = () => Tools.cs_data({ t: OZ_NETS.CS_SHOP_INFO, skip: true })
    const until = retrv('ShopProxy').fresh_time
    // A told cost of 0 shows Lang.p0023 instead of a price. A cost that is not told shows
    // Lang.p0180 whatever its num, so 0 is not taken for free too early.
    const free = refresh_cost.num ? refresh_cost : Lang.p0023
    this.fresh_b.set_price(is_told(refresh_cost) ? free : Lang.p0180)
    // Only GENERAL has a countdown, and only once fresh_time is set. For other shops undefined
    // clears what an earlier shop may have left.
    this.time_t.set_data(this.shop === GENERAL && until ? { until, text: Lang.shop_renewed, done } : undefined)
  }
}
