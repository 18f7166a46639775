/*
 * Names the states in which the embodiment views can be looked at: `at` opens the screen for hero
 * 128 and plays a row of taps from there.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const at = (...taps: string[]) =>
  member('HuaShenScreen', { who: 'top1', param: { mid: 128 }, walk: (game) => game.tap(...taps) })

export const states: States = {
  level: at(),
  locked: at('夜合'),
  skill: at('tab_ui > 技能'),
  good: at('tab_ui > 善魂'),
  evil: at('tab_ui > 恶魂'),
  washed: at('tab_ui > 善魂', 'roll_b'),
  replace: at('贝疏影', 'bind_b'),
  master: at('master_b'),
  arrival: member('HsfzAniView', { who: 'top1', param: { mid: 302 } }),
}
