/*
 * Describes a fair's task to ClaimRender: its standing from Acty2Proxy, text and award from the
 * row, and the message that claims it. `task_in` then fits the result to the times of the event.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'
import type { FairTask } from '../state/rounds/fair'

/** A task of a fair. What its types count, only the server knows: no way leads there. */
export class ActyYZTYTaskRender extends ClaimRender<FairTask> {
  static override readonly S_NAME = 'ActyYZTYTaskRender'

  protected override look(task: FairTask): Claimable {
    const { id, yingzhao_act_open_id: act_id, num, text, award } = task
    // The standing is spread first, so the fields written after it win if a name occurs in both.
    const look = {
      ...retrv('Acty2Proxy').yzty_standing(task),
      award,
      text: Tools.format(text, num),
      too_early: Lang.acty_ty010,
      claim: { t: OZ_NETS.CS_YZTY_TASK, act_id, task_id: id },
    }
    // The times may not have arrived yet. Then `task_in` gets undefined, and the lookup doesn't
    // throw.
    return task_in(retrv('Acty2Proxy').acty_time?.[act_id], look, { late: true })
  }
}
