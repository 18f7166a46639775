/** The season of day and night as the server keeps it for a player. */

import { battle_mode } from '#core/battle/battle_mode'
import { item } from '#core/growth/cost'
import type { SentDay, SentStage } from '#core/names/messages/arena'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_TICKET, day_task, NIGHT_TICKET, OPPONENTS, TICKETS } from '#pvp/state/day_rules'
import { first_step, stages_of } from '#pvp/state/god_stages'
import { DAY_GODS, DAY_HERO } from '#pvp/state/gods'
import { fresh_wave } from '#pvp/state/waves'
import { act_run, type Held, per_run, takes_results } from './calendar'
import { daily } from './daily'
import type { Visit } from './define'
import { give } from './give'
import { grants } from './grants'
import { god_infirmary, gods_told } from './pantheons'
import { draw_rivals, rivals_of } from './rivals'
import { rows } from './rows'
import { season_lists, season_scores } from './season_boards'
import { login_days } from './season_visits'
import { vip_limit } from './vip'
import { type Infirmary, infirmaries, revived_today, unhurt } from './wounded'

const ACT = arena_act.day_and_night

export const kept = per_run('daynight', () => ({
  wave: fresh_wave(battle_mode.dnpve),
  succ: 0,
  fail: 0,
  step: 0,
  /** Lists that she has paid for make others. */
  lists: 0,
  rivals: [] as number[],
  /** By opponent: 1 beaten, 2 her box is empty too. */
  beaten: {} as Record<number, number>,
  god_point: 0,
  stages: Object.fromEntries(stages_of(ACT).map(({ stage }) => [stage, first_step(ACT, stage)])),
  trials: 0,
  gods_beaten: 0,
  claimed: [] as number[],
  wounds: unhurt(),
}))

/**
 * No hour is passed, so these counters start again at midnight by `day_of`, while what `kept`
 * holds goes on through the run.
 */
export const today = daily('daynight_day', () => ({ fought: 0, duelled: 0, refreshed: 0, supplied: false }))
export const duels = grants('daynight_duel')
/** The wave for which a battle by day was granted. */
export const fights = grants<{ wave: number }>('daynight_wave')

export const held = (visit: Visit): Held | undefined => act_run(visit, ACT)

export const fights_a_day = ({ player }: Visit): number => vip_limit(player, 'dayandnight_pve')

/** Tickets for half of her fights, and for the opponents of a list. */
export function supply(visit: Visit): void {
  // The flag is set before the tickets are given, so a second call on the same day gives nothing.
  const day = today(visit)
  if (day.supplied) return
  day.supplied = true
  // Half is rounded up: with a limit of 5 fights she gets tickets for 3.
  const by_day = Math.ceil(fights_a_day(visit) / 2)
  give(visit, [item(DAY_TICKET, TICKETS * by_day), item(NIGHT_TICKET, TICKETS * OPPONENTS)], 'add')
}

/**
 * Nothing is counted here: the numbers are read from the run's own state, and the logins from the
 * season's visits. A wave in round 4 counts as 3 rounds, since the current one is left out. Duels
 * count whether won or lost.
 */
export function task_counts(visit: Visit, run: Held): Record<number, number> {
  const { wave, succ, fail, trials, gods_beaten } = kept(run)
  return {
    [day_task.logins]: login_days(visit, run),
    [day_task.rounds]: wave.round_num - 1,
    [day_task.duels]: succ + fail,
    [day_task.trials]: trials,
    [day_task.gods_beaten]: gods_beaten,
  }
}

/** Each guards a better box than the one before. */
const RULES = { multipliers: [0, 1, 2], battles: OPPONENTS }

/**
 * The drawn ids stay in the run until `rivals` is emptied, so asking again shows the same
 * opponents. States are looked up afresh at each call, with 0 for one who has no entry in
 * `beaten`.
 */
export function opponents(visit: Visit, run: Held) {
  const own = kept(run)
  // The seed changes with the step and with each paid list: user 1000 at step 2 with one paid list
  // draws with 1000 + 200 + 7919 = 9119. Raising either number has no effect while the old list is
  // still there.
  if (!own.rivals.length)
    own.rivals = draw_rivals(visit, OPPONENTS, visit.player.user_id + 100 * own.step + 7919 * own.lists)
  return rivals_of(visit.world, own.rivals, RULES, (id) => own.beaten[id] ?? 0)
}

/**
 * Gives undefined whenever `takes_results` says no, so callers must allow for having no infirmary.
 * Points are summed from the claimed task rows at each call and not stored: two claimed tasks with
 * a `talent_num` of 2 and 3 give 5 points.
 */
export function infirmary(visit: Visit): Infirmary | undefined {
  const run = held(visit)
  if (!takes_results(visit, run)) return undefined
  const { claimed, wounds } = kept(run)
  const tasks = rows('ACTY146_TASK').filter(({ id, act_id }) => act_id === ACT && claimed.includes(id))
  const points = tasks.reduce((sum, { talent_num }) => sum + talent_num, 0)
  return god_infirmary(visit, { hero: DAY_HERO, gods: DAY_GODS, wounds, points })
}
// Registered under the event's id, so code that knows only the id can find it.
infirmaries.set(ACT, infirmary)

/** Her wave, and what she has done today. */
export function wave_told(visit: Visit, run: Held): SentDay {
  // The wave belongs to the run and the counts to the day: after midnight the same wave is told
  // with `pve_num` back at 0.
  const { wave } = kept(run)
  const { fought, duelled, refreshed } = today(visit)
  return {
    ...wave,
    pve_num: fought,
    pvp_num: duelled,
    mf_pvp_refresh_num: 0,
    hf_pvp_refresh_num: refreshed,
  }
}

/** What she has by now, and what her guild has. */
export function points_told(visit: Visit, run: Held) {
  // No guild ranking, or none marked as her own, ends as 0 points.
  const guild = season_lists(visit, ACT).gh_rank?.find(({ is_own }) => is_own)
  return { self_point: season_scores(run).user_rank, union_point: guild?.point ?? 0 }
}

/**
 * A stage without an entry is told as its first step, and that step is not stored. `blood` is
 * copied, so changing the reply cannot change the run. The flag is 1 for any `revive_time` above
 * 0, even one already past.
 */
export function stage_told(run: Held, id: number): SentStage {
  const { step_id, blood, revive_time } = kept(run).stages[id] ?? first_step(ACT, id)
  return { step_id, blood: [...blood], revive_flag: Number(revive_time > 0), revive_time }
}

export function gods_of(visit: Visit, run: Held) {
  const { god_point, wounds } = kept(run)
  // Without an infirmary the list of gods is empty, but the points and today's revivals are still
  // told.
  const place = infirmary(visit)
  return {
    god_info: place ? gods_told(place, DAY_GODS) : [],
    num: god_point,
    revive: revived_today(visit, wounds),
  }
}
