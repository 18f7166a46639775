import type { Row } from '#core/tables/ApiTool'

export enum TaskState {
  open = 0,
  claimed = 1,
  ready = 2,
}

const NOON = 1
const NIGHT = 2
const NIGHT_SHOWN = 14
const LATE_HOURS = 4

/** Meals need nothing done: they are claimed at their hours. */
export const is_meal = ({ id }: Row<'DAILYACTIVITY'>): boolean => id === NOON || id === NIGHT

/** How far a meal is at this hour (`jd`) and whether she is late for it (`bl`). Nothing while it is not shown. */
export function meal_at(meal: Row<'DAILYACTIVITY'>, hour: number): { jd: TaskState; bl: boolean } | undefined {
  const start = Math.floor(meal.start_time / 3600)
  const end = Math.floor(meal.end_time / 3600)
  if (meal.id === NOON && hour >= end + LATE_HOURS) return undefined
  if (meal.id === NIGHT && hour < NIGHT_SHOWN) return undefined
  return { jd: hour < start ? TaskState.open : TaskState.ready, bl: hour >= end }
}

/** What a task gives, as an award text. Its table writes "3:0*60", and has something else than experience for the top level. */
export const task_award = (task: Row<'DAILYACTIVITY'>, at_top: boolean): string =>
  String(at_top ? task.maxlevel_reward : task.reward).replaceAll(/[:*]/g, '#')
