import { clock } from '#engine/clock'
import { ROLL } from '#engine/display/Touch'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { widget } from '#ui/base/view'
import { go } from '#ui/base/ways'
import skin from './BannerUI.skin.xml'
import type { Banner } from './banners'

const TURN = 5000
const SLIDE = 500
/** A finger that has moved this far, or this fast, turns the banner: pixels, and pixels a ms. */
const FAR = 40
const FAST = 0.3
/** A finger that has hardly moved taps. */
const STILL = 10

/** Shows one activity after the other. A finger turns it, too; a tap opens the activity. */
export class BannerUI extends widget(skin) {
  private banners: readonly Banner[] = []
  /** Take the place of `banners` as soon as one stands still. */
  private latest: readonly Banner[] = []
  private cur_index = 0
  /** How far the present one has moved to the right. */
  private readonly slide = { by: 0 }
  private finger: { x: number; time: number; banner: Banner | undefined } | null = null
  private timer_id = 0

  override pre_init(): void {
    const { width, height } = this.strip_g
    this.strip_g.clip = { x: 0, y: -10, width, height: height + 10 }
    this.oz_evter(this, 'touchBegin', this.touch_begin)
    this.oz_evter(this, 'touchMove', this.touch_move)
    this.oz_evter(this, 'touchEnd', this.touch_end)
    this.oz_evter(this, 'touchReleaseOutside', this.touch_end)
  }

  /** The one that shows stays, if it is still among them. A slide goes on to its end first. */
  set_data(banners: readonly Banner[]): void {
    this.latest = banners
    this.visible = banners.length > 0
    if (!this.slide.by) this.when_ready(() => this.rest())
  }

  /** Slides on to the next, or back to the one before. */
  change_acty_list(step = 1): void {
    if (this.banners.length < 2) return
    this.settle(-step * this.strip_g.width, () => {
      this.cur_index = this.place_of(step)
      this.rest()
    })
  }

  private place_of(step: number): number {
    const { length } = this.banners
    return (this.cur_index + step + length) % length
  }

  /** One stands still, and the next turn comes a while later. */
  private rest(): void {
    this.take_latest()
    const banner = this.banners[this.cur_index]
    this.slide.by = 0
    this.place()
    if (banner) this.now_ui.set_data(banner)
    this.oz_remove_time(this.timer_id)
    if (this.banners.length > 1) this.timer_id = this.oz_time(this.turn, this, TURN)
  }

  private take_latest(): void {
    const shown = this.banners[this.cur_index]?.id
    this.banners = this.latest
    this.cur_index = Math.max(
      0,
      this.banners.findIndex(({ id }) => id === shown),
    )
  }

  /** Beneath a battle it waits: each new banner has to be painted. */
  private turn(): void {
    if (this.inSight) this.change_acty_list()
    else this.rest()
  }

  private settle(by: number, then: () => void): void {
    this.oz_remove_time(this.timer_id)
    this.oz_remove_tween(this.slide)
    const rest = Math.abs(by - this.slide.by) / this.strip_g.width
    this.oz_tween(this.slide, { onChange: this.place, onChangeObj: this })
      .to({ by }, SLIDE * rest, 'out')
      .call(then)
  }

  /** The neighbour follows on the side that opens. */
  private place(): void {
    const { by } = this.slide
    const side = by < 0 ? 1 : -1
    const neighbour = by ? this.banners[this.place_of(side)] : undefined
    if (neighbour && !this.next_ui.visible) this.next_ui.set_data(neighbour)
    this.now_ui.x = by
    this.next_ui.x = by + side * this.strip_g.width
    this.next_ui.visible = !!neighbour
  }

  private touch_begin({ stageX, stageY }: TouchEvent): void {
    // While it slides, that may be the neighbour already.
    const { x } = this.strip_g.toLocal(stageX, stageY)
    const step = Math.floor((x - this.slide.by) / this.strip_g.width)
    this.finger = { x: stageX, time: clock.now(), banner: this.banners[this.place_of(step)] }
  }

  private touch_move({ stageX }: TouchEvent): void {
    if (!this.finger || this.banners.length < 2) return
    const way = stageX - this.finger.x
    const by = Math.sign(way) * Math.max(0, Math.abs(way) - ROLL)
    this.oz_remove_time(this.timer_id)
    this.oz_remove_tween(this.slide)
    if (Math.sign(by) !== Math.sign(this.slide.by)) this.next_ui.visible = false
    this.slide.by = by
    this.place()
  }

  private touch_end({ type, stageX }: TouchEvent): void {
    if (!this.finger) return
    const { x, time, banner } = this.finger
    const by = stageX - x
    const speed = Math.abs(by) / Math.max(1, clock.now() - time)
    this.finger = null
    if (banner && type === 'touchEnd' && Math.abs(by) < STILL) go(banner)
    if (Math.abs(by) >= FAR || (Math.abs(by) >= STILL && speed >= FAST)) this.change_acty_list(by < 0 ? 1 : -1)
    else this.settle(0, () => this.rest())
  }
}
