/*
 * Keeps a player's pets: making, awakening, raising and resetting them, and letting one follow her
 * and find things. Finds are not stored as they happen; `finds` works them out from the time since
 * the pet began to follow, the day's claims and what was left from earlier followers. Choosing a
 * follower and claiming both move that starting time, so they must read `finds` before they change
 * it. Level 0 marks a pet that is owned but not awakened.
 */
import { itemtype } from '#core/names/items'
import type { SentPet } from '#core/names/messages/wardrobe'
import { assist } from '#wardrobe/state/assist'
import { pet_favour, pet_levels } from '#wardrobe/state/companions'
import {
  pet_awakening,
  pet_finds_claim,
  pet_following,
  pet_grace,
  pet_growth,
  pet_help,
  pet_making,
  pet_reset,
} from '#wardrobe/state/outcomes'
import { PET_KEEPER } from '#wardrobe/state/PetGrowth'
import { starting } from '../accounts'
import { day_of } from '../daily'
import type { Handlers } from '../define'
import type { Shown } from '../faces'
import { climb, type Gives, give, spent, take } from '../give'
import { is_resident } from '../others'
import { rows } from '../rows'
import { corner, type Player, seconds } from '../World'
import { hero_of } from './heroes'

/** Of each thing that a pet finds. */
const FIND = '4#49405#1|1#0#3000'
const FIRST = 1001
/**
 * Level of the first pet for those who have already played.
 */
const STARTED = 12

const new_pet = (pet_id: number, level = 0): SentPet => ({
  pet_id,
  position: '',
  state: 0,
  level,
  is_assist: 0,
  grace_unlock: 0,
})

/** Residents have a second one, which they take along. */
function companion(player: Player): number {
  // The first pet is left out, since residents may own it already and must not get it twice.
  const kinds = rows('CATMAIN').filter(({ id }) => id !== FIRST)
  // The choice is fixed by the user id: with 5 kinds, id 12 takes index 2. For other players 0
  // means that nobody follows.
  return is_resident(player) ? (kinds[player.user_id % kinds.length]?.id ?? 0) : 0
}

/** Her pets; which one follows since when, and what they have given today. */
export const pets = corner('pets', (player) => {
  const following = companion(player)
  const owned = [new_pet(FIRST, STARTED), ...(following ? [new_pet(following)] : [])]
  return {
    owned: starting(player, { fresh: [], played: owned }),
    following,
    since: 0,
    claimed: { day: 0, num: 0 },
  }
})

/** What waits for her from those that followed before. */
const left_over = corner('pet_finds', () => ({ num: 0 }))

const pet_of = (player: Player, id: unknown): SentPet | undefined =>
  pets(player).owned.find(({ pet_id }) => pet_id === Number(id))

/** What waits for her. The pet that follows stops when it has found all that it may in a day. */
function finds(player: Player) {
  const { following, since, claimed } = pets(player)
  const row = rows('CATFOLLOW').find(({ id }) => id === following)
  // Claims of an earlier day no longer count, so the daily ceiling opens again without a reset.
  const has_num = claimed.day === day_of({ now: seconds() }) ? claimed.num : 0
  if (!row) return { next: 0, has_num, lq_num: 0 }
  const run = seconds() - since
  // With a `count_down` of 300 and 700 seconds gone, 2 things are found and 100 seconds already
  // run towards the next.
  const found = left_over(player).num + Math.floor(run / row.count_down)
  // With a ceiling of 10 and 9 claimed today, one more can wait for her, however long the pet has
  // followed.
  const lq_num = Math.min(found, Math.max(0, row.award_ceiling - has_num))
  return { next: run % row.count_down, has_num, lq_num }
}

/** The pet beside her, as she and others are told. */
export function follower(player: Player) {
  const pet = pet_of(player, pets(player).following)
  return pet ? { pet, pet_lq: finds(player) } : { pet: {}, pet_lq: {} }
}

export const gives: Gives = {
  [itemtype.MM]({ player }, { id }) {
    // Getting a pet that she owns already changes nothing, so ids stay unique in `owned`.
    if (!pet_of(player, id)) pets(player).owned.push(new_pet(id))
  },
}

export const shown: Shown = (player) => ({ pet_infos: pets(player).owned, pet: follower(player).pet })

