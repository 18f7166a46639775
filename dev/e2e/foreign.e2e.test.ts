/*
 * Builds the game, serves it from a local file server and plays it in a browser against a
 * ForeignServer, which lives in the same process as the tests. The file server and the browser are
 * shared, while each test opens its own game server and page and closes both when it finishes. The
 * page learns the address of its game server from the script that channel_js writes. Because the
 * test holds the server's member directly, it can compare what the page shows with what she owns.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { build_game } from '../build'
import { launchChromium } from '../chromium'
import { BuiltGame } from './BuiltGame'
import { plain_files } from './files'
import { channel_js, ForeignServer, LOGIN } from './foreign/ForeignServer'
import type { Habits } from './foreign/habits'

const BUILT = '.cache/foreign'

const files = createServer(plain_files(BUILT, '/'))
/**
 * A function, because the port is known only after listen(0) has let the system choose one.
 */
const page = (): string => `http://127.0.0.1:${(files.address() as AddressInfo).port}/`
let browser: Browser

beforeAll(async () => {
  await build_game(BUILT)
  await new Promise<void>((done) => files.listen(0, '127.0.0.1', done))
  browser = await launchChromium()
})

afterAll(async () => {
  // The browser is undefined when the build or the launch has failed.
  await browser?.close()
  files.close()
})

test.each<[string, Habits]>([
  ['writes plainly', {}],
  [
    'writes numbers as texts, lists as maps, awards as the tables do, and batches by their messages',
    { texts: true, maps: true, awards: true, nulls: true, keyed: true },
  ],
])('a new member plays on a foreign server that %s', async (_, habits) => {
  const server = new ForeignServer(habits)
  const { member } = server
  const address = await server.open()
  onTestFinished(() => server.close())
  const game = await BuiltGame.open(browser, page(), channel_js(address))
  onTestFinished(() => game.page.close())
  /** Both sides say the same of all that she owns. */
  async function agrees(): Promise<void> {
    // The expected counts are taken once and only the page is polled, so the steps before must
    // have reached the server already.
    const owned = member.owned()
    const things = owned.map(([kind, id]) => [kind, id] as const)
    await expect.poll(() => game.owned(things)).toEqual(owned.map(([, , count]) => count))
  }

  await game.tap('活动', '限时')
  await game.sees('满城灯火，等她来猜')
  // What she is given comes over the window, and would take the tap that closes that.
  await game.tap('back_b', '邮件', '迎新', '领取', 'PRewardAlert.ok_b', 'close_b')
  await agrees()
  await game.tap('好友', '申请', '接受', '好友')
  await game.sees('沈眉')
  await game.tap('back_b', '更多', '商店', '百货', 'fresh_b', 'buy_b', 'ok_b', 'PRewardAlert.ok_b', 'close_b')
  await agrees()
  await game.tap('英雄', '石敢+1', 'mn_rect', 'ok1_b', 'ok_b', 'back_b', 'back_b', 'back_b')
  await agrees()
  await game.tap('征战', '继续闯关', 'tzhan_b')
  await game.sees('战斗回放')
  await game.tap('ok_b')
  await game.sees('继续闯关')
  await agrees()

  // The member lives on in the server, so what the page shows afterwards has to match what she had
  // before.
  await game.page.reload()
  await game.tap('close_b', 'start_g')
  await game.sees('邮件')
  await agrees()
  // The filter keeps order and repeats, over both loads of the page. A request sent twice, left
  // out or sent too early makes the lists differ.
  const once = ['CS_CREATE_ROLE', 'CS_MAIL_REWARD', 'CS_SHOP_BUY', 'CS_HERO_UPLV', 'CS_FUBEN_GET_AWARD']
  expect(server.asked.filter((name) => once.includes(name))).toEqual(once)
  expect(server.heard).toContain('OZ_WEB_LOGIN')
  expect(game.faults).toEqual([])
})

const GOLD = 2
/** Takes each bill. */
const TILL = `${LOGIN}, ptest_pay: (bill) => { window.bill = bill }`
const SHELL = `oz_shell: { call: (name, text) => {
  if (name === 'initgame') setTimeout(() => oz_shell_call('ts_initgame', '17$any'))
  if (name === 'payProducts') window.bill = JSON.parse(text)
} }`

test.each([
  ['the page takes the money', TILL],
  ['the shell takes the money', SHELL],
  ['nobody can take the money', LOGIN],
])('gold is bought in the built game where %s, and nobody says that it is paid', async (_, host) => {
  const server = new ForeignServer({})
  const { member } = server
  const address = await server.open()
  onTestFinished(() => server.close())
  const game = await BuiltGame.open(browser, page(), channel_js(address, host))
  onTestFinished(() => game.page.close())
  const gold = async () => (await game.owned([[GOLD, 0]]))[0]

  await game.tap('更多', '商店')
  await game.sees('¥30')
  // TILL and SHELL both contain this text and LOGIN does not, so this branch is the case without a
  // till.
  if (!host.includes('window.bill')) {
    // The line is gone soon after the tap.
    await Promise.all([game.reads('充值服务暂未开放，如需帮助请联系客服'), game.tap('¥30')])
    expect(member.orders).toEqual([])
    return
  }
  await game.tap('¥30')
  const bill = () => game.page.evaluate(() => (globalThis as { bill?: { order_id: string } }).bill)
  await expect.poll(bill).toMatchObject({ order_id: 'order-1' })
  // Crediting changes only the member and sends nothing to the page, so the count is read before
  // it and polled after it.
  const before = Number(await gold())
  member.credit('order-1')
  await expect.poll(gold).toBe(before + 300)
  expect(game.faults).toEqual([])
})
