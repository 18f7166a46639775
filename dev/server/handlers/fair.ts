/*
 * Runs a fair whose tasks count what she does elsewhere in the game. Progress isn't stored here:
 * count works it out from her deeds or her arena place on each request. The one thing kept per run
 * is the list of claimed tasks, which the main answer shows and the claim adds to.
 */
import { fair_claim, fair_standing, fair_tasks } from '#activity/state/rounds/fair'
import { acty_type } from '#core/names/activity'
import { error_code } from '#core/names/outcomes'
import { type Held, once_begun, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { type Deed, deeds_during } from '../deeds'
import type { Handlers, Visit } from '../define'
import { packs_of_act } from '../packs'
import { best_place } from './classic_arenas'

const FAIR = 247

export const runs: Run[] = [
  {
    act_id: FAIR,
    name: '元宵灯会',
    text: '猜灯谜，迎贵客',
    banner: 1,
    kind: acty_type.xianshi,
    days: 5,
    level: 10,
  },
]

const kept = per_run('fair', () => ({ claimed: [] as number[] }))

/** What its tasks count, by type. */
const DEEDS: Readonly<Record<number, Deed>> = { 2: 'daytask', 3: 'jjc', 7: 'tower', 8: 'pick', 9: 'jz_donate' }
/**
 * Tasks of this type look at a place she has reached, not at a number of deeds, so count treats it
 * apart from DEEDS.
 */
const ARENA_PLACE = 33

function count({ player }: Visit, run: Held, type: number): number {
  if (type === ARENA_PLACE) return best_place(player)
  // A type without a deed counts as 0; the others count just what was done during this run.
  return DEEDS[type] ? deeds_during(player, DEEDS[type], run) : 0
}

export const handlers: Handlers = {
  CS_YZTY_MAIN({ act_id }, visit) {
    const run = run_of(visit, act_id)
    if (!run || !fair_tasks(run.id).length) return { state: error_code.refused }
    // Counts go out by type, not by task, so two tasks of one type share one entry.
    const types = fair_tasks(run.id).map(({ type }) => [type, count(visit, run, type)])
    const packs = packs_of_act(visit, run.act_id)
    return {
      state: error_code.done,
      act_id: run.id,
      task_data: Object.fromEntries(types),
      task_award_data: kept(run).claimed,
      gift_buy: packs,
      yzty_has_buy: Object.fromEntries(packs.map(({ gift_id, buy_num }) => [gift_id, buy_num])),
    }
  },

  /** What she has done by the end can be claimed as long as the fair is listed. */
  CS_YZTY_TASK({ act_id, task_id }, visit) {
    const run = once_begun(visit, run_of(visit, act_id))
    if (!run) return { state: fair_claim.over }
    const { claimed } = kept(run)
    // The counts are worked out afresh for the claim, so it rests on her deeds now and not on what
    // the page last showed.
    const tasks = fair_tasks(run.id).map((task) => ({
      id: task.id,
      award: task.award,
      ...fair_standing(task, count(visit, run, task.type), claimed),
    }))
    const { outcome } = claim(visit, tasks, claimed, task_id)
    return { state: fair_claim[outcome] }
  },
}
