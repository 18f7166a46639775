import type { TouchEvent } from '#engine/display/TouchEvent'
import type { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import type { Label } from '#engine/text/Label'
import { widget } from '#ui/base/view'
import { painted } from '#ui/buttons/picture_key'
import skin from './ChangePage.skin.xml'

interface PageBarOptions {
  /** Called when a button has changed the page. */
  onChange?: () => void
  onChangeObj?: unknown
  /** Look of the page's number. */
  style?: Partial<Label>
  gap?: number
  /** Off: there are no ways to the first and the last page. */
  jump?: boolean
  /** An owner's picture for the ways to the next and the previous page. */
  arrow?: string
}

/** Which of several pages is shown, counted from 1, and ways to the others. Only what a player changes is told. */
export class ChangePage extends widget(skin) {
  private page = 1
  private pages: number | undefined
  private options: PageBarOptions = {}

  override pre_init(): void {
    for (const button of [this.first_b, this.prev_b, this.next_b, this.last_b])
      this.oz_evter(button, 'touchTap', this.page_click)
    this.draw()
  }

  set_data(options: PageBarOptions): void {
    this.options = options
    this.when_ready(() => {
      const { style, gap = 12, jump = true, arrow } = options
      const layout = this.page_g.layout as HorizontalLayout
      layout.gap = gap
      Object.assign(this.page_t, style)
      for (const button of [this.first_b, this.last_b]) button.present = jump
      for (const picture of [this.prev_p, this.next_p]) picture.source = painted(arrow) ?? picture.source
    })
  }

  get maxPage(): number {
    return this.pages ?? 1
  }

  /** Below 1 there is nothing to turn, and the bar is hidden. */
  set maxPage(pages: number) {
    if (pages === this.pages) return
    this.pages = pages
    this.visible = pages >= 1
    if (this.visible) this.curPage = Math.min(this.page, pages)
    this.draw()
  }

  get curPage(): number {
    return this.page
  }

  set curPage(page: number) {
    this.page = Math.max(1, Math.min(Math.floor(page) || 1, this.maxPage))
    this.draw()
  }

  private draw(): void {
    this.when_ready(() => {
      this.page_t.text = `${this.page}/${this.maxPage}`
      for (const button of [this.first_b, this.prev_b]) button.alpha = this.page > 1 ? 1 : 0.5
      for (const button of [this.next_b, this.last_b]) button.alpha = this.page < this.maxPage ? 1 : 0.5
    })
  }

  private page_click({ currentTarget: tapped }: TouchEvent): void {
    const before = this.page
    if (tapped === this.first_b) this.curPage = 1
    else if (tapped === this.last_b) this.curPage = this.maxPage
    else this.curPage += tapped === this.next_b ? 1 : -1
    if (this.page !== before) this.options.onChange?.call(this.options.onChangeObj)
  }
}
