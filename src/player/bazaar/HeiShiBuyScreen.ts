/*
 * Shows the offers of other players page by page, on one tab for everybody and on another for
 * those made to her alone. The proxy holds the rows of one page, so turning the page sends a
 * request, and the answer redraws the list. Changing the tab asks for its first page.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FeiziRender } from '#palace/common/FeiziRender'
import { view } from '#ui/base/view'
import { player_dots } from '../state/dots'
import skin from './HeiShiBuyScreen.skin.xml'
import { OfferedChildRender } from './OfferedChildRender'

const APPOINTED = 1

/** Children whom others sell: to everybody, or to her alone. */
export class HeiShiBuyScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.ZINVSKILL']

  override init_view(): void {
    const { paged } = this
    paged.list.renderer = OfferedChildRender
    this.purse_ui.set_data(`${itemtype.ZIJIN}|0`)
    this.draw_tabs()
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('HeiShiScreen'))
    this.ask(1)
  }

  /** The answer brings another page, or something has been sold. */
  override fresh_cview(): void {
    const { hs_buy_arr, hs_buy_zjb_arr, _buy_page } = retrv('HeiShiProxy')
    const { paged, appointed } = this
    const offers = appointed ? hs_buy_zjb_arr : hs_buy_arr
    const { cur_page, total_page: count } = _buy_page
    this.draw_tabs()
    paged.empty = Lang.market_none[appointed]
    paged.refreshSkin()
    // Follows the page that the answer brought, and leaves the list alone when it is there
    // already.
    if (paged.page !== cur_page) paged.turn_to(cur_page)
    paged.set_data({
      count,
      // Rows are handed out for the loaded page alone. With page 2 loaded, page 3 gives undefined
      // and has to be asked for.
      rows: (page) => (page === retrv('HeiShiProxy')._buy_page.cur_page ? offers : undefined),
      ask: (page) => () => this.ask(page),
    })
  }

  private get appointed(): number {
    // No selection is -1, which counts as the first tab.
    return Math.max(0, this.tab_ui.selectedIndex)
  }

  private ask(page_id: number): void {
    Tools.cs_data({ t: OZ_NETS.CS_HS_BUY_DATA, type: this.appointed, page_id })
  }

  private draw_tabs(): void {
    const ts = Tools.get_tishi(player_dots.offered_child)
    // The red dot belongs to the tab of offers made to her.
    const data = Lang.market_lists.map((txt: string, type: number) => ({ txt, type, ts: type === APPOINTED && ts }))
    this.tab_ui.set_list({ data }, () => this.ask(1))
  }
}
