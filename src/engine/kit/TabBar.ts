import { tween } from '../motion/tween'
import { List } from './List'
import { HorizontalLayout } from './layouts/HorizontalLayout'

/** How long a scroller takes to bring the chosen tab into view, in ms. */
const SLIDE = 200

/** A list in a row of which one is always chosen, at first the first. In a scroller, the chosen one stays in view. */
export class TabBar<T = unknown> extends List<T> {
  /** What tells a tab from the others, also when they change. By default its place. */
  keyOf = (_tab: T | undefined, index: number): unknown => index
  /** The tab that was last brought into view. */
  private revealed = -1

  constructor() {
    super()
    this.layout = Object.assign(new HorizontalLayout(), { gap: 8 })
  }

  override get data(): readonly T[] {
    return super.data
  }

  override set data(records: readonly T[]) {
    const before = this.selectedIndex
    super.data = records
    if (this.selectedIndex < 0) this.selectedIndex = Math.max(0, Math.min(before, records.length - 1))
  }

  /** The tab that she sees. Given back, it is chosen as by a finger, so that its view may refuse it; one that has gone is not. */
  get whereabouts(): unknown {
    return this.keyOf(this.selectedItem, this.selectedIndex)
  }

  set whereabouts(key: unknown) {
    const index = this.data.findIndex((tab, place) => this.keyOf(tab, place) === key)
    if (index >= 0 && index !== this.selectedIndex) this.tap(index)
  }

  protected override showSelection(): void {
    super.showSelection()
    if (this.selectedIndex !== this.revealed) this.onceShown(this.reveal, this)
  }

  private reveal(): void {
    const { scroller, revealed, selectedIndex } = this
    const tab = this.element(selectedIndex)
    this.revealed = selectedIndex
    if (!scroller || !tab) return
    const { width, scrollH, endH } = scroller
    if (tab.x >= scrollH && tab.x + tab.width <= scrollH + width) return
    const middle = tab.x + (tab.width - width) / 2
    tween(scroller).to({ scrollH: Math.max(0, Math.min(middle, endH)) }, revealed < 0 ? 0 : SLIDE, 'out')
  }
}
