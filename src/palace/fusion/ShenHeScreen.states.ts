/*
 * The fusion screen as it opens, and for `top1` after tapping `all_b`.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  usual: member('ShenHeScreen'),
  all: member('ShenHeScreen', { who: 'top1', walk: (game) => game.tap('all_b') }),
}
