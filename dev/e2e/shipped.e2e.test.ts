/*
 * Builds the game as it ships and plays it from plain files, with the game server on another port,
 * once for each language. `beforeAll` has to build first and then listen, because the pages need
 * the addresses of both servers. Each test hands those addresses to the page through a replaced
 * `channel.js`, enters the palace by taps, and meanwhile collects errors, tables and chat traffic
 * through listeners. These collections are judged at the end, so the listeners must be attached
 * before the page is opened.
 */
import { readFileSync } from 'node:fs'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Browser, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import type { Tools } from '#core/tools/Tools'
import type { LayerManager } from '#core/views/LayerManager'
import { build_game } from '../build'
import { launchChromium } from '../chromium'
import { ChatServer } from '../server/ChatServer'
import { GameServer } from '../server/GameServer'
import { answer_chat, answer_http, WORDS } from '../server/listen'
import { World } from '../server/World'
import { plain_files } from './files'
import { point_of } from './point_of'

/** What the built game shows of itself in its page. */
declare const oz: { LayerManager: typeof LayerManager; Tools: typeof Tools }

const BUILT = '.cache/shipped'
const FOLDER = '/games/palace/'
const SIZE = { width: 360, height: 720 }

const game = new GameServer(new World())
const files = createServer(plain_files(BUILT, FOLDER))
const server = createServer((request, response) => {
  // Another port is another origin, so without this header the browser would keep the answers from
  // the page.
  response.setHeader('Access-Control-Allow-Origin', '*')
  if (!answer_http(game, request, response)) response.writeHead(404).end()
})
/**
 * The port is known only once the server listens, so this may not be called earlier.
 */
const host = (at: Server): string => `127.0.0.1:${(at.address() as AddressInfo).port}`
let browser: Browser

beforeAll(async () => {
  await build_game(BUILT)
  answer_chat(new ChatServer(), server)
  // Port 0 lets the system pick a free one.
  for (const each of [files, server]) await new Promise<void>((done) => each.listen(0, '127.0.0.1', done))
  browser = await launchChromium()
})

afterAll(async () => {
  await browser?.close()
  for (const each of [files, server]) each.close()
})

/** Taps the part until what should follow is there: a tap on a window that still opens does nothing. */
async function tap(page: Page, part: readonly [string, string], next: () => Promise<unknown>): Promise<void> {
  // While the part is hidden or covered there is no point, and the click is left out. `next` is
  // asked all the same, so a round without a click can still succeed.
  const tried = async (): Promise<unknown> => {
    const point = await page.evaluate(point_of, part)
    if (point) await page.mouse.click(point.x, point.y)
    return next()
  }
  await expect.poll(tried, { interval: 400, message: part.join('.') }).toBeTruthy()
}

test('the build carries the licences of what it ships', () => {
  const licence = (file: string) => readFileSync(`${BUILT}/licenses/${file}`, 'utf8')
  expect(licence('packages.md')).toMatch(/pixi\.js.*\(MIT\)/)
  expect(licence('font.txt')).toContain('SIL OPEN FONT LICENSE')
})

test.each([
  ['zh-cn', '体力', 'palace/json/'],
  ['zh-tw', '體力', 'tw/json/'],
])('the build plays in %s from a folder of plain files, with its server elsewhere', async (language, word, folder) => {
  const page = await browser.newPage({ viewport: SIZE })
  onTestFinished(() => page.close())
  const faults: string[] = []
  const tables: Promise<string>[] = []
  const chat: string[] = []
  page.on('pageerror', (error) => faults.push(String(error)))
  page.on('response', (response) => {
    // Texts of tables are kept for the check of the language, except those whose names begin with
    // `OZLANG`: `json/ITEM.json` would be kept, `json/OZLANG_PALACE.json` not.
    if (!response.ok()) faults.push(`${response.status()} ${response.url()}`)
    else if (/json\/(?!OZLANG)/.test(response.url())) tables.push(response.text())
  })
  page.on('websocket', (line) => line.on('framereceived', () => chat.push(line.url())))

  const options = {
    OZGameLanguage: language,
    OZ_SERVER: `http://${host(server)}`,
    OZ_SOCKET: `ws://${host(server)}/ws`,
    MGZ_PATH: `http://${host(server)}${WORDS}`,
  }
  const body = `Object.assign(window, ${JSON.stringify(options)})
    getmidbyoid = () => Main.initgame({ id: 'lan', key: 'key-lan' })`
  // The route must stand before `goto`, as the page asks for this script while it loads.
  await page.route('**/channel.js', (route) => route.fulfill({ contentType: 'text/javascript', body }))
  await page.goto(`http://${host(files)}${FOLDER}`)

  const START = ['StartScreen', 'start_g'] as const
  await page.waitForFunction(point_of, ['NoticeView', 'close_b'] as const)
  await tap(page, ['NoticeView', 'close_b'], () => page.evaluate(point_of, START))
  await tap(page, START, () => page.evaluate(() => oz.LayerManager._screen_g.children[0]?.name === 'MainScreen'))

  await expect.poll(() => chat).toContain(options.OZ_SOCKET)
  expect(await page.evaluate(() => oz.Tools.check_msg('你是笨蛋'))).toBe('你是*')
  // Ends the collecting, so that the list of tables no longer grows while it is read. Failed
  // responses are not noted from here on either.
  page.removeAllListeners('response')
  // The pattern finds the word in both scripts, and the set must hold just the expected one: a
  // single 體力 among the tables for `zh-cn` would make it two.
  expect([...new Set((await Promise.all(tables)).join().match(/[体體]力/g))]).toEqual([word])

  await page.evaluate(() => oz.Tools.scene_change('YXDianScreen'))
  const fetched = () =>
    page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .map(({ name }) => name)
        .join(),
    )
  // The entries come in the order in which they were started, so this also demands that the
  // palace's language table was asked for before the hall.
  await expect.poll(fetched).toMatch(/OZLANG(TW)?_PALACE\.json.*palace-hall/)
  expect(await fetched()).not.toMatch(/OZLANG(TW)?(_HERO)?\.json/)
  // `FOLDER` ends in `palace/`, so tables directly below it give `palace/json/`, and those in its
  // `tw` folder give `tw/json/`. One table from the wrong folder would add a second entry.
  expect([...new Set((await fetched()).match(/\w+\/json\//g))]).toEqual([folder])
  expect(faults).toEqual([])
})
