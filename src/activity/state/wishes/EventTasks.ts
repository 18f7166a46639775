import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import type { Question, Told } from '#core/names/messages'
import type { TaskData } from '#core/names/messages/activity'
import { any_ready, is_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { is_blood_act } from '#festival/state/blood/acts'
import { dot_act, is_running } from '../entry'
import { type EventTask, standing_of, type TaskCounts, tasks_of } from '../event_tasks'
import { is_loaded } from '../loaded'
import { WISH_POOLS } from './pools'

interface KeptTasks extends TaskCounts {
  /** Ids of tasks. */
  claimed: number[]
}

const activities = () => retrv('Acty2Proxy')

type Counts = Readonly<Record<number, number>>

function read({ wish_task_data, today_pay, task_info, task_award_data }: TaskData, known: Counts = {}): KeptTasks {
  const counts = keyed<number>({ ...known })
  for (const { type, num } of task_info ?? []) counts[type] = num
  return {
    login_day: wish_task_data?.login_day ?? 0,
    pay_day: wish_task_data?.pay_total_day ?? 0,
    pay_today: !!today_pay,
    task_info: counts,
    claimed: task_award_data ?? [],
  }
}

/** The tasks of all events, as far as the server has told of them. */
export class EventTasks {
  /** By schedule id. */
  readonly event_tasks = keyed<KeptTasks>()
  /** The same of what an event counts in its own way. */
  readonly own_counts = keyed<Counts>()

  /** An event whose own answer has these fields gives it here as well. `known`: counts that hold where none is told. */
  keep_tasks(run: Id, told: TaskData, known?: Counts): void {
    this.event_tasks[run] = read(told, known)
    this.light_tasks(run)
  }

  /** She has done something that the tasks of that run count, before the server tells of it. */
  count_task(run: Id, type: number, by: number): void {
    const kept = this.event_tasks[run]
    if (!kept) return
    const task_info = keyed({ ...kept.task_info, [type]: (kept.task_info[type] ?? 0) + by })
    this.event_tasks[run] = { ...kept, task_info }
    this.light_tasks(run)
  }

  /** An event counts some kinds of tasks by itself. */
  count_apart(run: Id, counts: Counts): void {
    if (!Object.keys(counts).length) return
    this.own_counts[run] = { ...this.own_counts[run], ...counts }
    this.light_tasks(run)
  }

  task_standing(task: EventTask): Standing {
    const run = activities().check_acty_by_type(task.act_id)
    const kept = this.event_tasks[run] ?? read({})
    return standing_of(
      task,
      { ...kept, own: this.own_counts[run] },
      kept.claimed,
      (pack) => retrv('Acty146Proxy').libao[pack]?.buy_num ?? 0,
    )
  }

  /** The award of one task is hers, or those of all that waited. */
  onTask({ lq_id }: Told<'SC_146_TASK'>, { act_id = 0, task_id }: Question<'SC_146_TASK'>): void {
    this.task_claimed(act_id, lq_id ?? (task_id ? [Number(task_id)] : this.#waiting(act_id)))
  }

  task_claimed(run: Id, ids: readonly number[]): void {
    this.event_tasks[run]?.claimed.push(...ids)
    this.light_tasks(run)
  }

  #waiting(run: Id): number[] {
    const tasks = tasks_of(activities().acty_time?.[run]?.act_id ?? 0)
    return tasks.filter((task) => is_ready(this.task_standing(task))).map(({ id }) => id)
  }

  /** The red dots of an event's tasks, and of those that wait for a gift pack. */
  light_tasks(run: Id): void {
    const act = activities().acty_time?.[run]?.act_id
    const tasks = act && is_loaded('ACTY146_TASK') ? tasks_of(act) : []
    if (!act || !tasks.length) return
    const current = activities().get_acty(act)
    // Those of the wish pools and of the blood lines close with their event.
    const close = WISH_POOLS.includes(Number(act)) || (is_loaded('BLOODHERO') && is_blood_act(act))
    const calls = !!current && (close ? is_running(current) : activities().may_call(current))
    const ready = (some: readonly EventTask[]) => calls && any_ready(some.map((task) => this.task_standing(task)))
    light(event_dot(dot_act(act), 'task'), ready(tasks.filter(({ libao_id }) => !libao_id)))
    light(event_dot(dot_act(act), 'gift'), ready(tasks.filter(({ libao_id }) => libao_id)))
  }
}
