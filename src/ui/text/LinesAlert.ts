import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { popup } from '#ui/base/view'
import type { Pages } from '#ui/controls/PagedUI'
import { type Line, LineRender } from './LineRender'
import skin from './LinesAlert.skin.xml'

export interface LinePages extends Pages {
  rows(page: number): readonly Line[] | undefined
}

/** A window with a log. A subclass gives its title and lines; each FRESH_VIEW asks for them again. */
export abstract class LinesAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string

  protected abstract lines(): readonly Line[] | LinePages

  override init_view_by_type(): void {
    const { list } = this.paged
    this.alert_title_t.text = this.title
    list.layout = Object.assign(new VerticalLayout(), { gap: 0, horizontalAlign: 'justify' })
    list.renderer = LineRender
    this.fresh_cview()
  }

  override fresh_cview(_body?: unknown): void {
    this.paged.set_data(this.lines())
  }
}
