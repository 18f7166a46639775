import { clock } from '../clock'
import type { DisplayNode } from '../display/DisplayNode'
import type { NodeEvent } from '../display/NodeEvent'
import type { Taker } from '../display/Touch'
import { TouchEvent } from '../display/TouchEvent'
import { Component } from '../skin/Component'
import type { Button } from './Button'
import type { ProgressBar } from './ProgressBar'
import { showState } from './showState'
import { snap } from './snap'

/** A held button begins to repeat after this, then steps this often, in ms. */
const HOLD = 400
const REPEAT = 100
/** How far beside the middle of the bar, in pixels, it can still be touched. */
const REACH = 40

/** A finger on one of the buttons. */
interface Press {
  /** Of its next step. */
  timer: number
  /** It seems to rest there, and has made so many steps by that. */
  rests: boolean
  steps: number
}

/**
 * A player chooses a number with the part `knob` on the part `bar`, or with `minus` and `plus`, which repeat while held.
 * Tells 'change' when the player changed the number, and 'limit' when a button would push it past an end.
 */
export class Slider extends Component implements Taker {
  declare bar?: ProgressBar
  declare knob?: DisplayNode
  declare minus?: Button
  declare plus?: Button
  private least = 0
  private most = 100
  private pace = 1
  private number = 0
  private usable = true
  /** Did the finger come down on the bar? */
  private gripped = false
  /** By finger, since it has come down on a button. */
  private readonly presses = new Map<number, Press>()

  get value(): number {
    return snap(this.number, this.least, this.most, this.pace)
  }

  set value(value: number) {
    this.number = value
    this.show()
  }

  get min(): number {
    return this.least
  }

  set min(value: number) {
    this.least = value
    this.fit()
  }

  /** Below `min` there is nothing to choose, and the value is `max`. */
  get max(): number {
    return this.most
  }

  set max(value: number) {
    this.most = value
    this.fit()
  }

  get step(): number {
    return this.pace
  }

  set step(value: number) {
    this.pace = value
    this.fit()
  }

  get enabled(): boolean {
    return this.usable
  }

  /** Off, or with nothing to choose, it shows the state 'disabled'. */
  set enabled(value: boolean) {
    this.usable = value
    this.show()
  }

  /** Is there no value to choose? */
  get empty(): boolean {
    return this.most < this.least
  }

  private get live(): boolean {
    return this.usable && !this.empty
  }

  // Looks

  protected override onSkin(): void {
    if (this.bar) this.bar.slideDuration = 0
    for (const button of [this.minus, this.plus]) if (button) button.steps = true
    this.fit()
  }

  override arrange(): void {
    super.arrange()
    this.placeKnob()
  }

  /** A range that shrank takes the value along; before the layout exists its properties may come in any order. */
  private fit(): void {
    if (this.hasSkin) this.number = this.value
    this.show()
  }

  private show(): void {
    const { bar, minus, plus, live } = this
    if (bar) {
      bar.max = this.most - this.least
      bar.value = this.value - this.least
    }
    if (minus) minus.enabled = live
    if (plus) plus.enabled = live
    showState(this, 'disabled', !live)
    this.refreshSkin()
    this.placeKnob()
  }

  private placeKnob(): void {
    const { bar, knob } = this
    if (!bar || !knob) return
    const { ownY, boxWidth, boxHeight } = knob
    const share = bar.value / bar.max || 0
    knob.setBox(bar.ownX + (bar.boxWidth - boxWidth) * share, ownY, boxWidth, boxHeight)
  }

  // Fingers

  /** Drags across it are its own, also in a scroller. */
  wants(dx: number, dy: number): boolean {
    return this.gripped && this.live && Math.abs(dx) > Math.abs(dy)
  }

  dragStart(x: number, y: number): void {
    this.pull(x, y)
  }

  dragMove(x: number, y: number): void {
    this.pull(x, y)
  }

  dragEnd(): void {}

  halt(): void {}

  override hear(event: NodeEvent, capture = false): void {
    if (!capture && this.live && event instanceof TouchEvent) this.feel(event)
    super.hear(event, capture)
  }

  protected override onRemoved(): void {
    super.onRemoved()
    for (const { timer } of this.presses.values()) clock.cancel(timer)
  }

  private feel({ type, target, touchId, stageX, stageY, held }: TouchEvent): void {
    const direction = target === this.minus ? -1 : target === this.plus ? 1 : 0
    const press = this.presses.get(touchId)
    if (press && type !== 'touchMove') clock.cancel(press.timer)
    if (type === 'touchBegin') {
      this.gripped = !direction && this.reaches(stageX, stageY)
      this.presses.delete(touchId)
      if (direction) this.press(touchId, direction)
    } else if (type === 'touchTap') {
      if (!direction && this.reaches(stageX, stageY)) this.pull(stageX, stageY)
      else if (direction && !press?.rests) this.push(direction)
      // It only seemed to rest, since a frame came late.
      else if (press?.steps && held < HOLD) this.choose(this.value - direction * (press.steps - 1) * this.pace)
    }
  }

  private press(touchId: number, direction: number): void {
    const press: Press = { timer: 0, rests: false, steps: 0 }
    const wait = (ms: number) => {
      press.timer = clock.after(ms, step)
    }
    const step = () => {
      press.rests = true
      if (!this.push(direction)) return
      press.steps++
      wait(REPEAT)
    }
    this.presses.set(touchId, press)
    wait(HOLD)
  }

  private reaches(stageX: number, stageY: number): boolean {
    const { bar } = this
    return !!bar && Math.abs(this.toLocal(stageX, stageY).y - bar.y - bar.height / 2) <= REACH
  }

  /** Is there a next value? */
  private push(direction: number): boolean {
    const next = this.choose(this.value + direction * this.pace)
    if (!next) this.emit('limit')
    return next
  }

  /** The knob follows the finger. */
  private pull(stageX: number, stageY: number): void {
    const { bar, knob } = this
    if (!bar || !knob) return
    const share = (this.toLocal(stageX, stageY).x - bar.x - knob.width / 2) / (bar.width - knob.width)
    this.choose(this.least + share * (this.most - this.least))
  }

  /** Does that change anything? */
  private choose(value: number): boolean {
    const before = this.value
    this.value = snap(value, this.least, this.most, this.pace)
    const changed = this.value !== before
    if (changed) this.emit('change')
    return changed
  }
}
