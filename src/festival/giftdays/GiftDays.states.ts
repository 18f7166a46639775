/*
 * Previews of two gift-day screens, reached by tapping from the activity screen; extra taps go on
 * to a tab or pack.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const of = (who: string, name: string, ...taps: string[]) =>
  member('ActyScreen', { who, walk: (game) => game.tap('限时', name, ...taps) })

export const states: States = {
  spring: of('act212', '岁首七礼'),
  tasks: of('act212', '岁首七礼', '购礼奖励'),
  senders: of('act225', '新岁锦盒'),
  for_zijin: of('act225', '新岁锦盒', '满月匣'),
}
