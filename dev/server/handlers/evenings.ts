/*
 * Serves an event that opens one evening after another, with tasks to claim and boxes for the
 * points they bring. Progress is worked out anew on each request from the player's profile,
 * wardrobe, household and recorded deeds; only the claimed tasks and boxes are stored for the run.
 * Points come from claimed tasks, so a task must be claimed before it counts towards a box.
 */
import {
  DAYS,
  type EveningDeeds,
  evening_awards,
  evening_box,
  evening_counts,
  evening_points,
  evening_standing,
  evening_task,
} from '#activity/state/evenings/rules'
import { plain_outcome } from '#core/names/outcomes'
import { DAY, type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { thing_text } from '../give'
import { household } from '../household'
import type { Login } from '../logins'
import { profile } from '../profile'
import { rows } from '../rows'
import { best_place } from './classic_arenas'
import { heroes } from './heroes'
import { wardrobe } from './wardrobe'

const ACT = 4001

/** Only its times are used: the login tells which evening it is. */
export const runs: Run[] = [{ act_id: ACT, name: '', days: DAYS, level: 10 }]

const kept = per_run('evenings', () => ({ claimed: [] as number[], boxes: [] as number[] }))
/**
 * Gives undefined when there is no run, which the handlers each check for.
 */
const run_now = (visit: Visit): Held | undefined => run_of(visit, ACT * 100)

function deeds_of({ player }: Visit, run: Held): EveningDeeds {
  const { tg_stage_id, tg_jying_stage } = profile(player)
  const clothes: Record<number, number> = {}
  for (const { cloth_id } of wardrobe(player).clothes) {
    // Clothes are counted by level, and one without a row counts as level 0. Levels 3, 3 and 5
    // give { 3: 2, 5: 1 }.
    const level = rows('CLOTH').find(({ id }) => id === cloth_id)?.level ?? 0
    clothes[level] = (clothes[level] ?? 0) + 1
  }
  // The deeds are looked up with the start of the run, while stages, place, consorts and clothes
  // are taken as they stand now, whenever they were gained.
  return {
    stage1: tg_stage_id,
    stage2: tg_jying_stage,
    paiming: best_place(player),
    challenge: deeds(player, 'jjc', run.start),
    hz: deeds(player, 'birth', run.start),
    mn: household(player).consorts.length,
    heart: clothes,
    nichang: deeds(player, 'ncg_pick', run.start),
  }
}

const counts_of = (visit: Visit, run: Held) =>
  evening_counts(deeds_of(visit, run), profile(visit.player).user_lv, heroes(visit.player))

/** Which evening it is; the day after the last is the eighth. */
const evening_of = ({ now }: Visit, { start }: Held): number => 1 + Math.min(DAYS, Math.floor((now - start) / DAY))

export const login: Login = (visit) => {
  const run = run_now(visit)
  return run && visit.now >= run.start ? { huyao: evening_of(visit, run) } : {}
}

export const handlers: Handlers = {
  CS_HUYAO_MAIN(_, visit) {
    const run = run_now(visit)
    if (!run) return {}
    // Counts down to one day and one unit past the end of the run, which leaves room for the day
    // after the last evening.
    return { res: run.end + 1 + DAY - visit.now, lq: kept(run).claimed, jindu_lq: kept(run).boxes }
  },

  CS_HUYAO_JINDU(_, visit) {
    const run = run_now(visit)
    return run ? { state: plain_outcome.done, data: deeds_of(visit, run) } : { state: plain_outcome.refused }
  },

  CS_HUYAO_DAY_DATA({ kaiqi }, visit) {
    const run = run_now(visit)
    const day = Number(kaiqi)
    // A missing or unreadable day becomes NaN, fails both comparisons and is refused.
    return run?.running && day >= 1 && day <= evening_of(visit, run)
      ? { state: plain_outcome.done }
      : { state: plain_outcome.refused }
  },

  CS_HUYAO_DAY_AWARD({ act_id }, visit) {
    const run = run_now(visit)
    const task = rows('ACTHUYAOTASK').find(({ id }) => id === Number(act_id))
    const day = Number(rows('ACTHUYAO').find(({ id }) => id === task?.type)?.kaiqi)
    // Written as a negation because day is NaN when the task or its evening isn't found. NaN <= 3
    // is false, so it is refused, whereas day > 3 would let it pass.
    if (!run?.running || !task || !(day <= evening_of(visit, run))) return { state: evening_task.bad }
    const { claimed } = kept(run)
    const award = evening_awards(task).map(thing_text).join('|')
    // A ladder of one step, as each task is claimed by its own id. The id and award come after the
    // spread so that they win over fields of the same name.
    const ladder = [{ ...evening_standing(task, counts_of(visit, run), claimed), id: task.id, award }]
    const { outcome } = claim(visit, ladder, claimed, task.id)
    return { state: evening_task[outcome], act_id: task.id }
  },

  CS_HUYAO_BOX_AWARD({ type }, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: evening_box.over }
    const { claimed, boxes } = kept(run)
    const now = evening_points(claimed)
    // Every box is measured against the same points: with 50 points, boxes that need 20 and 50 are
    // reached and one that needs 80 is not.
    const ladder = rows('ACTHUYAOAWARD').map(({ id, jindu, awards }) => ({ id, award: awards, now, need: jindu }))
    const { outcome } = claim(visit, ladder, boxes, type)
    return { state: evening_box[outcome], type: Number(type) }
  },
}
