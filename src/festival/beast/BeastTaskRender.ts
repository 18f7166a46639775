/*
 * Reuses an existing task row and changes only the request that claims the award: the beast's own
 * message, which carries the task's id as task_id.
 */
import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import type { EventTask } from '#activity/state/event_tasks'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'

/** A task against the New Year's beast. */
export class BeastTaskRender extends Acty146TaskRender {
  static override readonly S_NAME = 'BeastTaskRender'

  protected override claim({ act_id, type, id }: EventTask): Request {
    return { t: OZ_NETS.CS_DNS_AWARD, act_id, type, task_id: id }
  }
}
