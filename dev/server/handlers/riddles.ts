/*
 * Runs a winter event with daily riddles, daily tasks and a tree of gifts that she buys. The day
 * of the run decides which riddles are asked, and the count of today's answers is her place among
 * them. Answers and task claims are kept by the day, gifts taken from the tree by the run. The
 * main view also answers when the run is not running, but without riddles, while the other
 * handlers then refuse.
 */
import { acty_type, WINTER } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { riddle_answer, tree_gift, winter_claim } from '#festival/state/outcomes'
import { ANSWER_GIFTS, CLAIMED, gift_cost, RIDDLES, winter_gifts } from '#festival/state/riddles/winter'
import { PARK } from '#games/state/park/cards'
import { act_run, type Held, is_running, per_run, type Run } from '../calendar'
import { claim } from '../claims'
import { daily, day_start } from '../daily'
import { type Deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, take } from '../give'
import { rows } from '../rows'

export const runs: Run[] = [
  {
    act_id: WINTER,
    name: '雪夜挂灯',
    text: '谜底挂在树上，礼物挂在谜底后面',
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
    banner: 10,
  },
]

/** What the tasks of a day count. */
const DEEDS: Readonly<Record<number, Deed>> = {
  1: 'daytask',
  2: 'fz_sq',
  3: 'fz_jieyuan',
  4: 'SpaceWeapon',
  5: 'sweet',
  6: 'comfort',
  7: 'tongshang',
  8: 'tower',
  9: 'taimiao_sl',
  10: 'jjc',
  11: 'fz_jieyuan',
  12: 'lfy',
  13: 'xbs',
  14: 'wsf',
  15: 'wlm',
  16: 'jz_donate',
  17: 'jz_pp',
  18: 'jz_trial',
}

const tree = per_run('winter tree', () => ({ taken: [] as number[] }))
/** The riddles that she has answered today, and tasks whose awards she has. */
const today = daily('winter day', () => ({ answered: 0, claimed: [] as number[] }))

const the_run = (visit: Visit): Held | undefined => act_run(visit, WINTER)

/** Each day goes on where the one before ended. */
function riddles_of({ day }: Held): number[] {
  const all = rows('XMASDENGMI').map(({ id }) => id)
  // Day 1 starts at index 0 and day 2 at index RIDDLES; past the end of the table it begins again.
  // An empty table gives zeros, which the answer handler refuses unless a row has that id.
  return Array.from({ length: RIDDLES }, (_, place) => all[((day - 1) * RIDDLES + place) % all.length] ?? 0)
}

/** What is done in the park is a task only while that is open. */
const tasks_of = (visit: Visit) =>
  rows('XMASTASK').flatMap(({ id, record_num: need, awards: award }) => {
    const deed = DEEDS[id]
    // A task dropped here vanishes from the main view and cannot be claimed either, since both use
    // this list.
    if (!deed || (deed === 'sweet' && !is_running(visit, PARK))) return []
    return { id, award, need, now: deeds(visit.player, deed, day_start(visit)) }
  })

export const handlers: Handlers = {
  CS_XMAS_MAIN(_, visit) {
    const run = the_run(visit)
    if (!run) return { state: plain_outcome.refused }
    const { answered, claimed } = today(visit)
    return {
      state: plain_outcome.done,
      guess: run.running ? riddles_of(run) : [],
      id: answered + 1,
      task_info: Object.fromEntries(tasks_of(visit).map(({ id, now }) => [id, claimed.includes(id) ? CLAIMED : now])),
      jl_ids: tree(run).taken,
    }
  },

  /** Any answer leads on to the next riddle. */
  CS_XMAS_ANSWER({ id, answer }, visit) {
    const run = the_run(visit)
    if (!run?.running) return { state: riddle_answer.closed }
    const own = today(visit)
    // The count of answers is also the index of the next riddle. After the last one it points past
    // the end, no row is found, and the answer is passed.
    const riddle = riddles_of(run)[own.answered]
    const row = rows('XMASDENGMI').find((one) => one.id === riddle)
    // The id must be that of the current riddle, so a request sent twice does not use up the
    // following one.
    if (!row || riddle !== Number(id)) return { state: riddle_answer.passed }
    // Moves on before the answer is judged, so a wrong one uses up the riddle as well.
    own.answered++
    // The row's answer is the number of a choice: 3 means that the text sent must equal choose3
    // exactly.
    const right = row[`choose${row.answer as 1 | 2 | 3 | 4}`] === answer
    const award = ANSWER_GIFTS[right ? 'right' : 'wrong']
    give(visit, award, 'add')
    return { state: riddle_answer.answered, award }
  },

  CS_XMAS_TASK_LQ({ act_id: id }, visit) {
    if (!the_run(visit)?.running) return { state: winter_claim.closed }
    const { outcome } = claim(visit, tasks_of(visit), today(visit).claimed, id)
    return { state: winter_claim[outcome] }
  },

  /** She chooses what she takes from the tree; each gift costs more than the one before. */
  CS_ACTY55_PICK({ jl_id }, visit) {
    const run = the_run(visit)
    if (!run?.running) return { state: tree_gift.closed }
    const { taken } = tree(run)
    const gift = winter_gifts().find(({ id }) => id === Number(jl_id))
    if (!gift) return { state: tree_gift.unchosen }
    if (taken.includes(gift.id)) return { state: tree_gift.taken }
    // The price follows from how many gifts she has, so the third costs gift_cost(2). It is taken
    // after the check for repeats, so asking again for a gift she owns costs nothing.
    if (!take(visit, gift_cost(taken.length))) return { state: tree_gift.short }
    taken.push(gift.id)
    give(visit, gift.awards)
    return { state: tree_gift.done, jl_id: gift.id }
  },
}
