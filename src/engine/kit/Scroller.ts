import { app } from '../app'
import { clock } from '../clock'
import { DisplayNode } from '../display/DisplayNode'
import { measure, naturalHeight, naturalWidth, type Point, SIZE } from '../display/layout'
import type { NodeEvent } from '../display/NodeEvent'
import type { Taker } from '../display/Touch'
import { LayoutBase, type Viewport } from './layouts/LayoutBase'
import { ScrollAxis } from './ScrollAxis'
import { ScrollBar } from './ScrollBar'

/** Content that changes with what the window shows of it. */
export interface ScrollContent {
  followWindow(): void
}

const isScrollContent = (node: object): node is ScrollContent => 'followWindow' in node

/**
 * A window on its one child, which fingers move. Tells 'change' at each step, whoever moves it, and 'changeStart' and
 * 'changeEnd' around what a finger sets going, the throw included.
 */
export class Scroller extends DisplayNode implements Taker, Viewport {
  /** Ways in which the content may be larger than the window. */
  axis: 'vertical' | 'horizontal' | 'both' = 'vertical'
  /** Off: only code scrolls. */
  enabled = true
  /** While there is more above or below, a bar at its right says so. Off for maps and scenes. */
  bar = true

  private ownBar: ScrollBar | null = null
  private readonly across = new ScrollAxis()
  private readonly down = new ScrollAxis()
  private finger: Point | null = null
  /** Between 'changeStart' and 'changeEnd'. */
  private moving = false
  /** A finger came down during a throw: it stops it, and does nothing else unless it drags. */
  private caught = false
  private stopFrames: (() => void) | null = null
  /** Where it shall go once the content reaches so far, and how many touches there had been by then. */
  private wish: (Point & { touches: number }) | null = null

  get content(): DisplayNode | null {
    return this.children.find((child) => child !== this.ownBar) ?? null
  }

  /** How far the content is moved to the left. Taken as given, also beyond the ends; a running throw stops. */
  get scrollH(): number {
    return this.across.position
  }

  set scrollH(value: number) {
    this.scrollTo(value, this.scrollV)
  }

  /** How far the content is moved upwards. */
  get scrollV(): number {
    return this.down.position
  }

  set scrollV(value: number) {
    this.scrollTo(this.scrollH, value)
  }

  /** The farthest that fingers reach. */
  get endH(): number {
    this.validateNow()
    return this.across.end
  }

  get endV(): number {
    this.validateNow()
    return this.down.end
  }

  /** Where she has scrolled it to. */
  get whereabouts(): Point | undefined {
    return this.scrollH || this.scrollV ? { x: this.scrollH, y: this.scrollV } : undefined
  }

  /** Rows may come later: until she touches something it follows them there. What has been scrolled already stays. */
  set whereabouts(place: Point | undefined) {
    if (!place || this.whereabouts) return
    this.wish = { ...place, touches: app.touch.count }
    this.invalidateLayout()
  }

  private goOn(): void {
    const { wish } = this
    if (!wish || wish.touches !== app.touch.count) return
    this.across.position = Math.min(wish.x, this.across.end)
    this.down.position = Math.min(wish.y, this.down.end)
    this.show()
  }

  /** Back to where the content begins. */
  rewind(): void {
    this.scrollTo(0, 0)
  }

  /** Ends a throw where it is. */
  stop(): void {
    this.pause()
    if (!this.moving || this.finger) return
    this.moving = false
    this.emit('changeEnd')
  }

  private scrollTo(x: number, y: number): void {
    if (x === this.scrollH && y === this.scrollV) return
    this.wish = null
    this.stop()
    this.across.position = x
    this.down.position = y
    this.show()
  }

  /** The content moved within itself: what is in sight stays where it is, also during a drag or a throw. */
  follow(x: number, y: number): void {
    this.across.position += x
    this.down.position += y
    if (this.wish) this.wish = { ...this.wish, x: this.wish.x + x, y: this.wish.y + y }
    this.show()
  }

  // Layout

  override measure(): void {
    const content = this.content
    if (content) measure(content)
    this.measuredWidth = content ? naturalWidth(content) : 0
    this.measuredHeight = content ? naturalHeight(content) : 0
  }

