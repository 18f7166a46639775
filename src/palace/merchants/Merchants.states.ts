/*
 * Sets up the states in which TradeScreen is displayed, each given by a member, a palace type and
 * the taps that lead there. The districts are conquered while the parameter is made, so the
 * merchants' palaces are open when the screen appears.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import { conquer_districts } from '../grounds/testing'

const trading = (who: string, type: number, ...taps: string[]) =>
  member('TradeScreen', {
    who,
    param() {
      conquer_districts()
      return { type }
    },
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  usual: trading('m1', 1),
  second: trading('old1', 2, '严老淡'),
  rewards: trading('m1', 1, 'trade_b'),
  completed: trading('m1', 1, 'quick_b', 'trade_b', 'PRewardAlert.ok_b'),
  ended: trading('top1', 3, 'quick_b', 'trade_b', 'PRewardAlert.ok_b', 'done_rect'),
  fourth: trading('top1', 4, '丝丝雨'),
  all: trading('top1', 1, 'all_b'),
}
