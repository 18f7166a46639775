import { in_stock, sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { left } from '#core/tools/wares'
import { exchange } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { tell_lack } from '#ui/trade/words'

/** Can she pay? For want of gold or zijin she is asked whether to buy some. */
export function check_purse(cost: readonly AwardEntry[]): boolean {
  const lack = cost.find((entry) => in_stock(entry) < entry.num)
  if (lack?.type === itemtype.YBAO) Tools.open_shop_inquiry()
  else if (lack?.type === itemtype.ZIJIN) Tools.open_shop_inquiry({ tab: shop_type.zjb, str: Lang.hs0003 })
  else if (lack) tell_lack(lack)
  return !lack
}

export class ShopRender extends WareRender {
  override init_render(): void {
    this.oz_evter(this.buy_b, 'touchTap', () => {
      const ware = this.data
      if (ware && left(ware) && (ware.locked || check_purse(sum(ware.cost)))) exchange(ware)
    })
  }
}
