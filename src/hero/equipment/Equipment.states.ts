/*
 * Names states for looking at three equipment popups, each opened directly with fixed ids of
 * items.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  recipe: member('EquipHechengAlert', { param: 200701 }),
  conversion: member('ZBZhuanhuaAlert', { param: { item_id: 200601 } }),
  crafted: member('HeroEquipsDetailAlert', { param: { equip_arr: [200601, 200604, 200605, 200606, 200607, 200608] } }),
}
