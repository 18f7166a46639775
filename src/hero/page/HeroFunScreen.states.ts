/*
 * Lists the states of the hero page: page opens hero 2 after with_kin and walks the given taps,
 * while top shows another player's hero without either.
 */
import { with_kin } from '#dev/member/attendants'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const page = (...taps: string[]) =>
  member('HeroFunScreen', { param: { id: 2 }, prepare: with_kin, walk: (game) => game.tap(...taps) })

export const states: States = {
  usual: page(),
  picking: page('place_list.0'),
  linked: page('link_b'),
  attendant: page('link_b', 'place_list.1'),
  top: member('HeroFunScreen', { who: 'top1', param: { id: 1 } }),
}
