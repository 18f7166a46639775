/*
 * Sets up the gift path in four states for display, one of them reached by claiming two gifts in a
 * row.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  fresh: member('ActyTGCFScreen', { who: 'act19031' }),
  under_way: member('ActyTGCFScreen', {
    who: 'act19031',
    walk: (game) => game.tap('领取', 'PRewardAlert.ok_b', '领取', 'PRewardAlert.ok_b'),
  }),
  ending: member('ActyTGCFScreen', { who: 'act19031_ending' }),
  over: member('ActyTGCFScreen', { who: 'act19031_over' }),
}
