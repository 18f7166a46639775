/*
 * Draws one thing of the luggage list with the chance it adds and its stock: 12 left where a slot
 * takes 20 reads `12/20`.
 */
import { itemtype } from '#core/names/items'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { Luggage } from '../state/trips'
import skin from './LuggageRender.skin.xml'

/** A thing for the luggage, and what is left of it. */
export interface Packable extends Luggage {
  left: number
}

export class LuggageRender extends row(skin)<Packable> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, need, rate, left } = this.data
    this.cell.data = { type: itemtype.ITEM, id, chicun: 104 }
    this.rate_t.text = `+${rate}%`
    this.count_t.text = `${left}/${need}`
    // The same comparison decides in `YouxueXzhuang` whether a tap can pack it.
    oz_grayfy(this.cell, left >= need)
  }
}
