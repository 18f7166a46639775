/*
 * Turns a player's deeds into experience of a seasonal pass, and experience into levels whose
 * awards she claims. Lasting state is kept per run and read through pass_of, which first starts a
 * new week if one has begun. Progress of tasks is not stored: tasks_of reckons it from the counted
 * deeds, less what earlier claims used up. Claims of awards and tasks go through open_run, while
 * buying a tier or levels needs a run that is still running. The marks at the end reuse the same
 * reckoning to tell what waits for her.
 */
import { item, zijin } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { prices } from '#core/prices'
import type { Cell } from '#core/tables/rows/cells'
import { any_ready } from '#core/tools/claims'
import {
  BOOK,
  DISCOUNT,
  LEVEL_EXP,
  level_of,
  PAID,
  PASS,
  pass_awards,
  pass_steps,
  TIERS,
  TOP_LEVEL,
  tier_offer,
  tier_price,
  tier_row,
  WEEK_GIFTS,
} from '#festival/state/battlepass/pass'
import {
  most_replacements,
  type PassTask,
  replacement,
  task_kind,
  task_list,
  task_row,
  task_standing,
  week_limit,
} from '#festival/state/battlepass/tasks'
import {
  pass_challenge,
  pass_claim,
  pass_claims,
  pass_exchange,
  pass_gift,
  pass_levels,
  pass_replacement,
  pass_task,
  pass_tier,
} from '#festival/state/outcomes'
import { act_run, type Held, once_begun, per_run, type Run } from '../calendar'
import { type Claimed, claim } from '../claims'
import { DAY, week_start } from '../daily'
import { type Deed, deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { give, owned, take } from '../give'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { sell } from '../wares'

/**
 * The 42 days stand again as the divisor in CS_SHZL_PH, so both must change together.
 */
export const runs: Run[] = [
  {
    act_id: PASS,
    name: '云裳通行证',
    text: '一条一条做，回头已是一季',
    kind: acty_type.xianshi,
    days: 42,
    level: 10,
    banner: 8,
  },
]

/** By the place to which its button leads: what a task counts. */
const DEEDS: Readonly<Record<number, Deed>> = {
  1: 'pick',
  2: 'fuben2',
  3: 'jjc',
  4: 'fz_sq',
  5: 'hz_jiaoyang',
  7: 'fz_xq',
  8: 'jz_donate',
  9: 'qifu',
  10: 'level_up',
  11: 'ncg_pick',
  12: 'tower',
  13: 'nsf_ybi',
}
/** A new week begins on Monday at this hour. */
const DAWN = 5
/** So many tasks of a week can be replaced. */
const REPLACEABLE = 6
const PLACES = 100

/** A task that she has: how often claimed, and what of her deeds has been used up by that or lies before it. */
interface Slot {
  task_id: number
  finished: number
  /**
   * Taken off the deeds counted since the week began, so that what exceeds one claim stays for the
   * next.
   */
  used: number
}

/**
 * The fields week, week_exp, gift, replaced and slots belong to one week and are reset by pass_of;
 * the others last for the whole run. Weeks count from 1, so the 0 here makes the first pass_of
 * fill the slots.
 */
const kept = per_run('pass', () => ({
  exp: 0,
  tier: 0,
  claimed: [] as number[],
  week: 0,
  week_exp: 0,
  gift: false,
  replaced: 0,
  slots: [] as Slot[],
  challenges: [] as number[],
  exchanged: {} as Record<number, number>,
}))

const the_run = (visit: Visit): Held | undefined => act_run(visit, PASS)
/** Its tasks and awards go on for as long as it is listed. */
const open_run = (visit: Visit): Held | undefined => once_begun(visit, the_run(visit))

/**
 * Counts Monday dawns, not spans of seven days since the start: a run that starts on a Wednesday
 * is in week 2 from the next Monday at five. Rounding absorbs a week that is an hour longer or
 * shorter.
 */
const week_of = (visit: Visit, { start }: Held): number =>
  1 + Math.round((week_start(visit, DAWN) - week_start({ now: start }, DAWN)) / (7 * DAY))

/**
 * Keeps the order of the table, on which both first_tasks and the search for a replacement rely.
 */
const ids_of = (kind: task_kind): number[] => rows('POLICYTASK').flatMap(({ id, type }) => (type === kind ? id : []))

/** The first tasks of a week go on where those of the week before ended. */
function first_tasks(week: number): number[] {
  const pool = ids_of(task_kind.replaceable)
  const from = (week - 1) * REPLACEABLE
  // Week 3 starts at index 12; in a pool of 15 it takes 12, 13, 14 and then 0, 1, 2. An empty pool
  // yields ids of 0, for which no deeds are counted.
  return Array.from({ length: REPLACEABLE }, (_, place) => pool[(from + place) % pool.length] ?? 0)
}

/**
 * Call this before reading anything weekly, since the slots of a past week stay in place until it
 * runs.
 */
function pass_of(visit: Visit, run: Held) {
  const own = kept(run)
  const week = week_of(visit, run)
  if (own.week !== week) {
    // Booked tasks come first, then the replaceable ones. The position in this list is what the
    // client sends back as the id, so the order must not change within a week.
    const tasks = [...ids_of(task_kind.booked), ...first_tasks(week)]
    own.slots = tasks.map((task_id) => ({ task_id, finished: 0, used: 0 }))
    own.week = week
    own.week_exp = 0
    own.gift = false
    own.replaced = 0
  }
  return own
}

const counted = ({ player }: Visit, task_id: number, since: number): number => {
  // A task without a row, or whose type is not in DEEDS, counts as zero.
  const deed = DEEDS[Number(task_row(task_id)?.taskType)]
  return deed ? deeds(player, deed, since) : 0
}

/**
 * In the first week Monday's dawn may lie before the start of the run, and deeds done before the
 * start must not count.
 */
const week_began = (visit: Visit, { start }: Held): number => Math.max(start, week_start(visit, DAWN))

/** A weekly task is known by its place, a challenge by its row. */
function tasks_of(visit: Visit, run: Held): PassTask[] {
  const { slots, challenges } = pass_of(visit, run)
  const week = slots.map(({ task_id, finished, used }, place) => ({
    id: place + 1,
    task_id,
    type: task_list.week,
    finish_num: finished,
    finish_cond: Math.max(0, counted(visit, task_id, week_began(visit, run)) - used),
  }))
  // Challenges count from the start of the run and are not reset by the week; finish_num is 0 or
  // 1, as each is claimed once.
  const once = ids_of(task_kind.challenge).map((task_id) => ({
    id: task_id,
    task_id,
    type: task_list.challenges,
    finish_num: Number(challenges.includes(task_id)),
    finish_cond: counted(visit, task_id, run.start),
  }))
  return [...week, ...once]
}

/**
 * Ids of the two lists can coincide, one being a place and the other a row id, so the list must
 * match too.
 */
const task_of = (visit: Visit, run: Held, list: task_list, id: Cell): PassTask | undefined =>
  tasks_of(visit, run).find((task) => task.type === list && task.id === Number(id))

const is_full = (visit: Visit, run: Held): boolean => {
  const { week, week_exp } = pass_of(visit, run)
  // Asked before a claim adds its experience, so the last claim of a week may carry week_exp past
  // the limit.
  return week_exp >= week_limit(week)
}

/**
 * Leaves week_exp alone: only claims of weekly tasks add to that, while challenges, tiers and
 * bought levels are outside the weekly limit.
 */
function gain(visit: Visit, run: Held, exp: number): void {
  const own = pass_of(visit, run)
  own.exp += exp
  visit.say('SC_SHZL_EXP', { exp: own.exp })
}

function awards_of(visit: Visit, run: Held) {
  const { exp, tier, claimed } = pass_of(visit, run)
  return pass_awards(pass_steps(run.id, { exp, tier, claimed }))
}

/**
 * Hands over the claimed list itself, not a copy, since nothing else here records a claim. Without
 * an id it goes for all that is ready.
 */
const claim_award = (visit: Visit, run: Held, id?: Cell): Claimed =>
  claim(
    visit,
    awards_of(visit, run).filter(({ award }) => award),
    pass_of(visit, run).claimed,
    id,
  )

/** What waits for her, as the login tells it. */
function waiting(visit: Visit): string {
  const run = open_run(visit)
  // The empty text equals none of the marks, so no dot lights up without a run.
  if (!run) return ''
  const full = is_full(visit, run)
  const ready = (list: task_list): boolean =>
    any_ready(tasks_of(visit, run).flatMap((task) => (task.type === list ? task_standing(task, full) : [])))
  const marks = [
    any_ready(awards_of(visit, run)),
    !pass_of(visit, run).gift,
    ready(task_list.week),
    ready(task_list.challenges),
  ]
  return marks.map(Number).join('/')
}

export const handlers: Handlers = {
  CS_SHZL_INIT(_, visit) {
    const run = the_run(visit)
    if (!run) return { state: plain_outcome.refused }
    const { exp, claimed, tier } = pass_of(visit, run)
    return { state: plain_outcome.done, exp, lq: claimed, jjType: tier }
  },

  CS_SHZL_TASK_INFO(_, visit) {
    const run = the_run(visit)
    if (!run) return { state: plain_outcome.refused }
    const { week, week_exp, replaced, gift } = pass_of(visit, run)
    return {
      state: plain_outcome.done,
      data_task: tasks_of(visit, run),
      week_num: week,
      week_data: { week_exp, refresh_num: replaced, policy_time: Number(gift) },
    }
  },

  CS_SHZL_LQ({ lq_id, both }, visit) {
    const run = open_run(visit)
    if (!run) return { state: pass_claim.closed }
    const { outcome } = claim_award(visit, run, lq_id)
    if (outcome !== 'done') return { state: pass_claim[outcome] }
    // PAID is the distance between the free award and the paid one of the same step. The paid one
    // is tried only after the free one succeeded, and its failure leaves the answer at done, with
    // the length telling how many came along.
    const more = Number(both) ? claim_award(visit, run, Number(lq_id) + PAID).ids : []
    return { state: pass_claim.done, lq_id: Number(lq_id), both: more.length }
  },
  CS_SHZL_YJLQ(_, visit) {
    const run = open_run(visit)
    if (!run) return { state: pass_claims.closed }
    const { outcome, ids } = claim_award(visit, run)
    return outcome === 'done' ? { state: pass_claims.done, lq_id: ids } : { state: pass_claims.early }
  },

  CS_SHZL_JINJIE({ jinjie }, visit) {
    const run = the_run(visit)
    const type = TIERS.find((tier) => tier === Number(jinjie))
    const row = run && type && tier_row(run.id, type)
    if (!run?.running) return { state: pass_tier.closed }
    if (!type || !row) return { state: pass_tier.bad }
    const own = pass_of(visit, run)
    const tickets = owned(visit, { type: itemtype.ITEM, id: DISCOUNT })
    const offer = tier_offer(run.id, type)
    // The price depends on the tickets held now, so they are counted before anything is taken.
    const num = tier_price(offer, tickets)
    // A tier once bought cannot be changed for another in the same run; this must stand before the
    // payment.
    if (own.tier) return { state: pass_tier.owned }
    if (!take(visit, [zijin(num)])) return { state: pass_tier.too_poor }
    // A ticket is used up only if it made the price lower than the full one.
    if (num < offer.full) take(visit, item(DISCOUNT))
    own.tier = type
    give(visit, row.award)
    gain(visit, run, offer.levels * LEVEL_EXP)
    // Counted again after the purchase, because the client shows what is left.
    const item_num_res = owned(visit, { type: itemtype.ITEM, id: DISCOUNT })
    return { state: pass_tier.done, jinjie: type, item_num_res }
  },

  CS_ACTY85_GLV({ num }, visit) {
    const run = the_run(visit)
    const count = Number(num)
    if (!run?.running || !Number.isInteger(count) || count < 1) return { state: pass_levels.closed }
    // Two levels below the top, buying 2 passes and buying 3 is refused as a whole.
    if (level_of(pass_of(visit, run).exp) + count > TOP_LEVEL) return { state: pass_levels.top }
    if (!take(visit, [zijin(prices.pass_level)], num)) return { state: pass_levels.too_poor }
    // Adds whole levels of experience, so progress within the current level is kept.
    gain(visit, run, count * LEVEL_EXP)
    return { state: pass_levels.done }
  },

  /** The experience is that of the task's row. */
  CS_SHZL_TASK_LQ({ id, type }, visit) {
    const run = open_run(visit)
    const task = run && task_of(visit, run, task_list.week, id)
    const row = task && task_row(task.task_id)
    const by_book = Number(type) === 2
    if (!run || !task || !row) return { state: pass_task.bad }
    const own = pass_of(visit, run)
    // The task is a reckoned view; changes must go to the slot, which is found by the same place.
    const slot = own.slots[task.id - 1]
    if (!slot) return { state: pass_task.bad }
    // Stands before the book is taken, so that a full week does not cost her one.
    if (is_full(visit, run)) return { state: pass_task.full }
    // The kind is tested first: take runs only for a task that a book may finish.
    if (by_book && (row.type !== task_kind.booked || !take(visit, item(BOOK)))) return { state: pass_task.bad }
    if (!by_book && task.finish_cond < row.num) return { state: pass_task.early }
    slot.finished++
    // With 7 deeds and 3 needed, a claim leaves 4, so a second one is possible at once and leaves
    // 1. A book finishes the task without using up deeds.
    if (!by_book) slot.used += row.num
    own.week_exp += row.exp
    gain(visit, run, row.exp)
    const finish_cond = task.finish_cond - (by_book ? 0 : row.num)
    return {
      state: pass_task.done,
      type: Number(type),
      exp: row.exp,
      id: task.id,
      finish_c: { finish_num: slot.finished, finish_cond },
    }
  },

  CS_SHZL_TASK_ZLTZ({ id }, visit) {
    const run = open_run(visit)
    const task = run && task_of(visit, run, task_list.challenges, id)
    const row = task && task_row(task.task_id)
    if (!run || !task || !row) return { state: pass_challenge.bad }
    if (task.finish_num) return { state: pass_challenge.twice }
    if (task.finish_cond < row.num) return { state: pass_challenge.early }
    // This entry is what turns finish_num to 1 and makes a second claim answer twice.
    pass_of(visit, run).challenges.push(task.task_id)
    gain(visit, run, row.exp)
    return { state: pass_challenge.done }
  },

  /** Another task, which she has not got yet, begins at nothing. */
  CS_SHZL_TASK_REFRESH({ id }, visit) {
    const run = open_run(visit)
    const task = run && task_of(visit, run, task_list.week, id)
    if (!run || !task || task_row(task.task_id)?.type !== task_kind.replaceable) return { state: pass_replacement.bad }
    const own = pass_of(visit, run)
    // The terms depend on how many she has replaced this week; without a cost the replacement is
    // free.
    const terms = replacement(own.replaced)
    if (!terms || own.replaced >= most_replacements()) return { state: pass_replacement.spent }
    if (terms.cost && !take(visit, terms.cost)) return { state: pass_replacement.too_poor }
    const pool = ids_of(task_kind.replaceable)
    const after = pool.indexOf(task.task_id)
    // The search goes on behind the current task and wraps round: in a pool of a, b, c, d with c
    // to be replaced, the order is d, a, b.
    const order = [...pool.slice(after + 1), ...pool.slice(0, after)]
    // If she already holds all the others, she gets the same task again.
    const need_id = order.find((other) => !own.slots.some(({ task_id }) => task_id === other)) ?? task.task_id
    // All that she has done this week is marked as used, so the new task shows a progress of 0.
    own.slots[task.id - 1] = { task_id: need_id, finished: 0, used: counted(visit, need_id, week_began(visit, run)) }
    own.replaced++
    return { state: pass_replacement.done, id: task.id, need_id }
  },

  CS_SHZL_TASK_LIBAO(_, visit) {
    const run = open_run(visit)
    if (!run) return { state: pass_gift.closed }
    const own = pass_of(visit, run)
    if (own.gift) return { state: pass_gift.twice }
    // Stays set until pass_of begins another week.
    own.gift = true
    give(visit, WEEK_GIFTS[own.tier ? 1 : 0])
    return { state: pass_gift.done }
  },

  CS_ACTY85_DH(_, visit) {
    const run = the_run(visit)
    const exchanged = run ? pass_of(visit, run).exchanged : {}
    return { dh: Object.entries(exchanged).map(([ex_id, num]) => ({ ex_id: Number(ex_id), num })) }
  },

  CS_ACTY85_DHLQ({ ex_id, num }, visit) {
    const run = the_run(visit)
    const row = rows('POLICYEXCHANGE').find(({ id }) => id === Number(ex_id))
    if (!run) return { state: pass_exchange.closed }
    const ware = row && { id: row.id, award: row.award, cost: row.exchange, limit: row.num }
    // The record of exchanges is passed on itself, so that the limit of a ware holds for the whole
    // run.
    const { outcome } = sell(visit, ware, num, pass_of(visit, run).exchanged)
    if (outcome !== 'done') return { state: pass_exchange[outcome] }
    return { state: pass_exchange.done, ex_id: Number(ex_id), num: Number(num ?? 1) }
  },

  CS_SHZL_PH(_, visit) {
    const run = the_run(visit)
    if (!run) return { state: plain_outcome.refused }
    const level = level_of(pass_of(visit, run).exp)
    // The best level to expect grows with the days: half of TOP_LEVEL on day 21. The start in the
    // key gives each run a ranking of its own.
    const terms = { places: PLACES, best: (TOP_LEVEL * run.day) / 42 }
    const { rows, own } = ranking(visit, `pass ${run.id} ${run.start}`, level, terms)
    // The point is the level of the pass; the level beside it is that of the player.
    const rank_data = rows.map(({ point: policy_lv, ...player }) => {
      const { user_id, name, avatar, level, vip, noble_id, grade_id } = player
      return { user_id, name, avatar, level, vip, noble_id, grade_id, policy_lv }
    })
    return { state: plain_outcome.done, rank_data, myrank: own.rank, num: own.point }
  },
}

/** One key tells of all four. */
const MARKS = Array.from({ length: 15 }, (_, at) => [...(at + 1).toString(2).padStart(4, '0')].join('/'))
/**
 * The marks run from 0/0/0/1 to 1/1/1/1, in the order of waiting: 5 is 0101, thus 0/1/0/1, a gift
 * and a challenge. Since waiting gives one text, at most one key is true, and none when nothing
 * waits.
 */
export const dots: Dots = Object.fromEntries(
  MARKS.map((marks) => [event_dot(PASS, marks), (visit: Visit) => waiting(visit) === marks]),
)
