import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import { ids_in } from '#hero/state/record'
import {
  is_unsealed,
  skin_ladder,
  step_of,
  TRACKS,
  type Track,
  track_cap,
  unseal,
  with_id,
} from '#hero/state/skin_tracks'
import type { Handlers, Visit } from '../define'
import { type Gives, owned, take } from '../give'
import { rows } from '../rows'
import { hero_of, skins_in_store } from './heroes'

const skin_of = (id: unknown) => rows('SKIN').find((row) => row.id === Number(id))

/** A skin is kept with its hero, or until that hero comes. */
export const gives: Gives = {
  [itemtype.SKIN]({ player }, { id }) {
    const mid = skin_of(id)?.hero_id ?? 0
    const hero = hero_of(player, { mid })
    const store = skins_in_store(player)
    if (hero) hero.skin = with_id(hero.skin, id)
    else store[mid] = with_id(store[mid] ?? '', id)
  },
}

/** One step, or up to the target: all of it or nothing. The refusals differ by track. */
const raise =
  (track: Track, refusals: { capped: number; top: number; short: number }) =>
  ({ mid, skin_id, targetLv }: Requests['CS_HERO_SKIN_LVUP'], visit: Visit) => {
    const hero = hero_of(visit.player, { mid })
    const id = Number(skin_id)
    if (!hero) return { state: 1 }
    if (!ids_in(hero.skin).includes(id)) return { state: 2 }
    if (!is_unsealed(hero, id)) return { state: 3 }
    const ladder = skin_ladder(track, id)
    const step = step_of(track, hero, id)
    const target = Math.trunc(Number(targetLv)) || step + 1
    if (target > ladder.top) return { state: refusals.top }
    if (target > track_cap(track, hero)) return { state: refusals.capped }
    if (target <= step) return { state: refusals.short }
    const cost = ladder.cost(step, target)
    if (!take(visit, cost)) return { state: refusals.short }
    const { field } = TRACKS[track]
    hero[field][id] = target
    const equip = cost.flatMap((paid) =>
      paid.type === itemtype.ITEM ? { item_id: paid.id, has_num: owned(visit, paid) } : [],
    )
    return { state: 0, upgrade_info: { mid: hero.mid, skin_id: id, equip, [field]: target } }
  }

export const handlers: Handlers = {
  CS_HERO_CHANGE_SKIN({ mid, use_skin, leave }, { player }) {
    const hero = hero_of(player, { mid })
    const id = Number(use_skin)
    if (!hero) return { state: 0 }
    if (id !== 0 && !ids_in(hero.skin).includes(id)) return { state: 1 }
    hero.use_skin = id
    return { state: 3, mid: hero.mid, use_skin: id, leave }
  },

  CS_HERO_SKIN({ mid, image_id }, visit) {
    const hero = hero_of(visit.player, { mid })
    const skin = skin_of(image_id)
    if (!hero || !skin?.open || skin.type) return { state: 0 }
    if (!ids_in(hero.skin).includes(skin.id)) return { state: 2 }
    if (is_unsealed(hero, skin.id)) return { state: 3 }
    if (!take(visit, skin.unlock_item)) return { state: 4 }
    unseal(hero, skin.id)
    return { state: 1, mid: hero.mid, image_id: skin.id }
  },

  CS_HERO_SKIN_LVUP: raise('lvup', { capped: 4, top: 5, short: 6 }),
  CS_HERO_SKIN_ADVANCE: raise('advance', { capped: 4, top: 4, short: 5 }),
  CS_HERO_SKIN_REFINE: raise('refine', { capped: 4, top: 4, short: 5 }),
}
