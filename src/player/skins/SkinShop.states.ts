/*
 * Names views of the skin shop for the development tools; all begin at XZShopMainAlert, and all
 * but the first tap their way onward in order.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const after = (...taps: string[]) => member('XZShopMainAlert', { walk: (game) => game.tap(...taps) })

export const states: States = {
  sales: member('XZShopMainAlert'),
  preview: after('名角卸妆'),
  buying: after('名角卸妆 > buy_b'),
  friends: after('名角卸妆 > buy_b', 'give_b'),
  gifts: after('好友赠礼'),
  claimed: after('好友赠礼', '领取', 'XZShopFunAlert.do_b'),
  request: after('好友心愿', '答复'),
  no_notes: after('回音'),
}
