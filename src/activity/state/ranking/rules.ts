import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** The race through a side story, between servers. */
export const RACE = 200

/** What the server says to who looks at it. */
export enum race_main {
  failed = 0,
  done = 1,
  closed = 2,
}

/** To who likes somebody. */
export enum race_like {
  over = 0,
  nobody = 1,
  used_up = 2,
  done = 3,
  closed = 4,
}

/** And to who asks for a ranking. */
export enum race_rank {
  failed = 0,
  done = 1,
  closed = 2,
  empty = 3,
}

/** Whom a list or a like is about. */
export enum race_kind {
  player = 1,
  guild = 2,
}

interface Term {
  startTime: number
  endTime: number
  lastDay: string
}

export const PHASE = 7 * OZ_COMMON.TIMESTAMP_DAY
/** The prizes of a phase come so many seconds after it. */
export const SETTLING = 5 * 3600

export const has_phases = ({ lastDay = '' }: { lastDay?: string | undefined }): boolean => !(Number(lastDay) <= 1)

/** The phase of that moment, from 1; 0 before the start, and in a race without phases. */
export function race_phase({ startTime, endTime, lastDay }: Term, now: number): number {
  if (!has_phases({ lastDay })) return 0
  const phases = Math.ceil((endTime - startTime) / PHASE)
  return Math.max(0, Math.min(phases, Math.ceil((now - startTime) / PHASE)))
}

/** What the places of a phase bring. Those of a race without phases stand under 0. */
export const tiers_of = (run: number, type: race_kind, step: number): readonly Row<'BOOSTRANKINGAWARD'>[] =>
  ApiTool.getAPINodes('BOOSTRANKINGAWARD', { act_id: run, type, step }) ?? []

/** How many phases have prizes. */
export const phases_of = (run: number, type: race_kind): number =>
  ApiTool.getAPINodes('BOOSTRANKINGAWARD', { act_id: run, type })?.at(-1)?.step ?? 0
