/** Which difficulties of the temple's trials are open. View, red dot and server share it. */
import { retrv } from '#core/facade/proxies'
import { limits } from '#core/limits'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { get_guard_numadd } from '../guardians/adds'

export const TRIALS = [1, 2, 3, 4]

/** What was reached in a difficulty: 1 for a win, for speed, and for losing nobody. */
export type Marks = readonly number[]

export const UNMARKED: Marks = [0, 0, 0]

export const stars_in = (marks: Marks): number => marks.filter(Boolean).length

/** Wins that are allowed in each of them today, with what the examiner of this star adds. */
export const tries_of = (trial: number, examiner_star?: number): number =>
  limits.temple_trials + get_guard_numadd(trial, examiner_star)

export function stage_of(type: number, difficulty: number): Row<'TAIMIAOTESTSTAGE'> | undefined {
  return ApiTool.getAPINode('TAIMIAOTESTSTAGE', { type, difficulty })
}

/** The trial, and which of its difficulties. */
export const stage_name = ({ type, difficulty }: Row<'TAIMIAOTESTSTAGE'>): string =>
  `${ApiTool.getAPINode('TAIMIAOTEST', { id: type })?.name}(${retrv('UnionProxy').get_trial_name(difficulty)})`

/** Difficulties that are open to this rank, by the marks of those that were won: all of these, and the next one. */
export function open_difficulties(type: number, won: readonly Marks[], rank: number): Marks[] {
  const next = stage_of(type, won.length + 1)
  return next && next.taimiao_level <= rank ? [...won, UNMARKED] : [...won]
}
