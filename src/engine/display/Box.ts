import type { DisplayNode } from './DisplayNode'
import { Emitter } from './Emitter'
import { invalidate, type Layout, measureChildren, PLACE, place, SIZE, settle } from './layout'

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
  /** What the layout still has to do here. */
  stale = PLACE | SIZE

  private _x = 0
  private _y = 0
  private _scaleX = 1
  private _scaleY = 1
  private _rotation = 0
  private _anchorX = 0
  private _anchorY = 0
  private _explicitWidth = UNSET
  private _explicitHeight = UNSET
  private _minWidth = 0
  private _maxWidth = Number.POSITIVE_INFINITY
  private _minHeight = 0
  private _maxHeight = Number.POSITIVE_INFINITY
  private _left = UNSET
  private _right = UNSET
  private _top = UNSET
  private _bottom = UNSET
  private _horizontalCenter = UNSET
  private _verticalCenter = UNSET
  private _includeInLayout = true
  private _layout: Layout | null = null

  /** The drawn object follows place, scale, anchor, rotation and size. */
  protected abstract placeView(): void

  /** Sets `measuredWidth` and `measuredHeight`. */
  measure(): void {
    measureChildren(this)
  }

  /** Places the children. */
  arrange(): void {
    for (const child of this.children) if (child.includeInLayout) place(child, this.boxWidth, this.boxHeight)
  }

  /** For layouts: the final place and size. */
  setBox(x: number, y: number, width: number, height: number): void {
    const resized = width !== this.boxWidth || height !== this.boxHeight
    if (!resized && x === this._x && y === this._y) return
    this._x = x
    this._y = y
    if (resized) {
      this.boxWidth = width
      this.boxHeight = height
      this.stale |= PLACE
    }
    this.placeView()
  }

  /** Lays out at once instead of before the next frame. */
  validateNow(): void {
    settle(this)
  }

  /** The natural size changed: a picture arrived, a text was set. */
  invalidateSize(): void {
    this.stale |= SIZE
    if (this.automatic) invalidate(this.parent)
  }

  /** The children must be placed again. */
  invalidateLayout(): void {
    invalidate(this as unknown as DisplayNode)
  }

  /** Does a size follow what the node holds? */
  get automatic(): boolean {
    return Number.isNaN(this._explicitWidth) || Number.isNaN(this._explicitHeight)
  }

  get constrained(): boolean {
    return !(
      Number.isNaN(this._left) &&
      Number.isNaN(this._right) &&
      Number.isNaN(this._top) &&
      Number.isNaN(this._bottom) &&
      Number.isNaN(this._horizontalCenter) &&
      Number.isNaN(this._verticalCenter)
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
    if (this.held) settle(this)
    return this._x
  }

  set x(value: number) {
    if (value === this._x) return
    this._x = value
    this.moved()
  }

  get y(): number {
    if (this.held) settle(this)
    return this._y
  }

  set y(value: number) {
    if (value === this._y) return
    this._y = value
    this.moved()
  }

  get width(): number {
    settle(this)
    return this.boxWidth
  }

  /** `NaN`, null or undefined make it follow the content again. */
  set width(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._explicitWidth)) return
    this._explicitWidth = next
    this.resized()
  }

  get height(): number {
    settle(this)
    return this.boxHeight
  }

  set height(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._explicitHeight)) return
    this._explicitHeight = next
    this.resized()
  }

  get explicitWidth(): number {
    return this._explicitWidth
  }

  get explicitHeight(): number {
    return this._explicitHeight
  }

  get scaleX(): number {
    return this._scaleX
  }

  set scaleX(value: number) {
    if (value === this._scaleX) return
    this._scaleX = value
    this.turned()
  }

  get scaleY(): number {
    return this._scaleY
  }

  set scaleY(value: number) {
    if (value === this._scaleY) return
    this._scaleY = value
    this.turned()
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation
  }

  set rotation(value: number) {
    if (value === this._rotation) return
    this._rotation = value
    this.turned()
  }

  get anchorX(): number {
    return this._anchorX
  }

  set anchorX(value: number) {
    if (value === this._anchorX) return
    this._anchorX = value
    this.turned()
  }

  get anchorY(): number {
    return this._anchorY
  }

  set anchorY(value: number) {
    if (value === this._anchorY) return
    this._anchorY = value
    this.turned()
  }

  get left(): number {
    return this._left
  }

  set left(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._left)) return
    this._left = next
    invalidate(this.parent)
  }

  get right(): number {
    return this._right
  }

  set right(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._right)) return
    this._right = next
    invalidate(this.parent)
  }

  get top(): number {
    return this._top
  }

  set top(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._top)) return
    this._top = next
    invalidate(this.parent)
  }

  get bottom(): number {
    return this._bottom
  }

  set bottom(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._bottom)) return
    this._bottom = next
    invalidate(this.parent)
  }

  get horizontalCenter(): number {
    return this._horizontalCenter
  }

  set horizontalCenter(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._horizontalCenter)) return
    this._horizontalCenter = next
    invalidate(this.parent)
  }

  get verticalCenter(): number {
    return this._verticalCenter
  }

  set verticalCenter(value: number | Unset) {
    const next = value ?? UNSET
    if (Object.is(next, this._verticalCenter)) return
    this._verticalCenter = next
    invalidate(this.parent)
  }

  get minWidth(): number {
    return this._minWidth
  }

  set minWidth(value: number | Unset) {
    this._minWidth = value ?? 0
    this.resized()
  }

  get maxWidth(): number {
    return this._maxWidth
  }

  set maxWidth(value: number | Unset) {
    this._maxWidth = value ?? Number.POSITIVE_INFINITY
    this.resized()
  }

  get minHeight(): number {
    return this._minHeight
  }

  set minHeight(value: number | Unset) {
    this._minHeight = value ?? 0
    this.resized()
  }

  get maxHeight(): number {
    return this._maxHeight
  }

  set maxHeight(value: number | Unset) {
    this._maxHeight = value ?? Number.POSITIVE_INFINITY
    this.resized()
  }

  get includeInLayout(): boolean {
    return this._includeInLayout
  }

  set includeInLayout(value: boolean) {
    if (value === this._includeInLayout) return
    this._includeInLayout = value
    invalidate(this.parent)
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
  private get held(): boolean {
    return this.constrained || !!this.parent?.layout
  }

  private moved(): void {
    this.placeView()
    const parent = this.parent
    if (parent && (parent.automatic || this.held)) invalidate(parent)
  }

  private turned(): void {
    this.moved()
  }

  private resized(): void {
    this.stale |= PLACE | SIZE
    invalidate(this.parent)
  }
}
