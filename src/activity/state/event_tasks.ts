import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'
import type { ActyTimeItem } from './entry'

export type EventTask = Row<'ACTY146_TASK'>

/** What she has done in a run, as its tasks count it. */
export interface TaskCounts {
  login_day: number
  pay_day: number
  pay_today: boolean
  /** Everything else, by the tasks' type. */
  task_info: Readonly<Record<number, number>>
  /** What an event counts in its own way, by the tasks' type. */
  own?: Readonly<Record<number, number>> | undefined
}

/** Types of tasks that count days. */
const LOGINS = 1
const PAY_DAYS = 2
const PAID_TODAY = 3

export const tasks_of = (act: Id): readonly EventTask[] =>
  ApiTool.getAPINodes('ACTY146_TASK', { act_id: Number(act) }) ?? []

/** The tasks of a run. More days than it has cannot be asked for. */
export function tasks_in({ act_id, startTime, endTime }: ActyTimeItem): EventTask[] {
  const days = Math.ceil((endTime - startTime) / OZ_COMMON.TIMESTAMP_DAY)
  return tasks_of(act_id).filter(({ type, num }) => (type !== LOGINS && type !== PAY_DAYS) || num <= days)
}

function get_progress({ type }: EventTask, counts: TaskCounts): number {
  const own = counts.own?.[type]
  if (own !== undefined) return own
  if (type === LOGINS) return counts.login_day
  if (type === PAY_DAYS) return counts.pay_day
  // Some events tell it among all the others.
  if (type === PAID_TODAY && counts.pay_today) return 1
  return counts.task_info[type] ?? 0
}

/** How she stands with a task. `bought` says how often a pack is hers: some tasks wait for one. */
export function standing_of(
  task: EventTask,
  counts: TaskCounts,
  claimed: readonly number[],
  bought: (pack: number) => number,
): Standing {
  const now = get_progress(task, counts)
  const is_open = !task.libao_id || bought(task.libao_id) > 0
  return { now, need: task.num, reached: is_open && now >= task.num, done: claimed.includes(task.id) }
}
