import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

export type FairTask = Row<'ACTYZTASK'>

/** What the server says to who claims a task. */
export enum fair_claim {
  bad = 0,
  early = 1,
  twice = 2,
  over = 3,
  done = 4,
}

/** What she does in the seasons of palaces and guilds, as tasks of fairs name it. */
export enum fair_count {
  /** Won against members of other guilds, in the saints' season. */
  saint_wins = 1,
  palace_points = 10,
  trial_fights = 11,
  trial_damage = 12,
  /** Fights against the beast of that season: fairs have two numbers for them. */
  saint_fights = 13,
  saint_fights_too = 16,
}

/** Tasks for a place in a ranking: the lower, the better. */
const PLACES = [33, 48]

export const fair_tasks = (run: Id): readonly FairTask[] =>
  ApiTool.getAPINodes('ACTYZTASK', { yingzhao_act_open_id: Number(run) }) ?? []

export function fair_standing(
  { id, type, num }: FairTask,
  count: number,
  claimed: readonly number[],
): Omit<Standing, 'way'> {
  const done = claimed.includes(id)
  if (!PLACES.includes(type)) return { now: count, need: num, done }
  const reached = count >= 1 && count <= num
  return { now: Number(reached), need: 1, done }
}
