import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { task_in } from '../common/times'
import type { FairTask } from '../state/rounds/fair'

/** Where each kind of task is done, and which page of the place it is. */
const WAYS: Readonly<Record<number, readonly [scene_type, unknown?]>> = {
  2: [scene_type.daytask],
  3: [scene_type.jjc2],
  7: [scene_type.tower],
  8: [scene_type.pick],
  9: [scene_type.jiazu, Transfer_Jz_Go_Type.jz_juanxian],
  33: [scene_type.jjc],
}

/** A task of a fair. */
export class ActyYZTYTaskRender extends ClaimRender<FairTask> {
  static override readonly S_NAME = 'ActyYZTYTaskRender'

  protected override look(task: FairTask): Claimable {
    const { id, yingzhao_act_open_id: act_id, type, num, text, award } = task
    const way = WAYS[type]
    const look = {
      ...retrv('Acty2Proxy').yzty_standing(task),
      award,
      text: Tools.format(text, num),
      way: way && (() => Tools.jump(...way)),
      claim: { t: OZ_NETS.CS_YZTY_TASK, act_id, task_id: id },
    }
    return task_in(retrv('Acty2Proxy').acty_time?.[act_id], look, { late: true })
  }
}
