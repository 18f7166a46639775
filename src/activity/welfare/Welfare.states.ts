/*
 * Sets up the welfare windows in several phases. The name of the member is joined from the act and
 * the phase, so row(5002, 'ending') enters act5002_ending, and the taps then lead from the list in
 * ActyScreen into the window and on.
 */
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import type { States } from '#engine/skin/States'

/**
 * All these members share the same deed of 800, done before they enter.
 */
const prepare = (visit: Visit) => deed(visit, 'ybao', 800)

/** Opened from its row in the list. */
const row = (act_id: number, phase: string, ...taps: string[]) =>
  member('ActyScreen', { who: `act${act_id}_${phase}`, param: { act_id }, prepare, walk: (game) => game.tap(...taps) })

export const states: States = {
  spending: row(5002, 'ending', '千金一掷'),
  paying: row(5006, 'open', '每日一礼'),
  over: row(5004, 'over', '步步高升'),
  exchange: row(5007, 'open', '以物易物', '珍稀'),
  exchange_over: row(5007, 'over', '以物易物'),
  ranking: row(5008, 'ending', '豪客榜'),
  ranking_awards: row(5008, 'over', '豪客榜', '奖励'),
  vip_packs: row(5009, 'open', '贵人专柜'),
  vip_packs_over: row(5009, 'over', '贵人专柜'),
  price_back: row(5010, 'ending', '分文不取'),
  price_back_hero: row(5010, 'open', '分文不取', '大满礼', 'pack_ui.buy_b', 'PRewardAlert.ok_b'),
  app: row(900, 'open', '下载有礼'),
}
