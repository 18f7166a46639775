import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { type Run, RunRender } from './RunRender'
import skin from './RunsAlert.skin.xml'
import { reveal_rows } from './reveal_rows'

/** More rows than anybody fights battles at once. */
const MOST_RUNS = 200

/** A row for each battle, however many an answer names. */
export const runs_of = (num: number, run: (place: number) => Run): Run[] =>
  Array.from({ length: Math.min(num, MOST_RUNS) }, (_, place) => run(place))

export interface Runs {
  title: string
  runs: readonly Run[]
  /** Below them, such as why they ended. */
  note?: string | TextRun[]
  /** A second button. The window stays, and shows the next result when a FRESH_VIEW brings it. */
  again?: { label: string; ask: Action } | undefined
}

/** What is left of the stage's height beside the window's content. */
const AROUND = 400
/** So many rows are higher than any window. */
const ENOUGH = 12

/** The result of a sweep, run after run; a tap shows all. A subclass turns its parameter into runs. */
export abstract class RunsAlert<P> extends popup(skin)<P> {
  /** The cross closes it even while runs are still to come. */
  protected readonly closes_early: boolean = true
  private again: Action | undefined
  private show_all: (() => void) | undefined

  protected abstract result(param: P): Runs

  override init_view_by_type(): void {
    this.list.renderer = RunRender
    this.oz_evter(this.again_b, 'touchTap', () => act(this.again))
    this.on('touchTap', this.skip, this, true)
    this.show()
  }

  override fresh_cview(body?: P): void {
    if (!body) return
    this.adata = body
    this.show()
  }

  private show(): void {
    const { title, runs, note, again } = this.result(this.adata)
    this.alert_title_t.text = title
    write_line(this.note_t, note)
    this.again = again?.ask
    this.again_b.present = !!again
    this.again_b.label = again?.label ?? ''
    this.fit(runs)
    this.show_foot(false)
    this.show_all = reveal_rows(this, this.list, runs, () => this.show_foot(true))
  }

  /** The window has from the start the height that it needs in the end. */
  private fit(runs: readonly Run[]): void {
    const { list, sco, body_g } = this
    list.data = runs.slice(0, ENOUGH)
    sco.height = Math.min(list.height, this.height - AROUND - (body_g.height - sco.height))
  }

  private show_foot(ended: boolean): void {
    this.foot_g.visible = ended
    this.skip_t.visible = !ended
  }

  private skip(event: TouchEvent): void {
    if (this.foot_g.visible || (this.closes_early && this.close_b.contains(event.target))) return
    event.stop()
    this.show_all?.()
  }
}
