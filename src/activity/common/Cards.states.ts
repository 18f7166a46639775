/*
 * Lays out four sample cards side by side: two with a number, a single thing, and one that lies
 * face down.
 */
import { silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { type Card, CardRender } from './CardRender'

const CARDS: Card[] = [
  { thing: { type: itemtype.ITEM, id: 1001, num: 2 }, up: true },
  { thing: silver(1_250_000), up: true },
  { thing: { type: itemtype.ITEM, id: 974, num: 1 }, up: true },
  {},
]

export const states: States = {
  async all() {
    await open_content()
    const table = new Group()
    // Each card starts 174 after the one before: x is 12, 186, 360 and 534.
    for (const [place, data] of CARDS.entries())
      table.addChild(Object.assign(new CardRender(), { x: 12 + place * 174, y: 500, scaleX: 0.95, scaleY: 0.95, data }))
    return table
  },
}
