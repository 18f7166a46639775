/** The rules of the companion bond, which the server shares. */
import { limits } from '#core/limits'
import type { Food, SentTask } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'

export const MOST_FOODS = 100
export const BOXES_A_DAY = limits.food_boxes
export const LONGEST_NOTE = 60
/** A companion who has been away for so many days can be left. */
export const DAYS_AWAY = 5
export const SUNDAY = 7

/** A shared task of the week, as its views read it. */
export interface CoopTask {
  id: number
  task_id: number
  /** 1 a deed, 2 a donation. */
  task_type: number
  is_get: number
  finish_num: number
  my_finish_num: number
  other_finish_num: number
  need: number
  /** An `xztask_type`. */
  task_tid: number
  item_id?: number | undefined
}

/** What spoils first is eaten first. */
export const by_freshness = (foods: readonly Food[]): Food[] =>
  foods.toSorted((a, b) => a.expire_time - b.expire_time || b.quality - a.quality || a.id - b.id)

/** The tier of blessing that their intimacy has reached, and the next one. */
export function blessing(qinmi: number) {
  const tiers = ApiTool.getAPI('SSFBUFF')
  return {
    tier: tiers.findLast(({ qinmi_min }) => qinmi_min <= qinmi),
    next: tiers.find(({ qinmi_min }) => qinmi_min > qinmi),
  }
}

/** The week's tasks as the server sends them, with what their rows ask for. */
export function coop_tasks(tasks: readonly SentTask[], task_type: number): CoopTask[] {
  return tasks.map((task) => {
    const row = ApiTool.getAPINode('IFWEEKTASK', { id: Number(task.task_id) })
    return {
      id: Number(task.id),
      task_id: Number(task.task_id),
      task_type,
      is_get: Number(task.is_get) || 0,
      finish_num: Number(task.finish_num) || 0,
      my_finish_num: Number(task.my_finish_num) || 0,
      other_finish_num: Number(task.other_finish_num) || 0,
      need: Number(row?.num) || 0,
      task_tid: Number(row?.task_type) || 0,
      item_id: Number(row?.type) === 2 ? Number(awards.get_cost(row?.task_name ?? '').id) : undefined,
    }
  })
}
