/*
 * Ranks players by points and by damage to bosses for each phase of a blood line run, and mails
 * the prizes. `ranked` builds one board from the player's score, both for showing it and for
 * finding the rank that `mail_places` rewards. The `prized` list of the run remembers which boards
 * are done.
 */
import { SETTLING } from '#activity/state/wishes/pools'
import type { BloodRanking } from '#core/names/messages/festival'
import { type Board, entry_points, POINTS, ranked_bosses, tiers_of } from '#festival/state/bloodgoods/ranks'
import { lines, phases_of, points_of } from './blood_lines'
import { DAY, type Held } from './calendar'
import type { Visit } from './define'
import { deeds_against } from './handlers/blood_bosses'
import { mail_prize } from './prizes'
import { ranking } from './ranks'

/** Of residents: points in a week, and damage. */
const BEST = { points: 4000, damage: 2e7 }

function score(visit: Visit, run: Held, board: Board): number {
  // Needed for the points board too: this call brings `phase_points` up to date before it is read.
  const points = points_of(visit, run)
  if (board.boss === POINTS) return lines(run).phase_points[board.step] ?? 0
  return points < entry_points(run.act_id, board) ? 0 : deeds_against(run, board)
}

/** The servers of a zone are ranked together. */
function ranked(visit: Visit, run: Held, board: Board) {
  return ranking(visit, `blood ${run.id} ${run.start} ${board.step} ${board.boss}`, score(visit, run, board), {
    places: Math.max(0, ...tiers_of(run.act_id, board).map(({ bottom }) => bottom)),
    best: board.boss === POINTS ? BEST.points : BEST.damage,
    across: true,
  })
}

/** Nobody is ranked in a phase that has not begun. */
export function tell_ranking(visit: Visit, run: Held, board: Board): Required<BloodRanking> {
  const { rows, own } = ranked(visit, run, board)
  // Phase 2 begins on day 8, when the day exceeds 7.
  const begun = visit.now >= run.start && run.day > (board.step - 1) * 7
  return { listMsg: begun ? rows : [], myRankData: begun ? own : { ...own, rank: 0 } }
}

/** What her places get comes by mail some hours after each phase, once. */
export function mail_places(visit: Visit, run: Held): void {
  const { prized } = lines(run)
  for (let step = 1; step <= phases_of(run); step++) {
    // The last phase may be short: with 10 days, the second ends with the run and not after day
    // 14.
    const end = Math.min(run.end, run.start + step * 7 * DAY)
    // Later phases end no earlier, so none of them can be due.
    if (visit.now < end + SETTLING) return
    for (let boss = POINTS; boss <= ranked_bosses(run.act_id); boss++) {
      const key = `${step} ${boss}`
      if (prized.includes(key)) continue
      prized.push(key)
      mail_prize(
        visit.player,
        run.name,
        ranked(visit, run, { step, boss }).own.rank,
        tiers_of(run.act_id, { step, boss }),
      )
    }
  }
}
