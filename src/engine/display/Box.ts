import type { DisplayNode } from './DisplayNode'
import { Emitter } from './Emitter'
import { invalidate, type Layout, measureChildren, OWN, PLACE, place, SIZE, settle } from './layout'
import { numberOr } from './numberOr'

type Unset = null | undefined

const UNSET = Number.NaN

/**
 * Size, place and constraints. Sizes are unscaled, anchors are pixels of the node, a constraint that is not set reads `NaN`.
 * Reading a size or a place settles the layout first; so write everything, then read.
 */
export abstract class Box extends Emitter {
  parent: DisplayNode | null = null
  readonly children: DisplayNode[] = []
  /** Natural size; `measure` sets it. */
  measuredWidth = 0
  measuredHeight = 0
  /** Size as last laid out. For layouts and drawing; others read `width` and `height`. */
  boxWidth = 0
  boxHeight = 0
  /** What it needs of its parent, as last measured; null while layouts leave it out. */
  needWidth: number | null = null
  needHeight: number | null = null
  /** Between a top and a bottom it is no higher than its content. Set it before the first layout. */
  snug = false
  /** What the layout still has to do here. */
  stale = PLACE | SIZE | OWN

  // What is not set is null: a field that begins with `NaN` keeps even whole numbers outside the node, where each frame fetches them.
  #x = 0
  #y = 0
  #scaleX = 1
  #scaleY = 1
  #rotation = 0
  #anchorX = 0
  #anchorY = 0
  #explicitWidth: number | null = null
  #explicitHeight: number | null = null
  #minWidth = 0
  #maxWidth: number | null = null
  #minHeight = 0
  #maxHeight: number | null = null
  #left: number | null = null
  #right: number | null = null
  #top: number | null = null
  #bottom: number | null = null
  #horizontalCenter: number | null = null
  #verticalCenter: number | null = null
  #includeInLayout = true
  #layout: Layout | null = null

  /** The drawn object follows all of this. */
  protected abstract placeView(): void
  /** The drawn object follows x and y alone. */
  protected abstract moveView(): void

  /** Sets `measuredWidth` and `measuredHeight`. */
  measure(): void {
    measureChildren(this)
  }

  /** Places the children that must be. */
  arrange(): void {
    for (const child of this.children)
      if (child.stale & OWN && child.includeInLayout) place(child, this.boxWidth, this.boxHeight)
  }

  /** For layouts: the final place and size. */
  setBox(x: number, y: number, width: number, height: number): void {
    const moved = x !== this.#x || y !== this.#y
    this.stale &= ~OWN
    this.#x = x
    this.#y = y
    if (width !== this.boxWidth || height !== this.boxHeight) {
      this.boxWidth = width
      this.boxHeight = height
      this.stale |= PLACE
      this.#displace()
      this.placeView()
    } else if (moved) this.moveView()
  }

  /** Lays out at once instead of before the next frame. */
  validateNow(): void {
    settle(this)
  }

  /** The natural size changed: a picture arrived, a text was set. */
  invalidateSize(): void {
    this.stale |= SIZE
    if (this.automatic) this.#changed()
  }

  /** The children must be placed again. */
  invalidateLayout(): void {
    this.#displace()
    invalidate(this as unknown as DisplayNode)
  }

  /** Does a size follow what the node holds? */
  get automatic(): boolean {
    return this.#explicitWidth === null || this.#explicitHeight === null
  }

  get constrained(): boolean {
    return !(
      this.#left === null &&
      this.#right === null &&
      this.#top === null &&
      this.#bottom === null &&
      this.#horizontalCenter === null &&
      this.#verticalCenter === null
    )
  }

  /** x and y as they stand, without settling. */
  get ownX(): number {
    return this.#x
  }

  get ownY(): number {
    return this.#y
  }

