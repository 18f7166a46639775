import { popup } from '#ui/base/view'
import type { Ware } from './exchange'
import type { Shelf, TradeRow } from './ShopUI'
import { WareRender } from './WareRender'
import skin from './WaresAlert.skin.xml'

/** What is left of the stage's height beside the window's content. */
const AROUND = 340

/** A window with wares or packs. A subclass gives its title and tabs; each FRESH_VIEW asks for them again. */
export abstract class WaresAlert<T = Ware, P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  /** For wide rows, packs, or records that are no `Ware` themselves. */
  protected readonly renderer: TradeRow<T> = WareRender

  protected abstract tabs(): Shelf<T>[]

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.fresh_cview()
  }

  /** With tabs it takes all the room, so that the window stands still. */
  override fresh_cview(): void {
    const tabs = this.tabs()
    const room = this.height - AROUND
    this.shop.maxHeight = room
    this.shop.minHeight = tabs.length > 1 ? room : 0
    this.shop.set_data(tabs, this.renderer)
  }
}
