/*
 * Trains a hero in two ways: by feeding her practice items, which add up per item in `practice`,
 * and by raising `practice_refining` one step at a time. In both, the hero is changed only after
 * `take` has accepted the cost.
 */
import { item } from '#core/growth/cost'
import { practice_refining, practising } from '#hero/state/outcomes'
import { refining_ladder, room_for } from '#hero/state/practising'
import type { Handlers } from '../define'
import { take } from '../give'
import { rows } from '../rows'
import { hero_of } from './heroes'

export const handlers: Handlers = {
  CS_HERO_XIUXI({ mid, item_id, num }, visit) {
    const hero = hero_of(visit.player, { mid })
    const id = Number(item_id)
    const count = Number(num)
    if (!hero) return { state: practising.no_hero }
    if (!rows('HEROATTRADDEQUIP').some(({ equip_id }) => equip_id === id)) return { state: practising.bad }
    // The room is that left for this item on this hero; a count beyond it is refused whole, not
    // trimmed.
    if (count > room_for(hero, id)) return { state: practising.full }
    if (!take(visit, item(id), count)) return { state: practising.short }
    hero.practice[id] = (hero.practice[id] ?? 0) + count
    return { state: practising.done, mid: hero.mid, item_id: id, num: count }
  },

  CS_HERO_XXJL: ({ mid }, visit) => {
    const hero = hero_of(visit.player, { mid })
    const ladder = refining_ladder()
    if (!hero) return { state: practice_refining.no_hero }
    if (hero.practice_refining >= ladder.top) return { state: practice_refining.top }
    // The cost is of the single step ahead: from 3 it is that of 3 to 4, and the answer then gives
    // 4 as the new level.
    const cost = ladder.cost(hero.practice_refining, hero.practice_refining + 1)
    if (!take(visit, cost)) return { state: practice_refining.short }
    return { state: practice_refining.done, mid: hero.mid, level: ++hero.practice_refining, costNum: cost[0]?.num ?? 0 }
  },
}
