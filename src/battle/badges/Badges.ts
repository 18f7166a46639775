/*
 * Plays the signs of one figure in turn: showEf and change_gnum turn their input into a Sign,
 * add_show queues it, and next takes the oldest, shows it and runs again when its tween ends. busy
 * holds from the taking of a sign until next finds the queue empty.
 */
import { pace } from '#core/battle/pace'
import { widget } from '#ui/base/view'
import { play_effect } from '../scene/play_effect'
import type { Badge } from '../sim/orders'
import skin from './Badges.skin.xml'
import { type Charge, type Sign, sign_of, sign_of_charge } from './signs'

/** Ticks. */
const FADE = 6
const STAY = 24

/** The signs of one figure, one after the other. */
export class Badges extends widget(skin) {
  private readonly queue: Sign[] = []
  private busy = false

  showEf(badge: Badge): void {
    // A 'bdqx' badge whose num is 0 or absent is dropped.
    if (badge.kind !== 'bdqx' || badge.num) this.add_show(sign_of(badge))
  }

  change_gnum(charge: Charge, change: number): void {
    this.add_show(sign_of_charge(charge, change))
  }

  private add_show(sign: Sign): void {
    const waiting = this.queue.find(({ key }) => key === sign.key)
    // The waiting sign keeps its place and takes the newer values, but paid charges add up: 2
    // waiting and 3 new show −5. A sign already on screen has left the queue and is not changed.
    if (waiting) Object.assign(waiting, sign, { spent: (waiting.spent ?? 0) + (sign.spent ?? 0) })
    else this.queue.push(sign)
    this.when_ready(() => this.busy || this.next())
  }

  private next(): void {
    const sign = this.queue.shift()
    // Must turn false on an empty queue, or add_show would never start the next sign.
    this.busy = sign !== undefined
    if (!sign) return
    this.show(sign)
    this.oz_tween(this.show_g)
      .set({ alpha: 0, scaleX: 0.4, scaleY: 0.4 })
      .to({ alpha: 1, scaleX: 1, scaleY: 1 }, pace.ms(FADE), 'backOut')
      .wait(pace.ms(STAY))
      .to({ alpha: sign.stays ? 1 : 0 }, pace.ms(FADE))
      .call(this.next, this)
  }

  private show({ icon, colour, count = '', spent, jin, ycfs }: Sign): void {
    this.sign_g.visible = !ycfs
    this.ycfs.visible = Boolean(ycfs)
    if (ycfs) this.ycfs.set_ycfs(ycfs, 2)
    this.stamp.show(icon, colour)
    this.count_t.text = count
    this.spent_t.text = spent ? `−${spent}` : ''
    if (spent) this.oz_tween(this.spent_t).set({ y: -50 }).to({ y: -84 }, pace.ms(STAY), 'out')
    if (jin) play_effect(this.sign_g, 'jj', { scale: 0.4, wait: FADE })
  }
}
