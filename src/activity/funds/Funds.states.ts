/*
 * Table of named states in which ActyJijinScreen can be shown, each made of a player, an act id
 * and the taps to walk through, if there are any.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const fund = (who: string, act_id: number, ...taps: string[]) =>
  member('ActyJijinScreen', { who, param: { act_id }, walk: (game) => game.tap(...taps) })

export const states: States = {
  level: fund('old1', 0),
  second_tier: fund('old1', 0, '二级'),
  tower: fund('old1', 0, '摘星楼基金'),
  closed: fund('m1', 0, '二级'),
  buy: fund('old1', 0, 'buy_b'),
  recommended: fund('act179', 179),
  ending: fund('act179_ending', 179, '灵妖基金'),
  over: fund('act179_over', 179),
  story: fund('old1', 118),
  blood: fund('act89', 89, 'buy_b'),
}
