import { Component } from '../skin/Component'
import { idsOf } from './idsOf'
import { showState } from './showState'
import { wordsOn } from './wordsOn'

/** A row of a list. It is handed one record after another and keeps its place on the stage. */
export class ListItem<T = unknown> extends Component {
  private place = -1
  private record: T | undefined
  private chosen = false

  /** Place of the record in the list. */
  get itemIndex(): number {
    return this.place
  }

  set itemIndex(value: number) {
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

  /** Whom or what its record is about. Where one more tap may as well mean the next record, a class says nothing. */
  get about(): string {
    return idsOf(this.record) || wordsOn(this)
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
