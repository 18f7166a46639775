/*
 * Runs a timed attack and then a fight that the player's taps decide. The throws and the button
 * that starts the fight are all scheduled at once, by delays that count from the start. From then
 * on `hit_number` alone drives the scene: it picks the side of the flinch, the change of face and
 * the end.
 */
import { Lang } from '#core/tables/Lang'
import type { Picture } from '#engine/pictures/Picture'
import { Interlude, X, Y } from './Interlude'

const SLIME = 'role1101_png'
const ANGRY = 10
const BEATEN = 20
const MUD_TARGETS = [
  { x: 90, y: 140 },
  { x: 560, y: 700 },
]
const HAND = { low: 800, high: 620 }

/** A drop of ink throws mud, and is poked until it gives up. */
export class AVGSlimeUI extends Interlude {
  protected readonly scene = 'scene-marsh_jpg'
  private hit_number = 0

  protected play(): void {
    const slime = this.prop(SLIME, X, Y - 60, 420, 644)
    for (const [n, target] of MUD_TARGETS.entries())
      this.oz_time(() => this.attack(slime, target), this, 2000 + 1900 * n)
    // With two targets the throws come at 2000 and 3900 ms, and the button at 5800.
    this.oz_time(() => this.choose([Lang.avgslime01], () => this.fight(slime)), this, 2000 + 1900 * MUD_TARGETS.length)
  }

  private attack(slime: Picture, target: { x: number; y: number }): void {
    const mud = Object.assign(this.prop('zhezhao_png', X, Y, 200), { round: true, scaleX: 0.4, scaleY: 0.4 })
    this.oz_tween(slime).to({ rotation: -12 }, 100).to({ rotation: 0 }, 200)
    this.oz_tween(mud)
      .to({ ...target, scaleX: 1.7, scaleY: 1.7 }, 200)
      .to({ alpha: 0 }, 700)
  }

  private fight(slime: Picture): void {
    const hand = this.prop('thing-brush_png', X + 110, HAND.low, 220)
    slime.name = 'touch_g'
    slime.touchEnabled = true
    this.hint(Lang.avgslime02)
    this.oz_evter(slime, 'touchTap', () => this.hit(slime, hand))
  }

  private hit(slime: Picture, hand: Picture): void {
    // A quick tap finds the last blow still moving, so its tweens go first, or old and new would
    // pull at the same parts.
    for (const moving of [slime, hand]) this.oz_remove_tween(moving)
    this.oz_tween(hand)
      .to({ y: HAND.high - 50 }, 100)
      .to({ y: HAND.high }, 100)
      .wait(1000)
      .to({ y: HAND.low }, 100)
    const flinch = this.oz_tween(slime)
      .to({ rotation: this.hit_number % 2 ? 8 : -8 }, 80)
      .to({ rotation: 0 }, 120)
    if (++this.hit_number === ANGRY) {
      slime.source = `${SLIME}?mood:angry`
      this.hint(Lang.avgslime03)
    } else if (this.hit_number === BEATEN) {
      // A further tap would remove the tween below, and with it the call that finishes the scene.
      slime.touchEnabled = false
      this.hint()
      flinch.to({ rotation: 90, y: Y + 200, alpha: 0 }, 600).call(() => this.finish())
    }
  }
}
