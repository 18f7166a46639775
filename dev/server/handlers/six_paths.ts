import { sum } from '#core/growth/cost'
import type { Ladder } from '#core/growth/ladder'
import {
  SIX_PATHS_FORM,
  sacred_image,
  sacred_ladder,
  sacred_of,
  six_paths_cap,
  six_paths_ladder,
} from '#hero/state/awakening/form_rules'
import { best_gear, type SixPathsGear, with_six_paths_piece, without_piece } from '#hero/state/awakening/six_paths_gear'
import type { SentHero } from '#hero/state/record'
import type { Handlers, Visit } from '../define'
import { item, spent, stock, take } from '../give'
import type { Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'

/** The stars of all forms of a hero. */
export const stars_of = (player: Player, mid: number): number =>
  Object.values(hero_of(player, { mid })?.csjx ?? {}).reduce((stars, { star }) => stars + star, 0)

/** Is it a level above this one that the ladder has? */
export const above = (level: number, target: number, { top }: Ladder): boolean =>
  Number.isInteger(target) && target > level && target <= top

function raise_paths(visit: Visit, hero: SentHero, target: number) {
  const ladder = six_paths_ladder(hero.mid)
  if (hero.csld >= ladder.top) return { state: 3 }
  if (!above(hero.csld, target, ladder)) return { state: 4 }
  if (target > six_paths_cap(stars_of(visit.player, hero.mid)).cap) return { state: 5 }
  const cost = ladder.cost(hero.csld, target)
  if (!take(visit, cost)) return { state: 6 }
  hero.csld = target
  return { state: 0, newLevel: target, need: spent(cost) }
}

/** What the refusals of the first level are called. */
const NOT_ACTIVATED: Record<number, number> = { 0: 0, 6: 4 }

/** Requests for one piece; any other wears the best for every slot. */
const PUT_ON = 2
const TAKE_OFF = 3

export const handlers: Handlers = {
  CS_CSJX_LDJH: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: 1 }
    if (!hero.csjx[SIX_PATHS_FORM]) return { state: 2 }
    if (hero.csld) return { state: 3 }
    const { state, need } = raise_paths(visit, hero, 1)
    return { state: NOT_ACTIVATED[state] ?? 2, need }
  },

  CS_CSJX_LDSJ: ({ mid, level }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: 1 }
    return hero.csld ? raise_paths(visit, hero, Number(level)) : { state: 2 }
  },

  CS_CSJX_LDSQ: ({ type, mid, level }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const object = hero && sacred_of(hero.mid)
    if (!hero || !object) return { state: 0 }
    if (!hero.csjx[SIX_PATHS_FORM]) return { state: 2 }
    const own = hero.liudao_sacred
    const ladder = sacred_ladder(object.id)
    const unlocks = Number(type) === 1
    const target = unlocks ? 1 : Number(level)
    if (!unlocks && !own) return { state: 2 }
    if (!above(own?.level ?? 0, target, ladder)) return { state: 4 }
    const cost = own ? ladder.cost(own.level, target) : sum(object.unlock)
    if (!take(visit, cost)) return { state: 3 }
    if (own) own.level = target
    else hero.liudao_sacred = { hallows_id: object.id, level: 1, unlock_image: '', use_image: 0 }
    return { state: 1, type: Number(type), newLevel: target, need: spent(cost) }
  },

  CS_CSJX_JSTH: ({ mid, image_id }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const image = hero && sacred_image(hero.mid)
    if (!image || image.id !== Number(image_id)) return { state: 0 }
    if (!hero.liudao_sacred) return { state: 2 }
    if (Number(hero.liudao_sacred.unlock_image)) return { state: 4 }
    if (!take(visit, image.cost)) return { state: 3 }
    hero.liudao_sacred.unlock_image = String(image.id)
    hero.liudao_sacred.use_image = image.id
    return { state: 1, image_id: image.id }
  },

  CS_CSJX_SYXX({ mid, image_id }, { player }) {
    const sacred = hero_of(player, { mid })?.liudao_sacred
    const image = Number(image_id)
    if (!sacred || (image && image !== Number(sacred.unlock_image))) return { state: 0 }
    sacred.use_image = image
    return { state: 1 }
  },

  CS_LDZB: ({ mid, type, equip_id }, visit) => {
    const hero = hero_of(visit.player, { mid })
    if (!hero) return { state: 0 }
    if (!stars_of(visit.player, hero.mid)) return { state: 4 }
    const worn = hero.liudao_equip
    const piece = Number(equip_id)
    const own = bag(visit.player)
    const gear =
      Number(type) === PUT_ON
        ? with_six_paths_piece(worn, piece)
        : Number(type) === TAKE_OFF
          ? without_piece(worn, piece)
          : best_gear(worn, stock(visit))
    const changed = Object.keys(gear).filter((slot) => gear[slot] !== worn[slot])
    const in_slots = (side: SixPathsGear) => changed.flatMap((slot) => side[slot] || [])
    const need_equip = in_slots(gear)
    const add_equip = in_slots(worn)
    const cost = need_equip.flatMap((id) => item(id))
    if (!changed.length || (cost.length && !take(visit, cost))) return { state: 2 }
    for (const id of add_equip) own[id] = (own[id] ?? 0) + 1
    hero.liudao_equip = gear
    return { state: 1, add_equip, need_equip, liudao_equip: gear }
  },
}
