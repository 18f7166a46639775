/** The rules of the companion bond, which the server shares. */
import type { Food } from '#core/names/messages/social'

export const MOST_FOODS = 100
export const BOXES_A_DAY = 10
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
