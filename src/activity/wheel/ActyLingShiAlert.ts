/*
 * Lists what spirit stones buy on a single shelf, as long as there is a STONES run. The rows come
 * from stone_rows, ActyLingShiRender makes a ware of each, and the button leads her to more stones
 * through ActyProxy.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { countdown_of, title_of } from '../state/entry'
import { STONES, stone_rows } from '../state/wheel/rules'
import { ActyLingShiRender } from './ActyLingShiRender'

/** What spirit stones are exchanged for. */
export class ActyLingShiAlert extends WaresAlert<Row<'LINGSHIDUIH'>> {
  static override readonly S_NAME = 'ActyLingShiAlert'
  static override readonly oz_support = () => ['api.LINGSHIDUIH']

  protected override readonly renderer = ActyLingShiRender

  protected get title(): string {
    const run = retrv('Acty2Proxy').get_acty(STONES)
    return title_of(run)
  }

  protected tabs(): Shelf<Row<'LINGSHIDUIH'>>[] {
    const run = retrv('Acty2Proxy').get_acty(STONES)
    if (!run) return []
    // The proxy is looked up when she taps, not when the shelf is built.
    const button = { label: Lang.stones_find, action: () => retrv('ActyProxy').ask_for_stones() }
    // The countdown is given a redraw, which reads the run and the rows anew.
    return [{ rows: stone_rows(), note: period(run), countdown: countdown_of(run, () => this.fresh_cview()), button }]
  }
}
