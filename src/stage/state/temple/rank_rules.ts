/** The ranks of the temple. View, red dot and server share it. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { CLOSED_RANK, OPEN_RANK } from '#social/state/plunder/rules'

/** From here on people can be captured, and she is asked before she takes it. */
export const DEEP_RANK = OPEN_RANK

/** A rank in words: two steps make a grade. */
export function get_xianlevel_str(rank: number): string {
  if (rank <= 0) return ''
  return `${Lang.fzxp0[rank % 2]}${Lang.fzxp1[Math.ceil(rank / 2) - 1] ?? ''}${Lang.fzxp2}`
}

export const rank_row = (rank: number): Row<'TAIMIAO'> | undefined => ApiTool.getAPINode('TAIMIAO', { id: rank })

export const rank_name = (rank: number): string => rank_row(rank)?.name ?? Lang.tm017

/** What she can do about a rank. */
export enum step {
  /** She has it. */
  passed = 0,
  /** She had it before she closed her palace, and may have it back at once, or after those below. */
  restorable = 1,
  restorable_later = 2,
  /** Its exam is open, or not yet. */
  exam = 3,
  closed = 4,
}

export interface Candidate {
  /** Her rank, and the highest that she has reached. */
  rank: number
  highest: number
  level: number
  silver: number
}

export function step_to(target: number, { rank, highest, level, silver }: Candidate): step {
  if (target <= rank) return step.passed
  if (target <= highest) return target === rank + 1 ? step.restorable : step.restorable_later
  const row = rank_row(target)
  const may = highest <= rank && target === rank + 1 && row && level >= row.limit && silver >= row.cost
  return may ? step.exam : step.closed
}

/** Has she closed her palace, and not come back since? */
export const is_demoted = (rank: number, highest: number): boolean => highest > CLOSED_RANK && rank <= CLOSED_RANK
