/*
 * Runs a card game in rounds: she chooses a grand prize, has the cards shuffled, and pays to open
 * them one by one until the grand prize turns up. Each round goes from fresh to dealt to over, and
 * the handlers check that state before they act. The main view moves a finished round on to the
 * next. All of it lives in one record per run, from which told takes the part that the client may
 * see.
 */
import {
  common_prizes,
  GRAND,
  grand_prizes,
  last_round,
  opened_in,
  POINTS,
  pick_cost,
  ROUNDS,
  type RoundRecord,
  round_pick,
  round_prizes,
  round_row,
  round_state,
  SPENT,
} from '#activity/state/rounds/rules'
import { chance } from '#core/chance'
import { acty_type } from '#core/names/activity'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { deeds_during } from '../deeds'
import type { Handlers, Visit } from '../define'
import { own_counters, told_tasks } from '../event_tasks'
import { give, take } from '../give'
import { packs_of_act } from '../packs'
import { bag } from './bag'
import { pool_choosers } from './wishes'

const CARDS = { kind: acty_type.xianshi, days: 7, level: 10 }

export const runs: Run[] = [
  { ...CARDS, act_id: 240, id: 9500, name: '七夕宝阵', text: '一颗糖，翻一张牌', banner: 3 },
  { ...CARDS, act_id: 241, id: 9501, name: '月圆宝阵', text: '月亮圆了，牌还扣着', banner: 5 },
]

/**
 * Cloned wherever it is used, because opened is changed in place and would otherwise be shared
 * between records.
 */
const FRESH = { choose: null as number | null, state: round_state.fresh, opened: {} as Record<string, number> }

const kept = per_run('rounds', () => ({
  round: 1,
  ...structuredClone(FRESH),
  /** By position, from 1: the place of the prize that lies there. Nobody is told before the card is open. */
  hidden: [] as number[],
  spent: 0,
}))

// Lets the event's tasks count two figures of this game: deeds during the run, and what she spent
// on cards.
for (const act of ROUNDS)
  own_counters.set(act, {
    [POINTS]: ({ player }, run) => deeds_during(player, 'hydu', run),
    [SPENT]: (_, run) => kept(run).spent,
  })

const round_run = (visit: Visit, id: Cell): Held | undefined => {
  const run = run_of(visit, id)
  // The id comes from the request and may belong to another kind of event, so the run must be one
  // of ROUNDS.
  return run && ROUNDS.includes(run.act_id) ? run : undefined
}

/**
 * Leaves out hidden, which would give away the cards that are still closed.
 */
function told(run: Held): RoundRecord {
  const { round, choose, state, opened } = kept(run)
  return { id: run.id, round, choose, state, has_get: JSON.stringify(opened) }
}

/** Who asks after a round has ended is in the next one; the last stays. */
function go_on(run: Held): void {
  const own = kept(run)
  if (own.state !== round_state.over || own.round >= last_round(run.id)) return
  // FRESH has no spent, so the total for the tasks carries on from round to round. The old hidden
  // stays until the next deal replaces it.
  Object.assign(own, structuredClone(FRESH), { round: own.round + 1 })
}

function shuffle(places: number[]): number[] {
  const rest = [...places]
  // Each draw removes its place from rest, so every place lands on exactly one card.
  return places.map(() => rest.splice(chance.below(rest.length), 1)[0] ?? GRAND)
}

/** She may change the grand prize until the cards are shuffled. */
function choose(run: Held, place: number): boolean {
  const own = kept(run)
  const row = round_row(run.id, own.round)
  if (!row || own.state !== round_state.fresh || !grand_prizes(row)[place]) return false
  own.choose = place
  return true
}
// The choice of a prize arrives through the shared choosers, not through a handler below.
for (const act of ROUNDS) pool_choosers.set(act, (_, run, place) => choose(run, place))

export const handlers: Handlers = {
  CS_QXBZ_MAIN({ act_open_id }, visit) {
    const run = round_run(visit, act_open_id)
    if (!run) return { state: plain_outcome.refused }
    go_on(run)
    return {
      state: plain_outcome.done,
      act_open_id: run.id,
      ...told_tasks(visit, run),
      gift_buy: packs_of_act(visit, run.act_id),
      item_num: bag(visit.player)[OZ_ITEM.xxt] ?? 0,
      data: told(run),
    }
  },

  CS_QXBZ_XP({ act_open_id, round }, visit) {
    const run = round_run(visit, act_open_id)
    const own = run && kept(run)
    const row = own && round_row(run.id, own.round)
    // The round sent must be her present one, so a late request cannot deal a newer round. The
    // choice is compared with null because place 0 is a real choice.
    if (!run?.running || !row || own?.state !== round_state.fresh || own.round !== Number(round) || own.choose === null)
      return { state: plain_outcome.refused }
    // Three common prizes make four cards: GRAND and the places 0, 1 and 2. GRAND must therefore
    // differ from every index of a common prize.
    own.hidden = shuffle([GRAND, ...common_prizes(row).keys()])
    own.state = round_state.dealt
    return { state: plain_outcome.done }
  },

  CS_QXBZ_PICK({ act_open_id, round, pos }, visit) {
    const run = round_run(visit, act_open_id)
    const own = run && kept(run)
    const row = own && round_row(run.id, own.round)
    const at = Number(pos)
    const place = own?.hidden[at - 1]
    if (!run || !own || !row) return { state: round_pick.bad }
    if (!run.running) return { state: visit.now < run.start ? round_pick.early : round_pick.over }
    if (own.state === round_state.over || own.round !== Number(round)) return { state: round_pick.finished }
    // Has to come before the look at place: in a later fresh round, hidden still holds the
    // previous deal.
    if (own.state === round_state.fresh || own.choose === null) return { state: round_pick.unchosen }
    if (place === undefined) return { state: round_pick.bad }
    // Asks for the key and not the value, since an opened card may hold place 0.
    if (Object.hasOwn(own.opened, at)) return { state: round_pick.open }
    // The price depends on how many cards are open already; the first costs pick_cost(row, 0).
    const cost = pick_cost(row, Object.keys(own.opened).length)
    if (!take(visit, [cost])) return { state: round_pick.short }
    own.spent += cost.num
    // Recorded before the prizes are worked out, so that opened_in counts the grand card as well.
    own.opened[at] = place
    if (place === GRAND) {
      own.state = round_state.over
      give(visit, round_prizes(row, opened_in(told(run)), own.choose), 'add')
    } else give(visit, common_prizes(row)[place] ?? '', 'add')
    const { state, has_get } = told(run)
    return { state: round_pick.done, pos: at, up: { state, has_get }, jl: place }
  },
}
