import { known_lack, sum } from '#core/growth/cost'
import type { AwardEntry } from '#core/tools/awards'
import { left } from '#core/tools/wares'
import { offer_shop } from '#ui/alerts/offers'
import { exchange } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { tell_lack } from '#ui/trade/words'

/** Can she pay? For want of gold or zijin she is asked whether to buy some. */
export function check_purse(cost: readonly AwardEntry[]): boolean {
  const lack = known_lack(cost)
  if (lack && !offer_shop(lack.type)) tell_lack(lack)
  return !lack
}

export class ShopRender extends WareRender {
  override init_render(): void {
    this.oz_evter(this.buy_b, 'touchTap', () => {
      const ware = this.data
      if (ware && left(ware) && (ware.locked || ware.lack || check_purse(sum(ware.cost)))) exchange(ware)
    })
  }
}
