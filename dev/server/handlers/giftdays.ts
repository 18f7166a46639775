/*
 * Hands out the awards of gift day tasks, one by one or all that wait. The rows of the run's
 * activity become tasks that look at the packs she has bought, and claim decides on them with the
 * ids kept for that run.
 */
import { gift_task } from '#activity/state/series/gift_tasks'
import { acty_type } from '#core/names/activity'
import { gift_day_claim } from '#festival/state/outcomes'
import { once_begun, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { pack_state } from '../packs'
import { rows } from '../rows'

const EVENT = { kind: acty_type.xianshi, days: 7, level: 10 }

export const runs: Run[] = [
  { ...EVENT, act_id: 212, name: '岁首七礼', text: '一天拆一份，手要稳', banner: 3 },
  { ...EVENT, act_id: 225, name: '新岁锦盒', text: '盒子有七层，一天开一层', banner: 4 },
]

const kept = per_run('gift tasks', () => ({ claimed: [] as number[] }))

/** Awards that she has for buying packs of gift days. */
export const claimed_gifts = kept

/**
 * A pack without a row counts as bought 0 times.
 */
const owns = (visit: Visit, pack: number): number => {
  const row = rows('ACTY146_LIBAO').find(({ id }) => id === pack)
  return row ? pack_state(visit, row).buy_num : 0
}

export const handlers: Handlers = {
  CS_XCLQ_TASK({ act_id, task_id, type }, visit) {
    const run = once_begun(visit, run_of(visit, Number(act_id) * 100))
    if (!run) return { state: gift_day_claim.closed }
    const tasks = rows('NEWYEAR2024TASK')
      .filter((task) => task.act_id === run.act_id)
      .map((task) => ({ ...gift_task(task, (pack) => owns(visit, pack), []), id: task.id, award: task.award }))
    // Type 1 asks for all, and claim then gets undefined in place of a task id.
    const all = Number(type) === 1
    const { outcome, ids } = claim(visit, tasks, kept(run).claimed, all ? undefined : task_id)
    // When all were asked for, early means that none waits, which has a state of its own.
    if (outcome === 'early' && all) return { state: gift_day_claim.none_wait }
    if (outcome !== 'done') return { state: gift_day_claim[outcome] }
    return { state: gift_day_claim.done, type: Number(type) || 0, task_id: ids[0] ?? 0, can_lq: ids }
  },
}
