import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { quality_of } from '#ui/cells/quality'
import skin from './CardRender.skin.xml'

/** How a card lies there. */
export interface Card {
  /** What is on its face, as far as it is known. */
  thing?: AwardEntry
  /** Its face is seen. */
  up?: boolean
  /** A word over its corner. */
  flag?: string
}

/** ms for half a turn. */
const HALF = 150

/** A playing card with a thing on its face. */
export class CardRender extends row(skin)<Card> {
  override oz_dataChanged(): void {
    const { thing, up, flag } = this.data ?? {}
    this.flag.set_data(flag)
    if (thing) this.show(thing)
    this.oz_remove_tween(this.face_g)
    this.oz_remove_tween(this.back_p)
    this.face_g.scaleX = Number(!!up)
    this.back_p.scaleX = Number(!up)
  }

  /** Puts that on its face. */
  show({ type, id, num }: AwardEntry): void {
    const quality = quality_of(type, id)
    this.ground_p.source = `prize-${quality}_png`
    this.frame_p.source = `prize-frame-${quality}_png`
    this.thing_p.source = Tools.get_item_res(type, id)
    this.name_t.text = `${Tools.get_item_name(type, id)}${num > 1 ? ` ×${amount_text(num)}` : ''}`
  }

  /** Turns it over, `after` so many ms. */
  turn(up: boolean, after = 0): void {
    const [from, to] = up ? [this.back_p, this.face_g] : [this.face_g, this.back_p]
    this.oz_tween(from).wait(after).to({ scaleX: 0 }, HALF)
    this.oz_tween(to)
      .wait(after + HALF)
      .to({ scaleX: 1 }, HALF)
  }
}
