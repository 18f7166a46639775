import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'

const FADE = 300
/** Half figures are as high as they are on the design stage, or as there is room. */
const TALLEST = 880
const RATIO = 484 / 620
/** The share of a whole figure's lift that the empty top of its picture makes up for. */
const HEADROOM = 0.1
/** The share of a whole figure that may be hidden: feet and pedestal. */
const FEET = 0.19

const who = (key: string): string | undefined => key.split('?')[0]

/** Whoever speaks, standing on its lower edge. One figure fades into the next. */
export class AVGRole extends BasicUI {
  static override readonly S_NAME = 'AVGRole'

  private cur_role = ''
  private shown: Picture | undefined

  /** `ss` is its scale; a whole figure stands behind what covers the lowest `cover` pixels. */
  set_data({ role = '', ss = 1, cover = 0 }: { role?: string; ss?: number; cover?: number }): void {
    const room = 1 - HEADROOM
    const feet = cover && FEET
    const whole = Math.min(TALLEST, (this.height - cover * room) / (1 - feet * room))
    const height = whole * ss
    const bottom = cover - whole * feet + whole - height
    const place = { height, width: height * RATIO, bottom, horizontalCenter: 0 }
    const old = this.shown
    if (role === this.cur_role) {
      if (old) Object.assign(old, place)
      return
    }
    // who only changes her face stays until the new one covers her
    const alpha = who(role) === who(this.cur_role) ? 1 : 0
    if (old) this.oz_tween(old).to({ alpha }, FADE).call(old.removeSelf, old)
    this.cur_role = role
    this.shown = this.addChild(Object.assign(new Picture(role), place, { alpha: 0, fit: 'whole' }))
    this.oz_tween(this.shown).to({ alpha: 1 }, FADE)
  }
}
