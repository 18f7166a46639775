/*
 * The palace's log in two states: as it opens, and one page on.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  usual: member('ShiJianScreen'),
  second_page: member('ShiJianScreen', { walk: (game) => game.tap('next_b') }),
}
