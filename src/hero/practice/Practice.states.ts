/*
 * Lists the practice screen's states for the dev tooling, with the taps that lead to them.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  trained: member('HeroXiuxiScreen', { who: 'top1' }),
  count: member('HeroXiuxiScreen', { walk: (game) => game.tap('对决棋谱 > 修习') }),
  refining: member('HeroXiuxiScreen', { walk: (game) => game.tap('jl_b') }),
}
