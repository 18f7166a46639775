import type { DisplayNode } from '../display/DisplayNode'
import type { Rectangle } from '../display/layout'
import type { Price } from '../display/meaning'
import type { NodeEvent } from '../display/NodeEvent'
import { TouchEvent } from '../display/TouchEvent'
import { removeTweens, tween } from '../motion/tween'
import { Component } from '../skin/Component'
import { showState } from './showState'
import { wordsOn } from './wordsOn'

/** How far a pressed button goes down, in pixels, and how long that takes, in ms. */
const DEPTH = 4
const DOWN = 80
const UP = 120
/** 86% of its light. */
const SHADE = 0xdbdbdb

/** Takes touches as one: its parts are never hit by themselves. Dimmed is a look, only `enabled` stops taps. */
export class Button extends Component {
  /** Where it can be hit, in its own coordinates; null: all over. */
  hitArea: Rectangle | null = null
  /** How far below its box it is hit too, for a word that hangs there. */
  hitBelow = 0
  /** It steps a number that she can still change: each tap counts, however soon it comes after another. */
  steps = false
  /** What a tap costs, as the button shows it. */
  price: Price | undefined
  private caption = ''
  private usable = true
  private faint = false
  private waiting = false
  /** Apart from the button, whose own tweens others may remove. */
  private readonly press = { depth: 0 }
  private pressed = false

  /** Reads back exactly as given. Layouts show it by `{label}`. */
  get label(): string {
    return this.caption
  }

  set label(value: string) {
    this.caption = value
    this.refreshSkin()
  }

  /** What is written on it, as far as that says what a tap does. */
  get says(): string {
    return wordsOn(this)
  }

  get enabled(): boolean {
    return this.usable
  }

  /** Off, it swallows touches, and its layout shows the state 'disabled'. */
  set enabled(value: boolean) {
    this.usable = value
    if (!value) this.setPressed(false)
    this.showReadiness()
  }

  get dimmed(): boolean {
    return this.faint
  }

  /** It looks switched off and still takes taps, so that it can say why. */
  set dimmed(value: boolean) {
    this.faint = value
    this.showReadiness()
  }

  get busy(): boolean {
    return this.waiting
  }

  /** While what a tap began is under way it swallows touches, and its layout shows the state 'busy'. */
  set busy(value: boolean) {
    this.waiting = value
    if (value) this.setPressed(false)
    if (value) showState(this, 'disabled', false)
    showState(this, 'busy', value)
    this.showReadiness()
  }

  protected get looksReady(): boolean {
    return this.usable && !this.faint
  }

  protected showReadiness(): void {
    showState(this, 'disabled', !this.looksReady)
  }

  protected get live(): boolean {
    return this.usable && !this.waiting
  }

  override hitTest(x: number, y: number): DisplayNode | null {
    const area = this.hitArea ?? { x: 0, y: 0, width: this.boxWidth, height: this.boxHeight + this.hitBelow }
    const inside = x >= area.x && y >= area.y && x < area.x + area.width && y < area.y + area.height
    return inside ? this : null
  }

  override hear(event: NodeEvent, capture = false): void {
    if (!this.live && event instanceof TouchEvent) event.stop()
    else if (event.type === 'touchBegin') this.setPressed(true)
    else if (event.type === 'touchEnd' || event.type === 'touchReleaseOutside') this.setPressed(false)
    if (!event.stopped) super.hear(event, capture)
  }

  protected override onRemoved(): void {
    super.onRemoved()
    removeTweens(this.press)
    this.press.depth = 0
    this.pressed = false
  }

  protected override moveView(): void {
    super.moveView()
    if (this.view) this.view.y += this.press.depth * this.scaleY
  }

  protected override placeView(): void {
    super.placeView()
    if (this.view) this.view.tint = this.pressed ? SHADE : 0xffffff
  }

  private setPressed(value: boolean): void {
    if (value === this.pressed) return
    this.pressed = value
    removeTweens(this.press)
    this.placeView()
    tween(this.press, { onChange: this.placeView, onChangeObj: this }).to(
      { depth: value ? DEPTH : 0 },
      value ? DOWN : UP,
    )
  }
}
