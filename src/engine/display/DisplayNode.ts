import { Container } from 'pixi.js'
import { Branch } from './Branch'
import { settle } from './layout'

export interface Point {
  x: number
  y: number
}

/**
 * What a screen is made of. It keeps all it needs to be drawn; its PixiJS object, `view`, exists only while it is on the stage.
 */
export class DisplayNode extends Branch {
  view: Container | null = null
  /** Off: touches pass through the node itself, not through its children. */
  touchEnabled = true
  /** Off: touches do not look at the children. */
  touchChildren = true

  private _alpha = 1
  private _visible = true

  protected createView(): Container {
    return new Container()
  }

  protected override placeView(): void {
    const view = this.view
    if (!view) return
    view.position.set(this.ownX, this.ownY)
    view.scale.set(this.scaleX, this.scaleY)
    view.pivot.set(this.anchorX, this.anchorY)
    view.angle = this.rotation
  }

  get alpha(): number {
    return this._alpha
  }

  set alpha(value: number) {
    this._alpha = value
    if (this.view) this.view.alpha = value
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

  /** The node at this point of its own coordinates, or nothing. May be replaced on any object. */
  hitTest(x: number, y: number): DisplayNode | null {
    if (this.touchChildren) {
      for (let i = this.children.length - 1; i >= 0; i--) {
        const hit = this.children[i]?.hitFromParent(x, y)
        if (hit) return hit
      }
    }
    return this.hitSelf(x, y) ? this : null
  }

  /** Groups are hit only through their children. */
  protected hitSelf(_x: number, _y: number): boolean {
    return false
  }

  private hitFromParent(x: number, y: number): DisplayNode | null {
    if (!this._visible || !this.scaleX || !this.scaleY) return null
    const point = this.fromParent(x, y)
    const hit = this.hitTest(point.x, point.y)
    return hit === this && !this.touchEnabled ? null : hit
  }

  toLocal(stageX: number, stageY: number): Point {
    if (!this.parent) return { x: stageX, y: stageY }
    const point = this.parent.toLocal(stageX, stageY)
    return this.fromParent(point.x, point.y)
  }

  toStage(x: number, y: number): Point {
    settle(this)
    let point = { x, y }
    for (let node: DisplayNode = this; node.parent; node = node.parent) point = node.toParent(point)
    return point
  }

  private fromParent(parentX: number, parentY: number): Point {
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

  private toParent(point: Point): Point {
    const angle = (this.rotation * Math.PI) / 180
    const cos = Math.cos(angle)
    const sin = Math.sin(angle)
    const x = (point.x - this.anchorX) * this.scaleX
    const y = (point.y - this.anchorY) * this.scaleY
    return { x: x * cos - y * sin + this.ownX, y: x * sin + y * cos + this.ownY }
  }

  /** Makes the drawn objects of the node and all that is shown below it. */
  private makeView(): Container {
    const view = this.createView()
    this.view = view
    view.alpha = this._alpha
    this.placeView()
    for (const child of this.children) if (child._visible) view.addChild(child.makeView())
    return view
  }

  private forgetView(): void {
    this.view = null
    for (const child of this.children) child.forgetView()
  }

  protected override showChild(child: DisplayNode): void {
    if (!this.view) return
    if (child._visible) this.view.addChildAt(child.view ?? child.makeView(), this.viewIndex(child))
    else child.view?.removeFromParent()
  }

  protected override dropChild(child: DisplayNode, soon: boolean): void {
    const view = child.view
    if (soon) return void view?.removeFromParent()
    child.forgetView()
    view?.destroy({ children: true })
  }

  protected override restack(child: DisplayNode): void {
    if (child.view?.parent) this.view?.setChildIndex(child.view, this.viewIndex(child))
  }

  /** Hidden children have no drawn object here, so the indexes differ. */
  private viewIndex(child: DisplayNode): number {
    let index = 0
    for (const each of this.children) {
      if (each === child) break
      if (each.view?.parent) index++
    }
    return index
  }
}
