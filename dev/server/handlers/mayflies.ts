/*
 * Answers a player's requests to unlock, bind, release, level and advance her mayflies. Each
 * handler finds the stored record, turns bad requests away with a state code, and changes that
 * record only once the checks have passed. Where something costs, the price comes from a ladder
 * and `pay` must succeed first. The list kept by `mayflies(player)` is the state all of them
 * share.
 */
import { plain_outcome } from '#core/names/outcomes'
import { mayfly_advances, mayfly_ladder } from '#hero/state/awakening/mayfly_rules'
import { mayfly_advance, mayfly_binding, mayfly_growth, mayfly_unlocking } from '#hero/state/awakening/outcomes'
import { new_mayfly } from '#hero/state/awakening/records'
import type { Handlers } from '../define'
import { pay, spent } from '../give'
import { mayflies } from '../heirs'
import { rows } from '../rows'
import type { Player } from '../World'
import { hero_of } from './heroes'
import { above } from './six_paths'

const mayfly_of = (player: Player, mid: unknown) =>
  mayflies(player).mayfly_heros.find(({ mayfly_mid }) => mayfly_mid === Number(mid))

const is_kind = (mid: unknown): boolean => rows('MAYFLY').some(({ hero_id }) => hero_id === Number(mid))

export const handlers: Handlers = {
  CS_MAYFLY_UNLOCK: ({ mayfly_mid: asked }, visit) => {
    const mayfly_mid = Number(asked)
    if (!is_kind(mayfly_mid)) return { state: mayfly_unlocking.bad }
    // A mayfly bears the id of a hero, and she must own that hero before she can unlock it.
    if (!hero_of(visit.player, { mid: mayfly_mid })) return { state: mayfly_unlocking.no_hero }
    if (mayfly_of(visit.player, mayfly_mid)) return { state: mayfly_unlocking.twice }
    // Unlocking is priced as the ladder's step from 0 to 1.
    const cost = mayfly_ladder(mayfly_mid).cost(0, 1)
    const refused = pay(visit, cost, mayfly_unlocking)
    if (refused) return refused
    mayflies(visit.player).mayfly_heros.push({ ...new_mayfly(), mayfly_mid })
    return { state: mayfly_unlocking.done, mayfly_mid, need: spent(cost) }
  },

  /** A hero has one mayfly, and a mayfly one hero. */
  CS_MAYFLY_BUILD({ mayfly_mid, mid: who }, { player }) {
    const mayfly = mayfly_of(player, mayfly_mid)
    const mid = Number(who)
    if (!is_kind(mayfly_mid)) return { state: mayfly_binding.bad }
    // The hero whose id the mayfly bears cannot carry it, so equal ids are refused like a missing
    // hero.
    if (!hero_of(player, { mid }) || mid === Number(mayfly_mid)) return { state: mayfly_binding.no_hero }
    if (!mayfly) return { state: mayfly_binding.unknown }
    if (mayfly.mid === mid) return { state: mayfly_binding.twice }
    // A `mid` of 0 means unbound. If hero 5 carries mayfly A and now gets B, A drops to 0 before B
    // takes 5.
    for (const each of mayflies(player).mayfly_heros) if (each.mid === mid) each.mid = 0
    mayfly.mid = mid
    return { state: mayfly_binding.done, mayfly_mid: mayfly.mayfly_mid, mid }
  },

  CS_MAYFLY_CANCEL({ mayfly_mid }, { player }) {
    const mayfly = mayfly_of(player, mayfly_mid)
    if (!mayfly?.mid) return { state: plain_outcome.refused }
    mayfly.mid = 0
    return { state: plain_outcome.done }
  },

  CS_MAYFLY_LEVELUP: ({ mayfly_mid, level }, visit) => {
    const mayfly = mayfly_of(visit.player, mayfly_mid)
    const target = Number(level)
    if (!mayfly) return { state: mayfly_growth.unknown }
    const ladder = mayfly_ladder(mayfly.mayfly_mid)
    if (mayfly.level >= ladder.top) return { state: mayfly_growth.top }
    if (!above(mayfly.level, target, ladder)) return { state: mayfly_growth.bad }
    // One payment covers the whole way from the present level to the target.
    const cost = ladder.cost(mayfly.level, target)
    const refused = pay(visit, cost, mayfly_growth)
    if (refused) return refused
    mayfly.level = target
    return { state: mayfly_growth.done, mayfly_mid: mayfly.mayfly_mid, newLevel: target, need: spent(cost) }
  },

  CS_MAYFLY_JJ: ({ mayfly_mid }, visit) => {
    const mayfly = mayfly_of(visit.player, mayfly_mid)
    const ladder = mayfly_advances()
    if (!mayfly) return { state: mayfly_advance.unknown }
    if (mayfly.advance >= ladder.top) return { state: mayfly_advance.top }
    // Advancing goes one step at a time, on a ladder that is the same for all mayflies.
    const cost = ladder.cost(mayfly.advance, mayfly.advance + 1)
    const refused = pay(visit, cost, mayfly_advance)
    if (refused) return refused
    mayfly.advance++
    return { state: mayfly_advance.done, mayfly_mid: mayfly.mayfly_mid, advance: mayfly.advance, need: spent(cost) }
  },
}
