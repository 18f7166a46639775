/*
 * Plays the tower against the development server: draws, shop, exchanges, awards and prizes. Each
 * test but the last comes in through `visit`, which sets the bag and the payments on the server
 * before the client asks for them, and then compares what the client has counted with what must
 * follow.
 */
import { expect, test } from 'vitest'
import { receive } from '#core/chat/receive'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, OZ_WEB_CONST, WEB_CHAT } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'
import { ask, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'
import { prized_place } from './rules'

const RUN = 5400
const DRAW_COIN = 9596
const SHOP_COIN = 4020
/** Souls of the only hero of the first pool. */
const SOULS = 41_136
const DATA = { t: OZ_NETS.CS_ZHENXING_DATA, act_id: RUN }
const PICK = { t: OZ_NETS.CS_ZHENXING_PICK, pool_type: 0, act_id: RUN }
const HOUR = 3_600_000

const tower = () => retrv('Acty2Proxy')

/** She has come to the tower with these things, and has paid so much for it. */
function visit(who: string, things: Record<number, number>, money = 0) {
  const page = play(who)
  // This changes the server's side only; the requests below bring it to the client.
  for (const player of page.server.world.players) {
    Object.assign(bag(player), things)
    book_payment({ player, now: seconds() }, money)
  }
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, DATA, { t: OZ_NETS.CS_PAY_DATA })
  return page
}

test('a hero comes within two hundred draws, each of which takes one coin', () => {
  visit('act54', { [DRAW_COIN]: 201, [SOULS]: 0 })
  // Kind 110 draws a hundred times and kind 24 ten times. 201 coins pay for the first two requests
  // and leave 1, too few for the third.
  ask({ ...PICK, type: 110 }, { ...PICK, type: 110 }, { ...PICK, type: 24 })
  // Taken before the bag is asked for again, so this is the client's own count; the later number
  // is the server's, and both must be 1. 200 draws at 10 points make 2000.
  const here = [get_item_num(DRAW_COIN), tower().my_num]
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  expect([here, get_item_num(DRAW_COIN)]).toEqual([[1, 2000], 1])
  expect(get_item_num(SOULS)).toBeGreaterThanOrEqual(60)
})

test('the shop sells only to who has brought enough points, and as often as it says', () => {
  // 99 units of money at 10 points each make 990.
  const { server } = visit('act54', { [SHOP_COIN]: 2000 }, 99)
  const buy = (id: number, num: number) => ask({ t: OZ_NETS.CS_ZHENXING_DUIHUAN, id, act_id: RUN, num })
  const souls = 1015
  buy(souls, 1)
  expect(tower().shop_info[souls]).toBeUndefined()
  // One more unit makes 1000 points, and the ware opens.
  for (const player of server.world.players) book_payment({ player, now: seconds() }, 1)
  // Seven are more than may be bought, and the request is refused as a whole; six pass, and then
  // not even one more. Six at 200 coins leave 800 of 2000.
  buy(souls, 7)
  buy(souls, 6)
  buy(souls, 1)
  expect([tower().shop_info[souls], get_item_num(SHOP_COIN)]).toEqual([6, 800])
})

test('an exchange for a VIP level is refused below it; what can be exchanged lights a dot until she has looked', () => {
  visit('act54', { [SHOP_COIN]: 10, [DRAW_COIN]: 0 })
  // The name is spelt out as text, so a change in how dots are named shows here.
  const has_dot = () => !!retrv('DataProxy').get_tishi('acty_xianshi_54_dh')
  expect(has_dot()).toBe(true)
  tower().seen_exchanges()
  expect(has_dot()).toBe(false)
  ask({ t: OZ_NETS.CS_ZHENXING_PDUIHUAN, id: 5401, act_id: RUN, num: 1 })
  expect([get_item_num(DRAW_COIN), get_item_num(SHOP_COIN), tower().zxp_duihuan[5401]]).toEqual([1, 0, 1])
})

test('others who pay bring the server points; her place is told by mail once when the tower is done', () => {
  const { server, sent } = visit('act54_ending', {}, 900)
  // The visit has asked for points already, so the test counts the difference.
  const asked = () => sent(OZ_NETS.CS_PAY_DATA).length
  const before = asked()
  const other = { type: WEB_CHAT.pay, num: 60 }
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, user_id: 9001, other })
  clock.step(1000)
  // One payment by somebody else leads to exactly one new request.
  expect(asked() - before).toBe(1)
  clock.step(HOUR)
  const prizes = () => {
    ask({ t: OZ_NETS.CS_ACTY_INFO })
    return server.world.players.map(({ corners }) => JSON.stringify(corners.mail ?? {}).match(/名列第\d+/g))
  }
  // Asked twice, each time with one match in her mail: a second request brings no second prize.
  expect([prizes(), prizes()]).toEqual([[['名列第1']], [['名列第1']]])
  // What she has reached in time can still be claimed.
  ask({ t: OZ_NETS.CS_PAY_LQ, type: 1, id: 1001, act_id: RUN })
  expect(retrv('ActyProxy').myLog).toEqual([1001])
})

test('only the first twenty places count, and none with fewer than four hundred points', () => {
  play('act54')
  const tiers = ApiTool.getAPINodes('ACTBUILDRANK', { act_id: 5400 }) ?? []
  const placed = ([rank, points]: [number, number]) => prized_place(tiers, rank, points)
  // Place 20 with 400 points just counts; place 21 fails in spite of 9000 points, and place 5
  // fails for a single missing point.
  expect(
    (
      [
        [20, 400],
        [21, 9000],
        [5, 399],
      ] as [number, number][]
    ).map(placed),
  ).toEqual([20, 0, 0])
})
