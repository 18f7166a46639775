/*
 * Runs the union welfare event: it reports the player's progress and pays out its tasks. Progress
 * is made of login days, kept for each run beside the claimed task ids, and of payments read from
 * the ledger for the same run. Both requests go through `counts_of`, so either of them also
 * records today's login.
 */
import { UNION_WELFARE, union_claim, union_standing } from '#activity/state/union/UnionWelfare'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { thing_text } from '../give'
import { payments } from '../ledger'
import { rows } from '../rows'

export const runs: Run[] = [
  {
    act_id: UNION_WELFARE,
    name: '玩家之家',
    text: '常回家看看，总有点心',
    banner: 7,
    kind: acty_type.changqi,
    usual: 'open',
    level: 10,
  },
]

const kept = per_run('union welfare', () => ({ days: [] as number[], claimed: [] as number[] }))
const run_now = (visit: Visit): Held | undefined => run_of(visit, UNION_WELFARE * 100)

function counts_of(visit: Visit, run: Held) {
  const { days } = kept(run)
  const today = day_of(visit)
  // A day counts once however often she asks, and only while the run is on; afterwards the tally
  // can still be read.
  if (run.running && !days.includes(today)) days.push(today)
  const paid = payments(visit.player, run)
  // Three payments on two days give a `pay_day` of 2, while `pay_num` adds up all three.
  return {
    login_num: days.length,
    pay_day: new Set(paid.map(({ time }) => day_of({ now: time }))).size,
    pay_num: paid.reduce((sum, { num }) => sum + num, 0),
  }
}

export const handlers: Handlers = {
  CS_GHACTY_MAIN(_, visit) {
    const run = run_now(visit)
    return run
      ? { state: plain_outcome.done, ...counts_of(visit, run), lq: kept(run).claimed }
      : { state: plain_outcome.refused }
  },

  /** With a flag she is not known to the union yet. */
  CS_GHACTY_LQ({ act_id, flag }, visit) {
    const run = run_now(visit)
    if (!run) return { state: union_claim.bad }
    if (Number(flag)) return { state: union_claim.stranger }
    const { claimed } = kept(run)
    const counts = counts_of(visit, run)
    // Standings are worked out anew at the claim, from the same counts that the main request
    // shows.
    const tasks = rows('ACTGUILDTASK').map((task) => ({
      ...union_standing(task, counts, claimed),
      id: task.id,
      award: awards.get_award(task.award, '#', '|').map(thing_text).join('|'),
    }))
    const { outcome } = claim(visit, tasks, claimed, act_id)
    return { state: union_claim[outcome] }
  },
}
