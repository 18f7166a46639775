/*
 * Tests the game server, partly through the real client, whose http.send is led straight to it,
 * and partly by posting forms with ask(). Before each test a new server and page are set up and
 * member m1 logs in. The handlers given to fresh_page fill bought and totals, so a test can
 * compare what the client was told with what the server's world holds. Time passes only when a
 * test steps the clock.
 */
import { beforeEach, expect, test } from 'vitest'
import { find_proxy, register_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { RET } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fresh_page, left_over } from '#core/testing'
import { clock } from '#engine/clock'
import { game_proxy } from '#player/state/GameProxy'
import { direct } from './direct'
import { type Fault, KINDS } from './faults'
import { GameServer } from './GameServer'
import { purse } from './handlers/purse'
import { play } from './playing'
import { by_rules } from './rows'
import { World } from './World'

const MINUTE = 60_000
const SILVER = { t: OZ_NETS.CS_BUY_DJS }

let server: GameServer
/**
 * Counts good answers that reached the client, whereas made() counts what the server has charged.
 * An answer that was handled twice would show here as 2.
 */
let bought: number
/** Her gold before she buys anything. */
let gold: number
/** What the client believes to own. */
let totals: Record<string, number>

beforeEach(() => {
  server = new GameServer(new World())
  ;[bought, totals] = [0, {}]
  fresh_page([
    {
      // The key from this answer has to be in Main before user info is asked for, or the server
      // replies with 99. Hence the step of the clock between the two requests.
      [OZ_NETS.SC_SERVER_INFO]: ({ server_list, key }) => {
        Object.assign(Main, { SER_ID: server_list[0]?.id, MEMBEK_ID: key })
      },
      [OZ_NETS.SC_DATA_CURRENCY]: (item) => Object.assign(totals, item.totals),
      [OZ_NETS.SC_BUY_DJS]: ({ state }) => {
        bought += Number(state === 1)
      },
    },
  ])
  http.send = direct(server)
  Main.MEMBER_ID = 'm1'
  cs_data({ t: OZ_NETS.CS_SERVER_INFO })
  clock.step(1000)
  cs_data({ t: OZ_NETS.CS_USER_INFO })
  clock.step(1000)
  // Read last, since gold_left() gives 0 as long as the account has no player.
  gold = gold_left()
})

const gold_left = () => {
  const player = server.world.account('m1').players[1]
  return (player && purse(player)[itemtype.YBAO]) ?? 0
}

/** Purchases that the server has carried out. */
const made = () => (gold - gold_left()) / 20

/** A fault, how many sendings it spoils, and whether the player gets her silver without another tap. */
const CASES: [Fault, times: number, arrives: boolean][] = [
  ...KINDS.filter((kind) => kind !== 'login').map((kind) => [kind, 1, true] as [Fault, number, boolean]),
  ...[
    ['login', 1, false] as [Fault, number, boolean],
    ...[-1, 2, 9].map((ret) => [ret, 1, false] as [Fault, number, boolean]),
    [RET.repeat, 1, true] as [Fault, number, boolean],
  ],
  ...(['lost', 'silent', 'cut', '500', 'half'] as const).map((kind) => [kind, 3, false] as [Fault, number, boolean]),
]

test.each(CASES)(
  'a purchase with the fault "%s" x %i happens at most once, and another tap brings what she has paid for',
  (kind, times, arrives) => {
    // The fault strikes the next sendings of this message, so with 3 the client's repeats are hit
    // too.
    server.faults.add(SILVER.t, kind, times)
    cs_data(SILVER)
    // Long enough for the slowest faults, whose answers come after 27 or 30 seconds, and for
    // repeats.
    clock.step(2 * MINUTE)
    // Zero is allowed, as some faults keep the request from being carried out. With 20 gold gone,
    // made() is 1.
    expect(made()).toBeLessThanOrEqual(1)
    expect(bought).toBe(Number(arrives))
    expect(left_over()).toEqual([])

    // The login fault changes the key on the server; without the new one the second tap would be
    // refused too.
    Main.MEMBEK_ID = server.world.account('m1').key
    cs_data(SILVER)
    clock.step(2 * MINUTE)
    // If the first purchase arrived, the second tap makes two. If it did not, the sum must be one,
    // even where the server had already charged her: the tap then brings that purchase and takes
    // no more gold.
    expect([made(), bought]).toEqual([Number(arrives) + 1, Number(arrives) + 1])
    expect(totals[itemtype.YBAO]).toBe(gold_left())
    expect(left_over()).toEqual([])
  },
)

