/*
 * Answers the requests of the blood activities: claims of awards, rankings by phase, and purchases
 * in the shop. A handler first finds the run for the act it is asked about, and answers with a
 * closed state when there is none. Claims then take the feats she has reached and the run's own
 * lines, which remember what has been claimed, and hand both to claim. The name of the outcome is
 * looked up in the state table of that request, so each request keeps its own numbers. Rankings
 * need only a run, while claims and purchases also need it to have begun.
 */
import { table_act } from '#activity/state/reruns'
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import type { Cell } from '#core/tables/rows/cells'
import { sells_late } from '#core/tools/coins'
import { blood_acts } from '#festival/state/blood/acts'
import { bosses_of } from '#festival/state/bloodboss/rules'
import { chapters_of, hero_feats, point_feats, sign_days } from '#festival/state/bloodgoods/feats'
import { POINTS, ranked_bosses } from '#festival/state/bloodgoods/ranks'
import { blood_wares } from '#festival/state/bloodgoods/wares'
import {
  blood_day,
  blood_feat,
  blood_purchase,
  blood_ranking,
  clothes_claim,
  damage_ranking,
  tale_gift,
} from '#festival/state/outcomes'
import { blood_run, feats_of, lines, points_of } from '../blood_lines'
import { tell_ranking } from '../blood_ranks'
import { once_begun } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { task_counters } from '../event_tasks'
import { lacking } from '../give'
import { profile } from '../profile'
import { sell } from '../wares'

/** Tasks for so many points. */
const POINT_TASK = 23
// An act without a blood run counts 0, so points are asked for only where a run exists.
task_counters.set(POINT_TASK, (visit, run) => (blood_run(visit, run.act_id) ? points_of(visit, run) : 0))

/** Awards can be claimed for as long as the activity is listed. */
const begun = (visit: Visit, act: Cell | undefined) => {
  // Undefined comes out both when there is no run and when it has not begun, so callers cannot
  // tell the two apart and answer closed for either.
  const run = once_begun(visit, blood_run(visit, act))
  return run && { feats: feats_of(visit, run), own: lines(run) }
}

function read_chapter({ act_id, box_id }: Requests['CS_139_AVGLQ'], visit: Visit) {
  const known = begun(visit, act_id)
  const chapter = Number(box_id)
  if (!known) return { state: tale_gift.closed }
  const chapters = chapters_of(known.feats).map((row) => ({ ...row, id: row.chapter }))
  // The rows carry their chapter number as id, because that is what box_id asks for. What has been
  // claimed is kept under own.chapters, apart from the other kinds of award.
  const { outcome } = claim(visit, chapters, known.own.chapters, chapter)
  return { state: tale_gift[outcome], box_id: chapter }
}

/** The ranking of a phase by points. */
function by_points({ act_id, step }: Requests['CS_ACTY75_RANK'], visit: Visit) {
  const run = blood_run(visit, act_id)
  if (!run) return { state: blood_ranking.closed }
  // A step that is missing, zero or not a number counts as phase 1, while "2" gives phase 2.
  return { state: blood_ranking.done, ...tell_ranking(visit, run, { step: Number(step) || 1, boss: POINTS }) }
}

/** And by what has been done to a boss. Not all of these answers number their states alike. */
const by_boss =
  <State extends number>(refused: State, done: State) =>
  ({ act_id, step, boss_id }: Partial<Requests['CS_ACTY82_RANK']>, visit: Visit) => {
    // The two states come from the outer call, so one body serves requests that number their
    // answers differently.
    const run = blood_run(visit, act_id)
    // In a ladder that is the boss's row, elsewhere all bosses are one.
    const listed = run ? bosses_of(run.act_id).findIndex(({ id }) => id === Number(boss_id)) + 1 : 0
    // A listed boss gives its place from 1, anything else its own number, and a missing one 1.
    // With ids 501 and 502 listed, 502 is found at index 1 and becomes 2; an unlisted 3 gives 0
    // above and stays 3.
    const boss = listed || Number(boss_id) || 1
    if (!run || boss > ranked_bosses(run.act_id)) return { state: refused }
    return { state: done, ...tell_ranking(visit, run, { step: Number(step) || 1, boss }) }
  }

