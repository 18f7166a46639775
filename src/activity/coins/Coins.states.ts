/*
 * Walks an account with plenty of coins through the market's screens by their captions, in its
 * main phase, before it and after it.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const prepare = (visit: Visit) => give(visit, item(4038, 1300))

/**
 * The phase is the tail of the account's name: '_soon' gives `act127_soon`, and '' gives `act127`.
 */
const market = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act127${phase}`,
    prepare,
    param: { act_id: 127 },
    walk: (game) => game.tap('流萤市集', ...taps),
  })

export const states: States = {
  heroes: market(''),
  coins: market('', '购买流萤币'),
  swap: market('', '流萤兑换'),
  things: market('', '流萤兑换', 'ActyMHLDHScreen > 道具'),
  records: market('', '流萤兑换', '兑换记录'),
  ranks: market('', '排行'),
  prizes: market('', '排行', '排行奖励'),
  soon: market('_soon', '流萤兑换'),
  over: market('_over'),
}
