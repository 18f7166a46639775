/*
 * Names four moments of the refining screen as seen by old1, from untouched to the open question.
 * Without taps no walk is passed, since a length of 0 spreads nothing.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const refine = (...taps: string[]) =>
  member('LYaoLHScreen', { who: 'old1', ...(taps.length && { walk: (game: Game) => game.tap(...taps) }) })

export const states: States = {
  empty: refine(),
  full: refine('fill_b'),
  pick: refine('slot_list.0', 'LYaoLHSelectAlert.paged > 倒茶童子'),
  asked: refine('fill_b', 'ok_b'),
}
