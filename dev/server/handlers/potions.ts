/*
 * Lets a player take a potion for an hour and end it early. Both handlers work on the list in
 * `potions`, where an entry counts as running while its `con_time` lies ahead, so ended ones may
 * stay in it.
 */
import { item } from '#core/growth/cost'
import { gems } from '#core/tools/gems'
import { potion_end, potion_use } from '#hero/state/outcomes'
import { HOUR } from '../calendar'
import type { Handlers } from '../define'
import { take } from '../give'
import { corner } from '../World'

/** The potions that she has taken, and when each ends. */
export const potions = corner('potions', (): { item_id: number; con_time: number }[] => [])

export const handlers: Handlers = {
  CS_YAO_USE({ item_id }, visit) {
    const taken = potions(visit.player)
    const type = gems.yao2type(item_id)
    const last = taken.find((potion) => potion.item_id === Number(item_id))
    if (!type) return { state: potion_use.bad }
    if (last && last.con_time > visit.now) return { state: potion_use.twice }
    // Taken after the other checks, so an unknown or still running potion costs nothing.
    if (!take(visit, item(item_id))) return { state: potion_use.short }
    const potion = { item_id: Number(item_id), con_time: visit.now + HOUR }
    // An ended entry is used again, which keeps one entry for each item however often she takes
    // it.
    if (last) Object.assign(last, potion)
    else taken.push(potion)
    return { state: potion_use.done, ...potion }
  },

  CS_YAO_CANCEL({ type }, { player, now }) {
    const potion = potions(player).find(({ item_id }) => gems.yao2type(item_id) === Number(type))
    if (!potion || potion.con_time <= now) return { state: potion_end.over }
    // Zero lies before any present time, so the potion can be taken again at once.
    potion.con_time = 0
    return { state: potion_end.done, type: Number(type) }
  },
}