  get x(): number {
    if (this.#held) settle(this)
    return this.#x
  }

  set x(value: number) {
    const next = numberOr(value, this.#x)
    if (next === this.#x) return
    this.#x = next
    this.moveView()
    this.#tellParent()
  }

  get y(): number {
    if (this.#held) settle(this)
    return this.#y
  }

  set y(value: number) {
    const next = numberOr(value, this.#y)
    if (next === this.#y) return
    this.#y = next
    this.moveView()
    this.#tellParent()
  }

  get width(): number {
    settle(this)
    return this.boxWidth
  }

  /** `NaN`, null or undefined make it follow the content again. */
  set width(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#explicitWidth) return
    this.#explicitWidth = next
    this.#resized()
  }

  get height(): number {
    settle(this)
    return this.boxHeight
  }

  set height(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#explicitHeight) return
    this.#explicitHeight = next
    this.#resized()
  }

  get explicitWidth(): number {
    return this.#explicitWidth ?? UNSET
  }

  get explicitHeight(): number {
    return this.#explicitHeight ?? UNSET
  }

  get scaleX(): number {
    return this.#scaleX
  }

  set scaleX(value: number) {
    const next = numberOr(value, this.#scaleX)
    if (next === this.#scaleX) return
    this.#scaleX = next
    this.placeView()
    this.#tellParent()
  }

  get scaleY(): number {
    return this.#scaleY
  }

  set scaleY(value: number) {
    const next = numberOr(value, this.#scaleY)
    if (next === this.#scaleY) return
    this.#scaleY = next
    this.placeView()
    this.#tellParent()
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this.#rotation
  }

  set rotation(value: number) {
    const next = numberOr(value, this.#rotation)
    if (next === this.#rotation) return
    this.#rotation = next
    this.placeView()
    this.#tellParent()
  }

  get anchorX(): number {
    return this.#anchorX
  }

  set anchorX(value: number) {
    const next = numberOr(value, this.#anchorX)
    if (next === this.#anchorX) return
    this.#anchorX = next
    this.placeView()
    this.#tellParent()
  }

  get anchorY(): number {
    return this.#anchorY
  }

  set anchorY(value: number) {
    const next = numberOr(value, this.#anchorY)
    if (next === this.#anchorY) return
    this.#anchorY = next
    this.placeView()
    this.#tellParent()
  }

  get left(): number {
    return this.#left ?? UNSET
  }

  set left(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#left) return
    this.#left = next
    this.#changed()
  }

  get right(): number {
    return this.#right ?? UNSET
  }

  set right(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#right) return
    this.#right = next
    this.#changed()
  }

  get top(): number {
    return this.#top ?? UNSET
  }

  set top(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#top) return
    this.#top = next
    this.#changed()
  }

  get bottom(): number {
    return this.#bottom ?? UNSET
  }

  set bottom(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#bottom) return
    this.#bottom = next
    this.#changed()
  }

  get horizontalCenter(): number {
    return this.#horizontalCenter ?? UNSET
  }

  set horizontalCenter(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#horizontalCenter) return
    this.#horizontalCenter = next
    this.#changed()
  }

  get verticalCenter(): number {
    return this.#verticalCenter ?? UNSET
  }

  set verticalCenter(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this.#verticalCenter) return
    this.#verticalCenter = next
    this.#changed()
  }

  get minWidth(): number {
    return this.#minWidth
  }

  set minWidth(value: number | Unset) {
    this.#minWidth = numberOr(value, 0)
    this.#resized()
  }

  get maxWidth(): number {
    return this.#maxWidth ?? Number.POSITIVE_INFINITY
  }

  set maxWidth(value: number | Unset) {
    this.#maxWidth = numberOr(value, null)
    this.#resized()
  }

  get minHeight(): number {
    return this.#minHeight
  }

  set minHeight(value: number | Unset) {
    this.#minHeight = numberOr(value, 0)
    this.#resized()
  }

  get maxHeight(): number {
    return this.#maxHeight ?? Number.POSITIVE_INFINITY
  }

  set maxHeight(value: number | Unset) {
    this.#maxHeight = numberOr(value, null)
    this.#resized()
  }

  get includeInLayout(): boolean {
    return this.#includeInLayout
  }

  set includeInLayout(value: boolean) {
    if (value === this.#includeInLayout) return
    this.#includeInLayout = value
    this.#changed()
  }

  /** Places the children instead of their constraints. */
  get layout(): Layout | null {
    return this.#layout
  }

  set layout(value: Layout | null) {
    if (value === this.#layout) return
    this.#layout = value
    this.invalidateLayout()
  }

  /** Does somebody else decide where the node stands? */
  get #held(): boolean {
    return this.constrained || !!this.parent?.layout
  }

  #changed(): void {
    this.stale |= OWN
    invalidate(this.parent)
  }

  /** All children must be placed again, not only those that changed. */
  #displace(): void {
    for (const child of this.children) child.stale |= OWN
  }

  /** A free node that moves in a group of fixed size concerns nobody. */
  #tellParent(): void {
    const parent = this.parent
    if (parent && (parent.automatic || this.#held)) this.#changed()
  }

  #resized(): void {
    this.stale |= PLACE | SIZE
    this.#displace()
    this.#changed()
  }
}
