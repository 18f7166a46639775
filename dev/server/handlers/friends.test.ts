/*
 * Plays the friend handlers through their requests, with the duel and gift handlers drawn in for
 * the hand game, and checks the numeric states that come back. Most tests set up two roles with
 * two_roles() and act for either of them through as(), whose second argument moves the clock
 * forward in seconds. The order of the calls inside a test matters, because each request leaves
 * ties, bags and daily lists behind for the next one.
 */
import { expect, test } from 'vitest'
import { receive } from '#core/chat/receive'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_WEB_CONST, WEB_NOTICE } from '#core/names/chat'
import { OZ_ITEM } from '#core/names/named-items'
import { APPLICATION_TIME } from '#social/state/friends'
import { DAY } from '../daily'
import { fort } from '../forts'
import { give } from '../give'
import { type Manner, manner, residents } from '../others'
import { profile } from '../profile'
import { find_tie, tie } from '../ties'
import { two_roles } from '../two_roles'
import { type Player, seconds } from '../World'
import { handlers as duels } from './duels'
import { handlers as friends } from './friends'
import { handlers as gifts } from './gifts'

test('an application, a visit and a hand game reach the other member, each once', () => {
  const { her, other, as } = two_roles()
  const to_her = { to_id: her.user_id }
  const to_other = { to_id: other.user_id }
  // Asks the same thing two times in a row, so that the second state shows what the first request
  // has left behind.
  const twice = (ask: () => { state?: number } | undefined) => [ask()?.state, ask()?.state]
  expect(twice(() => friends.CS_FRIEND_SQING?.(to_other, as(her)))).toEqual([3, 6])
  // Her own application is no offer that she could accept, so this gives 8, and the other member
  // gets 8 as well once APPLICATION_TIME has passed. Asked in time, the answer is 7, and then 3
  // because they are friends already.
  expect(friends.CS_FRIEND_ACCEPT?.({ ...to_other, accept: 1 }, as(her)).state).toBe(8)
  expect(friends.CS_FRIEND_ACCEPT?.({ ...to_her, accept: 1 }, as(other, APPLICATION_TIME)).state).toBe(8)
  expect(twice(() => friends.CS_FRIEND_ACCEPT?.({ ...to_her, accept: 1 }, as(other)))).toEqual([7, 3])

  // Nothing can be claimed before she has paid the visit; afterwards the same claim succeeds once.
  expect(friends.CS_FREIEND_SHOULI?.(to_her, as(other)).state).toBe(4)
  expect(twice(() => friends.CS_FRIEND_VISIT?.(to_other, as(her)))).toEqual([3, 1])
  expect(twice(() => friends.CS_FREIEND_SHOULI?.(to_her, as(other)))).toEqual([3, 1])

  give(as(her), item(OZ_ITEM.lingtuq))
  expect(twice(() => gifts.CS_JZSZ_SEND?.({ ...to_other, secret: 2, self_sci: 3 }, as(her)))).toEqual([4, 2])
  // The id of the game comes from the list of the member who is challenged, and the sender's claim
  // below needs it too.
  const { id = 0, ...game } = gifts.CS_JZSZ_RANK?.({ secret: 2 }, as(other)).can_get?.[0] ?? {}
  expect(game).not.toHaveProperty('self_sci')
  // She can't claim before the other member has answered; the same request gives 3 further down.
  expect(duels.CS_LINGTU_RECV?.({ id }, as(her)).state).toBe(4)
  const answer = () => gifts.CS_JZSZ_RECV?.({ ...to_her, secret: 2, id, to_sci: 1 }, as(other))
  expect([answer(), answer()]).toMatchObject([{ state: 5, is_suc: 3 }, { state: 3 }])
  const claim = () => duels.CS_LINGTU_RECV?.({ id }, as(her))
  expect([claim(), claim()]).toMatchObject([{ state: 3, is_suc: 2 }, { state: 4 }])
})

test('a friend is marked while she is under a sanction', () => {
  const { world, her, other, as } = two_roles()
  tie(world, her, other).friends = true
  profile(other).user_lv = 99 // the first in the list
  const marked = (later: number) => {
    const { list2 = [] } = friends.CS_FRIEND_DATA?.({ type: 2, page: 1 }, as(her, later)) ?? {}
    return list2.find(({ user_id }) => user_id === other.user_id)?.is_sanction
  }
  // The sanction ends 60 seconds from now, so a look at 0 seconds finds the mark and one at 61
  // doesn't.
  fort(world, other, seconds()).sanction = { from: her.user_id, until: seconds() + 60 }
  expect([marked(0), marked(61)]).toEqual([1, 0])
})

test('who applies to somebody that waits for her answer has given it', () => {
  const { world, her, other, as } = two_roles()
  expect(friends.CS_FRIEND_SQING?.({ to_id: her.user_id }, as(other)).state).toBe(3)
  expect(friends.CS_FRIEND_SQING?.({ to_id: other.user_id }, as(her)).state).toBe(2)
  // The application has to be gone from the tie, not just outdated by the friendship.
  expect(find_tie(world, her, other)).toEqual({ qinmi: 0, friends: true })
})

test.each([
  ['willing', 3, 'friends'],
  ['unwilling', 3, 'nothing'],
  ['silent', 3, 'application'],
  ['full', 5, 'nothing'],
] as [Manner, number, string][])('a resident who is %s answers %i, and leaves %s', (way, state, left) => {
  const { world, other: her, as } = two_roles()
  const resident = residents(world).find((each) => manner(each) === way) as Player
  expect(friends.CS_FRIEND_SQING?.({ to_id: resident.user_id }, as(her)).state).toBe(state)
  // The resident answers only when she opens her list, since that request runs the catching up.
  friends.CS_FRIEND_DATA?.({}, as(her))
  const bond = find_tie(world, her, resident)
  // The sender is compared because the same request can also bring her an application from a
  // resident.
  expect(bond?.friends ? 'friends' : bond?.application?.from === her.user_id ? 'application' : 'nothing').toBe(left)
})

test('gifts are sold in whole numbers, up to a limit that begins anew each week', () => {
  const { her, as } = two_roles()
  const buy = (num: number, later = 0) => friends.CS_FRIEND_BUY?.({ id: 2007, num }, as(her, later)).state
  // The refused orders of -1 and 0.5 must not be counted. After 50 the total of 51 is over the
  // limit, while a counted -1 would have let the last one through.
  expect([buy(-1), buy(0.5), buy(50), buy(1), buy(1, 7 * DAY)]).toEqual([0, 0, 3, 2, 3])
})

test('who is given fireworks over the whole city has a heart beside her lines for a day', () => {
  const { world, her, other, as } = two_roles()
  tie(world, her, other).friends = true
  // The gift's row asks for a VIP level even of somebody who merely sends it.
  profile(other).user_vip = 3
  give(as(other), item(2021))
  const { chat_time } = friends.CS_FRIEND_GIFT?.({ to_id: her.user_id, item_id: 2021, num: 1 }, as(other)) ?? {}
  expect(chat_time).toBe(seconds() + DAY)
  // The notice names the giver, while the heart is looked up under the one who was given the
  // fireworks.
  receive({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type: WEB_NOTICE.ROSEHEART, user_id: other.user_id, chat_time })
  expect(retrv('ChatProxy').get_common_info(her.user_id)?.roseheart_time).toBe(chat_time)
})
