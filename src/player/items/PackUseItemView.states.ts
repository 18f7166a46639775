/*
 * Sample states of the count alert, one for each source of its maximum: the 37 that she has, a
 * `c_max` of 30 that holds although she has 2, and a `c_max` of 0 that beats the 5 she has.
 */
import { silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { member } from '#dev/member/member'
import { bag } from '#dev/server/handlers/bag'
import type { States } from '#engine/skin/States'

const xiaohao = [silver(1_250_000), { type: itemtype.ITEM, id: 901, num: 12 }, { type: itemtype.ITEM, id: 617, num: 3 }]

export const states: States = {
  stamina: member('PackUseItemView', {
    param: { item_id: OZ_ITEM.kyu, has: 37 },
    // Puts the 37 of the parameter into the player's bag as well, so that the two agree.
    prepare: ({ player }) => Object.assign(bag(player), { [OZ_ITEM.kyu]: 37 }),
    walk: (game) => game.tap('最大'),
  }),
  exchange: member('PackUseItemView', { param: { item_id: 1048, has: 2, style: 'nsfdh', c_max: 30, xiaohao } }),
  none_left: member('PackUseItemView', { param: { item_id: 1008, has: 5, style: 'gift', c_max: 0 } }),
}
