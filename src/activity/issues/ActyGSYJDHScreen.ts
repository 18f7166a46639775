/*
 * Shows the wares of one issue on a single shelf. The issue comes in as adata.step and stays the
 * same for the life of the screen: it picks the rows in tabs and goes to the server on opening.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { EventShopScreen } from '../common/EventShopScreen'
import { countdown_of } from '../state/entry'
import { ISSUES, wares_of_issue } from '../state/issues/rules'
import { ActyGSYJDHRender } from './ActyGSYJDHRender'

/** What the tokens of an issue buy. */
export class ActyGSYJDHScreen extends EventShopScreen<Row<'ACTGUOSHISHOP'>, { step: number }> {
  static override readonly S_NAME = 'ActyGSYJDHScreen'
  static override readonly oz_support = () => ['api.ACTGUOSHISHOP', 'api.EQUIPGEM']

  protected readonly title = Lang.issue_swap
  protected override readonly renderer = ActyGSYJDHRender

  override init_view(): void {
    super.init_view()
    // Asks the server for this issue's state each time the screen opens, after the base class has
    // built the view.
    Tools.cs_data({ t: OZ_NETS.CS_GSYJ_INIT, step: this.adata.step })
  }

  protected tabs(): Shelf<Row<'ACTGUOSHISHOP'>>[] {
    const run = retrv('Acty2Proxy').get_acty(ISSUES)
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    // Without a run the countdown key is left out altogether and the shelf still shows its wares.
    return [{ rows: wares_of_issue(this.adata.step), ...(countdown && { countdown }) }]
  }
}
