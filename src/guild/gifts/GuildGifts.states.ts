/*
 * Prepares a gift channel for tests and describes the gift screens as states that can be opened.
 * Loading the module hands the channel to the dev server; open_gifts then makes it known to
 * UnionProxy, where the screen looks it up by its act number.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { add_gifts } from '#dev/server/gifts'
import { give } from '#dev/server/give'
import { address_of, type GiftChannel } from '../state/gifts/channels'

const COIN = 1163
const ACT = 247

/** Gifts of an event, for tests: members give each other its coin, and more things than a row takes. */
const EVENT_GIFTS: GiftChannel = {
  secret: 5,
  act: ACT,
  items: [COIN, 617, 1077, 89311, 89312, 89313],
  dot: 'acty247_zl',
}
add_gifts(EVENT_GIFTS)

export const with_coins = (visit: Visit): void => void give(visit, item(COIN, 40))

/** The parameter of the event's gift screen. */
export function open_gifts() {
  // This has to happen before the screen is made, since the screen looks for its channel while its
  // fields are set up.
  retrv('UnionProxy').gift_channels.push(EVENT_GIFTS)
  // 247 * 100 gives 24700; the shop message and the screen's parameter share this number.
  const act_open_id = ACT * 100
  const net = [
    { t: OZ_NETS.CS_JZSZ_RANK, ...address_of(EVENT_GIFTS) },
    { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id },
  ]
  return { act_id: ACT, act_open_id, net }
}

/**
 * The taps are made in the order given, and gifts() without any shows the screen as it opens.
 */
const gifts = (...taps: string[]) =>
  member('UnionJingJiZLScreen', {
    who: 'act247',
    prepare: with_coins,
    param: open_gifts,
    walk: (game) => game.tap(...taps),
  })

export const states = {
  beast: member('UnionPVPZLScreen', { who: 'old1' }),
  exchange: gifts(),
  members: gifts('排行'),
  received: gifts('收礼'),
  giving: gifts('排行', '苏合眠 > 赠送'),
  log: gifts('收礼', 'all_b', 'PRewardAlert.ok_b', 'log_b'),
}
