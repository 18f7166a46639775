/*
 * Sets up three states on UnionAwakeScreen, two of which go on by tapping 排行 or 奖励.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  awakening: member('UnionAwakeScreen'),
  ranking: member('UnionAwakeScreen', { walk: (game) => game.tap('排行') }),
  awards: member('UnionAwakeScreen', { walk: (game) => game.tap('奖励') }),
}
