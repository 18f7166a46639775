import { Container, type Texture, ViewContainer } from 'pixi.js'
import { Branch } from './Branch'
import { combine } from './colorMatrix'
import { Effects } from './Effects'
import { type Point, type Rectangle, settle } from './layout'
import { paintView } from './PaintPipe'

/** What a screen is made of. It keeps all it needs to be drawn; its PixiJS object exists only while it is on the stage. */
export class DisplayNode extends Branch {
  /** Views alive, for leak tests. */
  static views = 0

  view: Container | null = null
  /** Off: touches pass through the node itself, not through its children. */
  touchEnabled = true
  /** Off: touches do not look at the children. */
  touchChildren = true
  /** Pixels of the node for one of its view, which may count in pixels of a texture. Set before `placeView`. */
  viewUnitX = 1
  viewUnitY = 1

  private _alpha = 1
  private _visible = true
  private _paint = 0
  private _round = false
  private _effects: Effects | null = null
  /** How many nodes this one is the mask of: then it is not drawn itself. */
  private _masked = 0

  /** Makes the PixiJS object; called on each arrival on the stage. */
  protected createView(): Container {
    return new Container()
  }

  protected override moveView(): void {
    this.view?.position.set(this.ownX, this.ownY)
  }

  protected override placeView(): void {
    const view = this.view
    if (!view) return
    const { viewUnitX: unitX, viewUnitY: unitY } = this
    this.moveView()
    view.scale.set(this.scaleX * unitX, this.scaleY * unitY)
    view.pivot.set(unitX && this.anchorX / unitX, unitY && this.anchorY / unitY)
    view.angle = this.rotation
  }

  /** Draws the view through the colour matrices of the node and all above it. */
  protected paintView(matrix: number): void {
    if (this.view instanceof ViewContainer) paintView(this.view, matrix, this._round)
  }

  get alpha(): number {
    return this._alpha
  }

  set alpha(value: number) {
    if (value === this._alpha) return
    this._alpha = value
    if (this._effects) this._effects.apply()
    else if (this.view) this.view.alpha = value
  }

  get visible(): boolean {
    return this._visible
  }

  /** A hidden node costs no drawing and keeps its place in layouts. */
  set visible(value: boolean) {
    if (value === this._visible) return
    this._visible = value
    this.parent?.showChild(this)
  }

  /** Neither it nor anything that holds it is hidden. */
  get inSight(): boolean {
    return this._visible && (this.parent?.inSight ?? this.onStage)
  }

  get present(): boolean {
    return this._visible && this.includeInLayout
  }

  /** Shows the node, or takes it away together with its place. */
  set present(value: boolean) {
    this.visible = this.includeInLayout = value
  }

  /** Number of the `colorMatrix` for the node and all below it; 0 for none. */
  get paint(): number {
    return this._paint
  }

  set paint(value: number) {
    if (value === this._paint) return
    this._paint = value
    this._repaint()
  }

  /** For pictures: cut to the ellipse that the picture fills. Unlike a mask it costs nothing. */
  get round(): boolean {
    return this._round
  }

  set round(value: boolean) {
    this._round = value
    this._repaint()
  }

  /** Only this rectangle of the node's own coordinates is drawn. To change it, assign a new one. */
  get clip(): Rectangle | null {
    return this._effects?.clip ?? null
  }

  set clip(value: Rectangle | null) {
    this._setEffect('clip', value)
  }

  /** Only what lies under the opaque part of this node's picture is drawn. A mask is not drawn itself; it may stand anywhere. */
  get mask(): DisplayNode | null {
    return this._effects?.mask ?? null
  }

  set mask(value: DisplayNode | null) {
    const old = this.mask
    if (value === old) return
    if (old) old._countMasked(-1)
    if (value) value._countMasked(1)
    this._setEffect('mask', value)
  }

  /** Overlapping parts do not show through each other while the node fades. Costs a drawing of its own. */
  get fadeAsOne(): boolean {
    return this._effects?.fadeAsOne ?? false
  }

  set fadeAsOne(value: boolean) {
    this._setEffect('fadeAsOne', value)
  }

  /** What the node cuts out as a mask. */
  get maskTexture(): Texture | null {
    return null
  }

  private _setEffect<K extends 'clip' | 'mask' | 'fadeAsOne'>(key: K, value: Effects[K]): void {
    if (!this._effects && !value) return
    this._effects ??= new Effects(this)
    this._effects[key] = value
    this._effects.apply()
  }

  private _countMasked(change: number): void {
    this._masked += change
    this.parent?.showChild(this)
  }

  /** For what this node is the mask of: without a parent nobody else would load its picture and lay it out. */
  standBy(): void {
    if (this.parent) return
    if (!this.view) this._makeView(0)
    this.validateNow()
  }

  standDown(): void {
    if (!this.parent) this._dropView()
  }

