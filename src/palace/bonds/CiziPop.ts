/*
 * Offers a single button that grants the current consort a name or takes it away, and leaves the
 * work to grant_or_take.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { granted_name } from '../state/bonds'
import skin from './CiziPop.skin.xml'
import { grant_or_take } from './naming'

/** Grants the current consort a name, or takes hers away. */
export class CiziPop extends popup(skin) {
  static override readonly oz_support = () => ['api.CIZI', 'api.JINJI']

  override init_view_by_type(): void {
    this.oz_evter(this.fun_b, 'touchTap', this.fun_click)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const consort = retrv('PalaceProxy').get_curr_mn()
    if (!consort) return
    this.who_t.text = `${Tools.get_mn_wf(consort)}　${consort.name}`
    this.name_ui.set_data(consort)
    // This is the test that grant_or_take makes too, so the label says what a tap will do.
    this.fun_b.label = (granted_name(consort) ? Lang.jf009 : Lang.jf008)[5]
  }

  private fun_click(): void {
    // She is read again at the tap, not kept from the last drawing.
    const consort = retrv('PalaceProxy').get_curr_mn()
    if (consort) grant_or_take(consort, this.name_ui.name_et)
  }
}
