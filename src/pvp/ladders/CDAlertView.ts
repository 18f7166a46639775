import { itemtype } from '#core/names/items'
import { popup } from '#ui/base/view'
import skin from './CDAlertView.skin.xml'

/** How she pays, as the server calls it. */
const MONEY = 1
const THINGS = 2

interface Choice {
  param: string
  /** What it may cost, whichever way it is paid. No table tells it: whoever takes it says whether she has enough. */
  xh: number
  item_id: number
  /** Zijin in place of gold. */
  zjb_xh?: boolean
  pay(type: number): void
}

/** Lets her choose between things and a currency. */
export class CDAlertView extends popup(skin)<Choice> {
  override init_view_by_type(): void {
    const { param, xh: num, item_id, zjb_xh } = this.adata
    this.str_t.text = param
    this.item_b.set_price({ type: itemtype.ITEM, id: item_id, num })
    this.money_b.set_price({ type: zjb_xh ? itemtype.ZIJIN : itemtype.YBAO, id: 0, num })
    this.oz_evter(this.item_b, 'touchTap', () => this.choose(THINGS))
    this.oz_evter(this.money_b, 'touchTap', () => this.choose(MONEY))
  }

  private choose(type: number): void {
    this.close_self()
    this.adata.pay(type)
  }
}
