/*
 * Lists the tasks of one evening, with a tab for each kind that kinds_of gives for it. The evening
 * arrives as adata, and FYJCTaskRender draws the rows.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { countdown_of } from '../state/entry'
import { type EveningTask, evening_tasks, kinds_of } from '../state/evenings/rules'
import { FYJCTaskRender } from './FYJCTaskRender'

/** What there is to do on one of the evenings. */
export class JCFYView extends ClaimListAlert<EveningTask, number> {
  static override readonly S_NAME = 'JCFYView'
  static override readonly oz_support = () => ['api.hy_cig']

  protected override readonly renderer = FYJCTaskRender

  protected override get title(): string {
    // Evenings count from 1 and their names from 0: evening 3 reads evening_days[2].
    return Tools.format(Lang.evening_day, Lang.evening_days[this.adata - 1])
  }

  protected override tabs(): ClaimTab<EveningTask>[] {
    // The time left belongs to the whole event, so one countdown serves all the tabs.
    const countdown = countdown_of(retrv('ActyProxy').evenings)
    return kinds_of(this.adata).map(({ id }) => ({
      txt: Lang.evening_kinds[id],
      rows: evening_tasks(id),
      countdown,
    }))
  }
}
