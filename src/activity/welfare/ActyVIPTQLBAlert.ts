/*
 * Puts the packs of a welfare run on one shelf, a step to a pack. The run is looked up by adata.id
 * at each read, so a redraw works with the current state, and ActyVIPTQLBRender settles the price,
 * the lock and the purchase.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { countdown_of, title_of } from '../state/entry'
import type { WelfareStep } from '../state/welfare/steps'
import { ActyVIPTQLBRender } from './ActyVIPTQLBRender'

/** A pack for each VIP level. */
export class ActyVIPTQLBAlert extends WaresAlert<WelfareStep, { id: Id }> {
  static override readonly S_NAME = 'ActyVIPTQLBAlert'
  static override readonly oz_support = () => ['api.ACTWELFARE']

  protected override readonly renderer = ActyVIPTQLBRender

  protected get title(): string {
    return title_of(this.run)
  }

  private get run() {
    return retrv('Acty2Proxy').acty_time?.[this.adata.id]
  }

  protected tabs(): Shelf<WelfareStep>[] {
    const { run } = this
    // Without the run there is no shelf.
    if (!run) return []
    const rows = retrv('Acty2Proxy').get_welfare_info(run.id)
    return [{ rows, countdown: countdown_of(run, () => this.fresh_cview()) }]
  }
}
