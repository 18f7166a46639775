/*
 * Runs a timed event in which players draw spirits from pools and claim rewards for what they have
 * paid. Each run keeps its own record of misses by pool and of claimed steps. Payments are read
 * from the ledger, summed by day and turned into steps that the claim handler checks against that
 * record. Draws take their cost first, then give the dew and the prizes, and carry the miss count
 * on from one request to the next.
 */
import { DRAWS, draw_cost, ELVES, is_great, POOLS, pity_of, prizes_of } from '#activity/state/elves/rules'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { payment_step, spirit_draw } from '#spirit/state/outcomes'
import { DAYS, TODAY } from '#spirit/state/pool_steps'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { draw, type Misses, misses_of } from '../draws'
import { give, take } from '../give'
import { payments } from '../ledger'
import { packs_of_act } from '../packs'
import { rows } from '../rows'
import { has_place } from '../spirits'

export const runs: Run[] = [
  {
    act_id: ELVES,
    name: '灵妖池',
    text: '摇一摇铃，看谁从水里探头',
    banner: 4,
    kind: acty_type.xianshi,
    days: 7,
    level: 20,
  },
]

/** Dew that comes with each draw. */
const DEW = 911

const kept = per_run('elves', () => ({
  /** By pool: draws since the last great spirit. */
  missed: {} as Misses,
  /** Claimed steps, by type. */
  claimed: { [TODAY]: [] as number[], [DAYS]: [] as number[] } as Record<number, number[]>,
  /** When those for a single day were claimed last. */
  day: 0,
}))

function own_of(visit: Visit, run: Held) {
  const own = kept(run)
  // The reset happens on access, so claimed steps must be reached through own_of; reading kept
  // directly could show yesterday's. Steps of type DAYS are left alone and stay claimed for the
  // whole run.
  if (own.day !== day_of(visit)) {
    own.day = day_of(visit)
    own.claimed[TODAY] = []
  }
  return own
}

/** What she has paid on each day of the run. */
function paid_by_day({ player }: Visit, run: Held): Map<number, number> {
  const days = new Map<number, number>()
  for (const { time, num } of payments(player, run)) {
    // Uses the same day_of as the reset in own_of, so payments and claims change day together.
    const day = day_of({ now: time })
    days.set(day, (days.get(day) ?? 0) + num)
  }
  return days
}

function steps_of(visit: Visit, run: Held, type: number) {
  const row = rows('ELFPOOLQWARD').find((each) => each.act_id === run.id && each.type === type)
  const days = paid_by_day(visit, run)
  const steps = String(row?.step ?? '').split('|')
  return String(row?.award ?? '')
    .split('|')
    .map((award, place) => {
      // Steps are parted by '|' and their two numbers by ';'. With "60;2" the amount is 60 and the
      // need is 2 days.
      const [amount = 0, need = 0] = (steps[place] ?? '').split(';').map(Number)
      const reached = [...days.values()].filter((paid) => paid >= amount).length
      // For TODAY the amount itself is the goal, set against today's sum. Otherwise the goal is a
      // number of days: with "60;2" and daily sums of 100, 50 and 60, two days reach 60, so the
      // step stands at 2 of 2.
      const standing = type === TODAY ? { now: days.get(day_of(visit)) ?? 0, need: amount } : { now: reached, need }
      // Since '|' already parts the steps in the row, the things within one step are parted by ';'
      // and are changed to '|' only here. Ids count from 1.
      return { id: place + 1, award: award.replaceAll(';', '|'), ...standing }
    })
}

export const handlers: Handlers = {
  CS_ZHUOYAO_ACTY({ act_id }, visit) {
    const run = run_of(visit, act_id)
    if (run?.act_id !== ELVES) return { state: plain_outcome.refused }
    const { claimed } = own_of(visit, run)
    return {
      state: plain_outcome.done,
      lq: Object.entries(claimed).flatMap(([type, ids]) => ids.map((step_id) => ({ type: Number(type), step_id }))),
      pay_data: payments(visit.player, run).map(({ time, num }) => ({ time, num })),
      gift_buy: packs_of_act(visit, ELVES),
      pick_data: POOLS.map((type) => ({ type, shine_num: misses_of(kept(run).missed, type).misses })),
    }
  },

  CS_ZHUOYAO_ACTYLQ({ act_id, type, step_id }, visit) {
    const run = run_of(visit, act_id)
    const kind = Number(type)
    if (run?.act_id !== ELVES) return { state: payment_step.closed }
    // This is the kept array itself, not a copy. A type other than TODAY and DAYS has none and is
    // refused.
    const claimed = own_of(visit, run).claimed[kind]
    if (!claimed) return { state: payment_step.bad }
    const { outcome } = claim(visit, steps_of(visit, run, kind), claimed, step_id)
    return { state: payment_step[outcome], type: kind, step_id: Number(step_id) }
  },

  CS_ZHUOYAO_ACTYPICK({ act_id, num, type }, visit) {
    const run = run_of(visit, act_id)
    // Only the sizes listed in DRAWS are accepted; a missing or odd number becomes undefined and
    // is refused below.
    const count = DRAWS.find((each) => each === Number(num))
    const pool = Number(type)
    const prizes = run ? prizes_of(run.id, pool) : []
    if (!run?.running) return { state: spirit_draw.closed }
    if (!count || !prizes.length) return { state: spirit_draw.bad }
    if (!has_place(visit.player)) return { state: spirit_draw.no_place }
    // Comes after the other checks, so that a refused draw costs nothing.
    if (!take(visit, [draw_cost(pool)], count)) return { state: spirit_draw.short }
    // The pool's own counter goes into the draw, and shine_num is read from it only afterwards.
    const own = misses_of(kept(run).missed, pool)
    const drawn = draw(prizes, count, { every: pity_of(prizes), rare: is_great, kept: own })
    // The results leave out the first thing, which comes with every draw.
    const awards = [
      ...give(visit, item(DEW, count), 'add'),
      ...drawn.flatMap(({ award = '' }) => give(visit, award, 'add')),
    ]
    return {
      state: spirit_draw.done,
      type: pool,
      num: count,
      shine_num: own.misses,
      act_id: run.id,
      awards,
      elf_id: awards.flatMap(({ elf_id }) => (elf_id ? [Number(elf_id)] : [])),
    }
  },
}
