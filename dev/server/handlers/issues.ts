/*
 * Shows and sells the wares of an event whose issues come out one after another. Both handlers go
 * through issue_run, which finds the run only if the issue has started and has wares. What was
 * exchanged is kept by run and handed to the sale as the count so far.
 */
import { ISSUES, issue_exchange, term_of, wares_of_issue } from '#activity/state/issues/rules'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { rows } from '../rows'
import { sell } from '../wares'

/** Five issues of three days, and then three days in which things are still exchanged. */
export const runs: Run[] = [{ act_id: ISSUES, name: '国士有节', days: 18, level: 10 }]

const exchanged = per_run('issues', (): Record<number, number> => ({}))

/** The run, if that issue has come out in it. */
function issue_run(visit: Visit, issue: Cell): Held | undefined {
  const run = run_of(visit, ISSUES * 100)
  // An issue's start is reckoned from the start of this run, so the same issue number falls on
  // other dates in another run.
  const is_out = run && term_of({ startTime: run.start }, Number(issue)).startTime <= visit.now
  return is_out && wares_of_issue(Number(issue)).length ? run : undefined
}

export const handlers: Handlers = {
  CS_GSYJ_INIT({ step }, visit) {
    const run = issue_run(visit, step)
    return run ? { state: plain_outcome.done, data: exchanged(run) } : { state: plain_outcome.refused }
  },

  CS_GSYJ_DH({ id, num }, visit) {
    const row = rows('ACTGUOSHISHOP').find((each) => each.id === Number(id))
    const run = row && issue_run(visit, row.type)
    if (!row) return { state: issue_exchange.bad }
    // Looking needs only a listed run, but exchanging needs one that is still running.
    if (!run?.running) return { state: issue_exchange.over }
    const ware = { id: row.id, award: row.award, cost: row.cost, limit: row.num }
    const { outcome } = sell(visit, ware, num, exchanged(run))
    return { state: issue_exchange[outcome] }
  },
}
