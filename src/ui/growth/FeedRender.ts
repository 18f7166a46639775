import { in_stock, item } from '#core/growth/cost'
import type { Portion } from '#core/growth/curve'
import { row } from '#ui/base/view'
import skin from './FeedRender.skin.xml'

/** A feed: how many are chosen of how many she has. */
export class FeedRender extends row(skin)<Portion> {
  override oz_dataChanged(): void {
    const { id = 0, num = 0 } = this.data ?? {}
    const thing = item(id, num)
    const namedi_flow = [{ text: `${num} / ${in_stock(thing)}` }]
    this.item.data = { ...thing, namedi_flow, no_num: true, no_tips: true, chicun: 96, di_size: 22, top: 108 }
  }
}
