/*
 * Names the states of events 28 and 29, each reached from ActyScreen by taps in order.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The phase is part of the member's name: row(29, 'over', ...) enters as act29_over.
 */
const row = (act_id: number, phase: string, ...taps: string[]) =>
  member('ActyScreen', { who: `act${act_id}_${phase}`, param: { act_id }, walk: (game) => game.tap(...taps) })

export const states: States = {
  wheel: row(28, 'open', '好运转盘'),
  drawn: row(28, 'ending', '好运转盘', '转一次', 'WanBaLiBaoAlert.ok_b'),
  wheel_over: row(28, 'over', '好运转盘'),
  points: row(28, 'open', '好运转盘', '积分兑换'),
  rules: row(28, 'open', '好运转盘', '活动说明'),
  stones: row(29, 'open', '灵石换宝'),
  stones_over: row(29, 'over', '灵石换宝'),
}
