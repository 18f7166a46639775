/*
 * Sets up ShopAlert on tab 3: plainly, with type 1, and after a tap on auto_b.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  offers: member('ShopAlert', { param: { tab: 3 } }),
  clothes: member('ShopAlert', { param: { tab: 3, type: 1 } }),
  auto: member('ShopAlert', { param: { tab: 3 }, walk: (game) => game.tap('auto_b') }),
}
