/*
 * Lists named situations of the breakdown screens, each opened as some member and, where given,
 * led further by taps.
 */
import { member } from '#dev/member/member'
import { keepsakes } from '#dev/server/keepsakes'
import type { States } from '#engine/skin/States'

/**
 * `empty` splices the player's keepsakes away in place, so the array that the player holds is
 * itself emptied; `void` drops the removed ones that splice returns.
 */
export const states: States = {
  rolls: member('XinWuCHunScreen', { who: 'old1' }),
  empty: member('XinWuCHunScreen', { prepare: ({ player }) => void keepsakes(player).splice(0) }),
  quick: member('XinWuCHunScreen', { who: 'top1', walk: (game) => game.tap('quick_b') }),
  tip: member('XinWuCHunScreen', { who: 'old1', walk: (game) => game.tap('title_ui.sm_b') }),
  levels: member('XinWuJHunScreen', { who: 'top1', walk: (game) => game.tap('quick_b', 'quick_list.1') }),
  formations: member('ZhenFaZHunScreen', { who: 'top1', walk: (game) => game.tap('quick_b', 'quick_list.0', 'ok_b') }),
  rare: member('ZhenFaZHunScreen', { who: 'top1', walk: (game) => game.tap('slider.slider.plus', 'ok_b') }),
  mayflies: member('MayFJScreen', { who: 'top1', walk: (game) => game.tap('quick_b', 'quick_list.0', 'ok_b') }),
}
