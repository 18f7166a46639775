/*
 * Shows the welfare screen for one member, as opened and after tapping 累计充值.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  logins: member('GHExclusiveScreen', { who: 'old1' }),
  payments: member('GHExclusiveScreen', { who: 'old1', walk: (game) => game.tap('累计充值') }),
}
