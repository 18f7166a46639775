/*
 * Makes equipment out of materials and money. The recipe is found by the id of what it yields,
 * lacking() decides which shortage to report, and the goods are handed over only once take() has
 * collected the cost.
 */
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { fusion_cost, materials } from '#palace/state/fusion'
import { fusion } from '#palace/state/outcomes'
import type { Handlers } from '../define'
import { give, lacking, take } from '../give'
import { rows } from '../rows'

export const handlers: Handlers = {
  CS_SHENHE({ id, num }, visit) {
    const row = rows('SHENHECRAFT').find(({ equip_id }) => equip_id === Number(id))
    const times = Number(num)
    if (!row) return { state: fusion.bad }
    const lack = lacking(visit, fusion_cost(row), times)
    if (lack) return { state: lack.type === itemtype.YINBI ? fusion.too_poor : fusion.short }
    if (!take(visit, fusion_cost(row), times)) return { state: fusion.bad }
    give(visit, item(row.equip_id, times))
    // Making 2 with a recipe that uses 3 of a material reports 6 of it.
    return { state: fusion.done, need: Object.fromEntries(materials(row).map((each) => [each.id, each.num * times])) }
  },
}
