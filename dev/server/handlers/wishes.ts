/*
 * Lets her draw from wish pools and wheels, and answers for the packs, tasks, boxes and ranking
 * around them. Both kinds of draw go through draw_wishes, which wants a prize chosen in each pool,
 * takes the cost, then counts draws and points in a record kept per run. The pick handlers differ
 * in how they read the count and word the answer. Points from that record open boxes and set the
 * rank, which mail_place pays by mail. Other events join in through the exported maps, which are
 * asked before the ordinary way is taken.
 */
import { contest_packs_look, wheel_claim, wish_draw, wish_task_claim, wish_wheel_turn } from '#activity/state/outcomes'
import {
  boxes_of,
  cap_of,
  DRAWS,
  is_ranked,
  PITY,
  pools_of,
  SETTLING,
  terms_of,
  WISH_POOLS,
} from '#activity/state/wishes/pools'
import { wheel_of } from '#activity/state/wishes/wheel_scenes'
import { acty_type } from '#core/names/activity'
import type { Award } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'
import { choices, UNCHOSEN } from '#core/tools/packs'
import { type Held, once_begun, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { claim_task, told_tasks } from '../event_tasks'
import { give, take } from '../give'
import { all_paid } from '../ledger'
import { choose_prize, pack_state } from '../packs'
import { mail_prize } from '../prizes'
import { profile } from '../profile'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { ration, tries_bought } from './tries'

/**
 * Every run below spreads this, and what a run sets after the spread wins over it.
 */
const POOL = { kind: acty_type.xianshi, days: 7, level: 10 }

const CONTEST = 8802
/** Those with a ranking. */
const RANKED = { ...POOL, poster: true, results: 2, settle: mail_place, settles_after: SETTLING } as const

export const runs: Run[] = [
  { ...POOL, act_id: CONTEST, name: '强兵礼铺', text: '刀要快，礼要趁早', banner: 9 },
  { ...POOL, act_id: 146, name: '一炷心愿', text: '香点上了，想要什么自己挑', banner: 1, usual: 'open' },
  { ...POOL, act_id: 161, name: '萤火问愿', text: '愿望太多，萤火虫排了队', banner: 2 },
  { ...RANKED, act_id: 222, id: 9200, name: '祈愿盛典', text: '满城的香都点着，看谁最心诚', banner: 1 },
  { ...RANKED, act_id: 223, id: 9201, name: '春山许愿', text: '山不说话，但会点头', banner: 5 },
  { ...RANKED, act_id: 224, id: 9202, name: '月下许愿', text: '月亮只管听，不管还价', banner: 3 },
]

const BEST = 9000
const NO_POINTS = { misses: 0, draws: 0, point: 0 }

/**
 * The function builds new arrays at each call, so two runs never share choices or boxes.
 */
const wishes = per_run('wishes', () => ({
  ...NO_POINTS,
  chosen: [] as number[],
  boxes: [] as number[],
  /** Draws of a wheel that payments have earned and she has claimed. */
  earned: 0,
}))

/** The run of a wish pool or wheel. */
const pool_run = (visit: Visit, id: Cell | undefined): Held | undefined => {
  // Other events have runs too, but only those with terms can be drawn from, so the rest come back
  // as undefined.
  const run = run_of(visit, id ?? 0)
  return run && terms_of(run.id) ? run : undefined
}

/** Of a single prize there is no choice. */
export const chosen_in = (run: Held): number[] =>
  pools_of(run.id).map(
    (api, at) => wishes(run).chosen[at] ?? (choices({ api, pool: api.pool }).length > 1 ? UNCHOSEN : 0),
  )

/** Only a run that can be played takes anything from her. */
const INCENSE = 3060
// The limit is the highest cap among all the pools at her VIP level: caps of 50 and 80 give 80.
ration(INCENSE, {
  limit: ({ player }) => Math.max(...WISH_POOLS.map((act) => cap_of(act, profile(player).user_vip))),
})

/**
 * The members are plain numbers, so callers tell a refusal from a Drawn by typeof. A test for
 * truth would miss over, which is 0.
 */
enum refusal {
  over,
  bad,
  unchosen,
  short,
}
/** What the answers of a pool and of a wheel call them. */
const POOL_STATES = {
  [refusal.over]: wish_draw.bad,
  [refusal.bad]: wish_draw.bad,
  [refusal.unchosen]: wish_draw.bad,
  [refusal.short]: wish_draw.short,
}
/**
 * A wheel has its own word for a missing choice, where a pool answers bad.
 */
const WHEEL_STATES = {
  [refusal.over]: wish_wheel_turn.bad,
  [refusal.bad]: wish_wheel_turn.bad,
  [refusal.unchosen]: wish_wheel_turn.unchosen,
  [refusal.short]: wish_wheel_turn.short,
}

/**
 * Tells whether the cost of so many draws was taken; false ends the draw as short.
 */
type Payer = (visit: Visit, run: Held, cost: AwardEntry, count: number) => boolean
const take_cost: Payer = (visit, _, cost, count) => take(visit, [cost], count)
/** By kind of thing: what is neither a currency nor an item is taken by whoever keeps it. */
export const wheel_payers = new Map<number, Payer>()

/** By act: events whose grand prize she chooses in the same way. False where there is no such prize. */
export const pool_choosers = new Map<number, (visit: Visit, run: Held, place: number) => boolean>()

/** By pack: prizes beside its own slots that she chooses in the same way. */
export const pack_choosers = new Map<number, (visit: Visit, slot: number, seat: number) => boolean>()

/**
 * awards and pool do not match place by place: pool has one entry for each draw, while one draw
 * can hand over a list of things.
 */
interface Drawn {
  run: Held
  awards: Award[]
  /** The pool of each. */
  pool: number[]
}

/** Pays for the draws and hands over what they bring, or says why not. */
function draw_wishes(visit: Visit, id: Cell, count: number): Drawn | refusal {
  const run = pool_run(visit, id)
  if (!run?.running) return refusal.over
  const terms = terms_of(run.id)
  // The wheel's handler passes on the count from the request as it is, so this is where a count
  // not listed in DRAWS is stopped.
  if (!terms || !Object.values(DRAWS).includes(count)) return refusal.bad
  const chosen = chosen_in(run)
  // A pool with several prizes and no choice would leave nothing to give, so it is refused before
  // she pays.
  if (chosen.includes(UNCHOSEN)) return refusal.unchosen
  const pay = wheel_payers.get(terms.cost.type) ?? take_cost
  // Payment is the last thing that can refuse. After it the draw is always carried out.
  if (!pay(visit, run, terms.cost, count)) return refusal.short
  const own = wishes(run)
  // Pool 1 is the rare one. The run's own record goes along as kept, since the handlers read
  // misses but never count it themselves. Wheels draw without this.
  const pity = { every: PITY, rare: ({ pool }: Row<'ACTY146_AWARD'>) => pool === 1, kept: own }
  const drawn = draw(pools_of(run.id), count, wheel_of(run.act_id) ? undefined : pity)
  own.draws += count
  // Points grow with each draw: at 5 a draw, ten draws add 50.
  own.point += terms.integral * count
  // Pools are numbered from 1 and choices lie from 0, so the choice for pool 3 is at place 2.
  const awards = drawn.flatMap((api) =>
    give(visit, choices({ api, pool: api.pool })[chosen[api.pool - 1] ?? 0] ?? '', 'add'),
  )
  return { run, awards, pool: drawn.map(({ pool }) => pool) }
}

/** On some wheels payments earn draws: how many wait to be claimed, and what is paid towards the next. */
function earned_draws(visit: Visit, run: Held): { item_id: number; money: number } {
  // Claimed draws are taken off the total: at 100 a draw, 350 paid and 2 claimed, 3 - 2 = 1 waits
  // and 50 counts towards the next. A wheel without earned_by has none.
  const { earned_by } = wheel_of(run.act_id) ?? {}
  if (!earned_by) return { item_id: 0, money: 0 }
  const paid = all_paid(visit.player, run)
  return { item_id: Math.floor(paid / earned_by) - wishes(run).earned, money: paid % earned_by }
}

const tiers = (run: Held) => rows('ACTY146_RANK').filter((row) => row.act_id === run.act_id)

/**
 * The start is part of the key, so the same run held at another time gets a board of its own. It
 * has as many places as the lowest tier reaches: tiers ending at 1, 10 and 100 make it 100.
 */
const board = (visit: Visit, run: Held) =>
  ranking(visit, `wishes ${run.id} ${run.start}`, wishes(run).point, {
    places: Math.max(...tiers(run).map(({ bottom }) => bottom)),
    best: BEST,
    during: run,
  })

/** What her place gets comes by mail. */
function mail_place(visit: Visit, run: Held): void {
  mail_prize(visit.player, run.name, board(visit, run).own.rank, tiers(run))
}

/** What answers say of a pool or wheel. */
function told_pool(visit: Visit, run: Held) {
  // baodi goes down as misses go up, so it tells how far off the sure prize is.
  const { point, draws, misses, boxes } = wishes(run)
  return {
    pick_buy: tries_bought(visit, INCENSE),
    baodi: PITY - misses,
    wish_pick_data: { award_select: chosen_in(run), pick_num: draws, pick_wish: point },
    wish_lq_data: boxes,
    userPayMsg: earned_draws(visit, run),
  }
}

const packs_of = (run: Held) => rows('ACTY146_LIBAO').filter((row) => row.act_id === run.act_id)

export const handlers: Handlers = {
  /** The packs and tasks of any event, and of a pool what lies in it. */
  CS_146_MAIN({ act_id }, visit) {
    // This takes any run, not only one with a pool. Where there are no terms, the last spread adds
    // no fields.
    const run = run_of(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    return {
      state: plain_outcome.done,
      act_id: run.id,
      ...told_tasks(visit, run),
      gift_buy: packs_of(run).map((row) => pack_state(visit, row)),
      ...(terms_of(run.id) && told_pool(visit, run)),
    }
  },

  CS_146_SELECT({ act_id, pool, gift_id, select_seat, award_seat }, visit) {
    const run = run_of(visit, act_id)
    const seat = Number(award_seat)
    // Packs with a chooser of their own are asked about first, even if no run is on. If the
    // chooser declines, the request goes on as an ordinary one.
    if (pack_choosers.get(Number(gift_id))?.(visit, Number(select_seat), seat)) return { state: plain_outcome.done }
    if (!run?.running) return { state: plain_outcome.refused }
    if (gift_id !== undefined) {
      const row = packs_of(run).find(({ id }) => id === Number(gift_id))
      // Seats in the request count from 0, while choose_prize is given them from 1.
      if (!row || !choose_prize(visit, row, Number(select_seat) + 1, seat)) return { state: plain_outcome.refused }
      return { state: plain_outcome.done }
    }
    const choose = pool_choosers.get(run.act_id)
    // An event with its own chooser ends here, so its choice never reaches the pools below.
    if (choose) return choose(visit, run, seat) ? { state: plain_outcome.done } : { state: plain_outcome.refused }
    const api = pools_of(run.id).find((row) => row.pool === Number(pool))
    // A seat is good only if a prize lies at that index. One that is no number finds none and is
    // refused too.
    if (!api || !choices({ api, pool: api.pool })[seat]) return { state: plain_outcome.refused }
    // chosen_in fills the gaps first, so the stored list always has an entry for each pool, with
    // UNCHOSEN where she still has to choose. with makes a copy and changes just this place.
    wishes(run).chosen = chosen_in(run).with(api.pool - 1, seat)
    return { state: plain_outcome.done }
  },

  CS_146_TASK({ act_id, task_id }, visit) {
    const run = once_begun(visit, run_of(visit, act_id))
    if (!run) return { state: wish_task_claim.nothing }
    const { outcome, ids } = claim_task(visit, run, task_id)
    return outcome === 'done'
      ? { state: wish_task_claim.done, act_id: run.id, lq_id: ids }
      : { state: wish_task_claim.nothing }
  },

  CS_146_PICK({ act_id, type }, visit) {
    // Here the type is an index into DRAWS, unlike the wheel, whose request names the count
    // itself. An unknown type becomes 0.
    const drawn = draw_wishes(visit, act_id, DRAWS[Number(type)] ?? 0)
    if (typeof drawn === 'number') return { state: POOL_STATES[drawn] }
    const { run, awards, pool } = drawn
    // Read after the draw, so both numbers already include it.
    const { draws, misses } = wishes(run)
    return {
      state: wish_draw.done,
      type: Number(type),
      pick_num: draws,
      baodi: PITY - misses,
      awards,
      big: pool.includes(1),
    }
  },

  /** A wheel. The type says only whether it is to turn. */
  CS_NEWYEAR_PICK({ act_id, num, type }, visit) {
    const drawn = draw_wishes(visit, act_id, Number(num))
    if (typeof drawn === 'number') return { state: WHEEL_STATES[drawn] }
    const { run, awards, pool } = drawn
    return {
      state: wish_wheel_turn.done,
      type: Number(type),
      num: Number(num),
      pick_num: wishes(run).draws,
      act_id: run.id,
      awards,
      pool,
    }
  },

  CS_NEWYEAR_LQ({ act_id }, visit) {
    const run = once_begun(visit, pool_run(visit, act_id))
    if (!run) return { state: wheel_claim.closed }
    const { item_id: count } = earned_draws(visit, run)
    const terms = terms_of(run.id)
    if (!terms || count < 1) return { state: wheel_claim.early }
    // Counted as claimed, these draws do not come up again. She gets what they cost, not the draws
    // themselves: 3 draws at 2 items each bring 6 items.
    wishes(run).earned += count
    give(visit, [{ ...terms.cost, num: terms.cost.num * count }])
    return { state: wheel_claim.done }
  },

  /** The points are good for as long as the run is listed. */
  CS_146_BOX({ act_id, wish_id }, visit) {
    const run = pool_run(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    const { point: now, boxes } = wishes(run)
    // The same points stand beside every box, as opening one does not use them up.
    const ladder = boxes_of(run.act_id).map(({ id, award, integral: need }) => ({
      id,
      award,
      now,
      need,
    }))
    const { outcome } = claim(visit, ladder, boxes, Number(wish_id))
    return outcome === 'done'
      ? { state: plain_outcome.done, wish_id: Number(wish_id) }
      : { state: plain_outcome.refused }
  },

  CS_ACTYZL_LIBAO(_, visit) {
    // The run goes by 8802 * 100 = 880200, but its packs are listed under 8802 itself.
    const run = run_of(visit, CONTEST * 100)
    if (!run) return { state: contest_packs_look.closed }
    // The empty list drops the rows of other acts, so filtering and mapping happen in one pass.
    const states = rows('ACTY146_LIBAO').flatMap((row) => (row.act_id === CONTEST ? pack_state(visit, row) : []))
    const libao = states.map(({ gift_id: id, buy_num: hasBuyNum, buy_type }) => ({ id, hasBuyNum, buy_type }))
    return { state: contest_packs_look.told, act_open_id: CONTEST, libao }
  },

  CS_ACTY222_RANK({ act_id }, visit) {
    const run = pool_run(visit, act_id)
    if (!run || !is_ranked(run.act_id)) return { state: plain_outcome.refused }
    const { rows: rankList, own } = board(visit, run)
    return { state: plain_outcome.done, self: own, rankList }
  },
}
