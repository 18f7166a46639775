import { Box } from './Box'
import type { DisplayNode } from './DisplayNode'
import { invalidate, OWN, PLACE } from './layout'
import type { Stage } from './Stage'

let serial = 0

/** Children, exactly those that were added, and life on the stage. Indexes beyond the ends mean the ends. */
export abstract class Branch extends Box {
  readonly hashCode = ++serial
  name = ''
  /** Has been told that it is on the stage. */
  onStage = false

  /** A child came, or was shown or hidden: its drawn object joins or leaves this one's. */
  protected abstract showChild(child: DisplayNode): void
  /** A child left, maybe for another parent. */
  protected abstract dropChild(child: DisplayNode, next: Branch | null): void
  protected abstract restack(child: DisplayNode): void

  /** For classes of the engine: they override these and never listen, so that `has` answers for callers only. */
  protected onAdded(): void {}
  protected onRemoved(): void {}

  get numChildren(): number {
    return this.children.length
  }

  get stage(): Stage | null {
    if (!this.onStage) return null
    let node = this as unknown as DisplayNode
    while (node.parent) node = node.parent
    return node as Stage
  }

  /** The place among its siblings, 0 at the back. Without a parent there is none, and setting it does nothing. */
  get zIndex(): number {
    return this.parent?.getChildIndex(this as unknown as DisplayNode) ?? 0
  }

  set zIndex(value: number) {
    this.parent?.setChildIndex(this as unknown as DisplayNode, value)
  }

  addChild<T extends DisplayNode>(child: T): T {
    return this.addChildAt(child, this.children.length)
  }

  /** A child of another parent departs there and arrives here. */
  addChildAt<T extends DisplayNode>(child: T, index: number): T {
    if (child.parent === (this as Branch)) this.setChildIndex(child, index)
    else {
      if (child.contains(this)) throw new Error('A node cannot hold itself.')
      while (child.parent) child.parent._release(child, this)
      this._take(child, index)
      announce(child, this.onStage)
    }
    return child
  }

  removeChild<T extends DisplayNode>(child: T): T {
    if (child.parent === (this as Branch)) this._release(child, null)
    return child
  }

  removeChildAt(index: number): DisplayNode | null {
    const child = this.children[index]
    return child ? this.removeChild(child) : null
  }

  removeChildren(): void {
    for (const child of [...this.children]) this.removeChild(child)
  }

  /** Leaves its parent, if it has one. */
  removeSelf(): void {
    this.parent?.removeChild(this as unknown as DisplayNode)
  }

  /** Goes to another parent without a departure or an arrival, when both are on the stage. */
  moveTo(parent: DisplayNode, index = parent.numChildren): void {
    const self = this as unknown as DisplayNode
    if (self.parent === parent) parent.setChildIndex(self, index)
    else {
      if (self.contains(parent)) throw new Error('A node cannot hold itself.')
      if (self.parent) self.parent._unlink(self, parent)
      parent._take(self, index)
      announce(self, parent.onStage)
    }
  }

  getChildAt(index: number): DisplayNode | null {
    return this.children[index] ?? null
  }

  /** The first one of this name. */
  getChildByName(name: string): DisplayNode | null {
    return this.children.find((child) => child.name === name) ?? null
  }

  getChildIndex(child: DisplayNode): number {
    return this.children.indexOf(child)
  }

  /** Nobody is told: the child neither leaves nor arrives. */
  setChildIndex(child: DisplayNode, index: number): void {
    const from = this.children.indexOf(child)
    const to = Math.max(0, Math.min(index, this.children.length - 1))
    if (from < 0 || from === to) return
    this.children.splice(from, 1)
    this.children.splice(to, 0, child)
    this.restack(child)
    if (this.layout) this.invalidateLayout()
  }

  /** Is `node` this one or anywhere below it? */
  contains(node: Branch | null): boolean {
    for (let each: Branch | null = node; each; each = each.parent) if (each === this) return true
    return false
  }

  /** For `announce`. */
  tell(onStage: boolean): void {
    this.onStage = onStage
    if (onStage) this.onAdded()
    else this.onRemoved()
    // Hardly any node has a listener for this: the others need no event.
    const news = onStage ? 'addedToStage' : 'removedFromStage'
    if (this.has(news)) this.emit(news)
  }

  private _release(child: DisplayNode, next: Branch | null): void {
    this._unlink(child, next)
    announce(child, false)
  }

  private _unlink(child: DisplayNode, next: Branch | null): void {
    this.children.splice(this.children.indexOf(child), 1)
    child.parent = null
    this.dropChild(child, next)
    this.invalidateLayout()
  }

  private _take(child: DisplayNode, index: number): void {
    child.parent = this as unknown as DisplayNode
    this.children.splice(Math.max(0, Math.min(index, this.children.length)), 0, child)
    child.stale |= PLACE | OWN
    invalidate(child.parent)
    this.showChild(child)
  }
}

/** Tells each node once that it came or went, parents first, whatever the listeners add, move or remove meanwhile. */
function announce(node: DisplayNode, onStage: boolean): void {
  if (node.onStage === onStage || (node.parent?.onStage ?? false) !== onStage) return
  node.tell(onStage)
  for (const child of [...node.children]) if (child.parent === node) announce(child, onStage)
}
