/*
 * Names the states in which these views can be shown: which member looks at which view, and for
 * `back_tasks` what is tapped first.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  recall: member('ActyZhaoHuiScreen', { who: 'act112' }),
  recall_over: member('ActyZhaoHuiScreen', { who: 'act112_over' }),
  greeting: member('ActyZhaoHuiDLAlert', { who: 'act112' }),
  back: member('RegressionScreen', { who: 'back1' }),
  back_tasks: member('RegressionScreen', { who: 'back1', walk: (game) => game.tap('任务') }),
}
