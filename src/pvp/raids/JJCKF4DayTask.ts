/*
 * Shows today's raid tasks as one list of claims: the proxy's tasks are given their text, request
 * and way, and by_claim puts the rows in order.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { by_claim } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { raid_task } from '#pvp/state/raid_rules'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'

/** Today's tasks of the season of raids. */
export class JJCKF4DayTask extends ClaimListAlert {
  static override readonly S_NAME = 'JJCKF4DayTask'
  static override readonly oz_support = () => ['api.KFJJC4TASK', `data.${OZ_NETS.CS_KFJJC4_MAIN}`]

  protected readonly title = Lang.ntask01[0]

  protected tabs(): ClaimTab[] {
    const t = OZ_NETS.CS_KFJJC4_TASK
    // The text is a template filled with progress, so now 2 and need 5 go in as its two values.
    // Tasks of the vip type also get a way to the till.
    const rows = retrv('JingJiProxy').raid_tasks.map(({ id, type, text, ...task }) => ({
      ...task,
      text: Tools.format(text, task.now, task.need),
      claim: { t, task_id: id },
      ...(type === raid_task.vip && { way: () => Tools.open_till() }),
    }))
    // The same request without a task_id claims all.
    return [{ rows: by_claim(rows), claim_all: { t } }]
  }
}
