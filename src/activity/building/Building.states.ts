/*
 * Names the views of the tower that can be set up for display, each as a player, a prepared server
 * and a path of taps. Most go through `tower`, which starts at the activity screen; the posters
 * are opened directly and need no path.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

/**
 * Runs for each state made by `tower`, so that every path starts with the same goods and the same
 * payment.
 */
function prepare(visit: Visit): void {
  give(visit, item(9596, 120))
  give(visit, item(4020, 800))
  book_payment(visit, 128)
}

/**
 * The phase is the end of the player's name: '_soon' gives act54_soon and an empty one act54.
 */
const tower = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act54${phase}`,
    prepare,
    param: { act_id: 54 },
    walk: (game) => game.tap('筑星大典', ...taps),
  })

/**
 * Each state starts afresh, so a deeper view repeats the whole path: swap_things walks that of
 * swap and then takes one more tap.
 */
export const states: States = {
  preview: tower(''),
  suit: tower('', 'right_b', 'right_b', 'right_b'),
  draws: tower('', '抽取'),
  two_heroes: tower('', '抽取', '晏分晓·危摘星'),
  odds: tower('', '抽取', 'odds_b'),
  swap: tower('', '抽取', 'swap_b'),
  swap_things: tower('', '抽取', 'swap_b', 'ActyZhenXingPDuihuan > 奖励'),
  packs: tower('', '礼包'),
  pack_window: tower('', '抽取', 'swap_b', 'ActyZhenXingPDuihuan > 礼包'),
  shop: tower('', '商店'),
  shop_gems: tower('', '商店', '珍品'),
  records: tower('', '商店', '活动记录'),
  ranks: tower('', '排行'),
  tiers: tower('', '排行', '排行奖励'),
  awards: tower('', '排行', '积分奖励'),
  server_awards: tower('', '排行', '积分奖励', '全服积分'),
  soon: tower('_soon', '抽取'),
  ending: tower('_ending', '抽取'),
  over: tower('_over', '排行'),
  poster: member('Acty198DLAlert', { who: 'act54', param: { act_id: 54 } }),
  blood_line: member('Acty198DLAlert', { who: 'act89', param: { act_id: 89 } }),
  forum: member('ActyLtqdaoView', { who: 'act54' }),
}
