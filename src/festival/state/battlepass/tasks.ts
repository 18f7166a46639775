/** Tasks that bring experience to the pass. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

export enum task_kind {
  /** Of the week; a book finishes it at once. */
  booked = 1,
  /** Of the week; it can be replaced. */
  replaceable = 2,
  /** Once in the whole run. */
  challenge = 3,
}

/** In which list an answer puts them. */
export enum task_list {
  week = 1,
  challenges = 2,
}

export interface PassTask {
  /** Its place in the list: requests name it. */
  id: number
  task_id: number
  type: task_list
  /** How often she has claimed it, and how far she is towards the next time. */
  finish_num: number
  finish_cond: number
}

export const task_row = (id: number): Row<'POLICYTASK'> | undefined => ApiTool.getAPINode('POLICYTASK', { id })

/** A week brings no more than so much. */
export const week_limit = (week: number): number =>
  ApiTool.getAPINode('POLICYEXP', { id: week })?.exp ?? ApiTool.getAPI('POLICYEXP').at(-1)?.exp ?? 0

/** `full`: this week brings no more. A challenge does not mind. */
export function task_standing({ task_id, finish_num, finish_cond }: PassTask, full: boolean): Standing {
  const { num = Infinity, type } = task_row(task_id) ?? {}
  const once = type === task_kind.challenge
  return {
    now: finish_cond,
    need: num,
    reached: finish_cond >= num && (once || !full),
    done: once && finish_num > 0,
  }
}

/** What the next replacement costs; nothing once the week allows no more. The first is free. */
export const replacement = (used: number): Row<'POLICYTASKREFRESH'> | undefined =>
  ApiTool.getAPINode('POLICYTASKREFRESH', { id: used + 1 })
export const most_replacements = (): number => ApiTool.getAPI('POLICYTASKREFRESH').length
