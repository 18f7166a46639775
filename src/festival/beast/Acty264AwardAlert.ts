/*
 * Sets up the screen of tasks for the beast: its title, the run they belong to, and three tabs
 * that each show a single type of beast_task, drawn by BeastTaskRender.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { EventTasksScreen } from '../common/EventTasksScreen'
import { beast_task } from '../state/beast/rules'
import { BeastTaskRender } from './BeastTaskRender'

/** Tasks against the New Year's beast. */
export class Acty264AwardAlert extends EventTasksScreen {
  static override readonly S_NAME = 'Acty264AwardAlert'

  protected override readonly renderer = BeastTaskRender
  /**
   * Read once as the screen is made, so a later change of the id does not reach it.
   */
  protected readonly act_id = retrv('Acty2Proxy').act_nian_id
  protected readonly title = Lang.nian_tasks
  protected readonly groups = [
    { txt: Lang.nian_task_tabs[0], types: [beast_task.falls] },
    { txt: Lang.nian_task_tabs[1], types: [beast_task.best] },
    { txt: Lang.nian_task_tabs[2], types: [beast_task.guild] },
  ]
}
