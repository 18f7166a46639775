import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { type TasksScene, TasksScreen } from '../common/TasksScreen'
import { countdown_of } from '../state/entry'

/** Tasks of the brawl, by what they count. */
export class Acty500AwardAlert extends TasksScreen {
  static override readonly S_NAME = 'Acty500AwardAlert'
  static override readonly oz_support = () => ['api.ACTY146_TASK']

  protected scene(): TasksScene<Claimable> {
    const arena = retrv('JingJiProxy')
    const act_id = arena.kfld_act_id
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const tasks = arena.brawl_tasks()
    return {
      title: Lang.kfld01,
      countdown: run && countdown_of(run, () => this.fresh_cview()),
      pages: Object.entries<string>(Lang.brawl_tasks).map(([type, txt]) => ({
        txt,
        rows: tasks
          .filter((task) => task.type === Number(type))
          .map((task) => ({
            ...task,
            text: Tools.format(task.text, '', task.num),
            claim: { t: OZ_NETS.CS_KFLD_AWARD, act_id, type: task.type, task_id: task.id },
          })),
      })),
    }
  }
}
