/*
 * Serves the reward ladders, both those tied to an opening run and the permanent one, through a
 * single claim request. Progress is not stored: it is worked out anew from the ledger, the profile
 * and the deeds whenever it is needed. It goes into each step as `now`, and `claim` judges the
 * step against it and the list of those already claimed. The outcome becomes the state to send by
 * way of `STATES`.
 */
import { OPENING_LADDERS, PERMANENT_LADDER, permanent_boxes } from '#activity/state/classic/boxes'
import { ladder_claim } from '#activity/state/outcomes'
import { acty_type } from '#core/names/activity'
import type { Cell } from '#core/tables/rows/cells'
import { ZIJIN_PER_MONEY } from '#player/state/products'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { day_start } from '../daily'
import { deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { thing_text } from '../give'
import { all_paid } from '../ledger'
import { patron } from '../patron'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner, type Player } from '../World'

/**
 * Belongs to the player and not to a run, unlike `kept` below, so these claims don't start over
 * with a new run.
 */
const claimed = corner('permanent ladder', (): number[] => [])

/**
 * Rounded down: a part of a unit doesn't count until it is whole.
 */
const ever_paid = (player: Player): number => Math.floor(patron(player).user_payall / ZIJIN_PER_MONEY)

const ladder = (act_id: number, name: string, text: string): Run => ({
  act_id,
  name,
  text,
  banner: act_id + 5,
  kind: acty_type.tuijian,
  days: 7,
})

export const runs: Run[] = [
  ladder(1, '初战告捷', '走一程，贺一程'),
  ladder(2, '女皇进阶', '冕旒又添一串珠'),
  ladder(3, '开朝累充', '库房要有库房的样子'),
  ladder(4, '今日首礼', '今天的礼只认今天'),
  ladder(5, '赏赐四方', '花得出去，才是真富贵'),
]

const kept = per_run('ladder', () => ({ claimed: [] as number[] }))

/** How far she has come in the run of a list. */
function progress(visit: Visit, run: Held): number {
  const { player } = visit
  const paid = (start: number) => all_paid(player, { start, end: run.end })
  const { user_lv, tg_stage_id } = profile(player)
  // The order follows the act ids of `runs`: act 3 reads the third entry, what she paid since the
  // run began, and act 4 what she paid since the day began. Change one order and the other must
  // follow.
  const counts = [tg_stage_id, user_lv, paid(run.start), paid(day_start(visit)), deeds(player, 'ybao', run.start)]
  return counts[run.act_id - 1] ?? 0
}

/**
 * Run ids are a hundred times the act: act 3 has run 300. Acts without a run are left out.
 */
const open_ladders = (visit: Visit): Held[] => OPENING_LADDERS.flatMap((act) => run_of(visit, act * 100) ?? [])

function claim_step(visit: Visit, list: number, id: Cell) {
  const run = run_of(visit, list * 100)
  // A run that is held but not running is still listed for her, yet nothing in it can be claimed.
  if (!run?.running) return 'bad'
  const now = progress(visit, run)
  const steps = rows('ACTHUODONG').filter(({ type }) => Number(type) === list)
  return claim(
    visit,
    steps.map((step) => ({ ...step, now })),
    kept(run).claimed,
    id,
  ).outcome
}

/**
 * The keys are the outcomes of `claim`, together with the 'bad' that `claim_step` returns itself.
 */
const STATES = {
  bad: ladder_claim.bad_2,
  early: ladder_claim.early,
  twice: ladder_claim.twice,
  done: ladder_claim.done,
}

export const handlers: Handlers = {
  CS_ACTY_LADDERS(_, visit) {
    const open = open_ladders(visit)
    return {
      boxes: claimed(visit.player),
      pay_total: ever_paid(visit.player),
      log: Object.fromEntries(open.map((run) => [run.act_id, kept(run).claimed])),
      now: Object.fromEntries(open.map((run) => [run.act_id, progress(visit, run)])),
    }
  },

  CS_ACTY_AWARD({ key_id, act_id }, visit) {
    // `key_id` counts from 0 and lists from 1, so 0 asks for list 1. `act_id` here is the step
    // within that list, not the act of a run.
    const list = Number(key_id) + 1
    const told = { key_id: Number(key_id), act_id: Number(act_id) }
    if (OPENING_LADDERS.includes(list)) return { state: STATES[claim_step(visit, list, act_id)], ...told }
    if (list !== PERMANENT_LADDER) return { state: STATES.bad }
    const now = ever_paid(visit.player)
    // Brings the boxes into the shape that `claim` also gets for the table steps, with the awards
    // as text parted by '|'.
    const boxes = permanent_boxes().map(({ id, need, award }) => {
      return { id, need, now, award: award.map(thing_text).join('|') }
    })
    const { outcome } = claim(visit, boxes, claimed(visit.player), act_id)
    return { state: STATES[outcome], ...told }
  },
}
