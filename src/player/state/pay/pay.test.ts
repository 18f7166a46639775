/*
 * Plays whole purchases against the development server, with a stubbed host and shell that write
 * down the bills they get. A test usually sets a channel with on, orders with buy, lets the server
 * learn of the money with report, and wakes the game with host_says; gained then tells how much
 * gold has come. Payment and the news of it are separate steps, so tests can delay, repeat or
 * leave out either. Time moves by the clock alone, so a reply needs a step before it can be
 * checked.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { channel_here } from '#core/config/tags'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { addPhoneListener } from '#core/host/AppNativeTool'
import { CALL_GAME_MSG } from '#core/host/messages'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { CHANNELS, OZ_TAG } from '#core/names/tags'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { read_table } from '#dev/content/source'
import { orders, report_paid } from '#dev/server/orders'
import { ask, enter_game, open_page, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { coin_order, plain_order } from './outcomes'

/** 300 gold for 30, and as much again the first time. */
const POUCH = 3
/** 880 gold and more for 88. */
const MONTHLY_PACK = 11
/** 680 gold and more for 68. */
const PACK = { charge: 4, id: 17_004 }

/**
 * Both are set by start; gained compares with the gold that the role had at that moment, so a test
 * that changes the role must call start again.
 */
let page: Playing
let before: number
/** What the host and the shell were given. */
let bills: [to: string, bill: unknown][]

/**
 * Bills come as objects, as JSON text or as bare values such as 68 or 'ios_3'. Text that opens
 * with a brace is parsed, and the rest stays as it is.
 */
const read = (bill: unknown): unknown => (String(bill).startsWith('{') ? JSON.parse(String(bill)) : bill)
const gained = (): number => Number(retrv('DataProxy').ud_dia) - before
/**
 * Stands for the money reaching the server. Orders are numbered from 1 in the order they are
 * placed, so report(2) pays o2; the game itself is not told.
 */
const report = (order: number): boolean => report_paid(page.server.world, `order_id=o${order}`)

function start(member: string): void {
  page = play(member)
  before = Number(retrv('DataProxy').ud_dia)
}

function on(OZTag: string, more: object = {}): void {
  Object.assign(AppConfig, { OZTag, ...more })
}

/**
 * The half second lets the order go out and its reply come back. A test that wants the order still
 * under way sends the notice by itself.
 */
function buy(id: number, pack?: number): void {
  notice(OZ_NOTICE.CHECK_RECHARGE, id, pack)
  clock.step(500)
}

/**
 * Passes on what a host would say, then gives the game half a second to ask the server and take
 * the answer.
 */
function host_says(message: string): void {
  CALL_GAME_MSG(message)
  clock.step(500)
}

