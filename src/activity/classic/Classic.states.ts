/*
 * Opens the activity screen with differing accounts and parameters, then taps a ladder's caption
 * to bring it up.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  permanent: member('ActyScreen', { param: { type: 3 }, walk: (game) => game.tap('累计充值') }),
  level: member('ActyScreen', { who: 'act2_ending', param: { act_id: 2 }, walk: (game) => game.tap('女皇进阶') }),
  level_over: member('ActyScreen', { who: 'act2_over', param: { act_id: 2 }, walk: (game) => game.tap('女皇进阶') }),
}
