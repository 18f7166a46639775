import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import skin from './FightLogAlert.skin.xml'
import { FightLogRender } from './FightLogRender'

export interface FightLogTab {
  /** Its caption, where there are several. */
  txt?: string
  list: readonly object[] | undefined
  /** Sent when she turns to the tab. */
  ask?: Action
}

const GAP = 12
const BELOW_TABS = 204
const BELOW_TITLE = 140

/** Her battles against other players, on a page of its own. A subclass gives its title, its tabs and the class of its rows. */
export abstract class FightLogAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  protected readonly renderer: typeof this.paged.list.renderer = FightLogRender
  /** The tab that it opens with. */
  protected readonly first_tab: number = 0

  protected abstract tabs(): FightLogTab[]

  override init_view_by_type(): void {
    const { list } = this.paged
    this.title_t.text = this.title
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    list.layout = Object.assign(new VerticalLayout(), { gap: GAP, horizontalAlign: 'justify' })
    list.renderer = this.renderer
    this.fresh_cview()
    if (!this.first_tab) return
    this.tab_ui.selectedIndex = this.first_tab
    this.turn()
  }

  /** Each FRESH_VIEW asks for the tabs again. */
  override fresh_cview(_body?: unknown): void {
    const data = this.tabs().map(({ txt = '' }, type) => ({ txt, type }))
    this.tab_ui.present = data.length > 1
    this.sheet_g.top = data.length > 1 ? BELOW_TABS : BELOW_TITLE
    this.tab_ui.set_list({ data }, this.turn, this)
    this.draw()
  }

  private turn(): void {
    this.paged.turn_to(1)
    this.draw()
    act(this.tabs()[this.tab_ui.selectedIndex]?.ask)
  }

  private draw(): void {
    this.paged.set_data(this.tabs()[this.tab_ui.selectedIndex]?.list ?? [])
  }
}
