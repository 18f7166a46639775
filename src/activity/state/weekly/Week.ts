/*
 * Holds the tasks of the week and the daily gift, and tells whether either can be claimed. The
 * server's answer sets both; progress and claims then change them in place. Each change has the
 * event checked again, but progress alone does not announce a changed state.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { WeekData } from '#core/names/messages/activity'
import type { Num } from '#core/names/messages/fields'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { any_ready } from '#core/tools/claims'
import { state_changed } from '#core/views/changed'

interface WeekTask {
  now: number
  need: number
  lq: boolean
}

export const WEEK = 22

/** The tasks of the week. */
export class Week {
  /** By `weekly_type`. */
  cjiu_data = keyed<WeekTask>()
  /** Today's gift waits for her. */
  daily_award = false

  init_week({ tasks, daily_award }: Partial<WeekData>): void {
    // Without tasks the whole answer is ignored, the daily gift included.
    if (!tasks) return
    this.cjiu_data = keyed(Object.fromEntries(tasks.map(({ id, now, need, lq }) => [id, { now, need, lq }])))
    this.daily_award = !!daily_award
    this.#changed()
  }

  /** She has done something that the week may count. */
  fresh_week_act(done: NoticeBodies['WEEKLYTASK_FINISH']): void {
    const task = this.cjiu_data[done.act_id]
    // Progress for a task that is not in the record, as before the first answer, is dropped.
    if (!task) return
    task.now += done.add
    this.cal_week_red()
  }

  week_act_lq(task_id: Num = 0): void {
    const task = this.cjiu_data[task_id]
    if (!task) return
    task.lq = true
    this.#changed()
  }

  week_daily_lq(): void {
    this.daily_award = false
    this.#changed()
  }

  get week_ready(): boolean {
    // `any_ready` reads `done`, so the claimed flag is passed under that name too.
    return this.daily_award || any_ready(Object.values(this.cjiu_data).map((task) => ({ ...task, done: task.lq })))
  }

  cal_week_red(): void {
    retrv('Acty2Proxy').check_act(WEEK)
  }

  #changed(): void {
    this.cal_week_red()
    state_changed()
  }
}
