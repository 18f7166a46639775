import { app } from '../app'
import type { Box } from '../display/Box'
import { DisplayNode } from '../display/DisplayNode'
import type { NodeEvent } from '../display/NodeEvent'
import type { Skin } from '../skin/Skin'
import { ListEvent } from './ListEvent'
import { ListItem } from './ListItem'
import { LineLayout, type Sparse } from './layouts/LineLayout'
import { VerticalLayout } from './layouts/VerticalLayout'
import { matchRows } from './matchRows'
import { type ScrollContent, Scroller } from './Scroller'
import { Selection } from './Selection'

/** What hangs out of a row is drawn up to this far, in pixels. */
const MARGIN = 200
/** Rounds of building and measuring until a virtual list fills its window. */
const MOST_ROUNDS = 8

/**
 * Shows a row for each record. Rows are there when the call that sets the records returns; they change their records in
 * place and leave the stage only with the list or when another class of rows is wanted.
 *
 * Only a player's choice is told: 'changing', which a listener may prevent while the new choice is already readable,
 * then 'change', then 'itemTap'. A tap on the chosen row is an 'itemTap' alone.
 */
export class List<T = unknown> extends DisplayNode implements Sparse, ScrollContent {
  /** Builds only the rows in sight, for long lists directly in a scroller whose rows are never called one by one. */
  virtual = false
  /** Off: a new set of records is shown from its start. */
  keepScroll = true

  private records: readonly T[] = []
  private readonly selection = new Selection()
  private rowClass: (new () => ListItem<T>) | null = null
  private rowSkin: Skin | string = ''
  /** In the order of their records, from the first that is built. */
  private rows: ListItem<T>[] = []
  private spare: ListItem<T>[] = []
  private waiting: (() => void)[] = []

  constructor() {
    super()
    this.layout = new VerticalLayout()
  }

  // Records

  get data(): readonly T[] {
    return this.records
  }

  /** All rows are drawn anew, also for the same records. A chosen record that is still there stays chosen. */
  set data(records: readonly T[]) {
    const old = this.records
    this.records = [...records]
    this.selection.move((index) =>
      index >= old.length || records[index] === old[index] ? index : records.indexOf(old[index] as T),
    )
    if (!this.keepScroll && this.scroller) {
      this.scroller.scrollH = 0
      this.scroller.scrollV = 0
    }
    // Records that come or go out of sight change no row, but the list's length.
    if (this.virtual && records.length !== old.length) this.invalidateLayout()
    this.fill(true)
  }

  /** Draws one row anew, also for the same record. */
  replace(index: number, record: T): void {
    if (!(index in this.records)) return
    this.records = this.records.with(index, record)
    const row = this.element(index)
    if (row) row.data = record
  }

  /** The other rows stay as they are. */
  insert(index: number, ...records: T[]): void {
    this.splice(Math.max(0, Math.min(index, this.records.length)), 0, records)
  }

  remove(index: number, count = 1): void {
    if (index in this.records) this.splice(index, count, [])
  }

  private splice(index: number, count: number, records: T[]): void {
    this.records = this.records.toSpliced(index, count, ...records)
    const shift = records.length - count
    this.selection.move((chosen) => (chosen < index ? chosen : chosen < index + count ? -1 : chosen + shift))
    this.fill(false)
  }

  // Rows

  get renderer(): (new () => ListItem<T>) | null {
    return this.rowClass
  }

  /** The class of the rows. */
  set renderer(value: (new () => ListItem<T>) | null) {
    if (value === this.rowClass) return
    this.rowClass = value
    this.rebuild()
  }

  get rendererSkin(): Skin | string {
    return this.rowSkin
  }

  /** The rows wear it instead of their own. Without a `renderer` it draws the records by itself. */
  set rendererSkin(value: Skin | string) {
    if (value === this.rowSkin) return
    this.rowSkin = value
    this.rebuild()
  }

