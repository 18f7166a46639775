/*
 * Spreads the steps of one welfare run over the shelves of a shop window, with the tabs named by
 * ACTWELFAREEXCHANGE. The shelves share one time line and one countdown, and SHuangRender draws
 * the steps on them.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { time_line } from '../common/times'
import { type ActyTimeItem, countdown_of, title_of } from '../state/entry'
import { tab_of, type WelfareStep } from '../state/welfare/steps'
import { SHuangRender } from './SHuangRender'

/** A welfare exchange. */
export class ActyDHAlert extends WaresAlert<WelfareStep, { id: string }> {
  static override readonly S_NAME = 'ActyDHAlert'
  /**
   * HY_BATTLE is here for SHuangRender, which names the battle that a locked step waits for.
   */
  static override readonly oz_support = () => ['api.ACTWELFARE', 'api.ACTWELFAREEXCHANGE', 'api.HY_BATTLE']

  protected override readonly renderer = SHuangRender

  protected get title(): string {
    return title_of(this.run)
  }

  private get run(): ActyTimeItem | undefined {
    return retrv('Acty2Proxy').acty_time?.[this.adata.id]
  }

  protected tabs(): Shelf<WelfareStep>[] {
    const { run } = this
    if (!run) return []
    const steps = retrv('Acty2Proxy').get_welfare_info(run.id)
    const foot = { note: time_line(run), countdown: countdown_of(run, () => this.fresh_cview()) }
    // toSorted leaves the array of the table in its own order. A tab under which no step falls is
    // dropped.
    const tabs = ApiTool.getAPI('ACTWELFAREEXCHANGE')
      .toSorted((a, b) => a.paixu - b.paixu)
      .map(({ name, type }) => ({ txt: name, rows: steps.filter((step) => tab_of(step) === type), ...foot }))
      .filter(({ rows }) => rows.length)
    // When no tab has a step, all the steps stand on one shelf without a tab name.
    return tabs.length ? tabs : [{ rows: steps, ...foot }]
  }
}
