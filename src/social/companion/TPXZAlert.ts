/*
 * Lists the companions' weekly tasks in two tabs, one for each task list of the proxy. `row_of`
 * joins a task to its table row, and the joined rows serve both the tab itself and the window that
 * compares the two companions' shares.
 */
import { retrv } from '#core/facade/proxies'
import { item_category } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { explain_window } from '../common/RulesUI'
import type { CoopTask } from '../state/companions'
import { type CoopRow, TPXZRender } from './TPXZRender'

export function thing_name(id = 0): string {
  const item = ApiTool.getAPINode('EQUIP', { id })
  return `${item?.name ?? ''}${item?.Category === item_category.shchp ? Lang.xx020 : ''}`
}

/**
 * A task without a table row is logged and returned as an empty array, which `flatMap` in `tabs`
 * drops, so one unknown id does not spoil the list.
 */
function row_of(task: CoopTask): CoopRow | [] {
  const row = ApiTool.getAPINode('IFWEEKTASK', { id: task.task_id })
  if (!row) {
    Tools.oz_log(`no taskid ${task.task_id}`)
    return []
  }
  // A donation is named by its item and the amount needed, ending in `*5` for five; a deed fills
  // its own number into the table's text.
  const txt = task.item_id
    ? `${Lang.tpxz02}${thing_name(task.item_id)}*${task.need}`
    : Tools.format(row.task_name, row.num)
  return { ...task, txt, qinmi: row.qinmi, award: row.award }
}

/** The companions' tasks of this week: deeds and donations. */
export class TPXZAlert extends ClaimListAlert<CoopRow> {
  static override readonly S_NAME = 'TPXZAlert'
  static override readonly oz_support = () => ['api.IFWEEKTASK', `data.${OZ_NETS.CS_TPXZ_MAIN}`]

  protected readonly title = Lang.companion_deeds[1] ?? ''
  protected override readonly renderer = TPXZRender

  override init_view_by_type(): void {
    super.init_view_by_type()
    explain_window(this.alert_title_t, 'IntimateFriendtask')
  }

  protected tabs(): ClaimTab<CoopRow>[] {
    const { xz_task, jx_task } = retrv('TongPaoProxy')
    // The order matters: `place + 1` is sent as the task type, so deeds must stay first as 1 and
    // donations second as 2, the values that `TPXZRender` tests for.
    return [xz_task, jx_task].map((tasks, place) => {
      const rows = tasks.flatMap(row_of)
      return {
        rows,
        txt: Lang.tpxz01[place] ?? '',
        note: Lang.tpxz16,
        claim_all: { t: OZ_NETS.CS_TPXZ_LQ, type: 2, task_type: place + 1 },
        other: { label: Lang.tylistbtn3, ask: () => Tools.pop_view('TPXZXQAlert', { data: rows }) },
      }
    })
  }
}
