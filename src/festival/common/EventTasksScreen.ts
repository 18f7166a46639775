import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import { type TasksScene, TasksScreen } from '#activity/common/TasksScreen'
import { countdown_of } from '#activity/state/entry'
import { type EventTask, tasks_of } from '#activity/state/event_tasks'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { by_claim } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'

/** The tasks of an event, a page for each group of kinds. A subclass says of which. */
export abstract class EventTasksScreen extends TasksScreen<EventTask> {
  static override readonly oz_support = () => ['api.ACTY146_TASK', 'api.ACTY146_LIBAO']

  protected override readonly renderer: typeof Acty146TaskRender = Acty146TaskRender
  protected abstract readonly act_id: number
  protected abstract readonly title: string
  protected abstract readonly groups: readonly { txt?: string; types: readonly number[] }[]

  /** Claims all of one page, where the event can. */
  protected claim_all?(types: readonly number[]): Request

  /** Claims all that is ready on the page that she looks at. */
  private get all_of_page(): { label: string; action: () => void } | undefined {
    const { types = [] } = this.groups[this.tab_ui.selectedIndex] ?? this.groups[0] ?? {}
    const request = this.claim_all?.(types)
    return request && { label: Lang.hy_gy_yjlq_title, action: () => Tools.cs_data(request) }
  }

  protected scene(): TasksScene<EventTask> {
    const run = retrv('Acty2Proxy').get_acty(this.act_id)
    const wishes = retrv('Acty146Proxy')
    // Those of a gift pack stand beside it.
    const tasks = tasks_of(this.act_id)
      .filter(({ libao_id }) => !libao_id)
      .map((task) => ({ ...task, ...wishes.task_standing(task) }))
    return {
      title: this.title,
      other: this.all_of_page,
      countdown: run && countdown_of(run, () => this.fresh_cview()),
      pages: this.groups.map(({ types, ...page }) => ({
        ...page,
        rows: by_claim(tasks.filter(({ type }) => types.includes(type))),
      })),
    }
  }
}
