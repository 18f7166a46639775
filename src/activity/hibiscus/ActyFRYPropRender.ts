/*
 * Shows a kind of flower with its count and whether it is chosen, and a shade that shrinks while
 * it rests. The shade is a picture of the wait: the parade view itself decides whether a throw is
 * allowed.
 */
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './ActyFRYPropRender.skin.xml'

const EDGE = 120

export interface FlowerSlot {
  id: number
  chosen: boolean
}

/** A kind of flower that she can throw. */
export class ActyFRYPropRender extends row(skin)<FlowerSlot> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, chosen } = this.data
    this.face_p.source = chosen ? 'cell-on_png' : 'cell-empty_png'
    this.thing_p.source = Tools.get_item_res(itemtype.ITEM, id)
    this.count_t.text = amount_text(Tools.get_item_num(id))
    this.name_t.text = Tools.get_item_name(itemtype.ITEM, id)
  }

  /** It cannot be thrown for so many ms. */
  rest(time: number): void {
    // An older shrinking is dropped first, or two would pull at the same height.
    this.oz_remove_tween(this.rest_r)
    this.rest_r.height = EDGE
    this.oz_tween(this.rest_r).to({ height: 0 }, time)
  }

  override init_render(): void {
    // Without a shade at first, as nothing has been thrown.
    this.rest_r.height = 0
  }
}
