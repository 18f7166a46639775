/*
 * Describes the looks of the spirit event, each reached from ActyScreen by taps on the event's
 * name and then on a pool, a tab or the odds.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

/**
 * Runs on the server's side of the visit and leaves both items and a payment of 40 on record.
 */
function prepare(visit: Visit): void {
  give(visit, [item(1057, 120), item(1058, 12)])
  book_payment(visit, 40)
}

/**
 * The phase is added to the member's name, so '_over' enters as act87_over.
 */
const pools = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act87${phase}`,
    prepare,
    param: { act_id: 87 },
    walk: (game) => game.tap('灵妖池', ...taps),
  })

export const states: States = {
  first: pools(''),
  second: pools('', '妖灵池'),
  third: pools('', '神灵池'),
  odds: pools('', '几率'),
  today: pools('', '今日充值'),
  days: pools('', '累计天数'),
  packs: pools('', '礼包'),
  over: pools('_over'),
}
