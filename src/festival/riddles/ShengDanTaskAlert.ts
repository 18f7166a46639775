/*
 * Lists the day's tasks of the winter event, with their progress, their reward and a way to the
 * place where they are done. The list alert supplies the frame and asks tabs for the rows, and the
 * renderer turns each row into something claimable. Both read the counts from task_info in the
 * winter proxy, which also decides which tasks are shown at all.
 */
import { task_way } from '#activity/common/Acty146TaskRender'
import { task_in, why_act_closed } from '#activity/common/times'
import { retrv } from '#core/facade/proxies'
import { WINTER } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { times } from '#core/tools/times'
import { PARK } from '#games/state/park/cards'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { CLAIMED, winter_task } from '../state/riddles/winter'

/** It is done in the park, as long as that is open. */
const IN_PARK = 5
/** By task: the kind of the events' tasks that are done at the same place. */
const KINDS: Readonly<Record<number, number>> = {
  1: 4,
  2: 7,
  3: 5,
  4: 6,
  6: 7,
  7: 8,
  8: 9,
  9: 10,
  10: 11,
  11: 5,
  12: 12,
  13: 13,
  14: 14,
  15: 15,
  16: 16,
  17: 17,
  18: 18,
}

const DAY = 86_400

class ShengDanTaskRender extends ClaimRender<Row<'XMASTASK'>> {
  protected override look(task: Row<'XMASTASK'>): Claimable {
    const { id, record_desc: text, awards: award } = task
    // Only the park task can be closed. It then loses its way, and the reason is passed on in
    // too_early.
    const closed = id === IN_PARK ? why_act_closed(PARK) : undefined
    // The park task has no entry in KINDS because it jumps to its own event. A task unknown to the
    // table falls back to kind 0.
    const way = id === IN_PARK ? () => Tools.jump_acty(PARK) : task_way(KINDS[id] ?? 0)
    return task_in(retrv('Acty2Proxy').get_acty(WINTER), {
      ...winter_task(task, retrv('Acty55Proxy').task_info[id] ?? 0),
      text,
      award,
      claim: { t: OZ_NETS.CS_XMAS_TASK_LQ, act_id: id },
      way: closed ? undefined : way,
      too_early: closed,
    })
  }
}

/** The tasks of a day. */
export class ShengDanTaskAlert extends ClaimListAlert<Row<'XMASTASK'>> {
  static override readonly S_NAME = 'ShengDanTaskAlert'
  static override readonly oz_support = () => ['api.XMASTASK']

  protected readonly title = Lang.winter_entries.tasks
  protected override readonly renderer = ShengDanTaskRender

  protected tabs(): ClaimTab<Row<'XMASTASK'>>[] {
    const until = times.get_hour_time(Tools.s_time) + DAY
    const done = () => retrv('Acty55Proxy').finish_task()
    const { task_info } = retrv('Acty55Proxy')
    // Progress is compared as a part of what is needed: 1 of 2 is 0.5 and comes before 1 of 4 with
    // 0.25. A claimed task holds CLAIMED instead of a count and is sorted by that value.
    const share = ({ id, record_num }: Row<'XMASTASK'>): number => (task_info[id] ?? 0) / record_num
    // A task belongs to the day when its id is a key of task_info. The key is tested and not the
    // count, so that a task at 0 is listed too.
    const rows = ApiTool.getAPI('XMASTASK')
      .filter(({ id }) => id in task_info)
      .toSorted((one, other) => share(other) - share(one))
    const claimed = rows.filter(({ id }) => task_info[id] === CLAIMED)
    // Reports claimed tasks out of those listed, not out of the whole table.
    const note = Tools.format(Lang.znpick012, claimed.length, rows.length)
    return [{ rows, note, countdown: { until, text: Lang.winter_next, done } }]
  }
}
