/** The guardian beasts that a player owns, with all that they wear and carry. */

import { as_items, type Feeding, feed_to } from '#core/growth/curve'
import { WORSHIPPER } from '#stage/state/guardians/adds'
import { beast_levels, beast_row, beast_stars, beast_talent_stars } from '#stage/state/guardians/lines'
import {
  guardian_aid,
  guardian_feeding,
  guardian_reset,
  guardian_star,
  guardian_talent,
  guardian_waking,
} from '#stage/state/guardians/outcomes'
import {
  type GuardClothRecord,
  type GuardEquipRecord,
  type GuardRecord,
  new_guardian,
  type WeaponFormRecord,
} from '#stage/state/guardians/records'
import { assist } from '#wardrobe/state/assist'
import { starting } from '../accounts'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { climb, give, spent, stock, take, thing_text } from '../give'
import { profile } from '../profile'
import { corner, type Player } from '../World'
import { worships } from '../worships'

/**
 * The handlers change these rows in place and write nothing back, so they rely on `guardians`
 * handing out the same object for a player every time.
 */
interface Menagerie {
  beasts: GuardRecord[]
  clothes: GuardClothRecord[]
  forms: WeaponFormRecord[]
  equipment: GuardEquipRecord[]
}

/** With whom a role begins. She has raised them as she has grown, and the last one assists her. */
const OWNED = { fresh: [], played: [1], veteran: [2, 1, 3], top: [1, 2, 3, 4, 6, 7, 9, 10] }
/** The top is left for her to reach. */
const HIGHEST = 50

/**
 * Level and stars both follow from her own level: at 65 the beasts stand at level 33 (half,
 * rounded up) with 1 + 2 = 3 stars. Only the last id gets `is_assist` 1, so the order of the ids
 * matters.
 */
function raised(player: Player, ids: readonly number[]): GuardRecord[] {
  const { user_lv } = profile(player)
  const level = Math.min(HIGHEST, Math.ceil(user_lv / 2))
  return ids.map((id, place) => ({
    ...new_guardian(id),
    level,
    exp: exp_at(id, level),
    star: 1 + Math.floor(user_lv / 30),
    is_assist: Number(place === ids.length - 1),
  }))
}

/**
 * Level and exp have to agree, since feeding goes on from the exp and a reset pays back by it. A
 * beast without a row has 0.
 */
function exp_at(id: number, level: number): number {
  const beast = beast_row(id)
  return beast ? beast_levels(beast, 0).curve.total(level) : 0
}

export const guardians = corner('guardians', (player): Menagerie => {
  const ids = starting<readonly number[]>(player, OWNED)
  return { beasts: raised(player, ids), clothes: [], forms: [], equipment: [] }
})

/**
 * The id comes unchecked from a message. One that is no number becomes NaN, which equals nothing,
 * so it finds no beast.
 */
export const beast_of = (player: Player, id: unknown): GuardRecord | undefined =>
  guardians(player).beasts.find((beast) => beast.id === Number(id))

/** As combat data name them. */
export function guardian_side(player: Player) {
  // These lists are handed on as they are, not copied; a change made by a caller would reach her
  // stored beasts.
  const { beasts, clothes, forms, equipment } = guardians(player)
  return {
    guard_info: beasts,
    beast_cloth_info: clothes,
    beastHuanhuaData: forms,
    beast_eqiup_infos: equipment,
  }
}

/** Feeds up to a level, with `partly` as far as she can, or says whether there is none or too little. */
export function feed(visit: Visit, feeding: Feeding, from: number, asked: unknown, partly = false) {
  // Text that is no number becomes NaN and fails the first test below. A target at or under the
  // present level, or above the top of the curve, is 'none' as well, and nothing has been taken
  // yet.
  const target = Number(asked)
  if (!Number.isInteger(target) || target <= from || target > feeding.curve.top) return 'none'
  // This only reckons with her stock; the items leave it in the last line of the function.
  const reached = feed_to(feeding, target, stock(visit))
  // With food for level 14 and a wish for 20, the plain call is 'short', while `partly` accepts
  // whatever can be fed.
  const enough = partly ? reached.cost.length > 0 : reached.level >= target
  // `take` runs only if the food is enough, and its own failure also reads as 'short'. The caller
  // has to write the new level and exp into what was fed.
  return enough && take(visit, reached.cost) ? reached : 'short'
}

