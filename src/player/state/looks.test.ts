/*
 * Checks how GameProxy keeps what a player shows herself with: when a thing ends, what she wears
 * after it, what may cover it and what she is told. Each test gets a fresh game that has already
 * asked the server what she owns, because losses can't be judged before that answer. Time passes
 * only by stepping the clock, on which both the timers and the server's time depend.
 */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { storage } from '#core/storage'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { DUEL_CHANNEL } from '#social/state/duels'
import { healing_price } from './looks'

/**
 * In seconds, as the server counts; `clock.step` takes milliseconds, hence the factor 1000 below.
 */
const DAY = 86_400
const MONTH = 30 * DAY

let page: Playing
const player = () => retrv('GameProxy')

beforeEach(() => {
  page = play()
  fronts.cs_data({ t: OZ_NETS.CS_TOUXIANG_INFO })
  clock.step(1000)
  page.hush()
})

test('a fate covers her own avatar until its time is over, and nothing covers her wounds', () => {
  const seen = (): unknown[] => [player().user_avatar, player().user_avatar0]
  // Type 2 is the second of FATES, 'shps'. While it lasts, `user_avatar0` holds her own avatar,
  // and a change to 102 goes there.
  player().set_avatar({ time: 60, type: '2' })
  player().user_avatar = 'gtou'
  expect(seen()).toEqual(['shps', '1'])
  fronts.cs_data({ t: OZ_NETS.CS_CHANGE_TOUXIANG, avatar_id: 102 })
  clock.step(1000)
  expect(seen()).toEqual(['shps', 102])
  // Longer than the 60 seconds of the fate, so that its timer has run and 102 is back on top.
  clock.step(63_000)
  expect([...seen(), player().avatime_over]).toEqual([102, '', 0])
  player().user_avatar = 'gtou'
  player().user_avatar = 101
  expect(seen()).toEqual([101, ''])
})

test('a timed thing ends: whoever wears it shows what everybody has', () => {
  player().addAvatar(itemtype.HICON, 105)
  player().addAvatar(itemtype.TITLE, 406)
  clock.step(10 * DAY * 1000)
  // Winning the title again on day 10 adds nothing: it still ends on day 30, which is 20 days from
  // then.
  player().addAvatar(itemtype.TITLE, 406)
  Object.assign(player(), { user_avatar: 105 })
  expect([
    player().is_has_avatar(105),
    player()
      .owned_looks(3)
      .find(({ id }) => id === 406)?.end,
  ]).toEqual([true, server_clock.s_time + 20 * DAY])
  // The 5 seconds more let the timers run after the end has passed.
  clock.step(20 * DAY * 1000 + 5000)
  expect([player().is_has_avatar(105), Number(player().user_avatar), player().user_title]).toEqual([false, 1, 0])
  expect(page.floats()).toContain('头像【七年雨】已到期')
})

test('a timed title ends a month after the time that the server tells', () => {
  const time = server_clock.s_time - DAY
  player().onGetAvatar({ ex_avatar: [1], title_info: [{ title_id: 406, is_can: 0, time }] })
  expect(player().ex_title).toEqual([{ title_id: 406, is_can: 0, end: time + MONTH }])
})

test('a title that has ended can be won again', () => {
  // This title ended a day ago. The new month counts from now, and the old row is replaced, not
  // kept beside the new one.
  const title_info = [{ title_id: 406, is_can: 0, time: server_clock.s_time - MONTH - DAY }]
  page.server.by_hand({ CS_TOUXIANG_INFO: { ex_avatar: [1], title_info } })
  ask({ t: OZ_NETS.CS_TOUXIANG_INFO })
  player().addAvatar(itemtype.TITLE, 406)
  expect(player().owned_looks(3)).toEqual([{ id: 406, end: server_clock.s_time + MONTH }])
})

