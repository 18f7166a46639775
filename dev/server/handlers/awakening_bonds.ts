import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { bond_ladder } from '#hero/state/awakening/form_rules'
import type { Handlers } from '../define'
import { type Gives, spent, take } from '../give'
import { rows } from '../rows'
import { side_lines } from '../side_lines'
import { hero_of } from './heroes'
import { above, stars_of } from './six_paths'

/** A costume effect is hers once; nobody wears it yet. */
export const gives: Gives = {
  [itemtype.YCFS]({ player }, { id }) {
    side_lines(player).all_ycfs[id] ??= 0
  },
}

const TAKEN_OFF = 4
const PUT_ON = 2

export const handlers: Handlers = {
  CS_CSJX_YW_UNLOCK: ({ id }, visit) => {
    const bond = rows('AWAKEYW').find((row) => row.id === Number(id))
    const { yw_data } = side_lines(visit.player)
    if (!bond) return { state: 1 }
    if (yw_data[bond.id]) return { state: 4 }
    if (![bond.unlock_hero, bond.unlock_hero2].every((mid) => stars_of(visit.player, mid))) return { state: 2 }
    const cost = sum(bond.cost)
    if (!take(visit, cost)) return { state: 3 }
    yw_data[bond.id] = 1
    return { state: 0, id: bond.id, need: spent(cost) }
  },

  CS_CSJX_YW_UP: ({ id: asked, level }, visit) => {
    const id = Number(asked)
    const target = Number(level)
    const { yw_data } = side_lines(visit.player)
    const ladder = bond_ladder(id)
    const now = yw_data[id]
    if (!now) return { state: 2 }
    if (!above(now, target, ladder)) return { state: 3 }
    const cost = ladder.cost(now, target)
    if (!take(visit, cost)) return { state: 4 }
    yw_data[id] = target
    return { state: 0, id, newLevel: target, need: spent(cost) }
  },

  /** An effect has one wearer, and a hero one effect. */
  CS_YCFS_USE({ type, mid, ycfs_id }, { player }) {
    const hero = hero_of(player, { mid })
    const { all_ycfs } = side_lines(player)
    const id = Number(ycfs_id)
    const puts_on = Number(type) === 1
    if (!hero) return { state: 0 }
    if (all_ycfs[id] === undefined) return { state: 1 }
    if (!Object.values(hero.csjx).some(({ status }) => status === 1)) return { state: 3 }
    for (const each of Object.keys(all_ycfs)) if (Number(all_ycfs[each]) === hero.mid) all_ycfs[each] = 0
    all_ycfs[id] = puts_on ? hero.mid : 0
    return { state: puts_on ? PUT_ON : TAKEN_OFF, type: Number(type), mid: hero.mid, ycfs_id: id }
  },
}
