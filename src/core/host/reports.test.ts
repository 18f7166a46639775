/*
 * Checks which facts about the player leave the page, where they go and what they carry. Before
 * each test the sending is replaced by a recorder and the notices are collected; a test then
 * triggers a report, lets the clock run where time matters, and compares what was posted. The
 * login key goes along to the game server, while the outside service gets none.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { Main } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { http } from '#core/net/http'
import { fresh_page, left_over, stand_in } from '#core/testing'
import { clock } from '#engine/clock'
import { OspreyTools } from './OspreyTools'
import { take_oaid } from './PlayerInfo'
import { TapDbTool } from './TapDbTool'

const page = globalThis as unknown as Record<string, unknown>
const SERVICE = 'https://facts.example'

/** Forms that were posted, with their address in `url`. */
let posted: Record<string, string>[]
let seen: string[]

beforeEach(() => {
  fresh_page()
  OspreyTools.clear_heart()
  ;[posted, seen] = [[], []]
  // Never calls back, so a report of `post_report` stays on its way until its limit of 20 s;
  // `abort` has to exist because ending a report calls it.
  http.send = ({ url, form }) => {
    posted.push({ url, ...Object.fromEntries(new URLSearchParams(form)) })
    return { abort() {} }
  }
  // Listens to every notice, so an empty `seen` proves that the player was told nothing.
  facade.registerMediator({
    listNotificationInterests: () => Object.values(OZ_NOTICE),
    handleNotification: ({ name }) => seen.push(name),
  })
  Object.assign(page, { skuaULLink: SERVICE, skuaULOpen: 1 })
  Object.assign(Main, { MEMBER_ID: 'lan', MEMBEK_ID: 'secret', USER_ID: 101, SER_ID: 2 })
  stand_in('GameProxy', { user_name: 'Lan', user_vip: 3, user_lv: 12, serds: { 2: { apptype: 1 } } })
})

const paths = () => posted.map(({ url = '' }) => url.replace(`${SERVICE}/`, ''))

test('a service that never answers gets no login key, and the player hears nothing of it', () => {
  OspreyTools.uploadUserInfo()
  OspreyTools.uploadUserInfo()
  OspreyTools.uploadUserPurchase(6)
  clock.step(95_000)
  // The second equal call adds no post, and the heartbeat posts three times within the 95 s.
  expect(paths()).toEqual(['api/userInfo.app', 'api/userPurchase.app', ...Array(3).fill('api/userOLTime.app')])
  // Either field would show up here: a post with the `member_id` "lan" and no key would give
  // ['lan'].
  expect(posted.map(({ key, member_id }) => key ?? member_id).filter(Boolean)).toEqual([])
  OspreyTools.clear_heart()
  clock.step(95_000)
  expect([posted.length, seen, left_over()]).toEqual([5, [], []])
})

test('nor does a service under the address of the game server get the key', () => {
  page.skuaULLink = AppConfig.SERVER_ADD('facts')
  OspreyTools.uploadUserPurchase(7)
  expect(posted.map(({ amount, key }) => [amount, key])).toEqual([['7', undefined]])
})

test.each([
  ['is no address', { skuaULLink: 'https://[' }],
  ['is not named', { skuaULLink: '' }],
  ['is not meant for this server', { skuaULOpen: 0 }],
])('nothing is sent when the service %s', (_, options) => {
  Object.assign(page, options)
  OspreyTools.uploadUserInfo()
  expect([posted, seen]).toEqual([[], []])
})

// The first label of the host names the platform; an address without a host gives "ly".
test.each([
  ['https://tovan.palace.com/x/', 'tovan'],
  ['https://wb.palace.net/', 'wb'],
  ['/online/', 'ly'],
])('the game server at %s belongs to the platform "%s"', (server, platform) => {
  AppConfig.server = server
  expect(OspreyTools.getPlatForm()).toBe(platform)
})

test('the game server itself is told with the login, and once', () => {
  take_oaid('o-1')
  take_oaid('o-1')
  expect(posted).toEqual([expect.objectContaining({ oaid: 'o-1', member_id: 'lan', key: 'secret' })])
})

// A `last_zl` other than 0 wins, here 7; else the stored text "5" counts as 5; with nothing stored
// it is `teamzl`, 9.
test.each([
  [{ last_zl: 7, teamzl: 9 }, '5', 7],
  [{ last_zl: 0, teamzl: 9 }, '5', 5],
  [{ last_zl: 0, teamzl: 9 }, '', 9],
])('the role of a channel that wants it, with the power %j or the stored one, "%s"', (hero, stored, power) => {
  const told: Record<string, unknown>[] = []
  page.upload_user_info = (text: string) => told.push(JSON.parse(text))
  localStorage.setItem('team_zl', stored)
  stand_in('HeroProxy', hero)
  stand_in('DataProxy', { get_currency: () => 5 })
  stand_in('Acty2Proxy', { t_register_time: 1 })
  TapDbTool.setUpload(true)
  // Comes before the channel's tag is set, so it must tell nothing: `told` ends with one entry.
  TapDbTool.uploadUserLevel(13)
  AppConfig.OZTag = OZ_TAG.QIHOO_WD
  TapDbTool.uploadUserLevel(14)
  expect(told).toEqual([expect.objectContaining({ type: 'levelUp', roleid: 101, power })])
})
