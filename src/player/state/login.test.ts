/*
 * Plays the login against a simulated page and server, from the host naming a member to the main
 * screen, and then a few replies to a running game. Tests open a page or start a whole game, feed
 * in replies by `notice` or by hand, and step the clock, since requests and retries run on it.
 * What they check is what GameProxy and Main hold afterwards, and which notices the page has
 * heard. Main and AppConfig are shared by all, so a test sets what it needs of them before it
 * acts.
 */
import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade, notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { initgame } from '#core/host/login'
import { Main } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { http } from '#core/net/http'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { branding } from '#core/tools/branding'
import { open_page, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { take_period } from '#ui/login/period'
import { server_entries } from '#ui/login/servers'

let page: Playing

const servers = [1, 2, 3].map((id) => ({ id, name: `S${id}` }))
const role = { user_id: 1, name: 'Lan', level: 3 }
/**
 * The fields come last, so that a test may also replace the list of servers itself.
 */
const list = (fields: object): void => notice(OZ_NETS.SC_SERVER_INFO, { server_list: servers, ...fields })

/** From the page to the choice of a server. */
function arrive(member: string): void {
  // The step lets the login be answered before server 2 is chosen. The hush comes last, so that a
  // test reads only what happens after that choice.
  page = open_page()
  initgame({ id: member })
  clock.step(1000)
  Main.SER_ID = 2
  page.hush()
}

// Her roles are on servers 1 and 2. In the third case server 3 has the newest visit, 99, but no
// role, so 90 wins and gives 2. In the fourth no visit counts and the 7 from before stays, whereas
// a list without `last` gives 0.
test.each([
  ['a server', 2, 2],
  ['nothing', undefined, 0],
  ['the newest visit to a server with a role', { 1: [1, 50], 2: [2, 90], 3: [3, 99] }, 2],
  ['visits to servers without a role', { 3: [3, 99] }, 7],
])('the last server is told as %s', (_, last, expected) => {
  page = open_page()
  const player = retrv('GameProxy')
  player.last_ser = 7
  // For a number or nothing this is false, so that `visits || last` passes `last` on as it is.
  const visits = typeof last === 'object' && Object.values(last).map(([sid, time]) => ({ sid, time }))
  list({ user_info: { 1: role, 2: role }, last: visits || last })
  expect([player.last_ser, OZ_MARK.NEW_ROLE, page.heard[0]?.type]).toEqual([expected, 0, 'StartScreen'])
})

test('a login that the host repeats leaves her the key that the server has given her; a new one of the host counts', () => {
  page = open_page()
  const key_after = (key: string, id: string | number = 7): string => {
    initgame({ id, key })
    clock.step(1000)
    return Main.MEMBEK_ID
  }
  const given = key_after('host')
  expect(given).not.toBe('host')
  // The id 7 comes once as a number and once as text, and must count as the same member. Only a
  // key that differs from the host's last one replaces the server's.
  expect([key_after('host', '7'), key_after('renewed')]).toEqual([given, 'renewed'])
})

test('a host that names member 0 has logged nobody in: no servers are asked for', () => {
  page = open_page()
  initgame({ id: 0 })
  clock.step(1000)
  expect([Main.MEMBER_ID, retrv('GameProxy').serds]).toEqual(['', undefined])
})

test('a review that ends after another member has logged in says nothing of whether she is of age', () => {
  page = open_page()
  const player = retrv('GameProxy')
  let tell = (): void => {}
  http.send = (_, done) => {
    // Holds the answer back, so that the member can change between the request and its reply.
    tell = () => done('{"id_card":2}')
    return { abort() {} }
  }
  Main.MEMBER_ID = 'her'
  list({ id_card: 3 })
  player.sum_game_time(60)
  clock.step(100)
  Main.MEMBER_ID = 'other'
  list({ id_card: 0 })
  tell()
  // The late reply says 2, but the 0 from the second list stays, and no playing time is set for
  // the new member.
  expect([player.id_card, player.zaixian_time]).toEqual([0, undefined])
})

test('an entry of the list that is no server tells when the channel tests', () => {
  page = open_page()
  AppConfig.OZTag = OZ_TAG.MZ_WD
  // The period is in seconds while the clock counts milliseconds; it began 9 seconds ago and ends
  // in 9.
  const period = { begintime: clock.epoch() / 1000 - 9, endtime: clock.epoch() / 1000 + 9, launch_time: 2_000_000_000 }
  list({ server_list: [...servers, { id: -5, apptype: 25, ...period }], user_info: {} })
  take_period()
  // The entry with id -5 sets the notice to 1 but is not offered as a server.
  expect([branding.check_notice(), server_entries().map(({ sid }) => sid)]).toEqual([1, [3, 2, 1]])
})

test('the record of a role that she has chosen need not say whose it is', () => {
  arrive('old1')
  page.server.by_hand({ CS_USER_INFO: { user_lv: 33 } })
  Main.USER_ID = 101
  cs_data({ t: OZ_NETS.CS_USER_INFO })
  clock.step(1000)
  expect([Main.USER_ID, retrv('GameProxy').user_lv]).toEqual([101, 33])
  expect(page.bodies(OZ_NOTICE.SCENE_CHANGE)).toEqual([{ sname: 'MainScreen', param: undefined }])
})

test('a record or list where her role has a text or number leaves that as it was', () => {
  arrive('old1')
  const player = retrv('GameProxy')
  // Copied before the reply, since `player` is the live proxy and would otherwise be compared with
  // itself.
  const { user_name, user_avatar, user_lv } = player
  page.server.by_hand({ CS_USER_INFO: { user_id: 101, user_name: {}, user_avatar: { id: 102 }, user_lv: [33] } })
  cs_data({ t: OZ_NETS.CS_USER_INFO })
  clock.step(1000)
  expect(Main.USER_ID).toBe(101)
  expect(player).toMatchObject({ user_name, user_avatar, user_lv })
})

test('a new member creates a role, under another name when hers is taken', () => {
  arrive('new1')
  expect(OZ_MARK.NEW_ROLE).toBe(2)
  page.server.faults.add(OZ_NETS.CS_CREATE_ROLE, 'silent')
  retrv('GameProxy').create_role()
  clock.step(60_000)
  // An array must match in length too, so the unanswered first request may not leave a second role
  // behind.
  expect(page.server.world.players).toMatchObject([{ sid: 2, user_id: Main.USER_ID }])
  expect(retrv('GameProxy')).toMatchObject({ user_lv: 1, tg_stage_id: 0, coop_sid: 2 })
  expect(page.bodies(OZ_NOTICE.SCENE_CHANGE)).toEqual([{ sname: 'MainScreen', param: undefined }])
})

test('when every name is taken, the player is told after ten', () => {
  arrive('new1')
  // One entry in each list leaves a single name to draw, and another account takes it below, so
  // that each attempt fails.
  Lang.random_name = [['沈'], ['知微']]
  const { world } = page.server
  world.create(world.account('m2'), 1, '沈知微')
  retrv('GameProxy').create_role()
  clock.step(60_000)
  expect([page.sent(OZ_NETS.CS_CREATE_ROLE).length, page.floats()]).toEqual([10, ['名字已被占用，请重新输入']])
})

test('after a creation that was never answered the server list is asked before another one', () => {
  arrive('new1')
  // Three silent requests use up the first call. The role exists on the server all the same, so
  // the second call must find it in the list under server 2 instead of creating another.
  page.server.faults.add(OZ_NETS.CS_CREATE_ROLE, 'silent', 3)
  const player = retrv('GameProxy')
  player.create_role()
  clock.step(100_000)
  player.create_role()
  clock.step(1000)
  expect(Object.keys(player.user_info)).toEqual(['2'])
  expect(page.server.world.players.length).toBe(1)
})

test('somebody who plays has everything that others read', () => {
  play()
  const player: object = retrv('GameProxy')
  expect(player).toMatchObject({
    user_name: '沈知微',
    user_lv: 36,
    day_num: 25,
    normal_fb_stage: 58,
    user_sc: [1, 3, 0],
  })
  expect(retrv('DataProxy')).toMatchObject({ ud_dia: 12_860, ud_coin: 3_680_000, ud_tili: 74 })
  expect(retrv('Acty2Proxy').check_act_open_by_type(537, 2)).toBe(true)
  expect(retrv('DataProxy').get_tishi('mail')).toBe(1)
})

test('a server list in a running game means that another member has logged in', () => {
  play()
  // The scene is what tells a running game from the login, where such a list is expected.
  AppConfig.CURR_SCENE_ID = 'MainScreen'
  const logouts: unknown[] = []
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.GAME_LOGOUT],
    handleNotification: ({ name }) => logouts.push(name),
  })
  list({ t: OZ_NETS.CS_SERVER_INFO })
  expect(logouts.length).toBe(1)
})

test('a namesake of her own server is somebody else', () => {
  page = play()
  const { user_name: name } = retrv('GameProxy')
  // Name and server are the same in both calls, so only the id can decide. The hush keeps the
  // views of one call out of the next.
  const views = (user_id: number) => {
    page.hush()
    notice(OZ_NETS.SC_PLAYER_INFO, { state: 1, info: { user_id, name, sid: Main.SER_ID } })
    return page.bodies(OZ_NOTICE.POP_VIEW).map((opened) => opened.name)
  }
  expect([views(9001), views(Number(Main.USER_ID))]).toEqual([[], ['MyInfoView']])
})
