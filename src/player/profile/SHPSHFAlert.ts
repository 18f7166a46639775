/*
 * Shows the time until the wounds heal and the price of healing now, both worked out anew each
 * second from `time_left`. The ok button checks her state and her balance, then sends the request
 * and closes without waiting for the answer.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { AlertView } from '#ui/base/AlertView'
import { colors } from '#ui/theme/colors'
import { healing_price, WOUNDED } from '../state/looks'

/** Offers to heal her wounds at once. It closes when they have healed by themselves. */
export class SHPSHFAlert extends AlertView<undefined> {
  static override readonly S_NAME = 'SHPSHFAlert'

  /**
   * Worked out at each reading, so a tap is checked against the price of that moment.
   */
  private get time_left(): number {
    return retrv('GameProxy').avatime_over - Tools.s_time
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    // Fills the text at once instead of leaving it to the first tick.
    this.fresh()
    this.oz_interval(this.fresh, this, 1000)
  }

  /**
   * A balance that is not known counts as 0, and one equal to the price is enough.
   */
  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (retrv('GameProxy').user_avatar !== WOUNDED) Tools.float(Lang.myinfo06)
    else if (healing_price(this.time_left) > (retrv('DataProxy').get_currency(itemtype.ZIJIN) ?? 0))
      Tools.float(Lang.myinfo05)
    else {
      Tools.cs_data({ t: OZ_NETS.CS_SHPS_HF })
      this.close_self()
    }
  }

  private fresh(): void {
    const { time_left: left, str_t } = this
    if (left <= 0) this.close_self()
    const time = Tools.format_second1(left, 'sf', true)
    if (str_t) str_t.textFlow = Tools.setStrColor(Lang.myinfo04, [healing_price(left), time], [colors.red])
  }
}
