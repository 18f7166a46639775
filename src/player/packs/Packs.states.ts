/*
 * Lists the named states in which the popups of packs and cards can be shown during development.
 * Each entry names a view and, where needed, its parameters and a walk of taps that leads on from
 * it.
 */
import { itemtype } from '#core/names/items'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The clothes all end in 002 because suit_of takes the id modulo 1000: 1002 gives suit 2. Changing
 * only the first id would change the suit found.
 */
const EVENT = {
  title: '中秋赏礼',
  tab: ['套装', '其他'],
  awards: {
    [itemtype.CLOTH]: '1002_2002_3002_4002_5002',
    [itemtype.HICON]: 104,
    [itemtype.TXK]: 203,
    [itemtype.QPK]: 302,
  },
}

/**
 * The taps go by visible labels, so a changed label in the tables breaks its walk.
 */
export const states: States = {
  money: member('ActyLBScreen', { walk: (game) => game.tap('开荒礼 > buy_b') }),
  coupon: member('ActyLBScreen', { walk: (game) => game.tap('每日小礼 > buy_b') }),
  advert: member('ActyLBScreen', { param: { type: 1 }, walk: (game) => game.tap('开场小礼 > 观看') }),
  house: member('ActyADPlayAlert', { param: { id: 1 } }),
  event_suit: member('ActyZQAwardAlert', { param: { ...EVENT, type: 1 } }),
  event_looks: member('ActyZQAwardAlert', { param: { ...EVENT, type: 2 } }),
  star: member('StarPrivilegeAlert'),
  cards: member('ActyRoyalCardAlert'),
  month: member('ActyRoyalCardAlert', { walk: (game) => game.tap('月卡') }),
  life: member('ActyRoyalCardAlert', { walk: (game) => game.tap('终身卡') }),
  showcase: member('XSHLView'),
  showcase_over: member('ActyScreen', {
    who: 'act911_over',
    param: { act_id: 911 },
    walk: (game) => game.tap('春市闲步'),
  }),
  pieces: member('XSHLView', { walk: (game) => game.tap('配饰') }),
  suit: member('XSHLView', { walk: (game) => game.tap('看整套') }),
}
