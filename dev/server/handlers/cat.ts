/*
 * Runs an event in which a player feeds and plays with a cat until it trusts her enough to move in
 * with her. Requests go through cat_of, which starts the daily counts anew when the day has
 * changed, and the rules module then decides whether a meal or game is free, paid, resting or used
 * up. care_for is the one place where trust grows. Trust opens the rewards of a ladder, and at the
 * end the cat joins her pets with what it has learnt.
 */
import {
  CAT,
  type CatData,
  care,
  cat_claim,
  cat_game,
  cat_home,
  cat_meal,
  FEED,
  game_of,
  learnt,
  may_come_home,
  meal_of,
  NO_CAT,
  REST,
  sign_of,
  TEASE,
  trust_of,
} from '#activity/state/cat/rules'
import { gold } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { act_mmwy_id } from '#core/names/lists'
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { pet_levels } from '#wardrobe/state/companions'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { give, take } from '../give'
import { rows } from '../rows'
import { pets } from './pets'

export const runs: Run[] = [
  {
    act_id: act_mmwy_id,
    name: '宫中御猫',
    text: '喂熟了，它会自己挑一个主人',
    banner: 4,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
  },
]

/**
 * NO_CAT is the common starting value, so data is replaced by a new object at each change and not
 * written into.
 */
const kept = per_run('cat', () => ({ data: NO_CAT, day: 0, claimed: [] as number[], home: false }))

/** How she stands with it. Its meals and games are counted anew each day. */
function cat_of(visit: Visit, run: Held) {
  // The new day is noticed at the first request after it begins, so counts have to be read through
  // here and not from kept. Only feed and play_num go back to 0; total meals, trust and the rest
  // time stay.
  const own = kept(run)
  const day = day_of(visit)
  if (own.day !== day) {
    own.day = day
    own.data = { ...own.data, feed: 0, play_num: 0 }
  }
  return own
}

/**
 * For what needs a running event. The main page asks run_of itself, so it can still be shown for a
 * run that is no longer running.
 */
const run_now = (visit: Visit): Held | undefined => {
  const run = run_of(visit, act_mmwy_id * 100)
  return run?.running ? run : undefined
}

/** It has been cared for: it trusts her more. */
function care_for(visit: Visit, run: Held, change: Partial<CatData>, type: number): CatData {
  const own = cat_of(visit, run)
  // Trust stands last and is reckoned from the old data, so a value for it in the change would be
  // overridden. With 40 trust and an add_value of 5 she has 45; a type without a row adds nothing.
  own.data = { ...own.data, ...change, qinmi: own.data.qinmi + (sign_of(type)?.add_value ?? 0) }
  return own.data
}

export const handlers: Handlers = {
  CS_MMWY_MAIN(_, visit) {
    const run = run_of(visit, act_mmwy_id * 100)
    if (!run) return { state: plain_outcome.refused }
    const { data, claimed, home } = cat_of(visit, run)
    return { state: plain_outcome.done, data, lq: claimed, day: run.day, has_pet: Number(home) }
  },

  CS_ACTY_MMWY_TOUSHI(_, visit) {
    const run = run_now(visit)
    if (!run) return { state: cat_meal.refused }
    const { data } = cat_of(visit, run)
    const way = meal_of(data)
    if (way === care.none_left) return { state: cat_meal.refused }
    // Gold is the last hurdle before the meal counts. If it cannot be taken, neither the counts
    // nor the trust have changed.
    if (way === care.paid && !take(visit, [gold(sign_of(FEED)?.cost ?? 0)])) return { state: cat_meal.no_gold }
    // feed is today's count and feed_num the count over the whole run.
    const up = care_for(visit, run, { feed: data.feed + 1, feed_num: data.feed_num + 1 }, FEED)
    return { state: way === care.paid ? cat_meal.paid : cat_meal.free, up }
  },

  CS_ACTY_MMWY_DOUNON(_, visit) {
    const run = run_now(visit)
    // Without a running event the game is treated as used up, which leads to the same refusal.
    const way = run ? game_of(cat_of(visit, run).data, visit.now) : care.none_left
    if (!run || way === care.none_left) return { state: cat_game.refused }
    if (way === care.resting) return { state: cat_game.resting }
    if (way === care.paid && !take(visit, [gold(sign_of(TEASE)?.cost ?? 0)])) return { state: cat_game.no_gold }
    const { play_num } = cat_of(visit, run).data
    // play_cd holds the moment when the rest ends, not its length, so it is compared with the
    // visit's time.
    const up = care_for(visit, run, { play_num: play_num + 1, play_cd: visit.now + REST }, TEASE)
    return { state: cat_game.played, up }
  },

  /** For gold it gets up at once, and lets her stroke it. */
  CS_ACTY_MMWY_CLEAR_DNCD(_, visit) {
    const run = run_now(visit)
    // Only a resting cat can be roused, so she cannot pay for nothing.
    if (!run || game_of(cat_of(visit, run).data, visit.now) !== care.resting) return { state: cat_game.refused }
    if (!take(visit, [gold(sign_of(TEASE)?.cd_cost ?? 0)])) return { state: cat_game.no_gold }
    // Ending the rest brings the trust of a game, but play_num stays as it is: none of the day's
    // games is used up.
    const { qinmi } = care_for(visit, run, { play_cd: 0 }, TEASE)
    return { state: cat_game.petted, up: { qinmi } }
  },

  CS_ACTY_MMWY_AWARD({ key_id }, visit) {
    const run = run_now(visit)
    if (!run) return { state: cat_claim.refused }
    const { data, claimed } = cat_of(visit, run)
    // The row's own id and award come after the spread and win over fields of the same name.
    // Awards are parsed and written again as type#id#num, joined by a bar.
    const ladder = rows('CATAWARD').map((row) => ({
      ...trust_of(row, data, claimed),
      id: row.id,
      award: awards
        .get_award(row.award, '#', '|')
        .map(({ type, id, num }) => `${type}#${id}#${num}`)
        .join('|'),
    }))
    const { outcome } = claim(visit, ladder, claimed, key_id)
    // The outcome's name is used as a key here, so the names that claim returns have to exist in
    // cat_claim.
    return { state: cat_claim[outcome], key_id: Number(key_id) }
  },

  CS_ACTY_MMWY_GET_CAT({ position }, visit) {
    const run = run_now(visit)
    if (!run) return { state: cat_home.refused }
    const own = cat_of(visit, run)
    if (own.home) return { state: cat_home.twice }
    if (!may_come_home(own.data)) return { state: cat_home.early }
    // Set before the gift, so that a second request ends at the check above and brings nothing
    // more.
    own.home = true
    // A function, because it is asked twice: before the gift to choose it, and afterwards to find
    // the pet that has come with it.
    const at_home = () => pets(visit.player).owned.find(({ pet_id }) => pet_id === CAT)
    // Who has one already gets what another is made from.
    if (at_home()) give(visit, rows('CATMAIN').find(({ id }) => id === CAT)?.craft ?? '')
    else give(visit, [{ type: itemtype.MM, id: CAT, num: 1 }])
    const pet = at_home()
    if (!pet) return { state: cat_home.done }
    pet.position ||= String(position)
    // A cat she had before learns too. At level 3 with 2 learnt and a top of 4 it ends at 4.
    pet.level = Math.min(pet_levels(CAT).top, pet.level + learnt(own.data))
    return { state: cat_home.done, level: pet.level }
  },
}
