/*
 * Describes the welfare screen to the general tasks screen: a title from the current run, a page
 * of tasks for each tab, and the renderer that draws them. Outside the union channels it adds a
 * button that opens the alert for joining.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type TasksScene, TasksScreen } from '../common/TasksScreen'
import { title_of } from '../state/entry'
import { UNION_WELFARE, union_tasks } from '../state/union/UnionWelfare'
import { GHExclusiveRender, is_union_channel } from './GHExclusiveRender'

/** The welfare for members of the channel's union of players. */
export class GHExclusiveScreen extends TasksScreen<Row<'ACTGUILDTASK'>> {
  static override readonly S_NAME = 'GHExclusiveScreen'
  static override readonly oz_support = () => ['api.ACTGUILDTASK']

  protected override readonly renderer = GHExclusiveRender
  protected override readonly rules = 'guildtask'

  protected scene(): TasksScene<Row<'ACTGUILDTASK'>> {
    const run = retrv('Acty2Proxy').get_acty(UNION_WELFARE)
    // Tabs are counted from 0 but the groups of tasks from 1, so the first tab shows
    // union_tasks(1).
    const tabs: string[] = Lang.actyzskf01
    return {
      title: title_of(run),
      pages: tabs.map((txt, place) => ({ txt, rows: union_tasks(place + 1) })),
      other: is_union_channel() ? undefined : { label: Lang.actyzskf02, action: () => Tools.pop_join_alert() },
    }
  }
}