test('of a batch each message succeeds or fails by itself; what nobody answers is noted', () => {
  const heard: unknown[] = []
  // Reads the raw reply on its way to the client, then passes it on unchanged.
  http.send = (ask, done) =>
    direct(server)(ask, (text) => {
      heard.push(
        JSON.parse(text ?? '{}').data[0].data.map(({ ret, data }: { ret: number; data: object }) => [ret, data]),
      )
      done(text)
    })
  server.faults.add(OZ_NETS.CS_MAIL_INFO, -1)
  // Message ids and their fields belong together by position. The server asks for a fault for each
  // id, so the -1 strikes the first and leaves the second alone.
  cs_data({ pt: [OZ_NETS.CS_MAIL_INFO, '31999'], ps: [{}, {}] })
  clock.step(1000)
  expect(heard).toEqual([
    [
      [-1, { t: OZ_NETS.CS_MAIL_INFO }],
      [0, [{ t: '31999', state: 0 }]],
    ],
  ])
  expect([...server.unknown]).toEqual(['31999'])
})

test('rules of the client find neither its state nor its texts on the server', () => {
  Lang.yh001 = 'text'
  register_proxy('GameProxy', game_proxy())
  // Inside by_rules() both are hidden; the line after it shows that they are back once it has
  // returned.
  expect(by_rules(() => [Lang.yh001, find_proxy('GameProxy')])).toEqual([undefined, undefined])
  expect([Lang.yh001, find_proxy('GameProxy')]).toEqual(['text', expect.anything()])
})

/**
 * Posts a form without the client. Given fields come last and so replace the defaults, which is
 * how a test sends another key or sid. A sending without an answer gives an empty object.
 */
const ask = (member_id: string, t: string, fields: object = {}) => {
  const form = { t, member_id, key: server.world.account(member_id).key, sid: 1, ...fields }
  const outcome = server.answer(
    `${new URLSearchParams(Object.entries(form).map(([name, each]) => [name, String(each)]))}`,
  )
  return JSON.parse(typeof outcome === 'object' ? outcome.text : '{}')
}

test('who plays on another device plays there alone, and the older page is told why', () => {
  const log_in = (key: string): string => ask('m1', OZ_NETS.CS_SERVER_INFO, { key }).data[0].key
  const look = (key: string): number => ask('m1', OZ_NETS.CS_USER_INFO, { key }).ret
  // The server replaces the device's key by one of its own, but goes on accepting both until
  // another device logs in.
  const older = log_in('phone')
  // The start screen may ask again, and so may the host log her in.
  expect([log_in(older), look(older), look('phone')]).toEqual([older, 0, 0])
  const newer = log_in('tablet')
  // 99 is the refusal for a key that is no longer good; both keys of the phone get it.
  expect([older, 'phone', newer, 'tablet'].map(look)).toEqual([99, 99, 0, 0])
})

// Names that could be mistaken for members of an object, break a form or a key, or look like a
// special kind of name with numbers that are far too large.
test.each([
  ...['__proto__', 'constructor', 'toString', '云 初&=#', '100%', '"<b>', 'a|b,c', '0051', '😀'.repeat(500)],
  ...['act', 'act0', 'act999999', 'act222_h99999999999999', `act${'9'.repeat(400)}`],
])('a member may be called %s', (name) => {
  let saved = ''
  const write = (text: string): void => {
    saved = text
  }
  // The second round starts from what the first has saved, and must find the same single player
  // instead of making another.
  for (let start = 0; start < 2; start++) {
    server = new GameServer(new World({ read: () => saved, write }))
    ask(name, OZ_NETS.CS_SERVER_INFO)
    expect(ask(name, OZ_NETS.CS_USER_INFO).data[0].state).toBe(1)
    expect(server.world.players.map(({ user_id }) => user_id)).toEqual([101])
  }
  play(name)
  expect([Main.USER_ID, retrv('GameProxy').user_lv > 1]).toEqual([101, true])
})

// "51", "051" and "5.1e1" are the same number, so such a record would name one item twice. The
// others are names that any plain object seems to have.
test.each([
  [OZ_NETS.CS_BAOCHEN_FJ, { equip_data: '{"51":1,"051":1}' }],
  [OZ_NETS.CS_BAOCHEN_FJ, { equip_data: '{"51":1,"5.1e1":1}' }],
  [OZ_NETS.CS_HJ_UP, { heji_id: '__proto__' }],
  [OZ_NETS.CS_HJ_CZ, { heji_id: 'constructor' }],
  [OZ_NETS.CS_PUSH_TISHI, { msg: 'a|__proto__', type: '1|1' }],
  [OZ_NETS.CS_USER_INFO, { sid: '__proto__' }],
])('%s with %j is carried out for nobody', (t, fields) => {
  // A handler that throws something unexpected ends in -1, so a ret above 0 proves a deliberate
  // refusal, not a crash.
  expect(ask('m1', t, fields).ret).toBeGreaterThan(0)
})
