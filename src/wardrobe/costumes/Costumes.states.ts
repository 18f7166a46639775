/*
 * Two states of the costume screen: as opened, and after tapping `use_b`.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  rabbit: member('BZhuangScreen'),
  used: member('BZhuangScreen', { walk: (game) => game.tap('use_b') }),
}
