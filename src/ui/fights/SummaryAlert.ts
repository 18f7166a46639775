import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { type Awards, cells_of } from '#ui/cells/AwardsUI'
import { CaptionedRender } from '#ui/text/CaptionedRender'
import { write_line } from '#ui/text/write_line'
import skin from './SummaryAlert.skin.xml'

export interface Summary {
  title: string
  /** What was fought. */
  name?: string
  /** Captions with what they tell, such as "挑战次数：10". */
  lines: readonly string[]
  awards?: Awards
  /** A second button. The window stays, and shows the next result when a FRESH_VIEW brings it. */
  again?: { label: string; cost?: Awards; ask: Action } | undefined
}

/** What several fights at once have come to. A subclass turns its parameter into a summary. */
export abstract class SummaryAlert<P> extends popup(skin)<P> {
  private again: Action | undefined

  protected abstract summary(param: P): Summary

  override init_view_by_type(): void {
    this.lines.renderer = CaptionedRender
    this.oz_evter(this.again_b, 'touchTap', () => act(this.again))
    this.show()
  }

  override fresh_cview(body?: P): void {
    if (!body) return
    this.adata = body
    this.show()
  }

  private show(): void {
    const { title, name, lines, awards, again } = this.summary(this.adata)
    this.alert_title_t.text = title
    write_line(this.name_t, name)
    this.lines.data = lines
    this.awards_g.present = cells_of(awards).length > 0
    this.awards.set_data(awards)
    this.again = again?.ask
    this.again_g.present = !!again
    this.again_b.label = again?.label ?? ''
    this.cost.present = cells_of(again?.cost).length > 0
    this.cost.set_data(again?.cost)
  }
}
