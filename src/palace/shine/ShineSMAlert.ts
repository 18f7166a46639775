/*
 * Pages through star gains that the opener has already put into words. The tabs pick a page of the
 * data handed in, so its pages must come in the order of Lang.shine03.
 */
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import skin from './ShineSMAlert.skin.xml'
import { ShineStarRender } from './ShineStarRender'

export interface ShineStar {
  name: string
  text: string
}

/** What the stars of shining portraits add, a page for each line. */
export class ShineSMAlert extends popup(skin)<readonly (readonly ShineStar[])[]> {
  override init_view_by_type(): void {
    this.list.renderer = ShineStarRender
    this.tab_ui.set_list({ data: Lang.shine03.map((txt: string, type: number) => ({ txt, type })) }, () => this.turn())
    this.turn()
  }

  private turn(): void {
    this.list.data = this.adata[this.tab_ui.selectedIndex] ?? []
    // Starts a new page at its top, wherever the last one was scrolled to.
    this.sco.scrollV = 0
  }
}
