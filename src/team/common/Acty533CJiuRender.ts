/*
 * Turns a feat into a claimable row: the proxy tells how far she is, the task gives award and
 * text, and the claim request names the task by act_id, type and id.
 */
import type { EventTask } from '#activity/state/event_tasks'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'

export class Acty533CJiuRender extends ClaimRender<EventTask> {
  static override readonly S_NAME = 'Acty533CJiuRender'

  protected override look(task: EventTask): Claimable {
    const { id, act_id, type, num, text, award } = task
    // The standing comes from the proxy, as the task holds only the fixed part.
    const { now, need, done } = retrv('Acty533Proxy').feat_standing(task)
    return {
      now,
      need,
      done,
      award,
      text: Tools.format(text, now, num),
      claim: { t: OZ_NETS.CS_KG_LQCJ, act_id, type, task_id: id },
      too_early: Lang.kaogu10,
    }
  }
}
