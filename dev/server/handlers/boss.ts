/*
 * Runs the challenges against a boss: it shows her standing, takes a battle or a sweep, and hands
 * out achievements. Her totals are kept for each run, with a record of today inside them that is
 * renewed when the day changes. A challenge has to be paid for before it is settled, because the
 * free one is recognised by today's count being zero and settling raises that count. Achievements
 * are judged by the same totals that settling adds to.
 */
import { achievements_of, BOSS_ACTS, TRY_PRICE, tries_limit } from '#activity/state/boss/bosses'
import { boss_challenge, boss_claim } from '#activity/state/outcomes'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run, type Run, run_of, takes_results } from '../calendar'
import { claim } from '../claims'
import { day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, multiplied, owned, take } from '../give'
import { packs_of_act } from '../packs'
import { profile } from '../profile'
import { repeat_best } from '../repeats'
import { ration, tries_bought } from './tries'

const BOSS = { kind: acty_type.xstz, days: 7, level: 20, banner: 12 }

/**
 * The shared fields are spread first, so an entry's own ones win: the last run has banner 1
 * instead of 12.
 */
export const runs: Run[] = [
  { ...BOSS, act_id: 155, name: '听沙蚁后', text: '沙子有多少，她就生过多少孩子', usual: 'open' },
  { ...BOSS, act_id: 156, name: '赤窑母火', text: '烧了三百年，从没烤过红薯' },
  { ...BOSS, act_id: 183, name: '雾湾巨螺', text: '把耳朵贴上去，能听见自己' },
  { ...BOSS, act_id: 187, name: '云脊石将军', text: '站得太久，忘了在守什么' },
  { ...BOSS, act_id: 193, name: '第八盏灯', text: '它不照路，只照你', banner: 1 },
]

/**
 * The item that pays for a challenge once the free one is used. A sweep counts how many she owns,
 * and pay takes them one at a time.
 */
const CHALLENGE = 3088
ration(CHALLENGE, {
  price: TRY_PRICE,
  // The limit is looked up with the first boss act, or 0 if there is none, whichever boss she is
  // facing; only her VIP level changes it.
  limit: ({ player }) => tries_limit(BOSS_ACTS[0] ?? 0, profile(player).user_vip),
})

/**
 * Given for each challenge, whatever the damage.
 */
const FIGHT = '1#0#20000|4#901#2'
/** For each digit of the damage beyond the fourth. */
const DAMAGE_AWARD = '4#902#1'
const PLAIN = 4
const MOST = 8

const fights = per_run('boss', () => ({
  actboss_total_damage: 0,
  actboss_total_num: 0,
  actboss_award_lq: [] as number[],
  today: { day: 0, num: 0, best: 0, time: 0 },
}))

const boss_run = (visit: Visit, id: Cell): Held | undefined => {
  const run = run_of(visit, id)
  // A run of any other activity is treated as no run at all.
  return run && BOSS_ACTS.includes(run.act_id) ? run : undefined
}

/** What she has done today. */
function today(visit: Visit, run: Held) {
  const kept = fights(run)
  const day = day_of(visit)
  // Reading is enough to renew the record, so callers go through here instead of touching
  // kept.today. The totals of the run are left as they are.
  if (kept.today.day !== day) kept.today = { day, num: 0, best: 0, time: 0 }
  return kept.today
}

function damage_award(damage: number) {
  // The steps stay between 1 and 8. Damage of 1234567 has seven digits, so 7 - 4 = 3 steps; 950
  // would give -1 and is raised to 1; fourteen digits would give 10 and are cut to 8.
  const steps = Math.min(MOST, Math.max(1, String(Math.floor(damage)).length - PLAIN))
  return multiplied(DAMAGE_AWARD, steps)
}

/** Counts a challenge that has been paid for, and hands over what it brings. */
function settle(visit: Visit, run: Held, damage: number) {
  const kept = fights(run)
  const day = today(visit, run)
  kept.actboss_total_damage += damage
  kept.actboss_total_num++
  day.num++
  deed(visit, `boss_${run.act_id}`)
  day.best = Math.max(day.best, damage)
  day.time = visit.now
  // The order of the pair matters: first the award for the challenge, then that for its damage.
  // Both the sweep and the single battle take them apart by place.
  return [give(visit, FIGHT, 'add'), give(visit, damage_award(damage), 'add')] as const
}

