import { popup } from '#ui/base/view'
import type { TabOptions } from '#ui/controls/TabUI'
import { ChuanChengRender, type Collectible } from '../common/ChuanChengRender'
import skin from './BookAlert.skin.xml'

export interface BookPage {
  title: string
  tiles: readonly Collectible[]
  /** Above the tiles stand tabs, or a line. */
  tabs?: TabOptions['data']
  line?: string
}

/** A book of the codex over the whole screen. A subclass says what its pages hold. */
export abstract class BookAlert<P> extends popup(skin)<P> {
  override fullcover = true
  override eject = 0

  protected abstract page(): BookPage
  /** False on a page that lies behind another one. */
  protected abstract turn_back(): boolean

  override init_view_by_type(): void {
    this.paged.list.renderer = ChuanChengRender
    this.oz_evter(this.back_b, 'touchTap', () => {
      if (this.turn_back()) this.show_page()
      else this.close_self()
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { title, tiles, tabs = [], line = '' } = this.page()
    this.title_t.text = title
    this.tab_ui.present = tabs.length > 0
    this.tab_ui.set_list({ data: tabs }, this.show_page, this)
    this.count_t.text = line
    this.paged.set_data(tiles)
  }

  /** Another page begins at its top. */
  protected show_page(): void {
    this.paged.turn_to(1)
    this.fresh_cview()
  }
}
