import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  ready: member('FuZhuangZhiZuoScreen', { walk: (game) => game.tap('首饰') }),
  newcomer: member('FuZhuangZhiZuoScreen', { who: 'new1' }),
  none: member('FuZhuangZhiZuoScreen'),
}
