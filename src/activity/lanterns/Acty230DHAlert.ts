/*
 * Fills the common wares alert with what lantern tickets buy in the present run. The base class
 * takes title, renderer and tabs from here.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { countdown_of } from '../state/entry'
import { LANTERNS } from '../state/lanterns/show'
import { Acty230DHRender } from './Acty230DHRender'

/** What lantern tickets buy. */
export class Acty230DHAlert extends WaresAlert<Row<'ACTBUILDEX'>> {
  static override readonly S_NAME = 'Acty230DHAlert'
  static override readonly oz_support = () => ['api.ACTBUILDEX']

  protected readonly title = Lang.lantern_swap
  protected override readonly renderer = Acty230DHRender

  protected tabs(): Shelf<Row<'ACTBUILDEX'>>[] {
    const run = retrv('Acty2Proxy').get_acty(LANTERNS)
    // The rows are chosen by the run's id, so without a run there is nothing to look up and no
    // shelf.
    if (!run) return []
    const rows = ApiTool.getAPINodes('ACTBUILDEX', { act_id: Number(run.id) }) ?? []
    // When the countdown ends the alert draws itself again, and the wares then lock themselves
    // through their renderer.
    return [{ rows, countdown: countdown_of(run, () => this.fresh_cview()) }]
  }
}
