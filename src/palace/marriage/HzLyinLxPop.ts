/*
 * Offers a grown-up child two ways to marry, and either refuses with a message or opens the form
 * for the chosen way. The reasons against each way are worked out once, on opening, and the tap
 * uses that result.
 */
import { find_proxy } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { BUSY } from '../state/busy'
import { why_no_match } from '../state/childhood'
import type { ChildRecord } from '../state/records'
import skin from './HzLyinLxPop.skin.xml'

/** A grown-up marries for a gift, or through the market. */
export class HzLyinLxPop extends popup(skin)<ChildRecord> {
  static override readonly oz_support = () => ['api.SYSFZINFO']

  override init_view_by_type(): void {
    // Each entry holds the button, the offer's type, the view whose way is followed, and the text
    // key of what speaks against it, if anything does.
    const kinds = [
      [this.lhe_b, 'lhe', 'HeiShiShangJiaView', why_no_match(this.adata)],
      [this.zjin_b, 'zjin', 'HeiShiScreen', find_proxy('LueDuoProxy')?.is_sanction ? 'ld154' : undefined],
    ] as const
    for (const [button, type, to, against] of kinds) {
      // Illness outranks the other reasons and blocks both ways.
      const refusal = BUSY.ill(this.adata) ? 'hzs81' : against
      button.dimmed = Boolean(against)
      this.oz_evter(button, 'touchTap', () =>
        refusal ? Tools.float(Lang[refusal]) : go({ to, enter: () => this.offer(type) }),
      )
    }
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'zinvsell' }))
  }

  /**
   * Closes this popup before the form opens. `type` is spread last, so it wins over a field of
   * that name in the child's record.
   */
  private offer(type: 'lhe' | 'zjin'): void {
    this.close_self()
    Tools.pop_view('HeiShiShangJiaView', { ...this.adata, type })
  }
}
