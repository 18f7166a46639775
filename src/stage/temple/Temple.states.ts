/*
 * Lists the situations in which the temple's screens and windows can be looked at during
 * development. Each entry joins a view to a member, and some add a parameter or a walk that taps
 * on from the first view.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  hub: member('TempleScreen', { who: 'old1' }),
  young: member('TempleScreen'),
  ranks: member('TempleListScreen', { who: 'old1' }),
  exam: member('TempleListScreen'),
  summit: member('TempleListScreen', { who: 'top1' }),
  risen: member('XianUpAlert', { param: { xian_lv: 9 } }),
  trial: member('TempleScreen', { who: 'old1', walk: (game) => game.tap('狮门夜哨') }),
  summit_trial: member('TempleScreen', { who: 'top1', walk: (game) => game.tap('狮门夜哨') }),
  sweep: member('TempleYJSLAlert', { who: 'old1' }),
  worship: member('TempleJBaiPop'),
  pools: member('TempleJBScreen', { who: 'top1' }),
  choice: member('TempleJBScreen', { who: 'top1', walk: (game) => game.tap('pool_list') }),
}
