/*
 * Runs two kinds of gifts: those that unlock as a simulated crowd returns during a run, and those
 * that a returning player earns by logging in, paying and doing tasks. The first keeps its claims
 * per run or per day and measures them against a count derived from the clock. The second keeps
 * days, points and claims in the comeback record, which progress reads and also updates. In both,
 * claim decides whether a row may be taken, and its outcome picks the answer's state.
 */
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { recall_gift, return_gift } from '#player/state/privileges/outcomes'
import { RECALL, recall, recall_standing } from '#player/state/privileges/recall'
import { type Held, HOUR, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { daily, day_of } from '../daily'
import { type Deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { payments } from '../ledger'
import { comeback, is_returning } from '../returning'
import { rows } from '../rows'

export const runs: Run[] = [
  {
    act_id: RECALL,
    name: '故人归来',
    text: '灯留着，门也没锁',
    banner: 6,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
  },
]

/** So many come back in an hour, all over the city. */
const PACE = 7

/**
 * Claims for the whole run are kept here, and those of daily rows in today. The main view joins
 * both lists.
 */
const kept = per_run('recall', () => ({ claimed: [] as number[] }))
const today = daily('recall_today', () => ({ claimed: [] as number[] }))
const run_now = (visit: Visit): Held | undefined => run_of(visit, RECALL * 100)

/**
 * Half an hour into the run gives floor(0.5 * 7) = 3. Rounding comes after the multiplication, so
 * the count grows within an hour too. It stops at the run's end and is never negative.
 */
const returned = (visit: Visit, run: Held): number =>
  Math.max(0, Math.floor(((Math.min(visit.now, run.end) - run.start) / HOUR) * PACE))

/** What the kinds of tasks count. */
const SUBJECTS: Readonly<Record<string, Deed>> = {
  zhaojian: 'fz_sq',
  tower: 'tower',
  jjc: 'jjc',
  ncjgmai: 'ncg_pick',
  youxue: 'hz_jiaoyang',
  jgsl: 'jz_trial',
  bzmw: 'treasure',
  fanwai: 'lfy',
}

enum kind {
  login = 1,
  payment = 2,
  box = 3,
  task = 4,
}
/** Each thing that she claims brings her closer to the next box. */
const POINTS = 10

/** How far she has come, by the types of rows. */
function progress(visit: Visit) {
  const own = comeback(visit.player)
  const day = day_of(visit)
  // Asking for progress is what records the day, so both looking and claiming count today as a
  // login day, once.
  if (!own.days.includes(day)) own.days.push(day)
  const paid = payments(visit.player, { start: own.since, end: visit.now })
  const userTask: Record<number, number> = {}
  for (const { id, type, task_type } of rows('ACTRETURNTASK')) {
    // A task whose type is not in SUBJECTS gets no entry in userTask. The rest count deeds from
    // the moment her return began.
    const deed = SUBJECTS[task_type]
    if (type === kind.task && deed) userTask[id] = deeds(visit.player, deed, own.since)
  }
  return {
    login_day: own.days.length,
    pay_num: paid.reduce((sum, { num }) => sum + num, 0),
    active_num: own.points,
    userTask,
  }
}

export const handlers: Handlers = {
  CS_ZHAOHUI_MAIN(_, visit) {
    const run = run_now(visit)
    if (!run) return { state: plain_outcome.refused }
    return { state: plain_outcome.done, num: returned(visit, run), lq: [...kept(run).claimed, ...today(visit).claimed] }
  },

  CS_ZHAOHUI_LQ({ key_id }, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: recall_gift.over }
    const row = rows('RETURNAWARD').find(({ id }) => id === Number(key_id))
    if (!row || row.type === recall.welcome) return { state: recall_gift.bad }
    // Nothing else in these handlers adds to the two lists, so claim must get the list itself and
    // not a copy.
    const { claimed } = row.type === recall.daily ? today(visit) : kept(run)
    const { outcome } = claim(
      visit,
      [{ ...recall_standing(row, returned(visit, run), claimed), id: row.id, award: row.award }],
      claimed,
      row.id,
    )
    return { state: recall_gift[outcome] }
  },

  CS_HZGL_MAIN(_, visit) {
    if (!is_returning(visit)) return { state: plain_outcome.refused }
    const { since, gift, claimed } = comeback(visit.player)
    const claimed_of = (type: kind) =>
      rows('ACTRETURNTASK').flatMap((row) => (row.type === type && claimed.includes(row.id) ? row.id : []))
    return {
      state: plain_outcome.done,
      begin_time: since,
      get_flag: Number(gift),
      ...progress(visit),
      login_get: claimed_of(kind.login),
      pay_get: claimed_of(kind.payment),
      active_get: claimed_of(kind.box),
      task_get: claimed_of(kind.task),
    }
  },

  /** Without an id she takes the gift that welcomes her. */
  CS_HZGL_LQ({ id }, visit) {
    if (!is_returning(visit)) return { state: return_gift.over }
    const own = comeback(visit.player)
    // A missing id, 0 and text that is not a number all lead here.
    if (!Number(id)) {
      if (own.gift) return { state: return_gift.twice }
      // Set before the gift is given, so that a second request answers twice.
      own.gift = true
      give(visit, rows('RETURNAWARD').find(({ type }) => type === recall.welcome)?.award ?? '')
      return { state: return_gift.done, type: 0, id: 0, active_num: own.points }
    }
    const row = rows('ACTRETURNTASK').find((each) => each.id === Number(id))
    if (!row) return { state: return_gift.bad }
    const { login_day, pay_num, active_num, userTask } = progress(visit)
    // Puts one figure under each kind, so that row.type selects what the row's need is compared
    // with. Only tasks depend on the row's own id.
    const now = {
      [kind.login]: login_day,
      [kind.payment]: pay_num,
      [kind.box]: active_num,
      [kind.task]: userTask[row.id],
    }
    const ladder = [{ id: row.id, award: row.award, now: now[row.type as kind], need: row.num }]
    const { outcome } = claim(visit, ladder, own.claimed, row.id)
    if (outcome !== 'done') return { state: return_gift[outcome] }
    // Boxes are measured by these points, so opening one earns none. Three claims of other kinds
    // make 30, and the answer already includes the points just earned.
    if (row.type !== kind.box) own.points += POINTS
    return { state: return_gift.done, type: row.type, id: row.id, active_num: own.points }
  },
}
