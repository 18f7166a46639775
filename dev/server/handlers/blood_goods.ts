import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import type { Cell } from '#core/tables/rows/cells'
import { chapters_of, hero_feats, point_feats, sign_days } from '#festival/state/bloodgoods/feats'
import { POINTS, ranked_bosses } from '#festival/state/bloodgoods/ranks'
import { blood_wares } from '#festival/state/bloodgoods/wares'
import { blood_run, feats_of, lines, points_of } from '../blood_lines'
import { tell_ranking } from '../blood_ranks'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { task_counters } from '../event_tasks'
import { lacking } from '../give'
import { profile } from '../profile'
import { sell } from '../wares'

/** Tasks for so many points. */
const POINT_TASK = 23
task_counters.set(POINT_TASK, (visit, run) => (blood_run(visit, run.act_id) ? points_of(visit, run) : 0))

function read_chapter({ act_id, box_id }: Requests['CS_139_AVGLQ'], visit: Visit) {
  const run = blood_run(visit, act_id)
  const chapter = Number(box_id)
  if (!run?.running) return { state: 0 }
  const chapters = chapters_of(feats_of(visit, run)).map((row) => ({ ...row, id: row.chapter }))
  const { outcome } = claim(visit, chapters, lines(run).chapters, chapter)
  return { state: { done: 4, twice: 1, early: 3, bad: 2 }[outcome], box_id: chapter }
}

/** Awards can be claimed for as long as the activity is listed. */
const listed = (visit: Visit, act: Cell | undefined) => {
  const run = blood_run(visit, act)
  return run && { run, feats: feats_of(visit, run), own: lines(run) }
}

/** The ranking of a phase by points. */
function by_points({ act_id, step }: Requests['CS_ACTY75_RANK'], visit: Visit) {
  const run = blood_run(visit, act_id)
  return run ? tell_ranking(visit, run, { step: Number(step) || 1, boss: POINTS }) : { state: 0 }
}

/** And by what has been done to a boss. */
function by_boss({ act_id, step, boss_id }: Requests['CS_ACTY82_RANK'], visit: Visit) {
  const run = blood_run(visit, act_id)
  const boss = Number(boss_id) || 1
  if (!run || boss > ranked_bosses(run.act_id)) return { state: 0 }
  return tell_ranking(visit, run, { step: Number(step) || 1, boss })
}

/** Why a purchase fails. Money can be had in the shop for it, things cannot. */
function refusal(visit: Visit, outcome: 'sold_out' | 'short' | 'bad', cost: Cell, num: number): number {
  if (outcome !== 'short') return outcome === 'bad' ? 1 : 5
  return lacking(visit, cost, num)?.type === itemtype.ITEM ? 6 : 8
}

export const handlers: Handlers = {
  CS_ACTY82_AVGLQ: read_chapter,
  CS_HH_LQ: read_chapter,
  CS_139_AVGLQ: read_chapter,

  CS_ACTY75_RANK: by_points,
  CS_ACTY99_RANK: by_points,
  CS_139_RANK_POINT: by_points,
  CS_139_RANK_BOSS: by_boss,
  CS_ACTY82_RANK: by_boss,
  CS_ACTY89_RANK: by_boss,
  CS_ACTY94_RANK: by_boss,

  CS_ACTY99_SIGN_LQ({ act_id, award_id }, visit) {
    const known = listed(visit, act_id)
    if (!known) return { state: 0 }
    const days = sign_days(known.feats, profile(visit.player).user_vip)
    const { outcome } = claim(visit, days, known.own.signed, award_id)
    return { state: { done: 1, twice: 4, early: 3, bad: 2 }[outcome], award_id: Number(award_id) }
  },

  CS_154_LQ({ act_id, id }, visit) {
    const known = listed(visit, act_id)
    if (!known) return { state: 0 }
    const { outcome, ids } = claim(visit, hero_feats(known.feats), known.own.collected, id)
    return { state: outcome === 'done' ? 5 : 1, newLog: ids.map((award_id) => ({ award_id })) }
  },

  CS_ACTY82_LQ({ act_id, id }, visit) {
    const known = listed(visit, act_id)
    if (!known) return { state: 0 }
    const { outcome } = claim(visit, point_feats(known.feats), known.own.achieved, id)
    return { state: { done: 4, twice: 3, early: 2, bad: 1 }[outcome], id: Number(id) }
  },

  CS_BLOODSHOP_BUY({ act_id, id, num }, visit) {
    const run = blood_run(visit, act_id)
    const ware = run && blood_wares(run.act_id).find((row) => row.id === Number(id))
    if (!run) return { state: 0 }
    if (!run.running) return { state: 4 }
    if (!ware) return { state: 1 }
    const { outcome } = sell(visit, ware, num, lines(run).bought)
    if (outcome !== 'done') return { state: refusal(visit, outcome, ware.cost, Number(num ?? 1)) }
    return { state: 7, id: ware.id, num: Number(num ?? 1) }
  },
}
