/*
 * Lists the tasks of the current wish event, with one claim for all of them and a button for the
 * rules. The event is taken from Acty146Proxy and not from adata, so it must be set there before
 * this opens.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { Acty146TaskRender } from '../common/Acty146TaskRender'
import { countdown_of } from '../state/entry'
import { tasks_in } from '../state/event_tasks'
import { is_ranked } from '../state/wishes/pools'

/**
 * Event 161 is asked for first and has its own text, whether or not it is ranked.
 */
const rules_of = (act: string): string =>
  act === '161' ? 'lighttask' : is_ranked(act) ? 'act_qimeng_task' : 'guardiantask'

/** The tasks of a wish pool. */
export class Acty146Task extends ClaimListAlert<Row<'ACTY146_TASK'>> {
  static override readonly S_NAME = 'Acty146Task'

  protected override readonly renderer = Acty146TaskRender

  protected get title(): string {
    return Lang.acty14619[retrv('Acty146Proxy').acty_type_id]
  }

  protected tabs(): ClaimTab<Row<'ACTY146_TASK'>>[] {
    const { acty_type_id: act, act_id } = retrv('Acty146Proxy')
    const run = retrv('Acty2Proxy').get_acty(act)
    // Without a run the list is empty and has no countdown. toSorted copies, so the order that
    // tasks_in returned is left alone.
    return [
      {
        rows: run ? tasks_in(run).toSorted((one, other) => one.id - other.id) : [],
        ...(run && { countdown: countdown_of(run, () => this.fresh_cview()) }),
        claim_all: { t: OZ_NETS.CS_146_TASK, act_id, page: 0 },
        other: { label: Lang.acty_ty001, ask: () => Tools.pop_view('TYwordShuoMingAlert', { type: rules_of(act) }) },
      },
    ]
  }
}
