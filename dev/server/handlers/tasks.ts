/*
 * Tells a player how far she is with her daily tasks and pays out what she claims. Progress is not
 * kept here but counted from her deeds since the day began, except for meals, which go by the hour
 * her client sends. Claimed tasks add up to points, and points open boxes, so a task must be
 * claimed before it helps towards a box. One daily record holds the claimed ids of both.
 */
import { OZ_COMMON } from '#core/names/common'
import type { Said } from '#core/names/messages/fields'
import type { Row } from '#core/tables/ApiTool'
import { is_meal, meal_at, TaskState, task_award } from '#player/state/day_tasks'
import { task_claim } from '#player/state/game/outcomes'
import { type ClaimRow, claim } from '../claims'
import { daily, day_start } from '../daily'
import { type Deed, deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { profile } from '../profile'
import { rows } from '../rows'

type Task = Row<'DAILYACTIVITY'>

/** What each task counts. */
const COUNTS: Record<number, Deed> = {
  3: 'sign',
  4: 'fuben2tili',
  5: 'fuben1',
  6: 'fuben2',
  7: 'skill_up',
  8: 'pick',
  15: 'buy_silver',
  21: 'worship',
  22: 'gift_tili',
  23: 'fz_sq',
  24: 'home_visit',
  27: 'jz_donate',
  32: 'level_up',
  33: 'comfort',
  35: 'gem_up',
  36: 'jz_pp',
  37: 'jz_trial',
  38: 'feed_guard',
  39: 'tidy',
  46: 'wsf',
  47: 'SpaceWeapon',
  48: 'xbs',
  49: 'wild_yield',
}

const claimed = daily('day_tasks', () => ({ tasks: [] as number[], boxes: [] as number[] }))

/**
 * A task without an entry in `COUNTS` stays at 0.
 */
function progress(visit: Visit, { id }: Task): number {
  const kind = COUNTS[id]
  return kind ? deeds(visit.player, kind, day_start(visit)) : 0
}

/** Meals follow the clock of her device. */
const is_done = (visit: Visit, task: Task, hour: number): boolean =>
  is_meal(task) ? meal_at(task, hour)?.jd === TaskState.ready : progress(visit, task) >= (task.num ?? 1)

/**
 * Summed afresh from the claimed tasks and stored nowhere: tasks worth 10 and 20 give 30.
 */
const points = (visit: Visit): number =>
  rows('DAILYACTIVITY').reduce((sum, { id, leiji }) => (claimed(visit).tasks.includes(id) ? sum + leiji : sum), 0)

const boxes = (visit: Visit): ClaimRow[] =>
  rows('DAILYPOINT').map(({ id, jindu, award }) => ({ id, award, now: points(visit), need: jindu }))

/** Her client shows the award itself. Answers what has come of the claim. */
function claim_task(visit: Visit, asked: number, hour: number): Said<typeof task_claim> {
  const task = rows('DAILYACTIVITY').find(({ id, released }) => id === asked && released)
  if (!task) return task_claim.bad
  // The award differs for a player who has reached the highest level.
  const award = task_award(task, profile(visit.player).user_lv >= OZ_COMMON.MAX_LEVEL)
  const row = { id: asked, award, reached: is_done(visit, task, hour) }
  const { outcome } = claim(visit, [row], claimed(visit).tasks, asked, 'add')
  // Noted only when the claim succeeds, so asking again for the same task does not count twice.
  if (outcome === 'done') {
    deed(visit, 'daytask')
    deed(visit, 'hydu', task.leiji)
  }
  return task_claim[outcome]
}

export const handlers: Handlers = {
  CS_DAYTASK_INFO({ hour }, visit) {
    const own = claimed(visit)
    const data = rows('DAILYACTIVITY').map((task) => {
      const unclaimed = is_done(visit, task, Number(hour)) ? TaskState.ready : TaskState.open
      // Claimed comes before ready, or a finished task would look open to claim all day.
      const lq = own.tasks.includes(task.id) ? TaskState.claimed : unclaimed
      return { id: task.id, lq, cond: progress(visit, task), month: 0 }
    })
    return { data, hydu: points(visit), hydu_lq: own.boxes }
  },

  CS_DAYTASK_LQ: ({ id, hour }, visit) => ({ state: claim_task(visit, Number(id), Number(hour)) }),

  CS_HYDU_LQ({ id = 0 }, visit) {
    const { outcome } = claim(visit, boxes(visit), claimed(visit).boxes, id)
    return { state: task_claim[outcome] }
  },

  CS_DAYTASK_YJLQ({ act_id_str = '', hour }, visit) {
    const asked = act_id_str.split('|').map(Number)
    // Tasks go before boxes: the points they bring may open a box in this same request.
    const claims = asked.map((act_id) => ({ act_id, state: claim_task(visit, act_id, Number(hour)) }))
    const opened = claim(visit, boxes(visit), claimed(visit).boxes, undefined, 'add').ids
    // One task or box is enough for success. `returnArr` still lists each task asked for, with its
    // own state, also those that were refused.
    if (opened.length || claims.some(({ state }) => state === task_claim.done))
      return { state: task_claim.done, returnArr: claims }
    // Nothing was won. One task already claimed is enough to answer `twice`; otherwise it is
    // `early`, also for unknown ids.
    const twice = claims.filter(({ state }) => state === task_claim.twice)
    return { state: twice.length ? task_claim.twice : task_claim.early, returnArr: twice }
  },
}
