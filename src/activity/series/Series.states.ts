/*
 * Lists named states of the two series views, each reached by opening the view as a given player
 * and tapping captions or buttons in order. series opens the screen of the great one and small the
 * alert of the smaller ones; both first give the player items to spend.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

function prepare(visit: Visit): void {
  give(visit, item(1122, 200))
  give(visit, item(3060, 30))
}

const series = (who: string, ...taps: string[]) =>
  member('ActyQYXLScreen', {
    who,
    prepare,
    param: { act_id: 300_000 },
    walk: (game) => game.tap(...taps),
  })

/**
 * The player's name joins event and phase, and the schedule id is the event times 1000: 18_000
 * with '_over' gives act18000_over and id 18_000_000.
 */
const small = (act: number, phase: string, ...taps: string[]) =>
  member('ActyXLAlert', {
    who: `act${act}${phase}`,
    prepare,
    param: { id: act * 1000 },
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  heroes: series('act300000'),
  fund: series('act300000', '群英基金'),
  fund_buy: series('act300000', '群英基金', 'buy_b'),
  days: series('act300000', '每日礼包', '晨起礼'),
  days_ladder: series('act300000', '每日礼包'),
  shop: series('act300000', '兑换商店'),
  wheel: series('act300000', '幸运轮盘'),
  tasks: series('act300000', '活动福利'),
  ending: series('act300000_ending', '每日礼包', '晨起礼'),
  over: series('act300000_over', '群英基金'),
  small: small(20_000, ''),
  whisper: small(20_000, '', 'siyu_b'),
  small_fund: small(20_000, '_ending', '基金'),
  small_tasks: small(18_000, '', '首领'),
  small_shop: small(18_000, '', '兑换'),
  small_over: small(18_000, '_over'),
}
