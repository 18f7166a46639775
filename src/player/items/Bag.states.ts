/*
 * Named states of the bag and its popups for development. An entry names a view and may add its
 * parameters, a change to the visit's player data and taps to walk through once it stands. The
 * helpers below alter that data in place, because the handlers give out the collections themselves
 * and not a place to put new ones.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { heroes } from '#dev/server/handlers/heroes'
import { keepsakes } from '#dev/server/keepsakes'
import type { States } from '#engine/skin/States'

/**
 * Has the fields that AddMeiliView reads from its person.
 */
const fz = { id: 1, name: '萧折枝', meili: 98 }

function empty_bag({ player }: Visit): void {
  // Removing the key just visited is allowed within for-in, so the loop still reaches the rest.
  for (const id in bag(player)) delete bag(player)[id]
}

function without_hero({ player }: Visit): void {
  const own = heroes(player)
  // The filter runs before splice removes anything, since arguments are evaluated first. The array
  // stays the same one, now without hero 128.
  own.splice(0, own.length, ...own.filter(({ mid }) => mid !== 128))
}

export const states: States = {
  full: member('PackageScreen'),
  fragments: member('PackageScreen', { walk: (game) => game.tap('碎片') }),
  empty: member('PackageScreen', { prepare: empty_bag }),
  search: member('PackageScreen', { walk: (game) => game.tap('search_b') }),
  event: member('ZXSYPackageScreen', {
    param: { apis: [617, 901, 902, 974, 1001, 1002, 1003, 49803].map((equip) => ({ equip })), get_arr: [974], nosm: 1 },
    // Emptying has to come first, or it would take away the items just given.
    prepare: (visit) => {
      empty_bag(visit)
      give(visit, [item(901, 3), item(1001)])
    },
  }),
  event_empty: member('ZXSYPackageScreen', { param: { act_id: 1 } }),
  sell: member('PackSellItemView', { param: { item_id: 901, has: 30 } }),
  join: member('SuipianHechengPop', { param: { suipian_id: 300601, has: 45 } }),
  choice: member('GiftAlert', { param: { libao_id: 974, item_id: 41128 }, walk: (game) => game.tap('list.0.right_b') }),
  heirlooms: member('PackUseCChengAlert', {
    param: { item_id: 49803, heir_arr: [1, 5, 2, 5], max_lv: 5, is_new: true },
  }),
  whose_charm: member('HuaXingSelectAlert', { param: OZ_ITEM.blhz }),
  charm: member('AddMeiliView', { param: { fz, blhz_num: 5, hxz_num: 3 }, walk: (game) => game.tap('最大') }),
  exchange: member('EquipExchangeAlert', { param: { cost_item: 617, item: 1008, type: 1, max_n: 5 } }),
  double: member('PackJXScreen', { prepare: (visit) => give(visit, '7#128#1') }),
  double_awakened: member('PackJXScreen', {
    who: 'top1',
    prepare(visit) {
      // If hero 128 has no keepsake, the values land in a throwaway object and nothing changes.
      Object.assign(keepsakes(visit.player).find(({ hero_id }) => hero_id === 128) ?? {}, { star: 7, talent_star: 14 })
    },
  }),
  double_locked: member('PackJXScreen', { prepare: without_hero }),
  roll: member('PackFBAlert', {
    // The popup reads PackProxy and takes no parameter, hence the void. With factor 2 of at most 3
    // the reel stops at tick 29: tick 28 brings 1 again, and 29 is the first slow tick that brings
    // 2.
    param: () => void Object.assign(retrv('PackProxy'), { jx_item: '4#300601#5', jx_rate: 2, jx_max_rate: 3 }),
  }),
}
