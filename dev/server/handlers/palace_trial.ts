/*
 * Keeps the tries and the best damage of the trial for one run. Points earn tries, which
 * CS_KFJJC_PVE_LQ claims and CS_KFJJC_PVE_TZ uses up, either with a battle or by repeating the
 * best result. The counters claimed and fought are running totals, and what is left to fight is
 * their difference.
 */
import { arena_act } from '#pvp/state/arena_acts'
import { trial_battle, trial_tries } from '#pvp/state/outcomes'
import { MORNING, PALACE_HERO } from '#pvp/state/palace_rules'
import { trial_award, trial_bonus, trial_tier } from '#pvp/state/trial_rules'
import { BATTLE, type Held, per_run, run_of, takes_results } from '../calendar'
import { day_start, HOUR } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, multiplied } from '../give'
import { count_points, season_of } from '../palaces'
import { stars_of } from '../rivals'
import { season_scores } from '../season_boards'

/** The most that she repeats at once. */
const MOST = 10

const trial = per_run('palace_trial', () => ({ claimed: 0, fought: 0, best: 0 }))
const held = (visit: Visit): Held | undefined => run_of(visit, arena_act.palaces * 100)

function standing(visit: Visit, run: Held) {
  const { points } = count_points(visit.world, season_of(visit, run), visit.player, visit.now)
  // If the points have passed 7, with 5 claimed and 3 fought, 2 tries are ready and 2 more can be
  // claimed.
  const { claimed, fought, best } = trial(run)
  return {
    supNum: claimed - fought,
    can_lq_num: trial_tier(points).passed - claimed,
    has_pve_num: fought,
    total_num: best,
  }
}

/** At midnight it closes until the morning; a battle that was begun before still counts. */
function is_open(visit: Visit, run: Held | undefined, swept: boolean): run is Held {
  // Between midnight and morning a battle's result is taken only up to BATTLE after midnight; a
  // repeat has no such grace.
  const time = visit.now - day_start(visit)
  return swept
    ? !!run?.running && time >= MORNING * HOUR
    : takes_results(visit, run) && (time >= MORNING * HOUR || time <= BATTLE)
}

export const handlers: Handlers = {
  CS_KFJJC_PVE_MAIN(_, visit) {
    const run = held(visit)
    return run ? standing(visit, run) : {}
  },

  CS_KFJJC_PVE_LQ(_, visit) {
    const run = held(visit)
    if (!run?.running) return { state: trial_tries.closed }
    const lq = standing(visit, run).can_lq_num
    if (lq < 1) return { state: trial_tries.nothing }
    trial(run).claimed += lq
    return { state: trial_tries.done, lq }
  },

  CS_KFJJC_PVE_TZ({ type, num = 1, damage = 0 }, visit) {
    const run = held(visit)
    const repeated = Number(type) === 1
    if (!is_open(visit, run, repeated)) return { state: trial_battle.closed }
    const own = trial(run)
    // A wish for 20 gives 4 when 4 tries are left, and 10 when 30 are.
    const count = repeated ? Math.min(MOST, Number(num), own.claimed - own.fought) : 1
    const dealt = repeated ? own.best : Math.floor(Number(damage))
    // Written as a negation so that a num that is no number fails too.
    if (!(count > 0) || own.claimed <= own.fought) return { state: trial_battle.faulty }
    // A repeat needs an earlier result above 0, while a battle with damage 0 passes and uses up
    // its try.
    if (!(dealt > 0) && repeated) return { state: trial_battle.faulty }
    own.fought += count
    own.best = Math.max(own.best, dealt)
    season_scores(run).pve_rank = own.best
    // The awards follow the damage dealt now, which for a battle may be less than the best.
    const each = [...trial_award(dealt), ...trial_bonus(stars_of(visit.player, PALACE_HERO))]
    const won = multiplied(each, count)
    return {
      state: trial_battle.done,
      type: Number(type),
      num: count,
      total_num: dealt,
      awards: give(visit, won, 'add'),
    }
  },
}
