/*
 * Three states of the crafting screen: after a tap on one tab, as another player whose guide is
 * cleared, and as it opens.
 */
import { member } from '#dev/member/member'
import { profile } from '#dev/server/profile'
import type { States } from '#engine/skin/States'

export const states: States = {
  ready: member('FuZhuangZhiZuoScreen', { walk: (game) => game.tap('首饰') }),
  newcomer: member('FuZhuangZhiZuoScreen', {
    who: 'new1',
    prepare: ({ player }) => Object.assign(profile(player), { guide: null }),
  }),
  none: member('FuZhuangZhiZuoScreen'),
}
