/*
 * Lists the states in which the pass can be looked at. Each is a walk of taps from ActyScreen by
 * the same member, whom prepare() has given some deeds and items beforehand.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/** She has played for some days. */
function prepare(visit: Visit): void {
  deed(visit, 'jjc', 12)
  deed(visit, 'tower', 4)
  deed(visit, 'jz_donate', 20)
  give(visit, item(4014, 3))
  give(visit, item(4015, 130))
}

/**
 * The two taps that open the pass come first, so a state names only what follows them; with no
 * taps it stays on the page it opens with.
 */
const of = (...taps: string[]) =>
  member('ActyScreen', { who: 'act85', prepare, walk: (game) => game.tap('限时', '云裳通行证', ...taps) })

export const states: States = {
  awards: of(),
  week: of('每周任务'),
  challenges: of('挑战'),
  replace: of('每周任务', '换一项'),
  plain_gift: of('每周任务', '周礼'),
  levels: of('add_b'),
  tiers: of('购买进阶'),
  higher_tier: of('购买进阶', '典藏通行证'),
  more_awards: of('购买进阶', 'Acty85UI.cell'),
  great_awards: of('大奖'),
  suit: of('套装'),
  shop: of('商店'),
  ranking: of('排行'),
}
