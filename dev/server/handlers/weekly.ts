/*
 * Runs the weekly event: a list of tasks with rewards, and one gift a day. Progress on tasks is
 * not stored here but counted from the player's deeds since the run began. Only the claimed tasks
 * and the day of the last gift are kept, and those belong to the run. The list can be read as long
 * as the run is found, while claims need it to be running.
 */
import { week_claim, week_gift } from '#activity/state/outcomes'
import { WEEK } from '#activity/state/weekly/Week'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { day_of } from '../daily'
import { type Deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { rows } from '../rows'

export const runs: Run[] = [
  {
    act_id: WEEK,
    name: '一周小事',
    text: '做完六件，这一周就没白过',
    banner: 7,
    kind: acty_type.changqi,
    days: 7,
    level: 10,
    usual: 'open',
  },
]

/**
 * A gift_day of 0 stands for no gift taken yet.
 */
const kept = per_run('week', () => ({ claimed: [] as number[], gift_day: 0 }))

/** Of each day. */
const GIFT = '2#0#20|1#0#20000'

const tasks = (visit: Visit, run: Held) =>
  rows('WEEKLYACT').map(({ id, need = 1, reward: award }) => {
    // Deeds from before run.start do not count. A row without need asks for one.
    const now = deeds(visit.player, weekly_type[id] as Deed, run.start)
    return { id, award, now, need }
  })

function main(visit: Visit) {
  const run = run_of(visit, WEEK * 100)
  if (!run) return { state: plain_outcome.refused }
  const { claimed, gift_day } = kept(run)
  const known = tasks(visit, run).map(({ id, now, need }) => ({ id, now, need, lq: claimed.includes(id) }))
  return { state: plain_outcome.done, tasks: known, daily_award: run.running && gift_day !== day_of(visit) }
}

export const handlers: Handlers = {
  CS_WEEK_ACT: (_, visit) => main(visit),

  CS_WEEK_LQ({ task_id }, visit) {
    const run = run_of(visit, WEEK * 100)
    // A run that is found but not running is over; none at all is closed.
    if (!run?.running) return { state: run ? week_claim.over : week_claim.closed }
    const { outcome } = claim(visit, tasks(visit, run), kept(run).claimed, task_id)
    return { state: week_claim[outcome] }
  },

  CS_WEEK_DAYLQ(_, visit) {
    const run = run_of(visit, WEEK * 100)
    if (!run?.running) return { state: week_gift.over }
    if (kept(run).gift_day === day_of(visit)) return { state: week_gift.twice }
    // Noting the day is what makes a second request today end in twice.
    kept(run).gift_day = day_of(visit)
    give(visit, GIFT)
    return { state: week_gift.done }
  },
}