  /** A mask has a view like others, which loads its picture; it only is not shown. */
  private get _hasView(): boolean {
    return this._visible || this._masked > 0
  }

  private get _drawn(): boolean {
    return this._visible && !this._masked
  }

  /** The node at this point of its own coordinates, or nothing. May be replaced on any object. */
  hitTest(x: number, y: number): DisplayNode | null {
    if (this.touchChildren) {
      for (let i = this.children.length - 1; i >= 0; i--) {
        const child = this.children[i]
        const hit = child ? child._hitFromParent(x, y) : null
        if (hit) return hit
      }
    }
    return this.hitSelf(x, y) ? this : null
  }

  /** Groups are hit only through their children. */
  protected hitSelf(_x: number, _y: number): boolean {
    return false
  }

  private _hitFromParent(x: number, y: number): DisplayNode | null {
    if (!this._drawn || !this.scaleX || !this.scaleY) return null
    const point = this._fromParent(x, y)
    const hit = this.hitTest(point.x, point.y)
    return hit === this && !this.touchEnabled ? null : hit
  }

  toLocal(stageX: number, stageY: number): Point {
    settle(this)
    const path: DisplayNode[] = []
    for (let node: DisplayNode = this; node.parent; node = node.parent) path.push(node)
    return path.reduceRight<Point>((point, node) => node._fromParent(point.x, point.y), { x: stageX, y: stageY })
  }

  toStage(x: number, y: number): Point {
    settle(this)
    let point = { x, y }
    for (let node: DisplayNode = this; node.parent; node = node.parent) point = node.toParent(point)
    return point
  }

  private _fromParent(parentX: number, parentY: number): Point {
    const angle = (-this.rotation * Math.PI) / 180
    const cos = Math.cos(angle)
    const sin = Math.sin(angle)
    const x = parentX - this.ownX
    const y = parentY - this.ownY
    return {
      x: (x * cos - y * sin) / this.scaleX + this.anchorX,
      y: (x * sin + y * cos) / this.scaleY + this.anchorY,
    }
  }

  toParent(point: Point): Point {
    const angle = (this.rotation * Math.PI) / 180
    const cos = Math.cos(angle)
    const sin = Math.sin(angle)
    const x = (point.x - this.anchorX) * this.scaleX
    const y = (point.y - this.anchorY) * this.scaleY
    return { x: x * cos - y * sin + this.ownX, y: x * sin + y * cos + this.ownY }
  }

  /** Makes the views of the node and all that is shown below it. `outer` is the colour matrix of what is above. */
  private _makeView(outer: number): Container {
    const view = this.createView()
    const matrix = combine(outer, this._paint)
    this.view = view
    DisplayNode.views++
    view.alpha = this._alpha
    this.placeView()
    this.paintView(matrix)
    this._effects?.apply()
    for (const child of this.children) {
      if (!child._hasView) continue
      const below = child._makeView(matrix)
      if (child._drawn) view.addChild(below)
    }
    return view
  }

  /** Destroys the views of the node and of all below it, also of hidden ones, which have no parent. */
  private _dropView(): void {
    const view = this.view
    if (!view) return
    this.view = null
    DisplayNode.views--
    this._effects?.drop()
    if (!view.destroyed) view.destroy({ children: true })
    for (const child of this.children) child._dropView()
  }

  /** For a node that needs another kind of PixiJS object now. */
  protected renewView(): void {
    this._dropView()
    this.parent?.showChild(this)
  }

  private get _outerPaint(): number {
    const above = this.parent
    return above ? combine(above._outerPaint, above._paint) : 0
  }

  private _repaint(): void {
    this._paintBelow(this._outerPaint)
  }

  private _paintBelow(outer: number): void {
    if (!this.view) return
    const matrix = combine(outer, this._paint)
    this.paintView(matrix)
    for (const child of this.children) child._paintBelow(matrix)
  }

  protected override showChild(child: DisplayNode): void {
    if (!this.view) return
    if (child._hasView && !child.view) child._makeView(child._outerPaint)
    else if (child._drawn) child._repaint()
    if (!child._drawn) child.view?.removeFromParent()
    else if (child.view && child.view.parent !== this.view) this.view.addChildAt(child.view, this._viewIndex(child))
  }

  protected override dropChild(child: DisplayNode, next: DisplayNode | null): void {
    if (next?.view) child.view?.removeFromParent()
    else child._dropView()
  }

  protected override restack(child: DisplayNode): void {
    if (child.view?.parent) this.view?.setChildIndex(child.view, this._viewIndex(child))
  }

  /** Hidden children have no view here, so the indexes differ. */
  private _viewIndex(child: DisplayNode): number {
    let index = 0
    for (const each of this.children) {
      if (each === child) break
      if (each.view?.parent) index++
    }
    return index
  }
}
