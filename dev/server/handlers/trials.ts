/** The trials of the temple, and what guardian beasts add to them. */

import { OZ_COMMON } from '#core/names/common'
import type { Award } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import { EXAMINER, trial_gifts } from '#stage/state/guardians/adds'
import { trial_fight, trial_sweep } from '#stage/state/progress/outcomes'
import { SWEEPS } from '#stage/state/stage_lines'
import { type Marks, open_difficulties, TRIALS, tries_of } from '#stage/state/temple/trial_rules'
import { starting } from '../accounts'
import { type Run, run_of } from '../calendar'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, multiplied } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'
import { beast_of, guardians } from './guardians'

type Stage = Row<'TAIMIAOTESTSTAGE'>

/** While a trial's event runs, its wins bring twice as much. */
export const runs: Run[] = [
  { act_id: 601, name: '狮门夜哨双倍', days: 7 },
  { act_id: 602, name: '碑林迷路双倍', days: 7, usual: 'open' },
  { act_id: 603, name: '鹿灯问心双倍', days: 7 },
  { act_id: 604, name: '云顶争风双倍', days: 7 },
]

/**
 * The three marks are the win itself, keeping within the stage's rounds, and losing nobody, in the
 * order in which a won fight writes them. FAIR lacks the one for the rounds.
 */
const BEST: Marks = [1, 1, 1]
const FAIR: Marks = [1, 0, 1]

/** What she has reached in each difficulty that she has won, by trial. */
const won = corner('trial_marks', (player) =>
  structuredClone(
    starting<Record<number, Marks[]>>(player, {
      fresh: {},
      veteran: { 1: [BEST, FAIR], 2: [FAIR], 3: [FAIR] },
      top: { 1: Array(8).fill(BEST), 2: Array(7).fill(BEST), 3: Array(5).fill(FAIR), 4: [BEST, FAIR] },
    }),
  ),
)
/** Wins of today, and when the last one was. */
const today = daily('trial_wins', (): Record<number, { num: number; time: number }> => ({}))

/**
 * Stores the empty list at the first question, so that callers can write into the result and the
 * change is kept. A difficulty's marks lie at its number minus one, which makes the length the
 * highest difficulty won.
 */
const marks_in = ({ player }: Visit, type: number): Marks[] => (won(player)[type] ??= [])
const wins_of = (visit: Visit, type: number) => (today(visit)[type] ??= { num: 0, time: 0 })

const stage_of = (id: unknown): Stage | undefined => rows('TAIMIAOTESTSTAGE').find((row) => row.id === Number(id))

function tries_left(visit: Visit, type: number): number {
  const examiner = beast_of(visit.player, EXAMINER)
  // Only wins are subtracted, so lost fights leave the number as it is. Without the examiner beast
  // its star is undefined.
  return tries_of(type, examiner?.star) - wins_of(visit, type).num
}

/** Does the trial still rest from the last win? */
function rests(visit: Visit, type: number): boolean {
  const cd = rows('TAIMIAOTEST').find(({ id }) => id === type)?.cd ?? 0
  // With a win at 1000 and a `cd` of 60, the trial rests until 1060 and is open again at exactly
  // that time. A trial not yet won today has time 0.
  return wins_of(visit, type).time + cd > visit.now
}

const open_in = (visit: Visit, type: number): Marks[] =>
  open_difficulties(type, marks_in(visit, type), profile(visit.player).user_xlv)

/** What the temple's state tells of the trials. */
export function trial_state(visit: Visit) {
  const highest = (type: number): number =>
    rows('TAIMIAOTESTSTAGE').find((row) => row.type === type && row.difficulty === marks_in(visit, type).length)?.id ??
    0
  return {
    challenge_num: Object.fromEntries(TRIALS.map((type) => [type, wins_of(visit, type)])),
    taimiao_data: TRIALS.map((type) => ({ stage: highest(type) })),
  }
}

