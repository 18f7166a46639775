import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf, TradeRow } from '#ui/trade/ShopUI'
import { WareRender } from '#ui/trade/WareRender'
import skin from './EventShopScreen.skin.xml'

/** A shop for the coin of an event, as a whole screen. A subclass gives its title and tabs. */
export abstract class EventShopScreen<T = Ware, P = undefined> extends view(skin)<P> {
  override screen_all = true

  protected abstract readonly title: string
  /** For wide rows, packs, or records that are no `Ware` themselves. */
  protected readonly renderer: TradeRow<T> = WareRender

  protected abstract tabs(): Shelf<T>[]

  override init_view(): void {
    this.back_ui.btitle = this.title
    this.oz_evter(this.back_ui, 'touchTap', this.leave)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const tabs = this.tabs()
    const data = tabs.map(({ txt = '', ts = false }, type) => ({ txt, ts, type }))
    this.currentState = tabs.length > 1 ? '' : 'single'
    this.tab_ui.visible = tabs.length > 1
    this.tab_ui.set_list({ data }, this.turn, this)
    const { txt: _, ...shelf } = tabs[this.tab_ui.selectedIndex] ?? { rows: [] }
    this.shop.set_data([shelf], this.renderer)
  }

  /** Back to where she came from. */
  protected leave(): void {
    Tools.notice(OZ_NOTICE.SCENE_BACK)
  }

  private turn(): void {
    this.fresh_cview()
    this.shop.show_tab(0)
  }
}
