import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import type { Told } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { is_loaded } from '../loaded'
import { type FairTask, fair_count, fair_standing, fair_tasks } from './fair'

const activities = () => retrv('Acty2Proxy')

/** An event is a fair if two heroes are named who open more wares there. */
export const is_fair = (act: Id): boolean => String(act) in Lang.ylzl01

/** These are told as a whole, not what has been added. */
const MEASURES: readonly number[] = [fair_count.palace_points, fair_count.trial_damage]

/** Fairs with tasks, a shop and a gift pack. Several may run at once. */
export class Fairs {
  /** What she has done, by schedule id and the tasks' type. */
  readonly yzty_task_info = keyed<Record<number, number>>()
  /** Claimed tasks, by schedule id. */
  readonly yzty_task_award_data = keyed<number[]>()

  on_yzty_main(reply: Told<'SC_YZTY_MAIN'>): void {
    const { act_id, task_data, task_award_data, gift_buy, yzty_has_buy = {} } = reply
    const run = act_id && activities().acty_time?.[act_id]
    if (!run) return
    this.yzty_task_info[run.id] = keyed(task_data)
    this.yzty_task_award_data[run.id] = task_award_data ?? []
    const packs = retrv('Acty146Proxy').format_libao(gift_buy, run.act_id)
    for (const [id, count] of Object.entries(yzty_has_buy)) if (packs[id]) packs[id].buy_num = count
    this.cal_yzty_task(run.id)
  }

  /** The award of a task is hers. */
  on_yzty_task({ act_id, task_id }: { act_id?: Id; task_id?: Id }): void {
    if (!act_id || !task_id) return
    this.yzty_task_award_data[act_id]?.push(Number(task_id))
    this.cal_yzty_task(act_id)
  }

  yzty_standing(task: FairTask): Omit<Standing, 'way'> {
    const { yingzhao_act_open_id: run, type } = task
    return fair_standing(task, this.yzty_task_info[run]?.[type] ?? 0, this.yzty_task_award_data[run] ?? [])
  }

  /** She has done something that the tasks of fairs count, or stands higher in what they measure. */
  add_ylzl_jd(type: number, by: number): void {
    for (const [run, counts] of Object.entries(this.yzty_task_info)) {
      const before = counts[type] ?? 0
      counts[type] = MEASURES.includes(type) ? Math.max(before, by) : before + by
      this.cal_yzty_task(run)
    }
  }

  /** The red dot of a fair's tasks. */
  cal_yzty_task(id: Id): void {
    const run = activities().acty_time?.[id]
    if (!run || !is_loaded('ACTYZTASK')) return
    const ready = activities().may_call(run) && any_ready(fair_tasks(id).map((task) => this.yzty_standing(task)))
    light(event_dot(run.act_id, 'task'), ready)
  }
}
