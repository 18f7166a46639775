/*
 * Keeps her counts and claimed tasks for the union's welfare, and lights a dot for each of the
 * three types of tasks. The server's answer replaces the whole record, a claim adds one task id to
 * it, and both end by working out the dots again. For that the tasks of a type come from the
 * table, and each is set against the count that belongs to its type.
 */
import type { Told } from '#core/names/messages'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { is_loaded } from '../loaded'

export const UNION_WELFARE = 157

/** Types of tasks, in the order of their tabs. */
enum union_task {
  logins = 1,
  pay_days = 2,
  payments = 3,
}

/** What the server says to who claims. */
export enum union_claim {
  stranger = 0,
  twice = 1,
  bad = 2,
  early = 3,
  done = 4,
}

export interface UnionCounts {
  login_num: number
  pay_day: number
  pay_num: number
}

type Task = Row<'ACTGUILDTASK'>

export const union_tasks = (type: union_task): readonly Task[] => ApiTool.getAPINodes('ACTGUILDTASK', { type }) ?? []

export function union_standing(
  { id, type, num }: Task,
  counts: UnionCounts,
  claimed: readonly number[],
): Omit<Standing, 'way'> {
  // A task of type 3 with `num` 100 and a `pay_num` of 120 gives now 120 and need 100.
  const now = {
    [union_task.logins]: counts.login_num,
    [union_task.pay_days]: counts.pay_day,
    [union_task.payments]: counts.pay_num,
  }[type as union_task]
  return { now, need: num, done: claimed.includes(id) }
}

/** The welfare for members of the channel's union of players. */
export class UnionWelfare {
  actgh_d = { login_num: 0, pay_day: 0, pay_num: 0, lq: [] as number[] }

  ghacty_main({ login_num, pay_day, pay_num, lq }: Told<'SC_GHACTY_MAIN'>): void {
    // An answer without the claimed list changes nothing, whereas a missing count is taken as 0.
    if (!lq) return
    this.actgh_d = {
      login_num: login_num ?? 0,
      pay_day: pay_day ?? 0,
      pay_num: pay_num ?? 0,
      lq,
    }
    this.check_actgh_red()
  }

  /** The award of a task is hers. */
  ghacty_lq(task: number): void {
    if (!task) return
    this.actgh_d.lq.push(task)
    this.check_actgh_red()
  }

  check_actgh_red(): void {
    // Until the table is loaded there are no tasks to judge, so the dots are left as they were.
    if (!is_loaded('ACTGUILDTASK')) return
    const { actgh_d } = this
    for (const type of [union_task.logins, union_task.pay_days, union_task.payments]) {
      const tasks = union_tasks(type).map((task) => union_standing(task, actgh_d, actgh_d.lq))
      // Types start at 1, but the places in the dots' names at 0: `logins` lights
      // `acty_changqi_157_0_lingqu`.
      light(`acty_changqi_${UNION_WELFARE}_${type - 1}_lingqu`, any_ready(tasks))
    }
  }
}
