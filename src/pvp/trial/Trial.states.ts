/*
 * Shows the trial at noon with 120 points, with 6200, and with 6200 once the fight button has been
 * tapped.
 */
import { member } from '#dev/member/member'
import { in_palaces } from '#dev/member/palaces'
import type { States } from '#engine/skin/States'

const NOON = Date.UTC(2026, 2, 4, 4)

const trial = (points: number, ...taps: string[]) =>
  member('JJCKuaFuSLScreen', { epoch: NOON, prepare: in_palaces([6, 3, 0], points), walk: (game) => game.tap(...taps) })

export const states: States = {
  poor: trial(120),
  ready: trial(6200),
  lineup: trial(6200, 'JJCKuaFuSLScreen.fight_b'),
}
