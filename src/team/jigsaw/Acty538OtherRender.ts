/*
 * Draws one thing of another player's loot and starts the fight for it. The limits are read at the
 * tap and not while drawing, so a fight that has just used one up counts at once.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { CITIES } from '../state/cities/rules'
import skin from './Acty538OtherRender.skin.xml'
import { limits_of } from './limits'

interface Loot {
  act_id: number
  item_id: number
  num: number
}

export class Acty538OtherRender extends row(skin)<Loot> {
  override init_render(): void {
    this.oz_evter(this.steal_b, 'touchTap', this.steal)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { item_id, num } = this.data
    this.cell.data = { type: itemtype.ITEM, id: item_id, num, chicun: 88 }
    this.name_t.text = Tools.get_item_name(itemtype.ITEM, item_id)
    // Only an empty stock dims the button. Used-up limits show themselves as a floating text after
    // the tap.
    this.steal_b.dimmed = num <= 0
  }

  /** Nobody fights for nothing, and no one too often. */
  private steal(): void {
    if (!this.data) return
    const { act_id, item_id, num } = this.data
    const { own, theirs } = limits_of(act_id)
    const cities = act_id === CITIES
    // The first reason that applies is the only one told: nothing to take, then her own fights
    // used up, then the limit on the other side. With num 0 and own 0 she hears about the empty
    // stock.
    if (num <= 0) Tools.float(cities ? Lang.sh16[2] : Lang.hlpt23)
    else if (own <= 0) Tools.float(cities ? Lang.sh16[0] : Lang.hlpt24)
    else if (theirs <= 0) Tools.float(Lang.zxsy023)
    else retrv('Acty533Proxy').steal(act_id, item_id)
  }
}
