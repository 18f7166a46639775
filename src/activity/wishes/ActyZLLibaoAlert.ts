/*
 * Sells the fixed packs of one event on a single shelf, with a countdown while the event has a run
 * and a button for its rules.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { OfferedPack } from '#ui/trade/PackRowRender'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { Acty146LibaoRender } from '../common/Acty146LibaoRender'
import { offered, type PackRow, packs_of } from '../common/packs'
import { countdown_of, title_of } from '../state/entry'
import { FIXED } from '../state/wishes/packs'

/** The cheapest first. */
class ContestPackRender extends Acty146LibaoRender {
  /**
   * Everything but the order is taken from offered as it is.
   */
  override look(row: PackRow): OfferedPack {
    return { ...offered(row), order: row.price }
  }
}

/** The gift packs of the contest of power. */
export class ActyZLLibaoAlert extends WaresAlert<PackRow, { act_id?: Id }> {
  static override readonly S_NAME = 'ActyZLLibaoAlert'
  static override readonly oz_support = () => ['api.LIBAO', 'api.ACTY146_LIBAO', 'api.RECHARGE']

  protected override readonly renderer = ContestPackRender

  protected get title(): string {
    return title_of(this.run)
  }

  private get act_id(): Id {
    // Title, countdown and packs all get the event through this getter, so opening without an
    // act_id still shows one event throughout.
    return this.adata.act_id ?? 8801
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.act_id)
  }

  protected tabs(): Shelf<PackRow>[] {
    // When the time is up the list is drawn again. Without a run the countdown is left out, but
    // the packs are still listed.
    const countdown = this.run && countdown_of(this.run, () => this.fresh_cview())
    const action = () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_competition_libao' })
    const button = { label: Lang.acty_ty001, action }
    return [{ rows: packs_of(this.act_id, FIXED), button, ...(countdown && { countdown }) }]
  }
}
