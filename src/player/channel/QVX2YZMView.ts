import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** Seconds until she may ask for another code. */
const WAIT = 60

/** The companion app has sent a code to her phone. `time` is when, in seconds. */
export class QVX2YZMView extends AlertView<{ phone: Id; time: number }> {
  static override readonly S_NAME = 'QVX2YZMView'

  private sent = 0

  protected override get wish(): AlertParam {
    const phone = String(this.adata.phone)
    return { param: Tools.format(Lang.code_sent, `${phone.slice(0, 3)}****${phone.slice(-4)}`), tishi: ' ', btn_n: 1 }
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.fresh_cview(this.adata.time)
    this.oz_interval(this.count_down, this, 1000)
  }

  override fresh_cview(time?: number): void {
    this.sent = time ?? this.sent
    this.count_down()
  }

  private count_down(): void {
    const left = this.sent + WAIT - Math.floor(clock.epoch() / 1000)
    if (this.alert_tishi_t) this.alert_tishi_t.text = left > 0 ? Tools.format(Lang.code_wait, left) : Lang.code_again
  }
}
