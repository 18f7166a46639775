import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  money: member('ActyLBScreen', { walk: (game) => game.tap('开荒礼 > ¥98') }),
  coupon: member('ActyLBScreen', { walk: (game) => game.tap('每日小礼 > buy_b') }),
  advert: member('ActyLBScreen', { param: { type: 1 }, walk: (game) => game.tap('开场小礼 > 观看') }),
  house: member('ActyADPlayAlert', { param: { id: 1 } }),
  star: member('StarPrivilegeAlert'),
  cards: member('ActyRoyalCardAlert'),
  month: member('ActyRoyalCardAlert', { walk: (game) => game.tap('月卡') }),
  life: member('ActyRoyalCardAlert', { walk: (game) => game.tap('终身卡') }),
  showcase: member('XSHLView'),
  pieces: member('XSHLView', { walk: (game) => game.tap('配饰') }),
  suit: member('XSHLView', { walk: (game) => game.tap('看整套') }),
}