/** Claims the award of a day. The act is that of the award's row. */
function sign({ act_id, award_id }: Requests['CS_ACTY99_SIGN_LQ'], visit: Visit) {
  // The number sent is turned back into the act whose table_act gives it. Without a match it is
  // taken as the act itself.
  const act = blood_acts().find((each) => table_act(each) === Number(act_id)) ?? act_id
  const known = begun(visit, act)
  if (!known) return { state: blood_day.closed }
  // The days depend on her VIP level as well as on her feats, so the same day may bring a
  // different award after she has risen.
  const days = sign_days(known.feats, profile(visit.player).user_vip)
  const { outcome } = claim(visit, days, known.own.signed, award_id)
  return { state: blood_day[outcome], award_id: Number(award_id) }
}

/** Why a purchase fails. Money can be had in the shop for it, things cannot. */
function refusal(visit: Visit, outcome: 'sold_out' | 'short' | 'bad', cost: Cell, num: number) {
  if (outcome !== 'short') return outcome === 'bad' ? blood_purchase.unknown : blood_purchase.sold_out
  // A shortfall in anything but an item, or none found at all, counts as too poor.
  return lacking(visit, cost, num)?.type === itemtype.ITEM ? blood_purchase.short : blood_purchase.too_poor
}

export const handlers: Handlers = {
  CS_ACTY82_AVGLQ: read_chapter,
  CS_HH_LQ: read_chapter,
  CS_139_AVGLQ: read_chapter,

  CS_ACTY75_RANK: by_points,
  CS_ACTY99_RANK: by_points,
  CS_139_RANK_POINT: by_points,
  CS_139_RANK_BOSS: by_boss(damage_ranking.closed, damage_ranking.done),
  CS_ACTY178_RANK(ask, visit) {
    // The answer of the shared function is rebuilt here, since this request wants other field
    // names and her own rank and score side by side.
    const told = by_boss(blood_ranking.closed, blood_ranking.done)(ask, visit)
    // Both answers carry a state, so the presence of the list is what tells a ranking from a
    // refusal.
    if (!('listMsg' in told)) return { state: blood_ranking.closed }
    const { listMsg: rank, myRankData } = told
    return { state: blood_ranking.done, rank, myrank: myRankData.rank, myScore: myRankData.point }
  },
  CS_ACTY82_RANK: by_boss(blood_ranking.closed, blood_ranking.done),
  CS_ACTY89_RANK: by_boss(blood_ranking.closed, blood_ranking.done),
  CS_ACTY94_RANK: by_boss(blood_ranking.closed, blood_ranking.done),

  CS_ACTY97_SIGN_LQ: sign,
  CS_ACTY99_SIGN_LQ: sign,

  CS_154_LQ({ act_id, id }, visit) {
    const known = begun(visit, act_id)
    if (!known) return { state: clothes_claim.closed }
    const { outcome, ids } = claim(visit, hero_feats(known.feats), known.own.collected, id)
    // Whatever keeps her from the award is told as bad; only the claimed ids go into the log.
    return {
      state: outcome === 'done' ? clothes_claim.done : clothes_claim.bad,
      newLog: ids.map((award_id) => ({ award_id })),
    }
  },

  CS_ACTY82_LQ({ act_id, id }, visit) {
    const known = begun(visit, act_id)
    if (!known) return { state: blood_feat.closed }
    const { outcome } = claim(visit, point_feats(known.feats), known.own.achieved, id)
    return { state: blood_feat[outcome], id: Number(id) }
  },

  CS_BLOODSHOP_BUY({ act_id, id, num }, visit) {
    const run = blood_run(visit, act_id)
    // The lookup is guarded by run, so a missing run leaves ware undefined and the next line can
    // still tell closed from unknown.
    const ware = run && blood_wares(run.act_id).find((row) => row.id === Number(id))
    if (!run) return { state: blood_purchase.closed }
    if (!once_begun(visit, run)) return { state: blood_purchase.closed }
    if (!ware) return { state: blood_purchase.unknown }
    // Once the run has ended, only wares whose cost still sells late can be bought.
    if (!run.running && !sells_late(run.act_id, ware.cost)) return { state: blood_purchase.over }
    const { outcome } = sell(visit, ware, num, lines(run).bought)
    // A missing num counts as one, here and in the answer below.
    if (outcome !== 'done') return { state: refusal(visit, outcome, ware.cost, Number(num ?? 1)) }
    return { state: blood_purchase.done, id: ware.id, num: Number(num ?? 1) }
  },
}
