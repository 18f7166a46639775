import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import type { EventTask } from '#activity/state/event_tasks'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'

/** A task of the siege: its awards are claimed like those of the brawl. */
export class SiegeTaskRender extends Acty146TaskRender {
  static override readonly S_NAME = 'SiegeTaskRender'

  protected override claim({ act_id, type, id }: EventTask): Request {
    return { t: OZ_NETS.CS_KFLD_AWARD, act_id, type, task_id: id }
  }
}
