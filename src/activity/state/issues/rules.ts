import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'

export const ISSUES = 168
export const LAST_ISSUE = 5
const ISSUE = 3 * OZ_COMMON.TIMESTAMP_DAY

/** What the server says to who exchanges. */
export enum issue_exchange {
  bad = 0,
  over = 1,
  short = 2,
  sold_out = 3,
  done = 4,
}

/** Which issue is on at that time of the run; one past the last when all are over. */
export const issue_at = ({ startTime }: { startTime: number }, now: number): number =>
  Math.min(LAST_ISSUE + 1, 1 + Math.floor((now - startTime) / ISSUE))

/** When an issue begins, and its last second. */
export const term_of = (
  { startTime }: { startTime: number },
  issue: number,
): { startTime: number; endTime: number } => ({
  startTime: startTime + ISSUE * (issue - 1),
  endTime: startTime + ISSUE * issue - 1,
})

export const wares_of_issue = (issue: number): readonly Row<'ACTGUOSHISHOP'>[] =>
  ApiTool.getAPINodes('ACTGUOSHISHOP', { type: issue }) ?? []

/** What its exchanges take. */
export const token_of = (issue: number): AwardEntry => awards.get_cost(wares_of_issue(issue)[0]?.cost)
