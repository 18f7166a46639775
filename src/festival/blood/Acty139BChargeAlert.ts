/*
 * Shows a wheel for what payments have earned in an activity of the container. The activity's
 * wish_pick_data goes from one proxy into the other before the first drawing, and refreshes are
 * passed on to the wheel.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { popup } from '#ui/base/view'
import skin from './Acty139BChargeAlert.skin.xml'

/** What payments have earned in the container is drawn from a wheel of its own. */
export class Acty139BChargeAlert extends popup(skin)<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty139BChargeAlert'
  static override readonly oz_support = () => ['api.acty146_cig', 'api.ACTY146_TASK', 'api.ACTY146_LIBAO']

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    const { act_id } = this.adata
    retrv('Acty146Proxy').enter_kept(act_id, retrv('Acty139Proxy').acty_of(act_id).wish_pick_data)
    this.fresh_cview()
  }

  override fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    // Undefined on a plain refresh; after a draw it holds the reply.
    this.wheelUI.fresh_cview(drawn)
  }
}
