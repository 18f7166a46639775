/*
 * Sets up the task screen of the siege with three tabs, for everybody, herself and her guild. The
 * base class draws them from the groups; what is added here is the request that claims a whole
 * tab.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { EventTasksScreen } from '../common/EventTasksScreen'
import { siege_task } from '../state/siege/rules'
import { SiegeTaskRender } from './SiegeTaskRender'

/** What all servers, she herself and her guild have done in the siege. */
export class ActySWJGAwardAlert extends EventTasksScreen {
  static override readonly S_NAME = 'ActySWJGAwardAlert'

  protected override readonly renderer = SiegeTaskRender
  protected readonly act_id = retrv('Acty2Proxy').swjg_act_id
  protected readonly title = Lang.siege_tasks
  protected readonly groups = [
    { txt: Lang.siege_task_tabs[0], types: [siege_task.everybody] },
    { txt: Lang.siege_task_tabs[1], types: [siege_task.bosses, siege_task.level] },
    { txt: Lang.siege_task_tabs[2], types: [siege_task.guild] },
  ]

  protected override claim_all(types: readonly number[]): Request {
    // One request covers all kinds of a tab: types 2 and 3 would be sent as '2|3'.
    return { t: OZ_NETS.CS_KFLD_AWARD, act_id: this.act_id, type: types.join('|') }
  }
}