export const handlers: Handlers = {
  CS_PET_INFO: (_, { player }) => ({ data: pets(player).owned }),

  CS_PET_HC: ({ id: asked }, visit) => {
    const row = rows('CATMAIN').find(({ id }) => id === Number(asked))
    if (!row) return { state: pet_making.bad }
    if (pet_of(visit.player, row.id)) return { state: pet_making.twice }
    // Paid after the other checks, so an unknown pet or a second one of the same kind costs
    // nothing.
    if (!take(visit, row.craft)) return { state: pet_making.short }
    pets(visit.player).owned.push(new_pet(row.id))
    return { state: pet_making.done, id: row.id, cost: row.craft }
  },

  CS_PET_JS: ({ pet_id }, visit) => {
    const pet = pet_of(visit.player, pet_id)
    // A pet that is already awake gets the same answer as one she does not own.
    if (!pet || pet.level) return { state: pet_awakening.no_pet }
    if (!hero_of(visit.player, { mid: PET_KEEPER })) return { state: pet_awakening.no_keeper }
    const step = climb(visit, pet_levels(pet.pet_id), 0, 1, pet_awakening)
    // A `state` in the step is a refusal and is passed on before the pet changes.
    if ('state' in step) return step
    pet.level = 1
    return { state: pet_awakening.done, pet_id: pet.pet_id, need: spent(step.cost) }
  },

  CS_PET_LV: ({ pet_id, level }, visit) => {
    const pet = pet_of(visit.player, pet_id)
    if (!pet?.level) return { state: pet_growth.no_pet }
    const step = climb(visit, pet_levels(pet.pet_id), pet.level, level, pet_growth)
    if ('state' in step) return step
    pet.level = step.level
    return { state: pet_growth.done, pet_id: pet.pet_id, level: pet.level, need: spent(step.cost) }
  },

  CS_PET_CZ: ({ pet_id }, visit) => {
    const pet = pet_of(visit.player, pet_id)
    if (!pet) return { state: pet_reset.no_pet }
    if (pet.level <= 1) return { state: pet_reset.needless }
    // Gives back what the levels above 1 cost, while the price of awakening stays spent. This must
    // come before the level is set, since the refund is reckoned from it.
    give(visit, pet_levels(pet.pet_id).cost(1, pet.level))
    pet.level = 1
    return { state: pet_reset.done }
  },

  CS_PET_ZZ({ pet_id, is_assist }, { player }) {
    const pet = pet_of(player, pet_id)
    if (!pet?.level) return { state: pet_help.no_pet }
    // `assist` gets the pet objects themselves, keyed by id, so the reply reads `is_assist` after
    // it has run.
    assist(Object.fromEntries(pets(player).owned.map((each) => [each.pet_id, each])), pet.pet_id, is_assist)
    return { state: pet_help.done, pet_id: pet.pet_id, is_assist: pet.is_assist }
  },

  CS_PET_EC: ({ id }, visit) => {
    const pet = pet_of(visit.player, id)
    const row = rows('CATMAIN').find((each) => each.id === pet?.pet_id)
    if (!pet || !row) return { state: pet_grace.no_pet }
    // Grace is unlocked once, and a second request is refused before anything is paid.
    if (pet.grace_unlock) return { state: pet_grace.bad }
    const step = climb(visit, pet_favour(row), 0, 1, pet_grace)
    if ('state' in step) return step
    pet.grace_unlock = 1
    return { state: pet_grace.done, id: pet.pet_id, need: spent(step.cost) }
  },

  /** Whoever comes to follow begins to look for things; the same one goes on. */
  CS_PET_GS({ pet_id, position }, { player }) {
    const own = pets(player)
    const pet = pet_of(player, pet_id)
    const place = String(position ?? '').split('|')
    if (!pet) return { state: pet_following.no_pet }
    // The position needs three finite numbers: `1.5|0|-2` passes, while `1||2` fails on its empty
    // part.
    if (place.length !== 3 || !place.every((value) => value && Number.isFinite(Number(value))))
      return { state: pet_following.nothing_chosen }
    if (own.following !== pet.pet_id) {
      // Has to come before the follower and `since` change, because it is reckoned from the old
      // ones. It replaces the number instead of adding to it, as earlier leftovers are already
      // included.
      left_over(player).num = finds(player).lq_num
      own.following = pet.pet_id
      own.since = seconds()
    }
    // Sets 1 for the chosen pet and 0 for the others, so a single pet is marked as following.
    for (const each of own.owned) each.state = Number(each === pet)
    pet.position = place.join('|')
    return { state: pet_following.done, pet_id: pet.pet_id, position: pet.position, pet_lq: finds(player) }
  },

  CS_PET_LQ(_, visit) {
    const own = pets(visit.player)
    const { next, has_num, lq_num } = finds(visit.player)
    if (!lq_num) return { state: pet_finds_claim.nothing }
    // `has_num` is 0 on a new day, so the sum counts today's claims alone.
    own.claimed = { day: day_of({ now: seconds() }), num: has_num + lq_num }
    // Keeps the time already spent on the next find: 100 seconds into it, `since` becomes 100
    // seconds ago and not now.
    own.since = seconds() - next
    // Leftovers were part of what `finds` reckoned. What lay above the daily ceiling is dropped
    // here too and does not wait for tomorrow.
    left_over(visit.player).num = 0
    // Repeats the award of one find as often as needed, so two finds give the text twice, joined
    // by `|`.
    give(visit, Array.from({ length: lq_num }, () => FIND).join('|'))
    return { state: pet_finds_claim.done, pet_lq: finds(visit.player) }
  },
}
