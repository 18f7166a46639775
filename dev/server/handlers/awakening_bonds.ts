/*
 * Opens and raises the bonds between two heroes, and puts costume effects on heroes or takes them
 * off. Both live in the player's side_lines: yw_data holds a bond's level by its id, all_ycfs the
 * wearer of each effect. A bond must be opened, which sets level 1, before it can grow. An effect
 * must be owned before it can be used, and gives is what adds it.
 */
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { bond_ladder } from '#hero/state/awakening/form_rules'
import { bond_growth, bond_opening, effect_change } from '#hero/state/outcomes'
import type { Handlers } from '../define'
import { type Gives, spent, take } from '../give'
import { rows } from '../rows'
import { side_lines } from '../side_lines'
import { hero_of } from './heroes'
import { above, stars_of } from './six_paths'

/** A costume effect is hers once; nobody wears it yet. */
export const gives: Gives = {
  // 0 stands for owned but unworn, and a missing entry for not owned. Getting the same effect
  // again keeps its wearer, since only a missing entry is filled.
  [itemtype.YCFS]({ player }, { id }) {
    side_lines(player).all_ycfs[id] ??= 0
  },
}

export const handlers: Handlers = {
  CS_CSJX_YW_UNLOCK: ({ id }, visit) => {
    const bond = rows('AWAKEYW').find((row) => row.id === Number(id))
    const { yw_data } = side_lines(visit.player)
    if (!bond) return { state: bond_opening.bad }
    if (yw_data[bond.id]) return { state: bond_opening.twice }
    // Both heroes of the bond need stars, not just one.
    if (![bond.unlock_hero, bond.unlock_hero2].every((mid) => stars_of(visit.player, mid)))
      return { state: bond_opening.early }
    const cost = sum(bond.cost)
    if (!take(visit, cost)) return { state: bond_opening.short }
    yw_data[bond.id] = 1
    return { state: bond_opening.done, id: bond.id, need: spent(cost) }
  },

  CS_CSJX_YW_UP: ({ id: asked, level }, visit) => {
    const id = Number(asked)
    const target = Number(level)
    const { yw_data } = side_lines(visit.player)
    const ladder = bond_ladder(id)
    // A bond that isn't open has no level, and that is asked before the target is compared.
    const now = yw_data[id]
    if (!now) return { state: bond_growth.locked }
    if (!above(now, target, ladder)) return { state: bond_growth.top }
    // The target may lie several levels ahead; the price then covers the whole way, for instance
    // from 2 to 5.
    const cost = ladder.cost(now, target)
    if (!take(visit, cost)) return { state: bond_growth.short }
    yw_data[id] = target
    return { state: bond_growth.done, id, newLevel: target, need: spent(cost) }
  },

  /** An effect has one wearer, and a hero one effect. */
  CS_YCFS_USE({ type, mid, ycfs_id }, { player }) {
    const hero = hero_of(player, { mid })
    const { all_ycfs } = side_lines(player)
    const id = Number(ycfs_id)
    const puts_on = Number(type) === 1
    if (!hero) return { state: effect_change.bad }
    if (all_ycfs[id] === undefined) return { state: effect_change.unowned }
    // Some form of the hero must have status 1, for putting on and taking off alike.
    if (!Object.values(hero.csjx).some(({ status }) => status === 1)) return { state: effect_change.unfit }
    // Whatever the hero wears is freed first, then the chosen effect is written, which also ends
    // its former wearer's claim. If hero 10 wears effect 3 and puts on 5, worn by hero 20, then 3
    // becomes 0 and 5 becomes 10.
    for (const each of Object.keys(all_ycfs)) if (Number(all_ycfs[each]) === hero.mid) all_ycfs[each] = 0
    all_ycfs[id] = puts_on ? hero.mid : 0
    return {
      state: puts_on ? effect_change.put_on : effect_change.taken_off,
      type: Number(type),
      mid: hero.mid,
      ycfs_id: id,
    }
  },
}