/** A win's award, and what her beasts add to it. The trial's event doubles both. */
function win(visit: Visit, stage: Stage): { won: Award[]; added: Award[] } {
  const { type, drop_group } = stage
  // The calendar is asked by the act id times 100. A trial without an event asks for 0 and keeps
  // factor 1 unless a run is found there.
  const factor = run_of(visit, (OZ_COMMON.TEST_ACTY[type] ?? 0) * 100)?.running ? 2 : 1
  const beasts = guardians(visit.player).beasts.filter(({ id }) =>
    rows('GUARD').some((row) => row.id === id && row.taimiao_test_id === type),
  )
  // The factor goes into the gifts here and into the drop below, so neither may be multiplied
  // again afterwards.
  const gifts = beasts.flatMap(({ id, star }) => trial_gifts(stage, id, star, factor))
  const wins = wins_of(visit, type)
  // Each win uses a try and restarts the rest, whether it was fought or swept.
  wins.num++
  wins.time = visit.now
  deed(visit, 'taimiao_sl')
  return {
    won: give(visit, multiplied(drop_group, factor), 'add'),
    added: give(
      visit,
      gifts.filter(({ num }) => num > 0),
      'add',
    ),
  }
}

export const handlers: Handlers = {
  CS_TEMPLE_FB_INFO: ({ type }, visit) => ({
    state: plain_outcome.done,
    type: Number(type),
    stage_info: open_in(visit, Number(type)).map((cond) => ({ cond })),
  }),

  /** The battle's report is believed. Only a win takes a try. */
  CS_TEMPLE_FB_FIGHT(ask, visit) {
    const stage = stage_of(ask.stage)
    if (!stage) return { state: trial_fight.bad }
    const { type, difficulty, nvhuang_level, round } = stage
    // Kept from before the win, because the stages opened by it are found by comparing lengths:
    // with 2 open before and 3 after, the slice from 2 holds just the new one.
    const open = open_in(visit, type)
    if (profile(visit.player).user_lv < nvhuang_level || difficulty > open.length) return { state: trial_fight.locked }
    if (tries_left(visit, type) < 1) return { state: trial_fight.used_up }
    if (rests(visit, type)) return { state: trial_fight.resting }
    if (ask.sl !== 'succ') {
      deed(visit, 'taimiao_sl')
      return { state: trial_fight.lost, sl: 0, awards: [] }
    }
    // Replaces the marks of an earlier win in this difficulty. Within a limit of 10 rounds, a win
    // in 10 with one fallen gives 1, 1, 0.
    marks_in(visit, type)[difficulty - 1] = [1, Number(Number(ask.round) <= round), Number(Number(ask.die_num) === 0)]
    const { won: given, added } = win(visit, stage)
    const opened = open_in(visit, type).slice(open.length)
    return {
      state: trial_fight.won,
      sl: 1,
      awards: given,
      extend_award: { ...added },
      new_stage: opened.map((cond) => ({ cond })),
    }
  },

  /** One stage that she has won, up to three times; or the highest of each trial, with all tries that are left. */
  CS_CHECK_FB_SAODANG(ask, visit) {
    const stages = rows('TAIMIAOTESTSTAGE').filter(({ id, type, difficulty }) => {
      // A named stage may be any difficulty up to the best. Without a name only the best itself
      // matches, which leaves out trials she has never won.
      const best = marks_in(visit, type).length
      return ask.stage ? id === Number(ask.stage) && difficulty <= best : difficulty === best
    })
    const open = stages.filter(({ type }) => tries_left(visit, type) > 0)
    if (!stages.length) return { state: trial_sweep.uncleared }
    // Tells two refusals apart: tries that remain in a trial she has not won are answered as
    // uncleared, and no tries anywhere as used up.
    const others_left = !ask.stage && rows('TAIMIAOTESTSTAGE').some(({ type }) => tries_left(visit, type) > 0)
    if (!open.length) return { state: others_left ? trial_sweep.uncleared : trial_sweep.used_up }
    const swept = open.map((stage) => {
      // Read once before the runs start, since each of them lowers it. Sweeps do not ask whether
      // the trial rests, but they do set the time from which the next fight has to wait.
      const left = tries_left(visit, stage.type)
      const runs = ask.stage ? Math.min(SWEEPS.of_trial, left) : left
      return [stage.id, Array.from({ length: runs }, () => run_in(visit, stage))]
    })
    return {
      state: trial_sweep.done,
      awards: Object.fromEntries(swept),
      ...(ask.stage ? { stage: Number(ask.stage) } : {}),
    }
  },
}

/**
 * One run as a pair: the stage's own awards first, then what the beasts added.
 */
function run_in(visit: Visit, stage: Stage): Award[][] {
  const { won: given, added } = win(visit, stage)
  return [given, Object.values(added)]
}
