/*
 * Draws a captive's card: its badge shows her submission beside the maximum, and a tap makes her
 * the current captive and opens the view on her.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Badge, FeiziRender } from '#palace/common/FeiziRender'
import type { ConsortRow } from '#palace/state/records'
import type { CaptiveRecord } from '../state/plunder/Captives'

type CaptiveRow = ConsortRow & Pick<CaptiveRecord, 'qufu' | 'qfz_max'>

/** A captive's card, with her submission. */
export class QFGongRender extends FeiziRender<CaptiveRow> {
  static override readonly S_NAME = 'QFGongRender'

  protected override check_djs({ qufu, qfz_max }: CaptiveRow): Badge {
    return { text: Tools.format(Lang.captive_submission, qufu, qfz_max) }
  }

  protected override render_click({ id }: CaptiveRow): void {
    const plunder = retrv('LueDuoProxy')
    // The row carries merged fields, so the record itself is looked up by id; if she has left the
    // list meanwhile, nothing opens.
    const captive = plunder.qfg_list.find((each) => each.id === id)
    if (!captive) return
    plunder.set_curr_fz(captive)
    Tools.pop_view('QFChuZhiView', captive)
  }
}
