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
  private _x = 0
  private _y = 0
  private _scaleX = 1
  private _scaleY = 1
  private _rotation = 0
  private _anchorX = 0
  private _anchorY = 0
  private _explicitWidth: number | null = null
  private _explicitHeight: number | null = null
  private _minWidth = 0
  private _maxWidth: number | null = null
  private _minHeight = 0
  private _maxHeight: number | null = null
  private _left: number | null = null
  private _right: number | null = null
  private _top: number | null = null
  private _bottom: number | null = null
  private _horizontalCenter: number | null = null
  private _verticalCenter: number | null = null
  private _includeInLayout = true
  private _layout: Layout | null = null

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
    const moved = x !== this._x || y !== this._y
    this.stale &= ~OWN
    this._x = x
    this._y = y
    if (width !== this.boxWidth || height !== this.boxHeight) {
      this.boxWidth = width
      this.boxHeight = height
      this.stale |= PLACE
      this._displace()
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
    if (this.automatic) this._changed()
  }

  /** The children must be placed again. */
  invalidateLayout(): void {
    this._displace()
    invalidate(this as unknown as DisplayNode)
  }

  /** Does a size follow what the node holds? */
  get automatic(): boolean {
    return this._explicitWidth === null || this._explicitHeight === null
  }

  get constrained(): boolean {
    return !(
      this._left === null &&
      this._right === null &&
      this._top === null &&
      this._bottom === null &&
      this._horizontalCenter === null &&
      this._verticalCenter === null
    )
  }

  /** x and y as they stand, without settling. */
  get ownX(): number {
    return this._x
  }

  get ownY(): number {
    return this._y
  }

  get x(): number {
    if (this._held) settle(this)
    return this._x
  }

  set x(value: number) {
    const next = numberOr(value, this._x)
    if (next === this._x) return
    this._x = next
    this.moveView()
    this._tellParent()
  }

  get y(): number {
    if (this._held) settle(this)
    return this._y
  }

  set y(value: number) {
    const next = numberOr(value, this._y)
    if (next === this._y) return
    this._y = next
    this.moveView()
    this._tellParent()
  }

  get width(): number {
    settle(this)
    return this.boxWidth
  }

  /** `NaN`, null or undefined make it follow the content again. */
  set width(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._explicitWidth) return
    this._explicitWidth = next
    this._resized()
  }

  get height(): number {
    settle(this)
    return this.boxHeight
  }

  set height(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._explicitHeight) return
    this._explicitHeight = next
    this._resized()
  }

  get explicitWidth(): number {
    return this._explicitWidth ?? UNSET
  }

  get explicitHeight(): number {
    return this._explicitHeight ?? UNSET
  }

  get scaleX(): number {
    return this._scaleX
  }

  set scaleX(value: number) {
    const next = numberOr(value, this._scaleX)
    if (next === this._scaleX) return
    this._scaleX = next
    this.placeView()
    this._tellParent()
  }

  get scaleY(): number {
    return this._scaleY
  }

  set scaleY(value: number) {
    const next = numberOr(value, this._scaleY)
    if (next === this._scaleY) return
    this._scaleY = next
    this.placeView()
    this._tellParent()
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation
  }

  set rotation(value: number) {
    const next = numberOr(value, this._rotation)
    if (next === this._rotation) return
    this._rotation = next
    this.placeView()
    this._tellParent()
  }

  get anchorX(): number {
    return this._anchorX
  }

  set anchorX(value: number) {
    const next = numberOr(value, this._anchorX)
    if (next === this._anchorX) return
    this._anchorX = next
    this.placeView()
    this._tellParent()
  }

  get anchorY(): number {
    return this._anchorY
  }

  set anchorY(value: number) {
    const next = numberOr(value, this._anchorY)
    if (next === this._anchorY) return
    this._anchorY = next
    this.placeView()
    this._tellParent()
  }

  get left(): number {
    return this._left ?? UNSET
  }

  set left(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._left) return
    this._left = next
    this._changed()
  }

  get right(): number {
    return this._right ?? UNSET
  }

  set right(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._right) return
    this._right = next
    this._changed()
  }

  get top(): number {
    return this._top ?? UNSET
  }

  set top(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._top) return
    this._top = next
    this._changed()
  }

  get bottom(): number {
    return this._bottom ?? UNSET
  }

  set bottom(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._bottom) return
    this._bottom = next
    this._changed()
  }

  get horizontalCenter(): number {
    return this._horizontalCenter ?? UNSET
  }

  set horizontalCenter(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._horizontalCenter) return
    this._horizontalCenter = next
    this._changed()
  }

  get verticalCenter(): number {
    return this._verticalCenter ?? UNSET
  }

  set verticalCenter(value: number | Unset) {
    const next = numberOr(value, null)
    if (next === this._verticalCenter) return
    this._verticalCenter = next
    this._changed()
  }

  get minWidth(): number {
    return this._minWidth
  }

  set minWidth(value: number | Unset) {
    this._minWidth = numberOr(value, 0)
    this._resized()
  }

  get maxWidth(): number {
    return this._maxWidth ?? Number.POSITIVE_INFINITY
  }

  set maxWidth(value: number | Unset) {
    this._maxWidth = numberOr(value, null)
    this._resized()
  }

  get minHeight(): number {
    return this._minHeight
  }

  set minHeight(value: number | Unset) {
    this._minHeight = numberOr(value, 0)
    this._resized()
  }

  get maxHeight(): number {
    return this._maxHeight ?? Number.POSITIVE_INFINITY
  }

  set maxHeight(value: number | Unset) {
    this._maxHeight = numberOr(value, null)
    this._resized()
  }

  get includeInLayout(): boolean {
    return this._includeInLayout
  }

  set includeInLayout(value: boolean) {
    if (value === this._includeInLayout) return
    this._includeInLayout = value
    this._changed()
  }

  /** Places the children instead of their constraints. */
  get layout(): Layout | null {
    return this._layout
  }

  set layout(value: Layout | null) {
    if (value === this._layout) return
    this._layout = value
    this.invalidateLayout()
  }

  /** Does somebody else decide where the node stands? */
  private get _held(): boolean {
    return this.constrained || !!this.parent?.layout
  }

  private _changed(): void {
    this.stale |= OWN
    invalidate(this.parent)
  }

  /** All children must be placed again, not only those that changed. */
  private _displace(): void {
    for (const child of this.children) child.stale |= OWN
  }

  /** A free node that moves in a group of fixed size concerns nobody. */
  private _tellParent(): void {
    const parent = this.parent
    if (parent && (parent.automatic || this._held)) this._changed()
  }

  private _resized(): void {
    this.stale |= PLACE | SIZE
    this._displace()
    this._changed()
  }
}
