/*
 * Opens the discount shop at its fifth day, near its end on the second currency, and after it.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const shop = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act50_${phase}`,
    param: { act_id: 50 },
    walk: (game) => game.tap('十日特卖', ...taps),
  })

export const states: States = {
  gold: shop('day5'),
  zijin: shop('ending', '紫金'),
  over: shop('over'),
}
