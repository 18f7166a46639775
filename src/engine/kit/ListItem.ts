import { app } from '../app'
import { clock } from '../clock'
import type { NodeEvent } from '../display/NodeEvent'
import { TouchEvent } from '../display/TouchEvent'
import { Component } from '../skin/Component'
import { showState } from './showState'

/** A row of a list. It is handed one record after another and keeps its place on the stage. */
export class ListItem<T = unknown> extends Component {
  private place = -1
  private record: T | undefined
  private chosen = false
  /** What its buttons act on, if it says so, and since when that is here. */
  private subject = ''
  private came = 0

  /** Place of the record in the list. */
  get itemIndex(): number {
    return this.place
  }

  set itemIndex(value: number) {
    if (value !== this.place) this.came = clock.now()
    this.place = value
  }

  get data(): T | undefined {
    return this.record
  }

  /** Draws the record anew also when it is the same object, for its fields may have changed. */
  set data(record: T | undefined) {
    this.record = record
    if (this.hasSkin) this.draw()
  }

  get selected(): boolean {
    return this.chosen
  }

  /** A layout shows it by `{selected}`, or by its state 'selected' unless the row uses states for something else. */
  set selected(value: boolean) {
    if (value === this.chosen) return
    this.chosen = value
    showState(this, 'selected', value)
    this.refreshSkin()
  }

  /**
   * For rows whose buttons act at once, and do what she may not want twice: with each record they say on whom or what. When
   * another row has gone, and this one has slid under the finger that tapped there, it takes no tap for a moment.
   */
  protected acts_on(...subject: readonly unknown[]): void {
    const known = subject.join()
    if (known !== this.subject) this.came = clock.now()
    this.subject = known
  }

  override hear(event: NodeEvent, capture = false): void {
    const is_tap = capture && event instanceof TouchEvent && event.type === 'touchTap'
    if (is_tap && this.subject && app.touch.is_hasty(event, this.came)) event.stop()
    super.hear(event, capture)
  }

  /** Runs with each record, once the parts exist. */
  protected dataChanged(): void {}

  protected override onSkin(): void {
    if (this.record !== undefined) this.draw()
  }

  private draw(): void {
    this.refreshSkin()
    this.dataChanged()
  }
}
