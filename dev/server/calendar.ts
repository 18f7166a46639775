import type { acty_type } from '#core/names/activity'
import type { Visit } from './define'

export const DAY = 86_400
export const HOUR = 3600

/** An entry of a handler file's export `runs`: what is on, and when it ends, in seconds from now. */
export interface Run {
  act_id: number
  name: string
  text?: string
  banner?: number
  /** Its list; without one it stands in none. */
  kind?: acty_type
  ends: number
  /** For so long afterwards its results can be seen. */
  shown?: number
}

/** By schedule id. */
const calendar = new Map<number, Run>()

export function add_runs(runs: readonly Run[]): void {
  for (const run of runs) {
    const id = 1000 + run.act_id
    if (calendar.has(id)) throw new Error(`Two runs of act ${run.act_id}`)
    calendar.set(id, run)
  }
}

/** The schedule as the server sends it: all runs began last week. */
export function schedule({ now, player }: Visit): object {
  const begin = Math.floor(now / DAY - 7) * DAY
  const data = [...calendar].map(([id, { act_id, name, text = '', banner = 1, kind = 0, ends, shown = 0 }], place) => ({
    ...{ id, act_id, name, banner, title: banner, activity_type: 0, openType: 1, isOpen: 1 },
    ...{ startTime: begin, show_startTime: begin, endTime: now + ends, show_endTime: now + ends + shown },
    ...{ showType: kind, paixu: place, describe1: text, describe2: text, ret: [1, 0, 0], poster_show: 0 },
  }))
  return { begintime: player.since - 30 * DAY, register_time: player.since, data }
}
