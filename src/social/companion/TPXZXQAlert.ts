import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import type { CoopTask } from '../state/companions'
import { thing_name } from './TPXZAlert'
import skin from './TPXZXQAlert.skin.xml'
import { type Shares, TPXZXQRender } from './TPXZXQRender'

/** One row for each kind of deed, and for each thing that is donated, with the higher counts. */
function shares_of(tasks: readonly CoopTask[]): Shares[] {
  const rows = new Map<string, Shares>()
  for (const { task_id, task_tid, item_id, my_finish_num: mynum, other_finish_num: fnum } of tasks) {
    const key = item_id ? `item ${item_id}` : `deed ${task_tid}`
    const known = rows.get(key)
    if (!known) {
      const text = item_id ? `${Lang.tpxz14}${thing_name(item_id)}` : (Lang.tpxz13[task_tid - 1] ?? '')
      rows.set(key, { task_id, text, counts: { mynum, fnum } })
    } else if (item_id)
      known.counts = { mynum: Math.max(mynum, known.counts.mynum), fnum: Math.max(fnum, known.counts.fnum) }
  }
  return [...rows.values()].toSorted((a, b) => a.task_id - b.task_id)
}

/** How much each of the companions has done this week. */
export class TPXZXQAlert extends popup(skin)<{ data: readonly CoopTask[] }> {
  override init_view_by_type(): void {
    this.pair.set_data()
    this.list.renderer = TPXZXQRender
    this.list.data = shares_of(this.adata.data)
  }
}