  override arrange(): void {
    const { content, axis, boxWidth, boxHeight } = this
    const shownWidth = boxWidth + (this.hasBar ? ScrollBar.ROOM : 0)
    const resized = this.clip?.width !== shownWidth || this.clip.height !== boxHeight
    if (resized) this.clip = { x: 0, y: 0, width: shownWidth, height: boxHeight }
    if (!content) return
    if (resized && content.layout instanceof LayoutBase) content.stale |= SIZE
    measure(content)
    const width = axis === 'vertical' && Number.isNaN(content.explicitWidth) ? boxWidth : naturalWidth(content)
    const height = axis === 'horizontal' && Number.isNaN(content.explicitHeight) ? boxHeight : naturalHeight(content)
    const moved = [
      this.across.resize(axis === 'vertical' ? 0 : Math.max(0, width - boxWidth)),
      this.down.resize(axis === 'horizontal' ? 0 : Math.max(0, height - boxHeight)),
    ].includes(true)
    content.setBox(0 - this.scrollH, 0 - this.scrollV, width, height)
    if (this.wish) app.stage.afterLayout(() => this.goOn())
    if (moved) app.stage.afterLayout(() => this.show())
    else if (isScrollContent(content)) app.stage.afterLayout(() => content.followWindow())
    if (this.down.end || this.ownBar) app.stage.afterLayout(() => this.showBar())
  }

  private get hasBar(): boolean {
    return this.bar && this.axis === 'vertical'
  }

  private showBar(): void {
    const wanted = this.hasBar && this.enabled && this.down.end >= 1
    if (!wanted) {
      this.ownBar?.removeSelf()
      return
    }
    this.ownBar ??= new ScrollBar()
    if (this.ownBar.parent !== this) this.addChild(this.ownBar)
    this.ownBar.follow(this.boxWidth, this.boxHeight, this.scrollV, this.down.end)
  }

  private show(): void {
    const content = this.content
    if (content) {
      content.setBox(0 - this.scrollH, 0 - this.scrollV, content.boxWidth, content.boxHeight)
      if (isScrollContent(content)) content.followWindow()
      if (content.layout instanceof LayoutBase && content.layout.followsScroll) content.invalidateLayout()
    }
    if (this.ownBar) this.showBar()
    this.emit('change')
  }

  // Fingers

  protected override hitSelf(): boolean {
    return this.enabled
  }

  override hitTest(x: number, y: number): DisplayNode | null {
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight ? super.hitTest(x, y) : null
  }

  /** The innermost that can go that way takes the finger; where none can, the innermost is pulled beyond its end. */
  wants(dx: number, dy: number): boolean {
    if (!this.enabled || this.finger || !this.along(dx, dy).end) return false
    for (let node: DisplayNode | null = this; node; node = node.parent)
      if (node instanceof Scroller && node.canGo(dx, dy)) return node === this
    return true
  }

  dragStart(x: number, y: number, time: number): void {
    this.pause()
    this.finger = this.toLocal(x, y)
    this.across.pull(0, time)
    this.down.pull(0, time)
    this.caught = false
    if (this.moving) return
    this.moving = true
    this.emit('changeStart')
  }

  dragMove(x: number, y: number, time: number): void {
    const from = this.finger
    if (!from) return
    const to = this.toLocal(x, y)
    this.finger = to
    if (this.across.end) this.across.pull(from.x - to.x, time)
    if (this.down.end) this.down.pull(from.y - to.y, time)
    this.show()
  }

  dragEnd(time: number): void {
    if (!this.finger) return
    this.finger = null
    this.across.release(time)
    this.down.release(time)
    this.run()
  }

  halt(): void {
    if (this.finger) return
    this.caught = this.moving
    if (!this.across.excess && !this.down.excess) this.pause()
  }

  override hear(event: NodeEvent, capture = false): void {
    if (capture && this.caught) this.letGo(event)
    super.hear(event, capture)
  }

  /** The finger that caught a throw is lifted: the throw is over now, and it was no tap. */
  private letGo(event: NodeEvent): void {
    if (event.type === 'touchEnd' || event.type === 'touchReleaseOutside') this.run()
    if (event.type === 'touchTap') event.stop()
    if (event.type === 'touchTap' || event.type === 'touchReleaseOutside') this.caught = false
  }

  protected override onRemoved(): void {
    super.onRemoved()
    this.pause()
    this.finger = null
    this.moving = false
  }

  private canGo(dx: number, dy: number): boolean {
    return this.enabled && this.along(dx, dy).canMove(Math.abs(dx) > Math.abs(dy) ? -dx : -dy)
  }

  private along(dx: number, dy: number): ScrollAxis {
    return Math.abs(dx) > Math.abs(dy) ? this.across : this.down
  }

  private pause(): void {
    this.across.stop()
    this.down.stop()
    this.stopFrames?.()
    this.stopFrames = null
  }

  private run(): void {
    this.stopFrames ??= clock.onFrame((ms) => {
      const wasMoving = [this.across.step(ms), this.down.step(ms)].includes(true)
      this.show()
      if (!wasMoving) this.stop()
    })
  }
}
