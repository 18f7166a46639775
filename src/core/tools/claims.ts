/** What is `open` has a way that leads on, what is `waiting` has none. */
export type ClaimState = 'ready' | 'open' | 'waiting' | 'done'

/** Where each stands in a list. */
export type Places = Readonly<Record<ClaimState, number>>
const CLAIMED_LAST: Places = { ready: 0, open: 1, waiting: 1, done: 2 }
export const UNREACHED_LAST: Places = { ready: 0, done: 1, open: 2, waiting: 2 }

/** How far something has come that gives an award. */
export interface Standing {
  now?: number | undefined
  need?: number | undefined
  /** In place of `now >= need`: where lower is better, or only the server knows. */
  reached?: boolean | undefined
  /** It has been claimed. */
  done: unknown
  way?: unknown
}

export function claim_of({ now = 0, need = Infinity, reached = now >= need, done, way }: Standing): ClaimState {
  if (done) return 'done'
  if (reached) return 'ready'
  return way ? 'open' : 'waiting'
}

export const is_ready = (row: Standing): boolean => claim_of(row) === 'ready'

/** For the red dot. */
export const any_ready = (rows: readonly Standing[]): boolean => rows.some(is_ready)

/** What can be claimed comes first, what has been comes last unless `places` differ; otherwise the order stays. */
export function by_claim<T extends Standing>(rows: readonly T[]): T[]
export function by_claim<T>(rows: readonly T[], standing: (row: T) => Standing, places?: Places): T[]
export function by_claim<T>(rows: readonly T[], standing = (row: T) => row as Standing, places = CLAIMED_LAST): T[] {
  const placed = rows.map((row) => ({ row, place: places[claim_of(standing(row))] }))
  return placed.sort((a, b) => a.place - b.place).map(({ row }) => row)
}

/** How many of these rising marks the points have passed, with the share of the way to the next. */
export function marks_passed(points: number, marks: readonly number[]): number {
  const next = marks.findIndex((mark) => points < mark)
  if (next < 0) return marks.length
  const from = marks[next - 1] ?? 0
  const to = marks[next] ?? 0
  return next + Math.max(0, (points - from) / (to - from))
}

/** A step of a track, which has a free award and perhaps one for those who have bought its paid side. */
export interface Step {
  reached: boolean
  /** Those before it are claimed first. */
  waits?: boolean | undefined
  free: { done: unknown }
  paid?: { done: unknown; bought: unknown } | undefined
}

/** A step is done as long as all that she may have of it is claimed: buying the paid side makes it ready again. */
export const step_standing = ({ reached, waits, free, paid }: Step): Standing => ({
  reached: reached && !waits,
  done: free.done && (!paid?.bought || paid.done),
})