test('who wins the same avatar in another hand game has it for a further week', () => {
  const first_won: Record<number, number> = {}
  const prizes = () => player().ex_avatar.filter(({ end }) => end)
  // Adds up the time from each avatar's first win to its end. Four wins of a week make 4: two
  // avatars have one week each, the third has two. Rounding absorbs the seconds that requests
  // take.
  const weeks = () =>
    Math.round(prizes().reduce((sum, { avatar_id, end }) => sum + end - (first_won[avatar_id] ?? 0), 0) / (7 * DAY))
  // There are three such avatars, so that one of them comes twice.
  for (let day = 0; day < 4; day++) {
    ask({ t: OZ_NETS.CS_JZSZ_RANK, secret: DUEL_CHANNEL })
    const { user_id: to_id = 0, id = 0 } = retrv('UnionProxy').lingtu_zl_rank.can_get[0] ?? {}
    ask({ t: OZ_NETS.CS_JZSZ_RECV, secret: DUEL_CHANNEL, to_id, id, to_sci: 1 })
    // Keeps the time of the first win, so that a repeated avatar counts with both its weeks.
    for (const { avatar_id } of prizes()) first_won[avatar_id] ??= server_clock.s_time
    clock.step(DAY * 1000)
  }
  expect(weeks()).toBe(4)
  // The server's own list must agree with what the client has reckoned.
  ask({ t: OZ_NETS.CS_TOUXIANG_INFO })
  expect(weeks()).toBe(4)
})

test('the avatars of a bond end with it, and those of nobody else', () => {
  Object.assign(player(), { ex_avatar: [2059, 2060, 102].map((avatar_id) => ({ avatar_id, end: 0 })) })
  // She wears one of the pair, so its end must also put the plain avatar back.
  player().user_avatar = 2059
  player().gepao_limit_avatar()
  expect([player().ex_avatar, player().user_avatar]).toEqual([[{ avatar_id: 102, end: 0 }], '1'])
  expect(page.floats()).toEqual(['情缘头像【同袍·执伞】与【同袍·提灯】已失效'])
})

test('what made her stronger and is gone is told once a login', async () => {
  const key = `txc${page.server.world.players[0]?.user_id}`
  expect([await player().check_tx_change(), storage.get(key)]).toEqual([false, ''])
  storage.set(key, '105|102|9999')
  // The calls run one after the other, so the second finds the loss already told. Of the three
  // stored ids only 105 is named as lost.
  expect([await player().check_tx_change(), await player().check_tx_change()]).toEqual([true, false])
  expect(page.bodies(OZ_NOTICE.POP_VIEW)).toEqual([{ name: 'XSTXAlert', param: { key, darr: [105], add_avatar: [] } }])
})

test('nothing counts as lost before the server has told what she owns; then the home screen asks again', async () => {
  // A second start without the request that `beforeEach` makes, so that what she owns is still
  // unknown. The stored ids must survive the check, or the loss could never be told later.
  page = play()
  const key = `txc${page.server.world.players[0]?.user_id}`
  storage.set(key, '105')
  expect([await player().check_tx_change(), storage.get(key)]).toEqual([false, '105'])
  fronts.cs_data({ t: OZ_NETS.CS_TOUXIANG_INFO })
  clock.step(1000)
  expect(page.bodies(OZ_NOTICE.CHECK_MAIN_ALERT)).toHaveLength(1)
  expect(await player().check_tx_change()).toBe(true)
})

// The wait is three full days: an hour less gives only a floating text, exactly three days opens a
// view. Which one depends on whether `gai_num` leaves her a card.
test.each([
  ['2 days and 23 hours ago', 3 * DAY - 3600, 2, undefined],
  ['3 days ago', 3 * DAY, 2, 'XGSRenamePop'],
  ['3 days ago, without a card', 3 * DAY, 0, 'BuyAlertView'],
])('a name taken %s', (_, ago, gai_num, opens) => {
  retrv('XGSProxy').init_oldName({ gai_num, old_name: [], time: server_clock.s_time - ago })
  expect([
    page.bodies(OZ_NOTICE.POP_VIEW).map((body) => (body as { name: string }).name)[0],
    page.floats().length,
  ]).toEqual([opens, Number(!opens)])
})

test('each hour of healing that has begun is paid', () => {
  // 3601 seconds are just over one hour, so ceil gives 2 and the price is 20. Negative time counts
  // as 0.
  expect([3600, 3601, 0, -5].map(healing_price)).toEqual([10, 20, 0, 0])
})

test.each([
  ['accepted', 1, '新', '新'],
  ['accepted without its text', 9, undefined, '旧'],
  ['refused', 0, '新', '旧'],
  ['too soon', 2, '新', '旧'],
] as const)('a signature that is %s', (_, state, qianming, kept) => {
  player().own_info = { user_id: 1, name: '', sid: 1, avatar: 1, level: 1, vip: 0, qianming: '旧' }
  // Without a text the field is left out altogether, as spreading undefined adds nothing.
  player().qianming_cb({ state, ...(qianming && { qianming }) } as never)
  expect(player().own_info?.qianming).toBe(kept)
})
