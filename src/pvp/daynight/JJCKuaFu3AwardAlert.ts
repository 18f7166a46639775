/*
 * Lists the tasks of the day-and-night season in tabs, one for each type. Progress comes from the
 * arena proxy, and each row carries the request that claims its award, with the type and the
 * task's id.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_TASKS } from '#pvp/state/day_rules'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'

/** Tasks of the season of day and night; they also bring talent points for her gods. */
export class JJCKuaFu3AwardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'JJCKuaFu3AwardAlert'
  static override readonly oz_support = () => ['api.ACTY146_TASK']

  protected readonly title = Lang.dn_tools[0]

  protected tabs(): ClaimTab[] {
    // Captions are matched by position, so `Lang.dn_tasks` must keep the order of `DAY_TASKS`.
    return DAY_TASKS.map((type, place) => ({
      txt: Lang.dn_tasks[place],
      rows: retrv('JingJiProxy')
        .day_tasks(type)
        .map(({ id, text, talent_num, ...task }) => ({
          ...task,
          text: Tools.format(text, task.now, task.need),
          note: talent_num ? Tools.format(Lang.dn_talents, talent_num) : undefined,
          claim: { t: OZ_NETS.CS_KFJJC3_ZYZ, act_id: arena_act.day_and_night, type, task_id: id },
        })),
    }))
  }
}