  /** The row of a record; null when it is not built. */
  element(index: number): ListItem<T> | null {
    return this.rows[index - (this.rows[0]?.itemIndex ?? 0)] ?? null
  }

  /** Calls `fn` once after the next layout, whether or not that changes anything or the list is to be seen. */
  onceShown(fn: () => void, owner: unknown = null): void {
    const call = () => {
      if (this.onStage) fn.call(owner)
    }
    if (this.onStage) app.stage.afterLayout(call)
    else this.waiting.push(call)
  }

  // Scrolling

  /** The scroller that the list is the content of. */
  get scroller(): Scroller | null {
    return this.parent instanceof Scroller ? this.parent : null
  }

  /** The scroll position that brings a row to the beginning of the window, as far as there is enough behind it. */
  positionOf(index: number): number {
    this.validateNow()
    const { layout, scroller } = this
    if (!scroller || !(layout instanceof LineLayout)) return 0
    return Math.min(layout.start(index), layout.downwards ? scroller.endV : scroller.endH)
  }

  scrollTo(index: number): void {
    const property = this.layout instanceof LineLayout && !this.layout.downwards ? 'scrollH' : 'scrollV'
    if (this.scroller) this.scroller[property] = this.positionOf(index)
  }

  /** Scrolls no farther than it takes to bring a row into the window. */
  bringIntoView(index: number): void {
    this.validateNow()
    const { layout, scroller } = this
    if (!scroller || !(layout instanceof LineLayout)) return
    const [property, size] = layout.downwards
      ? (['scrollV', scroller.boxHeight] as const)
      : (['scrollH', scroller.boxWidth] as const)
    const farthest = layout.start(index)
    const nearest = layout.end(index) - size
    scroller[property] = Math.min(farthest, Math.max(nearest, scroller[property]))
  }

  /** Back to its beginning, for records of another kind. */
  rewind(): void {
    this.scroller?.rewind()
  }

  // Selection

  get selectedIndex(): number {
    return this.selection.index
  }

  /** -1: none. */
  set selectedIndex(value: number) {
    this.selectedIndices = value < 0 ? [] : [value]
  }

  get selectedItem(): T | undefined {
    return this.records[this.selectedIndex]
  }

  set selectedItem(value: T | undefined) {
    this.selectedIndex = this.records.indexOf(value as T)
  }

  /** In the order of choice. */
  get selectedIndices(): readonly number[] {
    return this.selection.indices
  }

  set selectedIndices(value: readonly number[]) {
    this.selection.indices = value
    this.showSelection()
  }

  get multiple(): boolean {
    return this.selection.multiple
  }

  /** Taps add rows to the choice and take them off again. */
  set multiple(value: boolean) {
    this.selection.multiple = value
  }

  override hear(event: NodeEvent, capture = false): void {
    if (event.type === 'touchTap' && !capture) this.tapped(event.target)
    super.hear(event, capture)
  }

  private tapped(target: DisplayNode): void {
    const row = this.rows.find((each) => each.contains(target))
    if (row) this.tap(row.itemIndex)
  }

  /** Does what a finger on that row does. */
  protected tap(index: number): void {
    const item = this.records[index]
    if (this.multiple || index !== this.selectedIndex) this.choose(item, index)
    this.emit(new ListEvent('itemTap', item, index))
  }

  private choose(item: T | undefined, index: number): void {
    const before = this.selection.indices
    this.selection.indices = this.selection.tapped(index)
    const chosen = `${this.selection.indices}`
    const { prevented } = this.emit(new ListEvent('changing', item, index))
    if (`${this.selection.indices}` !== chosen) return
    if (prevented) this.selection.indices = before
    this.showSelection()
    if (!prevented) this.emit(new ListEvent('change', item, index))
  }

  protected showSelection(): void {
    for (const row of this.rows) row.selected = this.selection.has(row.itemIndex)
  }

  // Building

  get elementCount(): number {
    return this.records.length
  }

  elementIndex(element: Box): number {
    return element instanceof ListItem ? element.itemIndex : -1
  }

