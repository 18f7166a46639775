import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give } from '../give'
import { rows } from '../rows'

enum State {
  open = 0,
  claimed = 1,
  ready = 2,
}

interface Today {
  /** Task > its state. */
  tasks: Record<string, State>
  points: number
  boxes: string[]
}

/** The day begins with some tasks done, so that there is something to claim. */
const tasks_of = daily('tasks', (): Today => {
  const tasks = rows('DAILYACTIVITY').map(({ id }, place) => [id, place % 3 === 2 ? State.ready : State.open])
  return { tasks: Object.fromEntries(tasks), points: 0, boxes: [] }
})

/** "3:0*60" as the award text "3#0#60". */
const award_text = (reward: string): string => reward.replaceAll(/[:*]/g, '#')

export const handlers: Handlers = {
  CS_DAYTASK_INFO(_, visit) {
    const { tasks, points, boxes } = tasks_of(visit)
    const needed = new Map(rows('DAILYACTIVITY').map(({ id, num }) => [String(id), num]))
    const data = Object.entries(tasks).map(([id, lq]) => ({
      ...{ id: Number(id), lq, month: 0 },
      cond: lq === State.open ? 0 : needed.get(id),
    }))
    return { data, hydu: points, hydu_lq: boxes }
  },

  CS_DAYTASK_YJLQ({ act_id_str }, visit) {
    const own = tasks_of(visit)
    const asked = rows('DAILYACTIVITY').filter(({ id }) => act_id_str.split('|').includes(String(id)))
    const ready = asked.filter(({ id, start_time }) => own.tasks[id] === State.ready || (start_time && !own.tasks[id]))
    for (const { id, leiji } of ready) {
      own.tasks[id] = State.claimed
      own.points += leiji
      deed(visit, 'daytask')
      deed(visit, 'hydu', leiji)
    }
    const boxes = rows('DAILYPOINT').filter(({ id, jindu }) => jindu <= own.points && !own.boxes.includes(String(id)))
    if (!ready.length && !boxes.length) return { state: 1 }
    own.boxes.push(...boxes.map(({ id }) => String(id)))
    const won = [...ready.map(({ reward }) => award_text(reward)), ...boxes.map(({ award }) => String(award))]
    give(visit, won.join('|'), 'add')
    return { state: 3, returnArr: ready.map(({ id }) => ({ act_id: id, state: 3 })) }
  },
}