beforeEach(() => {
  bills = []
  // The stubs read the variable bills when they are called, so a test may put a new array there
  // and still collect what follows.
  for (const name of ['ptest_pay', 'pay']) vi.stubGlobal(name, (bill: unknown) => bills.push([name, read(bill)]))
  vi.stubGlobal('oz_shell', {
    // Other calls to the shell are dropped, so that bills holds nothing but payments.
    call: (name: string, text: string) => name === 'payProducts' && bills.push(['shell', read(text)]),
  })
  start('m1')
  on(OZ_TAG.PF_4399)
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const phone = { GamePlatform: 'phone' }

// Each row gives a channel, its build, who is asked first and some fields of the bill. Amounts
// differ by channel for the same 68: VIVO_WD gets 100 * 68 = 6800, HUAWEI_WD the text '68.00', and
// others the plain number. The extras '101|0' are the user's id and the answer of isKq.
test.each([
  ['PF_4399', {}, 'ptest_pay', { order_id: 'o1', num: 68, rid: 4, subject: '一袖流萤礼', cg_goods_id: null }],
  ['PF_KUNYOU', {}, 'ptest_pay', { num: 68, cg_goods_id: 'ky_4' }],
  ['MIGU_H5', {}, 'ptest_pay', { order_id: 'o1', num: 68 }],
  ['PF_QQ_GAME', {}, 'ptest_pay', { order_id: 'o1', num: 68 }],
  ['PF_KS_GAME', {}, 'ptest_pay', { order_id: 'o1', user_id: 101, serverid: 1 }],
  ['PF_HYKB_GAME', {}, 'ptest_pay', { orderId: 'o1', id: PACK.id, price: 68, SER_ID: 1 }],
  ['PF_WX_GAME', { IsIOS: true }, 'pay', { money: 68, libao: '17004', id: 4 }],
  ['OZHL_H5', {}, 'shell', { orderID: 'o1', amount: 68, goodsID: 4, extras: '101|0' }],
  ['VIVO_WD', phone, 'shell', { order_id: 'o1', order_amount: 6800, product_id: 4 }],
  ['HUAWEI_WD', phone, 'shell', { orderId: 'o1', id: PACK.id, price: '68.00', recharge_key: 'ios_4' }],
  ['UC_WD', phone, 'shell', { order_id: 'o1', price: 68, callback_info: '101|0' }],
  ['MMY_WD', phone, 'shell', { price: 68, sign: '"sign-o1"' }],
  ['MI_WD', phone, 'shell', { orderId: 'o1', price: 68, level: 36 }],
  ['QIHOO_WD', phone, 'shell', { order_id: 'o1', price: 68 }],
  ['HULUXIA_WD', phone, 'shell', { order_id: 'o1', price: 68, cpUserInfo: 101 }],
  ['HONOR_WD', phone, 'shell', { cpOrderID: 'o1', price: 6800, android_channel_payInfo: 'goods_4' }],
  ['IMGO_WD', phone, 'shell', { cpOrderID: 'o1', price: 6800 }],
  ['PF_4399', { ...phone, GameLanguage: OZ_TAG.GT_LAN_K }, 'shell', { cpOrderID: 'o1', payKey: 'sdk_4' }],
  ['PF_YYB_AS', phone, 'shell', { id: 4, price: 680, balance: 999_999 }],
] as const)('%s is asked for the price of the pack, and nothing is given yet', (tag, build, to, bill) => {
  vi.spyOn(AppConfig, 'TestSer', 'get').mockReturnValue(false)
  on(OZ_TAG[tag], build)
  buy(PACK.charge, PACK.id)
  // The first bill alone is compared, since OZHL_H5 sends one to the shell and then another to the
  // host.
  expect(bills[0]).toMatchObject([to, bill])
  // The host speaks of a payment, but report was not called, so the server has no money and must
  // give nothing.
  host_says('ozfs')
  expect(gained()).toBe(0)
})

test('crossing orders keep their prices, and doubled reports credit each once', () => {
  // No step of the clock follows, so this order is still under way when the next one is placed. A
  // price kept as "the latest purchase" would then give both bills the same sum.
  notice(OZ_NOTICE.CHECK_RECHARGE, PACK.charge, PACK.id)
  buy(POUCH)
  expect(bills).toMatchObject([68, 30].map((num) => ['ptest_pay', { num }]))
  // The later order is paid first, and both are reported twice, so a credit that counted reports
  // instead of orders would show.
  for (const order of [2, 1, 2, 1]) {
    report(order)
    host_says('ozfs')
  }
  // The pack brings 680 and the pouch 300 doubled to 600. What she has paid in all grows by 980,
  // ten for each of the 68 + 30.
  expect([gained(), retrv('GameProxy').user_payall]).toEqual([680 + 600, 3480 + 980])
  buy(POUCH)
  report(3)
  host_says('ozfs')
  // The doubling was for the first time, so the second pouch adds just 300.
  expect(gained()).toBe(680 + 600 + 300)
})

test('a pack that changes with the month brings what it holds', () => {
  buy(MONTHLY_PACK)
  report(1)
  host_says('ozfs')
  expect(gained()).toBe(880)
})

test('a build that takes every order for settled is given nothing until the server has the money', () => {
  notice(OZ_NOTICE.CHECK_RECHARGE, POUCH)
  // The tag changes after the order is asked for and before the clock moves, so the reply is
  // handled under 'dev', where no bill is sent.
  on('dev')
  clock.step(10_000)
  expect([bills, gained()]).toEqual([[], 0])
  // Ten seconds without money gave nothing; from here the server has it, and the next message
  // brings the 600.
  report(1)
  host_says('ozfs')
  expect(gained()).toBe(600)
})

// Each case has something happen before the server learns of the payment and something after it.
// The first is told too early, the second comes back to the main screen without being told, and
// the third depends on the passing of time alone.
test.each([
  ['the server hears of it late', () => host_says('ozfs'), () => clock.step(6000)],
  ['the game is not told', () => {}, () => notice(OZ_NOTICE.MAIN_SHOW)],
  ['nobody says anything and she takes minutes to pay', () => clock.step(400_000), () => clock.step(600_000)],
])('a payment arrives although %s', (_, first, then) => {
  buy(POUCH)
  first()
  report(1)
  then()
  // Leaves time for a second credit as well, so the 600 also shows that the order was counted
  // once.
  clock.step(100_000)
  expect(gained()).toBe(600)
})

test('on iOS one purchase is open at a time, and its receipt counts once', () => {
  on(OZ_TAG.QV_WD, { ...phone, IsIOS: true })
  const player = retrv('GameProxy')
  buy(POUCH)
  buy(POUCH)
  // The second order gets the message that the last one is still being dealt with, and no second
  // bill reaches the shell.
  expect([bills, page.floats()]).toEqual([[['shell', 'ios_3']], ['正在处理上一笔订单，请稍候']])
  // A forged receipt must bring nothing and must not spoil the true one after it; the true one,
  // sent again, leaves the gain at 600.
  for (const receipt of ['forged', 'receipt-ios_3', 'receipt-ios_3']) {
    player.ios_check_purchase('ios_3', receipt, 't1')
    clock.step(1000)
    expect(gained()).toBe(receipt === 'forged' ? 0 : 600)
  }
})

test('what she has bought in the App Store waits while another role is played, and is hers when she comes back', () => {
  // Collects the transactions that the game tells the shell to finish. A purchase that is not yet
  // credited to its buyer must not appear here.
  const finished: string[] = []
  const shell = { call: (name: string, text: string) => name === 'finishPurchase' && finished.push(text) }
  vi.stubGlobal('oz_shell', shell)
  on(OZ_TAG.QV_WD, { ...phone, IsIOS: true })
  buy(POUCH)
  // Taken before another page is opened, so that the later pages can be given the same storage and
  // remember what this one kept.
  const device = localStorage
  const reported_to = (member: string) => {
    page = open_page(page.server)
    vi.stubGlobal('localStorage', device)
    enter_game(member)
    page.hush()
    // The store reports the purchase twice on each visit, so that an alert shown per report would
    // be counted twice.
    for (let time = 0; time < 2; time++) {
      retrv('GameProxy').ios_check_purchase('ios_3', 'receipt-ios_3', 't1')
      clock.step(1000)
    }
    return [finished, page.bodies('POP_VIEW').filter(({ name }) => name === 'AlertView').length]
  }
  // The other role finishes nothing. She is alerted once for two reports, and not again on her
  // next visit, although the page is new.
  expect([reported_to('old1'), reported_to('old1')]).toEqual([
    [[], 1],
    [[], 0],
  ])
  // Back with the buyer, both reports finish t1, yet the gold comes once: 600 and not 1200.
  expect(reported_to('m1')).toEqual([['t1', 't1'], 0])
  expect(gained()).toBe(600)
})

test('what the store reports once, as the app starts, is credited to the role that then plays', () => {
  on(OZ_TAG.QV_WD, { ...phone, IsIOS: true })
  buy(POUCH)
  const { server } = open_page(page.server)
  on(OZ_TAG.QV_WD, phone)
  addPhoneListener()
  const shell = Reflect.get(globalThis, 'oz_shell_call') as (name: string, text: string) => void
  // Product, receipt and transaction are split by bars. The report comes ten seconds before
  // anybody enters the game and is not repeated, so it has to be kept until then.
  shell('iosPurchaseCallBack', 'ios_3|receipt-ios_3|t1')
  clock.step(10_000)
  enter_game('m1')
  clock.step(5000)
  expect(orders(server.world)).toMatchObject([{ transaction: 't1', state: 'credited' }])
  expect(gained()).toBe(600)
})

test('a receipt that the server cannot deal with goes again until it can, and nobody is told of each time', () => {
  on(OZ_TAG.QV_WD, { ...phone, IsIOS: true })
  buy(POUCH)
  page.hush()
  // Three answers with state -1 and then one silence; what is sent after these four meets a server
  // that works.
  page.server.faults.add(OZ_NETS.CS_IOS_RECEIPT, -1, 3)
  page.server.faults.add(OZ_NETS.CS_IOS_RECEIPT, 'silent')
  for (const minutes of [1, 3]) {
    // The store reports it again, too.
    retrv('GameProxy').ios_check_purchase('ios_3', 'receipt-ios_3', 't1')
    clock.step(minutes * 60_000)
  }
  // No further report comes from the store from here on, so the game must send the receipt again
  // by itself.
  clock.sleep(660_000)
  clock.step(120_000)
  expect([gained(), page.bodies(OZ_NOTICE.SHOW_TOP_UI)]).toEqual([600, []])
  // Five in all: three refused, one unanswered and the one that was credited. The reports of the
  // store added none, and none followed the credit.
  expect(page.sent(OZ_NETS.CS_IOS_RECEIPT)).toHaveLength(5)
})

test('a store that stays silent holds up the next purchase for a minute', () => {
  on(OZ_TAG.QV_WD, { ...phone, IsIOS: true })
  buy(POUCH)
  // A minute passes with no word from the store; the same purchase made at once would be held
  // back, as the test of one open purchase shows.
  clock.step(60_000)
  buy(POUCH)
  expect(bills).toHaveLength(2)
})

/** The next order of that kind meets a purse of the platform's coins that does not cover it. */
function lacks_coins(t: string, state: number, more: object): void {
  // Only the data of the reply is replaced, so it still arrives as the answer to the request that
  // was sent.
  page.server.faults.add(t, (reply) => ({ ...reply, data: { t, state, ...more } }))
}

test('once she has topped up the coins, what lacked them is ordered again, and nothing that is paid', () => {
  on(OZ_TAG.PF_WANBA)
  // Meant for the pack, which is ordered first; the pouch after it gets the server's true answer.
  lacks_coins(OZ_NETS.CS_RECHARGE, plain_order.uncollected, { cost: 68 })
  buy(PACK.charge, PACK.id)
  buy(POUCH)
  // The first message orders the pack again. The second finds nothing that lacks coins, so the
  // requests stay at three and the pouch is not repeated.
  host_says('wbbuy')
  host_says('wbbuy')
  // The cost in the reply goes to the host as a bare number, not as a bill with fields.
  expect(bills).toEqual([['ptest_pay', 68]])
  expect(page.sent(OZ_NETS.CS_RECHARGE).map(({ item_id, rid, libao }) => [item_id, rid, libao])).toEqual([
    ['wb_4a', '4', '17004'],
    ['wb_3a', '3', ''],
    ['wb_4a', '4', '17004'],
  ])
})

test('a pack stays a pack when the coins of the store did not suffice at first', () => {
  on(OZ_TAG.PF_YYB_AS, phone)
  lacks_coins(OZ_NETS.CS_YYB_RECHARGE, coin_order.uncollected, { balance: 0 })
  buy(PACK.charge, PACK.id)
  // The message names the charge, 4, and not the pack. The repeated order must still carry
  // '17004', and the second message must add no third request.
  for (let time = 0; time < 2; time++) host_says(JSON.stringify({ type: 'midas', id: PACK.charge }))
  expect(page.sent(OZ_NETS.CS_YYB_RECHARGE).map(({ id, libao }) => [id, libao])).toEqual([
    ['0', '17004'],
    ['0', '17004'],
  ])
})

/** What only an app can sell, and what is not sold at all. */
const NOT_ON_PAGES = ['QV_WD', 'PF_YYB_AS', 'WANBA_WD', 'PF_WANBAG2']

test('every channel sells on a plain web page, and none takes an order where nobody can take the money', () => {
  // Without a shell the host's ptest_pay and pay are what is left to take the money.
  vi.stubGlobal('oz_shell', undefined)
  vi.spyOn(AppConfig, 'TestSer', 'get').mockReturnValue(false)
  retrv('DataProxy').set_currency(itemtype.XGB, 0)
  // Tells whether an order leads anywhere on this channel: to the choice of payment, to a bill, or
  // to a server that settles it itself. Coins are left out of the last, as a settled coin order
  // still needs a purse.
  const hears = (OZTag: string): boolean => {
    on(OZTag)
    bills = []
    page.hush()
    buy(POUCH)
    const chooses = page.bodies(OZ_NOTICE.POP_VIEW).some(({ name }) => name === 'AppPayAlert')
    const { bill, order } = channel_here()
    return chooses || bills.length > 0 || (bill === 'settled' && order !== 'coins')
  }
  const silent = () => Object.entries(CHANNELS).flatMap(([name, { tag }]) => (hears(tag) ? [] : name))
  expect(silent().toSorted()).toEqual(NOT_ON_PAGES.toSorted())
  // With the host's function gone too, has_till finds nobody on the four channels below.
  vi.stubGlobal('ptest_pay', undefined)
  // Counted beforehand, because the round over all channels has left orders of its own; the number
  // must not grow.
  const { length } = orders(page.server.world)
  for (const tag of [OZ_TAG.VIVO_WD, OZ_TAG.PF_4399, OZ_TAG.TAP_WD, OZ_TAG.QV_WD]) {
    expect(hears(tag)).toBe(false)
    expect(page.floats()).toEqual(['充值服务暂未开放，如需帮助请联系客服'])
  }
  expect(orders(page.server.world)).toHaveLength(length)
})

test('on iOS nothing is sold, and nobody is sent to the shop, where the platform forbids payment', () => {
  on(OZ_TAG.PF_KS_GAME, { IsIOS: true })
  buy(PACK.charge, PACK.id)
  jumps.offer_zijin()
  expect(page.floats()).toEqual(['充值功能暂未开放', '紫金充值暂未开放'])
  on(OZ_TAG.PF_WX_GAME, { IsIOS: true })
  vi.stubGlobal('shh', true)
  jumps.offer_zijin()
  expect(page.floats().at(-1)).toBe('紫金不足')
  // The messages are all that she gets: no order has reached the server, and no view has opened on
  // either channel.
  expect([orders(page.server.world), page.bodies(OZ_NOTICE.POP_VIEW)]).toEqual([[], []])
})

test('a pack of an event comes with the chosen prizes, and only as often as it may', () => {
  const [player] = page.server.world.players
  // The server counts purchases in this very object, which is why buy_num can be read from it at
  // the end.
  const state = { gift_id: 2, buy_type: 0, buy_num: 0, gift_select: [0, 0] }
  if (player) player.corners.packs = { 2: { day: 0, state } }
  buy(2, 2)
  report(1)
  host_says('ozfs')
  // The first purchase has used up the pack, so this one ends in the message about the limit, and
  // the gold stays at 60.
  buy(2, 2)
  expect([gained(), state.buy_num, page.floats()]).toEqual([60, 1, ['已达到限购次数']])
})

test('a seller who names another price than that of the pack orders nothing', () => {
  // The charge costs 30 and the pack 68, so the two do not belong together.
  buy(POUCH, PACK.id)
  expect(orders(page.server.world)).toEqual([])
})

test.each([
  ['yuan', 'money', OZ_TAG.GT_LAN_CN],
  ['dollars', 'dollar', OZ_TAG.GT_LAN_K],
])('what has no price in %s is not sold', (_, column, GameLanguage) => {
  const [header, ...rows] = read_table('RECHARGE').data
  // The first row names the columns. The chosen one is set to 0 in all the others, so the price is
  // missing in one currency and kept in the other.
  const unpriced = rows.map((row) => row.map((cell, place) => (header[place] === column ? 0 : cell)))
  ApiTool.add_json(JSON.stringify({ data: [header, ...unpriced] }), 'RECHARGE')
  on(OZ_TAG.PF_4399, { GameLanguage })
  buy(POUCH)
  expect([orders(page.server.world), page.floats()]).toEqual([[], ['商品信息不存在']])
})

test('a minor is told what is left of her month', () => {
  start('minor1')
  on(OZ_TAG.PF_4399)
  buy(6)
  // The first order has to be paid before it counts towards the month; after it 2 yuan are left,
  // too little for the pouch at 30.
  report(1)
  buy(POUCH)
  expect(page.bodies(OZ_NOTICE.SHOW_TOP_UI)).toMatchObject([{ param: expect.stringContaining('还可充值2元') }])
})

test('gold for zijin has no bonus, and a weekly pack is sold once', () => {
  for (const id of [POUCH, 10, 10]) {
    fronts.cs_data({ t: OZ_NETS.CS_WX_BUY_YBAO, id })
    clock.step(500)
  }
  // The pouch brings 300 without doubling and the weekly pack 180, its second purchase nothing.
  // Zijin falls by the same 480, from 1205 to 725.
  expect([gained(), retrv('DataProxy').get_currency(itemtype.ZIJIN)]).toEqual([300 + 180, 1205 - 300 - 180])
})

test.each([
  ['PF_WX_GAME', { IsIOS: true }, ['hongdou', 'hongdou'], [[13, 0]]],
  [
    'PF_YYB_AS',
    phone,
    [PACK.charge, PACK.charge, POUCH, POUCH].map((id) => JSON.stringify({ type: 'midas', id })),
    [
      [PACK.charge, PACK.id],
      [POUCH, 0],
    ],
  ],
] as const)('on %s coins are topped up, and each top-up buys its own product, once', (tag, build, reports, bought) => {
  on(OZ_TAG[tag], build)
  // Where two products are expected the pack is ordered first, so each report has to find its own
  // product among two that wait.
  if (bought.length > 1) buy(PACK.charge, PACK.id)
  buy(POUCH)
  for (const report of reports) host_says(report)
  // Each report was made twice, yet each product stands here once, and the pack has kept its 17004
  // beside the charge.
  expect(orders(page.server.world).map(({ id, libao }) => [id, libao])).toEqual(bought)
})

test('the pack of an event is ordered only while that runs, and delivered also when it has ended since', () => {
  start('act222_ending')
  on(OZ_TAG.PF_4399)
  buy(POUCH, 3025)
  // The event ends during this time, so the next pack must not become an order.
  clock.step(100_000)
  buy(PACK.charge, 3026)
  report(1)
  // Asks what has been paid, without a message from the host, so that the credit for the pack of
  // the ended event comes in.
  ask({ t: OZ_NETS.CS_RECHARGE_INFO })
  // Order 3025 alone exists and is credited, with 300 and not the 600 of a first pouch.
  expect([orders(page.server.world).map(({ libao, state }) => [libao, state]), gained()]).toEqual([
    [[3025, 'credited']],
    300,
  ])
})