  protected override onAdded(): void {
    this.fill(true)
    for (const call of this.waiting.splice(0)) app.stage.afterLayout(call)
  }

  followWindow(): void {
    if (this.virtual) this.buildInSight()
    else this.drawInSight()
  }

  /** Rows far outside the window cost no drawing. */
  private drawInSight(): void {
    const { scroller, automatic } = this
    if (!scroller) return
    const { scrollH, scrollV, boxWidth, boxHeight } = scroller
    for (const { view, ownX, ownY, boxWidth: width, boxHeight: height } of this.rows) {
      const across = ownX + width > scrollH - MARGIN && ownX < scrollH + boxWidth + MARGIN
      const down = ownY + height > scrollV - MARGIN && ownY < scrollV + boxHeight + MARGIN
      if (view) view.culled = automatic && !(across && down)
    }
  }

  /** Rows above that turn out higher or lower than thought do not move those in sight. */
  private buildInSight(): void {
    const { layout, scroller } = this
    if (!scroller || !(layout instanceof LineLayout)) return
    const first = this.rows[0]?.itemIndex ?? 0
    const start = layout.start(first)
    for (let round = 0; round < MOST_ROUNDS && !this.fillsWindow; round++) {
      this.fill(false)
      this.validateNow()
    }
    const moved = this.element(first) ? layout.start(first) - start : 0
    if (moved) scroller.follow(layout.downwards ? 0 : moved, layout.downwards ? moved : 0)
  }

  private get fillsWindow(): boolean {
    const [from, to] = this.range()
    return to - from === this.rows.length && (from === to || from === this.rows[0]?.itemIndex)
  }

  /** The records whose rows are built: the first, and the one behind the last. */
  private range(): [number, number] {
    const { layout, scroller, elementCount: total } = this
    if (!this.virtual || !scroller || !(layout instanceof LineLayout)) return [0, total]
    const from = layout.downwards ? scroller.scrollV : scroller.scrollH
    const size = layout.downwards ? scroller.boxHeight : scroller.boxWidth
    const [first, end] = layout.range(from, from + size)
    return [Math.min(first, total), Math.min(end, total)]
  }

  /** Hands the records in range to rows. Those whose record stays are drawn anew only on request. */
  private fill(redraw: boolean): void {
    if (!this.onStage || !(this.rowClass || this.rowSkin)) return
    const [first, end] = this.range()
    const records = this.records.slice(first, end)
    const old = this.rows
    const matches = matchRows(
      old.map((row) => row.data),
      records,
    )
    const rows = matches.map((match) => old[match] ?? this.spare.pop() ?? this.makeRow())
    const kept = new Set(rows)
    for (const row of old) if (!kept.has(row)) this.hide(row)
    this.rows = rows
    for (const [place, row] of rows.entries()) {
      // What a row does with its record may have changed the list.
      if (this.rows !== rows) return
      this.show(row, place, first + place, redraw || row.data !== records[place])
    }
  }

  private show(row: ListItem<T>, place: number, index: number, redraw: boolean): void {
    const moved = this.virtual && row.itemIndex !== index
    const fresh = row.parent !== this || !row.includeInLayout
    row.itemIndex = index
    if (moved) this.invalidateLayout()
    row.selected = this.selection.has(index)
    if (redraw || moved || fresh) {
      row.present = true
      row.data = this.records[index]
    }
    if (this.children[place] !== row) this.addChildAt(row, place)
  }

  /** Rows that are not needed wait unseen, for a row that has left the stage is dead. */
  private hide(row: ListItem<T>): void {
    row.present = false
    this.spare.push(row)
  }

  private makeRow(): ListItem<T> {
    const row = new (this.rowClass ?? ListItem<T>)()
    if (this.rowSkin) row.skin = this.rowSkin
    return row
  }

  private rebuild(): void {
    for (const row of [...this.rows, ...this.spare]) this.removeChild(row)
    this.rows = []
    this.spare = []
    this.fill(true)
  }
}
