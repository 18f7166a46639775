/*
 * Handles three growths of a hero that build on the forms: the six paths level, the sacred object
 * with its image, and the gear in the six paths slots. The level is opened and raised through
 * `raise_paths`, while object and image keep their state in `liudao_sacred` on the hero. Each
 * request checks its conditions first, takes the cost next and changes the hero last, so a refusal
 * leaves the hero as it was. The gear also moves pieces between the hero and the bag.
 */
import { item, sum } from '#core/growth/cost'
import type { Ladder } from '#core/growth/ladder'
import { plain_outcome } from '#core/names/outcomes'
import {
  SIX_PATHS_FORM,
  sacred_image,
  sacred_ladder,
  sacred_of,
  six_paths_cap,
  six_paths_ladder,
} from '#hero/state/awakening/form_rules'
import { best_gear, type SixPathsGear, with_six_paths_piece, without_piece } from '#hero/state/awakening/six_paths_gear'
import {
  sacred_growth,
  sacred_image_opening,
  six_paths_growth,
  six_paths_opening,
  six_paths_wearing,
} from '#hero/state/outcomes'
import type { SentHero } from '#hero/state/record'
import type { Handlers, Visit } from '../define'
import { spent, stock, take } from '../give'
import type { Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'

/** The stars of all forms of a hero. */
export const stars_of = (player: Player, mid: number): number =>
  Object.values(hero_of(player, { mid })?.csjx ?? {}).reduce((stars, { star }) => stars + star, 0)

/** Is it a level above this one that the ladder has? */
export const above = (level: number, target: number, { top }: Ladder): boolean =>
  Number.isInteger(target) && target > level && target <= top

/**
 * Shared by opening, which asks for level 1, and by growth. It checks the top, the target, the cap
 * and the payment in that order, and the first that fails gives the answer.
 */
function raise_paths(visit: Visit, hero: SentHero, target: number) {
  const ladder = six_paths_ladder(hero.mid)
  if (hero.csld >= ladder.top) return { state: six_paths_growth.top }
  if (!above(hero.csld, target, ladder)) return { state: six_paths_growth.bad }
  // The cap comes from the stars of all forms together, so it can stop her well below the top of
  // the ladder.
  if (target > six_paths_cap(stars_of(visit.player, hero.mid)).cap) return { state: six_paths_growth.capped }
  // The cost runs from the present level to the target, so a jump from 3 to 6 is paid at once.
  const cost = ladder.cost(hero.csld, target)
  if (!take(visit, cost)) return { state: six_paths_growth.short }
  hero.csld = target
  return { state: six_paths_growth.done, newLevel: target, need: spent(cost) }
}

/** Requests for one piece; any other wears the best for every slot. */
const PUT_ON = 2
const TAKE_OFF = 3

export const handlers: Handlers = {
  CS_CSJX_LDJH: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: six_paths_opening.no_hero }
    if (!hero.csjx[SIX_PATHS_FORM]) return { state: six_paths_opening.early }
    // A level of 0 means not opened yet, which is also why growth is refused as locked at 0.
    if (hero.csld) return { state: six_paths_opening.twice }
    const { state, need } = raise_paths(visit, hero, 1)
    if (state === six_paths_growth.done) return { state: six_paths_opening.done, need }
    // Opening has fewer answers than growth: lack of means stays `short`, and the other refusals
    // become `early`.
    return { state: six_paths_opening[state === six_paths_growth.short ? 'short' : 'early'] }
  },

  CS_CSJX_LDSJ: ({ mid, level }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: six_paths_growth.no_hero }
    return hero.csld ? raise_paths(visit, hero, Number(level)) : { state: six_paths_growth.locked }
  },

  CS_CSJX_LDSQ: ({ type, mid, level }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const object = hero && sacred_of(hero.mid)
    if (!hero || !object) return { state: sacred_growth.bad }
    if (!hero.csjx[SIX_PATHS_FORM]) return { state: sacred_growth.locked }
    const own = hero.liudao_sacred
    const ladder = sacred_ladder(object.id)
    // Type 1 unlocks the object and ignores the level sent; other types raise it to that level.
    const unlocks = Number(type) === 1
    const target = unlocks ? 1 : Number(level)
    if (!unlocks && !own) return { state: sacred_growth.locked }
    // An object not yet owned counts as level 0, so unlocking passes as 0 to 1. Asking to unlock
    // again is 1 to 1 and ends here.
    if (!above(own?.level ?? 0, target, ladder)) return { state: sacred_growth.top }
    // Unlocking costs the price of the object itself; later levels are priced by the ladder.
    const cost = own ? ladder.cost(own.level, target) : sum(object.unlock)
    if (!take(visit, cost)) return { state: sacred_growth.short }
    if (own) own.level = target
    else hero.liudao_sacred = { hallows_id: object.id, level: 1, unlock_image: '', use_image: 0 }
    return { state: sacred_growth.done, type: Number(type), newLevel: target, need: spent(cost) }
  },

  CS_CSJX_JSTH: ({ mid, image_id }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const image = hero && sacred_image(hero.mid)
    if (!image || image.id !== Number(image_id)) return { state: sacred_image_opening.bad }
    if (!hero.liudao_sacred) return { state: sacred_image_opening.locked }
    // `unlock_image` is kept as text, and its empty start reads as 0, which means that no image is
    // open.
    if (Number(hero.liudao_sacred.unlock_image)) return { state: sacred_image_opening.twice }
    if (!take(visit, image.cost)) return { state: sacred_image_opening.short }
    hero.liudao_sacred.unlock_image = String(image.id)
    // An image that has just been opened is put to use at once.
    hero.liudao_sacred.use_image = image.id
    return { state: sacred_image_opening.done, image_id: image.id }
  },

  CS_CSJX_SYXX({ mid, image_id }, { player }) {
    const sacred = hero_of(player, { mid })?.liudao_sacred
    const image = Number(image_id)
    // Image 0 passes without a check and stops the use of the image; another id must be the one
    // she unlocked.
    if (!sacred || (image && image !== Number(sacred.unlock_image))) return { state: plain_outcome.refused }
    sacred.use_image = image
    return { state: plain_outcome.done }
  },

  CS_LDZB: ({ mid, type, equip_id }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: six_paths_wearing.bad }
    if (!stars_of(visit.player, hero.mid)) return { state: six_paths_wearing.locked }
    const worn = hero.liudao_equip
    const piece = Number(equip_id)
    const own = bag(visit.player)
    const gear =
      Number(type) === PUT_ON
        ? with_six_paths_piece(worn, piece)
        : Number(type) === TAKE_OFF
          ? without_piece(worn, piece)
          : best_gear(worn, stock(visit))
    // Only slots whose piece differs count, so a piece that stays where it is neither costs nor
    // returns anything.
    const changed = Object.keys(gear).filter((slot) => gear[slot] !== worn[slot])
    // Empty slots drop out through the empty list. Replacing 501 by 502 needs [502] and gives back
    // [501]; filling an empty slot gives back nothing.
    const in_slots = (side: SixPathsGear) => changed.flatMap((slot) => side[slot] || [])
    const need_equip = in_slots(gear)
    const add_equip = in_slots(worn)
    const cost = need_equip.map((id) => item(id))
    // Taking off needs no pieces, so the cost is empty and `take` is skipped.
    if (!changed.length || (cost.length && !take(visit, cost))) return { state: six_paths_wearing.none }
    // Replaced pieces go back to the bag after the new ones have been taken out of it.
    for (const id of add_equip) own[id] = (own[id] ?? 0) + 1
    hero.liudao_equip = gear
    return { state: six_paths_wearing.done, add_equip, need_equip, liudao_equip: gear }
  },
}
