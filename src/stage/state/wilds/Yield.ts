/*
 * Keeps two running balances that the main reply fills and signed differences then move. A change
 * ends with a notice, sent after the new balance is stored.
 */
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'

/** What the districts of the wild domain have brought home. */
export class Yield {
  gy_num = 0
  ds_num = 0

  init_yield({ mygy, ds_num }: Replies['SC_HY_MAIN']): void {
    // A missing number becomes 0, so later sums cannot turn into NaN.
    this.gy_num = mygy || 0
    this.ds_num = ds_num || 0
  }

  change_gy_num(by: number): void {
    // A loss greater than the balance leaves 0: 5 changed by -8 gives 0.
    this.gy_num = Math.max(0, this.gy_num + by)
    fronts.notice(OZ_NOTICE.CURRENCY_CHANGED, this.gy_num, String(itemtype.GY))
  }

  change_ds_num(by: number): void {
    this.ds_num = Math.max(0, this.ds_num + by)
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.dsui)
  }
}
