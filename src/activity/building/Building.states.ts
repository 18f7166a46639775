import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

function prepare(visit: Visit): void {
  give(visit, item(9596, 120))
  give(visit, item(4020, 800))
  book_payment(visit, 128)
}

const tower = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act54${phase}`,
    prepare,
    param: { act_id: 54 },
    walk: (game) => game.tap('筑星大典', ...taps),
  })

export const states: States = {
  preview: tower(''),
  suit: tower('', 'right_b', 'right_b', 'right_b'),
  draws: tower('', '幸运抽取'),
  two_heroes: tower('', '幸运抽取', '晏分晓·危摘星'),
  odds: tower('', '幸运抽取', 'odds_b'),
  swap: tower('', '幸运抽取', 'swap_b'),
  swap_things: tower('', '幸运抽取', 'swap_b', 'ActyZhenXingPDuihuan > 奖励'),
  packs: tower('', '特惠礼包'),
  pack_window: tower('', '幸运抽取', 'swap_b', 'ActyZhenXingPDuihuan > 特惠礼包'),
  shop: tower('', '兑换商店'),
  shop_gems: tower('', '兑换商店', '珍品'),
  records: tower('', '兑换商店', '活动记录'),
  ranks: tower('', '排行榜'),
  tiers: tower('', '排行榜', '排行奖励'),
  awards: tower('', '排行榜', '积分奖励'),
  server_awards: tower('', '排行榜', '积分奖励', '全服积分'),
  soon: tower('_soon', '幸运抽取'),
  ending: tower('_ending', '幸运抽取'),
  over: tower('_over', '排行榜'),
  poster: member('Acty198DLAlert', { who: 'act54', param: { act_id: 54 } }),
  forum: member('ActyLtqdaoView', { who: 'act54' }),
}
