/*
 * Shows one brawl item with its stock and effect, and lets her set how it is used. A choice goes
 * to the server as a request; the row takes on the new value when fresh data arrive through
 * oz_dataChanged.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { item_use } from '#pvp/state/brawl_rules'
import { row } from '#ui/base/view'
import skin from './BrawlItemRender.skin.xml'

interface Brought {
  slot: number
  item: number
  use: item_use
}

export class BrawlItemRender extends row(skin)<Brought> {
  override init_render(): void {
    // The position in Lang.brawl_item_use is itself the value of use, so both must keep the same
    // order.
    const data = Lang.brawl_item_use.map((txt: string, type: number) => ({ txt, type }))
    this.use_ui.set_list({ data }, this.set_use, this)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { slot, item: id, use } = this.data
    const num = Tools.get_item_num(id)
    this.cell.data = { type: itemtype.ITEM, id, num, no_num: true, chicun: 84, width: 100, di_size: 20 }
    this.name_t.text = Tools.get_item_name(itemtype.ITEM, id)
    this.text_t.text = Lang.brawl_item_effects[slot] ?? ''
    this.use_ui.selectedIndex = use
  }

  private set_use(use: number): void {
    if (!this.data) return
    const { slot, use: before } = this.data
    const act_id = retrv('JingJiProxy').kfld_act_id
    // It stands as it was until the server agrees.
    this.use_ui.selectedIndex = before
    // The request counts slots from 1, the row from 0: slot 0 is sent as diff 1.
    Tools.cs_data({ t: OZ_NETS.CS_KFLD_MYTP, act_id, type: 1, diff: slot + 1, tp_set: use })
  }
}
