import { Lang } from '#core/tables/Lang'
import { app } from '#engine/app'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './PagedUI.skin.xml'

/** A list that the server hands out page by page, counted from 1. */
export interface Pages {
  count: number
  /** Nothing for a page that has not come yet. */
  rows(page: number): readonly unknown[] | undefined
  /** Fetches it. The view sets the data again when it is there. */
  ask?(page: number): Action
}

/** A list in pages. Its view gives `list` a renderer and hears its taps; its layout gives it its size. */
export class PagedUI extends widget(skin) {
  columns = 1
  gap = 12
  /** Of a list that is all there; 0: one page for all. */
  per_page = 0
  /** What it says when there is nothing. */
  empty: string = Lang.list_empty
  empty_color: number = colors.softInk
  /** Called whenever the list has got a page's rows. */
  on_rows: (() => void) | undefined

  private pages: Pages | undefined
  /** The page that she had left, and how many touches there had been when she came back. */
  private wish: { page: number; touches: number } | undefined
  /** A page is asked for once each time that she turns to it, whatever the answer. */
  private asked = false

  override pre_init(): void {
    const { columns, gap } = this
    Object.assign(this.list.layout ?? {}, { columns, gapX: gap, gapY: gap })
    this.pager.set_data({ onChange: () => this.turn_to(this.page) })
  }

  get page(): number {
    return this.pager.curPage
  }

  get whereabouts(): number {
    return this.page
  }

  /** Pages may come later: until she touches something it turns there. If its view has turned it by itself, it stays. */
  set whereabouts(page: number) {
    this.wish = { page, touches: app.touch.count }
    this.list.onceShown(this.go_on, this)
  }

  private go_on(): void {
    const { wish, page, pager } = this
    if (!wish || wish.touches !== app.touch.count || page > 1 || pager.maxPage === 1) return
    this.wish = undefined
    this.turn_to(wish.page)
  }

  /** The page and the scroll position stay; when there are fewer pages now, the last one is shown. */
  set_data(source: readonly unknown[] | Pages): void {
    this.when_ready(() => {
      const { page } = this
      this.pages = 'rows' in source ? source : sliced(source, this.per_page || source.length)
      this.pager.maxPage = Math.max(1, this.pages.count)
      this.currentState = this.pages.count > 1 ? 'pages' : ''
      if (this.page === page) this.draw()
      else this.turn_to(this.page)
      this.go_on()
    })
  }

  /** Shows a page from its top: the first one after another tab or filter was chosen. */
  turn_to(page: number): void {
    this.when_ready(() => {
      this.pager.curPage = page
      this.asked = false
      this.sco.scrollV = 0
      this.draw()
    })
  }

  /** For another tab. */
  rewind(): void {
    this.turn_to(1)
  }

  private draw(): void {
    const { pages, page } = this
    if (!pages) return
    const rows = pages.rows(page)
    const ask = !rows && !this.asked
    this.asked = !rows
    this.list.data = rows ?? []
    this.none_g.present = rows?.length === 0
    this.on_rows?.()
    if (ask) act(pages.ask?.(page))
  }
}

const sliced = (all: readonly unknown[], size: number): Pages => ({
  count: Math.ceil(all.length / size) || 1,
  rows: (page) => all.slice((page - 1) * size, page * size),
})
