import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { RevealAlert } from '#ui/alerts/RevealAlert'

/** What her seat in a palace has paid since she last came. */
export class JJCKuaFuView extends RevealAlert<undefined> {
  static override readonly S_NAME = 'JJCKuaFuView'

  override init_view_by_type(): void {
    this.title_t.text = Lang.palace_paid
    this.reveal(retrv('JingJiProxy').kf_award)
  }

  /** It shows once what has been paid. */
  readonly by_name = true

  override fresh_cview(): void {}

  override btn_click(event: TouchEvent): void {
    if (this.turn_all()) return
    retrv('JingJiProxy').kf_award = []
    super.btn_click(event)
  }
}
