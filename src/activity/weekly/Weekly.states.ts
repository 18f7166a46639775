/*
 * Sets up the weekly window in its phases: each entry enters a member of that phase, does her
 * deeds on the server and then taps from the list into the window.
 */
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import type { States } from '#engine/skin/States'

function prepare(visit: Visit): void {
  // 34 is past the 30 level-ups that the task asks for.
  deed(visit, 'level_up', 34)
  deed(visit, 'fuben2', 12)
}
const week = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act22_${phase}`,
    param: { act_id: 22 },
    prepare,
    walk: (game) => game.tap('一周小事', ...taps),
  })

export const states: States = {
  usual: week('open'),
  gift_had: week('open', '今日的问安礼 > 领取', 'PRewardAlert.ok_b'),
  ending: week('ending'),
  over: week('over'),
}
