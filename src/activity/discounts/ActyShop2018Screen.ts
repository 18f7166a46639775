/*
 * Shows the discount goods by currency and, within a currency, by day, together with the awards
 * for what was spent in it. The selected currency tab drives both the drawing and the call to the
 * proxy. Setup fills the tabs first, then draws, and moves to today's page last, since the pages
 * have to exist by then.
 */
import { retrv } from '#core/facade/proxies'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { CURRENCIES, type Currency, currency_of, DAYS, DISCOUNTS } from '../state/discounts/goods'
import { countdown_of, title_of } from '../state/entry'
import { ActyShop2018Render } from './ActyShop2018Render'
import skin from './ActyShop2018Screen.skin.xml'

/** The discount shop. It opens at today's goods. */
export class ActyShop2018Screen extends view(skin) {
  static override readonly oz_support = () => ['api.SHOP11', 'api.SHOP11POINT']

  override screen_all = true

  override init_view(): void {
    // A tab's `type` is its place in CURRENCIES, not the currency itself; the getter below turns
    // the place back into a currency.
    const data = CURRENCIES.map((type, place) => ({ type: place, txt: Tools.get_item_name(currency_of(type), 0) }))
    this.oz_evter(this.back_ui, 'touchTap', () => router.check_screen('ActyScreen'))
    this.tab_ui.set_list({ data }, this.turn, this)
    this.turn()
    // Pages count from 0, so day 5 opens page 4. Before the day is known it is 0, and the maximum
    // keeps the page from becoming -1.
    this.shop.show_tab(Math.max(0, retrv('ActyProxy').shop11_cur_day - 1))
  }

  override fresh_cview(): void {
    const { currency } = this
    const { shop11_pay, shop11_awards } = retrv('ActyProxy')
    const run = retrv('Acty2Proxy').get_acty(DISCOUNTS)
    // A currency without goods gives an empty list, and the days are still drawn, with no rows.
    const goods = ApiTool.getAPINodes('SHOP11', { currency }) ?? []
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    this.back_ui.btitle = title_of(run)
    this.boxes.set_data(shop11_pay[currency], shop11_awards(currency))
    // One page for each of the DAYS, future ones included: place 4 takes the rows whose day is 5.
    this.shop.set_data(
      Array.from({ length: DAYS }, (_, place) => ({
        txt: Tools.format(Lang.discount_day, place + 1),
        rows: goods.filter(({ day }) => day === place + 1),
        ...(countdown && { countdown }),
      })),
      ActyShop2018Render,
    )
  }

  /**
   * Falls back to currency 1 while no tab with a currency is selected.
   */
  private get currency(): Currency {
    return CURRENCIES[this.tab_ui.selectedIndex] ?? 1
  }

  /**
   * Draws at once with what the proxy holds, then calls it for the chosen currency. A day of 0 is
   * passed on as 1.
   */
  private turn(): void {
    this.fresh_cview()
    retrv('ActyProxy').showShop11(retrv('ActyProxy').shop11_cur_day || 1, this.currency)
  }
}
