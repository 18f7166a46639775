import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import type { Pages } from '#ui/controls/PagedUI'
import skin from './CardListUI.skin.xml'
import type { Card } from './FeiziRender'

export interface CardPages extends Pages {
  rows(page: number): readonly Card[] | undefined
}

/**
 * A list of consorts or children. Its view gives `paged.list` a renderer, and takes the filter's choice by `fresh_sx`.
 */
export class CardListUI extends widget(skin) {
  /** A member of Sx_Scene. Without one the cards can neither be filtered nor turned over. */
  filter = ''
  private show_sx = false
  private pages: CardPages | undefined

  override pre_init(): void {
    this.oz_evter(this.sxuan_b, 'touchTap', () => Tools.pop_view('ShaiXuanAlert', { type: this.filter }))
    this.oz_evter(this.ckan_b, 'touchTap', this.turn_over)
  }

  /** The page stays. `empty` is said where there is nobody. */
  set_data(pages: CardPages, empty: string): void {
    this.pages = pages
    this.when_ready(() => {
      this.sxuan_b.visible = this.ckan_b.visible = Boolean(this.filter)
      this.paged.empty = empty
      this.paged.refreshSkin()
      this.draw()
    })
  }

  private turn_over(): void {
    this.show_sx = !this.show_sx
    this.ckan_b.label = Lang.xuemai03[this.show_sx ? 1 : 0]
    this.draw()
  }

  private draw(): void {
    const { pages, show_sx } = this
    if (!pages) return
    const rows = (page: number) => pages.rows(page)?.map((who) => ({ ...who, show_sx, ts: who.ts && !show_sx }))
    this.paged.set_data({ ...pages, rows })
  }
}
