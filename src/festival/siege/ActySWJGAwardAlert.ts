import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import { type TasksScene, TasksScreen } from '#activity/common/TasksScreen'
import { countdown_of } from '#activity/state/entry'
import { type EventTask, tasks_of } from '#activity/state/event_tasks'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { by_claim } from '#core/tools/claims'
import { siege_task } from '../state/siege/rules'

/** By tab: what all servers, she herself and her guild have done. */
const TABS = [[siege_task.everybody], [siege_task.bosses, siege_task.level], [siege_task.guild]]

/** Tasks of the siege. */
export class ActySWJGAwardAlert extends TasksScreen<EventTask> {
  static override readonly S_NAME = 'ActySWJGAwardAlert'
  static override readonly oz_support = () => ['api.ACTY146_TASK']

  protected override readonly renderer = Acty146TaskRender

  protected scene(): TasksScene<EventTask> {
    const { swjg_act_id } = retrv('Acty2Proxy')
    const run = retrv('Acty2Proxy').get_acty(swjg_act_id)
    const standing = (task: EventTask) => retrv('Acty146Proxy').task_standing(task)
    const tasks = tasks_of(swjg_act_id).map((task) => ({ ...task, ...standing(task) }))
    return {
      title: Lang.siege_tasks,
      countdown: run && countdown_of(run, () => this.fresh_cview()),
      pages: TABS.map((types, place) => ({
        txt: Lang.siege_task_tabs[place],
        rows: by_claim(tasks.filter(({ type }) => types.includes(type))),
      })),
    }
  }
}