/** The first challenge of a day is free. */
const pay = (visit: Visit, run: Held): boolean => !today(visit, run).num || take(visit, item(CHALLENGE, 1))

/** All that she has left, each as good as today's best. */
function sweep(visit: Visit, run: Held) {
  const { best: damage, num } = today(visit, run)
  // The free challenge counts only while today's number is zero, so after one battle with 3 items
  // left she has 0 + 3. The damage was read beforehand and stays the same for all rounds.
  const repeated = repeat_best({
    damage,
    left: Number(!num) + owned(visit, { type: 4, id: CHALLENGE }),
    pay: () => pay(visit, run),
    settle: () => settle(visit, run, damage),
  })
  if (repeated.outcome !== 'done')
    return { type: 2, state: repeated.outcome === 'unfought' ? boss_challenge.unfought : boss_challenge.short }
  // Turns the pairs of all rounds into one record for each place, with rounds counted from 1:
  // pairs (a, b) and (c, d) become 1: a, 2: c for place 0 and 1: b, 2: d for place 1.
  const by_round = (place: 0 | 1) => Object.fromEntries(repeated.won.map((won, round) => [round + 1, won[place]]))
  return { type: 2, state: boss_challenge.done, damage, num_awards: by_round(0), damage_awards: by_round(1) }
}

export const handlers: Handlers = {
  CS_ACTBOSS_MAIN({ act_id }, visit) {
    const run = boss_run(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    const { actboss_total_damage, actboss_total_num, actboss_award_lq } = fights(run)
    const day = today(visit, run)
    // Before the first challenge of the day today_inf is missing altogether, since spreading the
    // number 0 adds no field.
    return {
      state: plain_outcome.done,
      act_id: run.id,
      total_damage: actboss_total_damage,
      total_num: actboss_total_num,
      arr_lq: actboss_award_lq,
      damage: day.best,
      buy_num: tries_bought(visit, CHALLENGE),
      ...(day.num && { today_inf: { total_num: day.num, time: day.time } }),
      gift_buy: packs_of_act(visit, run.act_id),
    }
  },

  CS_ACTBOSS_FIGHT({ type, damage, act_id }, visit) {
    const run = boss_run(visit, act_id)
    const swept = Number(type) === 2
    const dealt = Math.floor(Number(damage))
    // A sweep needs a run that is still going, while the result of a battle is accepted by the
    // rule in takes_results.
    if (!(swept ? run?.running : takes_results(visit, run)) || !run) return { type: 0, state: boss_challenge.over }
    if (swept) return sweep(visit, run)
    // Checked before paying, so a bad number costs her nothing. Text that is no number fails the
    // first test, an infinite value the second.
    if (!(dealt >= 0) || !Number.isFinite(dealt)) return { type: 1, state: boss_challenge.bad }
    if (!pay(visit, run)) return { type: 1, state: boss_challenge.short }
    const [for_number, for_damage] = settle(visit, run, dealt)
    return {
      type: 1,
      state: boss_challenge.done,
      damage: dealt,
      num_awards: { 1: for_number },
      damage_awards: { 1: for_damage },
    }
  },

  /** What she has reached stays hers for as long as the boss is listed. */
  CS_ACTBOSS_AWARD({ act_id, award_id, type }, visit) {
    const run = boss_run(visit, act_id)
    if (!run) return { state: boss_claim.closed }
    const kept = fights(run)
    // No type, or 0, means both kinds; 1 or 2 means that one alone.
    const wanted = [1, 2].filter((kind) => !Number(type) || kind === Number(type))
    const list = wanted.flatMap((kind) => achievements_of(run.act_id, kind, kept))
    // An award_id of 0 or none is passed on as undefined, which asks for no particular award. That
    // is why early is told as nothing to claim in that case.
    const { outcome, ids } = claim(visit, list, kept.actboss_award_lq, Number(award_id) || undefined)
    return {
      state: {
        done: boss_claim.done,
        twice: boss_claim.twice,
        early: Number(award_id) ? boss_claim.early : boss_claim.nothing,
        bad: boss_claim.closed,
      }[outcome],
      award_id: ids,
    }
  },
}
