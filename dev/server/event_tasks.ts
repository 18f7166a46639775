import { standing_of, type TaskCounts, tasks_of } from '#activity/state/event_tasks'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run } from './calendar'
import { type Claimed, claim } from './claims'
import { day_of } from './daily'
import { type Deed, deeds_during } from './deeds'
import type { Visit } from './define'
import { payments } from './ledger'
import { pack_state } from './packs'
import { rows } from './rows'

/** How far she has come in that run. */
type Counter = (visit: Visit, run: Held) => number

const DEEDS: Readonly<Record<number, Deed>> = {
  4: 'daytask',
  9: 'tower',
  10: 'taimiao_sl',
  11: 'jjc',
  12: 'lfy',
  13: 'xbs',
  14: 'wsf',
  15: 'wlm',
  16: 'jz_donate',
  17: 'jz_pp',
  18: 'jz_trial',
}

/** What the types of tasks count, beside the first three, which count days. A handler file adds those of its event. */
export const task_counters = new Map<number, Counter>()
for (const [type, deed] of Object.entries(DEEDS))
  task_counters.set(Number(type), ({ player }, run) => deeds_during(player, deed, run))

/** What the tasks of one act count otherwise, by act and type. */
export const own_counters = new Map<number, Readonly<Record<number, Counter>>>()

const kept = per_run('event tasks', () => ({ days: [] as number[], claimed: [] as number[] }))

function counts_in(visit: Visit, run: Held): TaskCounts {
  const { days } = kept(run)
  const today = day_of(visit)
  if (run.running && !days.includes(today)) days.push(today)
  const paid = new Set(payments(visit.player, run).map(({ time }) => day_of({ now: time })))
  const types = new Set(tasks_of(run.act_id).map(({ type }) => type))
  const task_info: Record<number, number> = {}
  for (const type of types) {
    const count = own_counters.get(run.act_id)?.[type] ?? task_counters.get(type)
    task_info[type] = count?.(visit, run) ?? 0
  }
  return { login_day: days.length, pay_day: paid.size, pay_today: paid.has(today), task_info }
}

function bought(visit: Visit, pack: number): number {
  const row = rows('ACTY146_LIBAO').find(({ id }) => id === pack)
  return row ? pack_state(visit, row).buy_num : 0
}

/** How she stands with the tasks of a run, as answers tell it. */
export function told_tasks(visit: Visit, run: Held) {
  const { login_day, pay_day, pay_today, task_info } = counts_in(visit, run)
  return {
    wish_task_data: { login_day, pay_total_day: pay_day },
    today_pay: Number(pay_today),
    task_info: Object.entries(task_info).map(([type, num]) => ({ type: Number(type), num })),
    task_award_data: kept(run).claimed,
  }
}

/** Gives her the award of that task of the run, or without an id those of all that are ready, or of all of these kinds. */
export function claim_task(visit: Visit, run: Held, id?: Cell, types?: readonly number[]): Claimed {
  const { claimed } = kept(run)
  const counts = counts_in(visit, run)
  const asked = tasks_of(run.act_id).filter(({ type }) => id !== undefined || !types || types.includes(type))
  const tasks = asked.map((task) => ({
    id: task.id,
    award: task.award,
    ...standing_of(task, counts, claimed, (pack) => bought(visit, pack)),
  }))
  return claim(visit, tasks, claimed, id)
}
