/*
 * Keeps the skins of heroes: it stores new ones, changes the one worn, unseals them and raises
 * them along three tracks. The three raising handlers are made by `raise` and differ in their
 * track and their set of answers. Ownership is read from the id list in `hero.skin`. Raising needs
 * a skin that is both owned and unsealed, so unsealing comes first.
 */
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import { skin_change, skin_level, skin_step, skin_unsealing } from '#hero/state/outcomes'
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
  // Adds the id to the text list of the hero, or to the one stored under the hero's id if she does
  // not have the hero yet.
  [itemtype.SKIN]({ player }, { id }) {
    const mid = skin_of(id)?.hero_id ?? 0
    const hero = hero_of(player, { mid })
    const store = skins_in_store(player)
    if (hero) hero.skin = with_id(hero.skin, id)
    else store[mid] = with_id(store[mid] ?? '', id)
  },
}

/** One step, or up to the target: all of it or nothing. */
const raise =
  <State extends number>(
    track: Track,
    said: Readonly<Record<'done' | 'no_hero' | 'unowned' | 'sealed' | 'top' | 'short', State>> & {
      readonly capped?: State
    },
  ) =>
  ({ mid, skin_id, targetLv }: Requests['CS_HERO_SKIN_LVUP'], visit: Visit) => {
    const hero = hero_of(visit.player, { mid })
    const id = Number(skin_id)
    if (!hero) return { state: said.no_hero }
    if (!ids_in(hero.skin).includes(id)) return { state: said.unowned }
    if (!is_unsealed(hero, id)) return { state: said.sealed }
    const ladder = skin_ladder(track, id)
    const step = step_of(track, hero, id)
    // Without a usable target the skin goes up one step: from step 3, a missing or zero `targetLv`
    // gives 4, while '7' gives 7.
    const target = Math.trunc(Number(targetLv)) || step + 1
    if (target > ladder.top) return { state: said.top }
    // The cap depends on the hero and can lie below the top. A track without an answer of its own
    // for this says `top`.
    if (target > track_cap(track, hero)) return { state: said.capped ?? said.top }
    if (target <= step) return { state: said.short }
    const cost = ladder.cost(step, target)
    if (!take(visit, cost)) return { state: said.short }
    const { field } = TRACKS[track]
    // Each track names the field of the hero that holds its steps, keyed by skin id; the answer
    // uses the same name.
    hero[field][id] = target
    // Read after the payment, so `has_num` is what she has left. Costs that are not items are left
    // out.
    const equip = cost.flatMap((paid) =>
      paid.type === itemtype.ITEM ? { item_id: paid.id, has_num: owned(visit, paid) } : [],
    )
    return { state: said.done, upgrade_info: { mid: hero.mid, skin_id: id, equip, [field]: target } }
  }

export const handlers: Handlers = {
  CS_HERO_CHANGE_SKIN({ mid, use_skin, leave }, { player }) {
    const hero = hero_of(player, { mid })
    const id = Number(use_skin)
    if (!hero) return { state: skin_change.no_hero }
    // 0 is allowed without a check and means that no skin is worn.
    if (id !== 0 && !ids_in(hero.skin).includes(id)) return { state: skin_change.unowned }
    hero.use_skin = id
    return { state: skin_change.done, mid: hero.mid, use_skin: id, leave }
  },

  CS_HERO_SKIN({ mid, image_id }, visit) {
    const hero = hero_of(visit.player, { mid })
    const skin = skin_of(image_id)
    // Unsealing is open to rows marked `open` that have no `type`; others get the same answer as
    // an unknown skin.
    if (!hero || !skin?.open || skin.type) return { state: skin_unsealing.bad }
    if (!ids_in(hero.skin).includes(skin.id)) return { state: skin_unsealing.unowned }
    if (is_unsealed(hero, skin.id)) return { state: skin_unsealing.twice }
    if (!take(visit, skin.unlock_item)) return { state: skin_unsealing.short }
    unseal(hero, skin.id)
    return { state: skin_unsealing.done, mid: hero.mid, image_id: skin.id }
  },

  CS_HERO_SKIN_LVUP: raise('lvup', skin_level),
  CS_HERO_SKIN_ADVANCE: raise('advance', skin_step),
  CS_HERO_SKIN_REFINE: raise('refine', skin_step),
}