export const handlers: Handlers = {
  CS_GUARD_JS({ beast_id }, visit) {
    const row = beast_row(beast_id)
    if (!row) return { state: guardian_waking.bad }
    // This stands before the climb, so that asking twice costs nothing.
    if (beast_of(visit.player, row.id)) return { state: guardian_waking.twice }
    // Waking is paid as the climb from star 0 to star 1. A result that holds `state` is a refusal
    // and goes out as the answer; the beast is added only after it.
    const step = climb(visit, beast_stars(row), 0, 1, guardian_waking)
    if ('state' in step) return step
    guardians(visit.player).beasts.push(new_guardian(row.id))
    if (row.id === WORSHIPPER) worships(visit).done = false
    return { state: guardian_waking.done, info: { beast_id: row.id, equip: spent(step.cost) } }
  },

  CS_GUARD_SJ({ beast_id, level }, visit) {
    const beast = beast_of(visit.player, beast_id)
    const row = beast_row(beast_id)
    if (!beast || !row) return { state: guardian_feeding.asleep }
    const reached = feed(visit, beast_levels(row, beast.exp), beast.level, level)
    if (typeof reached === 'string')
      return { state: reached === 'none' ? guardian_feeding.top : guardian_feeding.short }
    // The gains are taken before the beast is overwritten. From level 10 to 14 the deed counts 4;
    // after the assignments below, both differences would be 0.
    deed(visit, 'feed_guard', reached.level - beast.level)
    const added = reached.exp - beast.exp
    beast.level = reached.level
    beast.exp = reached.exp
    return {
      state: guardian_feeding.done,
      info: { beast_id: row.id, level: beast.level, exp: added, award: spent(reached.cost) },
    }
  },

  /** All that she has fed it comes back. */
  CS_GUARD_LVCZ({ beast_id }, visit) {
    const beast = beast_of(visit.player, beast_id)
    const row = beast_row(beast_id)
    if (!beast || !row) return { state: guardian_reset.bad }
    // A beast still on level 1 is refused, even if it has some exp.
    if (beast.level < 2) return { state: guardian_reset.needless }
    // The items are worked out from the present exp, so this has to come before the exp is set to
    // 0.
    give(visit, as_items(beast.exp, beast_levels(row, 0).feeds, Math.ceil))
    beast.level = 1
    beast.exp = 0
    return { state: guardian_reset.done }
  },

  CS_GUARD_SX({ beast_id }, visit) {
    const beast = beast_of(visit.player, beast_id)
    const row = beast_row(beast_id)
    if (!beast || !row) return { state: guardian_star.asleep }
    const step = climb(visit, beast_stars(row), beast.star, beast.star + 1, guardian_star)
    if ('state' in step) return step
    beast.star = step.level
    return { state: guardian_star.done, info: { beast_id: row.id, star: beast.star, equip: spent(step.cost) } }
  },

  /** Up to the last star of the first row, talent stars follow the stars. */
  CS_GUARD_TFSX({ beast_id }, visit) {
    const beast = beast_of(visit.player, beast_id)
    const row = beast_row(beast_id)
    if (!beast || !row) return { state: guardian_talent.bad }
    // With 3 stars and 3 talent stars below the top, she must raise the stars first. Once the
    // stars are at their top this gate is open, and only `climb` limits the talent.
    if (beast.talent_star >= beast.star && beast.star < beast_stars(row).top)
      return { state: guardian_talent.star_first }
    const step = climb(visit, beast_talent_stars(row), beast.talent_star, beast.talent_star + 1, guardian_talent)
    if ('state' in step) return step
    beast.talent_star = step.level
    return { state: guardian_talent.done, newStar: beast.talent_star, cost: step.cost.map(thing_text) }
  },

  CS_GUARD_USE({ beast_id, is_cancel }, { player }) {
    const { beasts } = guardians(player)
    const beast = beast_of(player, beast_id)
    if (!beast) return { state: guardian_aid.asleep }
    // Only 1 cancels; a missing or unreadable value means that the beast shall assist.
    const on = Number(is_cancel) !== 1
    if (on && beast.is_assist) return { state: guardian_aid.twice }
    // The map holds the stored beasts themselves, keyed by id, so that `assist` can change others
    // than the chosen one. The answer reads `is_assist` afterwards and tells what has come of it.
    assist(Object.fromEntries(beasts.map((each) => [each.id, each])), beast.id, on)
    return { state: guardian_aid.done, info: { beast_id: beast.id, is_assist: beast.is_assist } }
  },
}
