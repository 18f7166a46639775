/*
 * Builds the game once, serves the built files from a local HTTP server and opens them in real
 * Chromium browsers. A test hands `visit` a function, which runs in a fresh browser before the
 * page is loaded, so that routes, init scripts and a fake clock are there from the first request.
 * `drawn` then waits until the game can be seen. Two tests go through `BuiltGame` with a
 * `ForeignServer` behind it instead. The tests share nothing but the built files and their server.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { build_game } from '../build'
import { launchChromium, launchOldChromium } from '../chromium'
import { BuiltGame } from './BuiltGame'
import { plain_files } from './files'
import { channel_js, ForeignServer } from './foreign/ForeignServer'

const BUILT = '.cache/browsers'
const PATIENCE = { timeout: 300_000 }

const files = createServer(plain_files(BUILT, '/'))
/**
 * Port 0 lets the system choose, so the address is known only after `listen` has called back;
 * hence a function and not a constant.
 */
const address = (): string => `http://127.0.0.1:${(files.address() as AddressInfo).port}/`

beforeAll(async () => {
  await build_game(BUILT)
  await new Promise<void>((done) => files.listen(0, '127.0.0.1', done))
})

afterAll(() => {
  files.close()
})

/** How many colours can be seen on the page. */
async function colours(page: Page): Promise<number> {
  const photograph = `data:image/png;base64,${(await page.screenshot()).toString('base64')}`
  return page.evaluate(async (source) => {
    const image = Object.assign(new Image(), { src: source })
    await image.decode()
    const c = Object.assign(document.createElement('canvas'), { width: image.width, height: image.height }).getContext(
      '2d',
    )
    c?.drawImage(image, 0, 0)
    // Each pixel's four bytes are read as one 32-bit number, so two pixels count as one colour
    // only when all channels agree: an image of one flat colour gives 1, and no context gives 0.
    return new Set(new Uint32Array(c?.getImageData(0, 0, image.width, image.height).data.buffer ?? [])).size
  }, photograph)
}

test.runIf(process.platform === 'linux' && process.arch === 'x64')(
  'a browser of 2021 shows the game, up to a battle',
  async () => {
    const browser = await launchOldChromium()
    onTestFinished(() => browser.close())
    const server = new ForeignServer({})
    const host = await server.open()
    onTestFinished(() => server.close())
    const game = await BuiltGame.open(browser, address(), channel_js(host))
    await game.sees('活动')
    expect(await colours(game.page)).toBeGreaterThan(1000)
    await game.tap('征战', '继续闯关', 'tzhan_b')
    await game.sees('战斗回放')
    expect(game.faults).toEqual([])
  },
)

/** A page of its own, on which the game's first script comes as that function says. */
async function visit(answer: (page: Page) => Promise<unknown>): Promise<Page> {
  const browser = await launchChromium()
  onTestFinished(() => browser.close())
  const page = await browser.newPage()
  await answer(page)
  await page.goto(address())
  return page
}

const SCRIPT = '**/assets/index-*.js'
const drawn = (page: Page): Promise<void> => page.locator('#game.drawn').waitFor(PATIENCE)

/** Notes how often the game has drawn by the time it can be seen, and the colours of its middle row then. */
const FIRST_SIGHT = `
  let draws = 0
  const { drawElements } = WebGL2RenderingContext.prototype
  WebGL2RenderingContext.prototype.drawElements = function (...how) {
    draws++
    drawElements.apply(this, how)
  }
  new MutationObserver(() => {
    const canvas = document.querySelector('#game.drawn canvas')
    if (!canvas || globalThis.first_sight) return
    const gl = canvas.getContext('webgl2')
    const row = new Uint8Array(4 * canvas.width)
    gl.readPixels(0, canvas.height / 2, canvas.width, 1, gl.RGBA, gl.UNSIGNED_BYTE, row)
    globalThis.first_sight = { draws, colours: new Set(new Uint32Array(row.buffer)).size }
  }).observe(document, { subtree: true, attributeFilter: ['class'] })`

test('the game draws nothing behind the picture of the page, and is there at once when that goes', async () => {
  // An init script runs before the page's own scripts, so `drawElements` is wrapped before the
  // game can draw. The observer is called as soon as the script that changed the class has
  // finished, while the drawing buffer still holds the frame that `readPixels` reads.
  const page = await visit((page) => page.addInitScript(FIRST_SIGHT))
  await drawn(page)
  const { draws, colours } = await page.evaluate<{ draws: number; colours: number }>('first_sight')
  expect(draws).toBe(1)
  expect(colours).toBeGreaterThan(10)
})

test('a page that a cache has kept, whose script is gone, loads the new one by itself', async () => {
  const page = await visit((page) =>
    page.route(address(), async (route) => {
      const answer = await route.fetch()
      // Only the first script name in the page is replaced, and no such file was built, so the
      // server answers 404 for it. The route matches this exact address: a page asked for with a
      // query after it comes unchanged.
      await route.fulfill({ body: (await answer.text()).replace(/index-[^"]+\.js/, 'index-gone.js'), response: answer })
    }),
  )
  await drawn(page)
})

test('a page that a cache has kept from the last version makes way for the new one', async () => {
  const page = await visit((page) =>
    page.route(address(), async (route) => {
      const answer = await route.fetch()
      const text = await answer.text()
      // `$&` puts the match back, so 'abc' becomes 'abc.old'. Only a navigation gets this old
      // text: a script that fetches the same address reads the true version and can tell that the
      // page is behind.
      const kept = route.request().isNavigationRequest() ? text.replace(/OZ_VERSION = '[^']+/, '$&.old') : text
      await route.fulfill({ body: kept, response: answer })
    }),
  )
  await page.waitForFunction(`OZ_VERSION && !OZ_VERSION.endsWith('.old')`, undefined, PATIENCE)
  await drawn(page)
})

test.each(['zh-cn', 'zh-tw'])(
  'the first tables in %s come before the game asks for them, and once',
  async (language) => {
    const fetched: string[] = []
    const body = `OZGameLanguage = '${language}'`
    const page = await visit(async (page) => {
      await page.route('**/channel.js', (route) => route.fulfill({ contentType: 'text/javascript', body }))
      // The listener is added before the page is opened, so the list holds its requests from the
      // first one, in order, each as its type and then its address.
      page.on('request', (request) => fetched.push(`${request.resourceType()} ${request.url()}`))
    })
    await drawn(page)
    const first = fetched.filter((line) => /JSONVER|_START/.test(line))
    // Comparing the whole list checks the order and also that neither file is fetched twice.
    expect(first).toEqual([expect.stringContaining('JSONVER'), expect.stringContaining('_START')])
    // Without a worker request `findIndex` gives -1 and this fails, so the test cannot pass merely
    // because no worker was started.
    expect(fetched.indexOf(first[1] ?? '')).toBeLessThan(fetched.findIndex((line) => /worker/.test(line)))
  },
)

test.each([
  ['script', SCRIPT],
  ['settings', '**/channel.js'],
])('where no line brings the %s the page says so, and its button brings the game', async (_, file) => {
  const page = await visit((page) => page.route(file, (route) => route.abort()))
  await page.getByText('请检查网络后再试').waitFor(PATIENCE)
  expect(await page.locator('#game canvas').count()).toBe(0)
  await page.unroute(file)
  await page.getByText('重试').click()
  await drawn(page)
  expect(await page.getByText('重试').isVisible()).toBe(false)
})

test('without the list of tables she reads that the game is loading, then what is wrong', async () => {
  const page = await visit((page) => page.route('**/JSONVER.json*', (route) => route.abort()))
  await page.getByText('正在载入').waitFor(PATIENCE)
  await drawn(page)
  await expect.poll(() => colours(page)).toBeGreaterThan(10)
})

test('whom the host leads straight into the game sees the start screen only once it is painted', async () => {
  const server = new ForeignServer({})
  const body = channel_js(await server.open())
  onTestFinished(() => server.close())
  let paint = (): void => {}
  const may_paint = new Promise<void>((done) => {
    paint = done
  })
  const page = await visit(async (page) => {
    await page.route('**/channel.js', (route) => route.fulfill({ contentType: 'text/javascript', body }))
    // Worker scripts are held back until `paint()` is called, which keeps the start screen
    // unpainted while the rest of the game goes on.
    await page.route('**/worker-*.js', (route) => may_paint.then(() => route.continue()))
  })
  const enters = `oz.LayerManager._screen_g.getChildByName('StartScreen')?.start_t.text.includes('・')`
  await page.waitForFunction(`globalThis.oz && ${enters}`, undefined, PATIENCE)
  // `count()` does not wait, so a class that came too early gets half a second to turn up.
  await page.waitForTimeout(500)
  expect(await page.locator('#game.drawn').count()).toBe(0)
  paint()
  await drawn(page)
  expect(await colours(page)).toBeGreaterThan(100)
})

test('a browser that cannot read the game is told to be too old', async () => {
  // `syntax of` cannot be parsed, so the script arrives whole but fails with a syntax error, as a
  // newer language feature would in an old browser.
  const body = 'class Game { syntax of tomorrow } export{Game as t};'
  const page = await visit(async (page) => {
    await page.clock.install()
    await page.route(SCRIPT, (route) => route.fulfill({ contentType: 'text/javascript', body }))
  })
  const words = page.locator('#trouble').getByText('请更新系统或浏览器')
  await words.waitFor(PATIENCE)
  // A minute of the page's timers passes at once, to show that none of them takes the words away.
  await page.clock.runFor(60_000)
  expect(await words.isVisible()).toBe(true)
})

test('a browser that cannot read even what the page says by itself is told to be too old, and no other is', async () => {
  const browser = await launchChromium()
  onTestFinished(() => browser.close())
  const words = (page: Page) => page.getByText('请更新系统或浏览器')
  const old = await browser.newPage({ javaScriptEnabled: false })
  await old.goto(address())
  expect(await words(old).isVisible()).toBe(true)
  const page = await browser.newPage()
  await page.goto(address())
  expect(await words(page).isVisible()).toBe(false)
})

test('where the browser cannot draw she reads so, and can try again', async () => {
  const page = await visit((page) => page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null'))
  await page.getByText('游戏画面显示不出来').waitFor(PATIENCE)
  expect(await page.getByText('重试').isVisible()).toBe(true)
})

test('a browser that can draw again after a crash shows the game by itself', async () => {
  // The init script runs at each load, and sessionStorage outlives a reload in the same tab: the
  // first load gets no drawing context, the second finds the mark and keeps the real `getContext`.
  const page = await visit((page) =>
    page.addInitScript(`
      if (!sessionStorage.crashed) HTMLCanvasElement.prototype.getContext = () => null
      sessionStorage.crashed = true`),
  )
  await drawn(page)
})

/** Takes the GPU from the page. The function that is answered gives it back. */
async function lose_gpu(page: Page): Promise<() => Promise<unknown>> {
  // `gpu` is left undeclared and so becomes a global of the page, where the returned function
  // finds the same extension object again. A reload drops it, so the context can be given back
  // only on the page that lost it.
  await page.evaluate(`
    gpu = document.querySelector('canvas').getContext('webgl2').getExtension('WEBGL_lose_context')
    gpu.loseContext()`)
  return () => page.evaluate('gpu.restoreContext()')
}

/** Takes the GPU from the page as soon as it has a canvas, before anything is drawn. */
const LOSE_AT_ONCE = `
  new MutationObserver((_, observer) => {
    const canvas = document.querySelector('#game canvas')
    if (!canvas) return
    observer.disconnect()
    gpu = canvas.getContext('webgl2').getExtension('WEBGL_lose_context')
    gpu.loseContext()
  }).observe(document, { subtree: true, childList: true })`

test('while the GPU is gone she sees the picture of the page, and then the game, also if that was before its first one', async () => {
  const page = await visit((page) => page.addInitScript(LOSE_AT_ONCE))
  await page.waitForFunction(`globalThis.oz?.LayerManager._screen_g.getChildByName('StartScreen')`, undefined, PATIENCE)
  await page.waitForTimeout(500)
  expect(await page.locator('#game.drawn').count()).toBe(0)
  await page.evaluate('gpu.restoreContext()')
  await drawn(page)
  expect(await colours(page)).toBeGreaterThan(100)
})

test('a page that never gets its lost GPU context back loads anew, but not one time after the other', async () => {
  const page = await visit((page) => page.clock.install())
  await drawn(page)
  await lose_gpu(page)
  await page.waitForURL(/anew=/, PATIENCE)
  await drawn(page)
  const again = page.url()

  // This loss comes soon after the reload, so the page shows the words in place of loading again,
  // and the restored context brings the same game back.
  const give_back = await lose_gpu(page)
  const words = page.getByText('游戏画面显示不出来')
  await words.waitFor(PATIENCE)
  await give_back()
  await drawn(page)
  expect(await words.isVisible()).toBe(false)

  // After an hour a loss may cause a reload again. The address already contains `anew=`, so only a
  // different one proves it.
  await page.clock.fastForward('01:00:00')
  await lose_gpu(page)
  await page.waitForURL((url) => url.href !== again, PATIENCE)
  await drawn(page)
})

test('who logs out without a line keeps the page, whose button leads on when there is one', async () => {
  const page = await visit(async () => {})
  await drawn(page)
  await page.context().setOffline(true)
  await page.evaluate('oz_logout()')
  await page.getByText('请检查网络后再试').waitFor(PATIENCE)
  // Her phone takes the GPU away while she looks for a network, and gives it back: the old game stays gone.
  expect(await page.locator('#game canvas').count()).toBe(0)
  await page.context().setOffline(false)
  await page.getByText('重试').click()
  await page.waitForURL(/anew=/, PATIENCE)
  await drawn(page)
})

/**
 * Handed to `channel_js` along with the host. The answer to `initgame` comes from a timer, thus
 * after `call` has returned; other names get no answer.
 */
const SHELL = `oz_shell: {
  call: (name) => name === 'initgame' && setTimeout(() => oz_shell_call('ts_initgame', '17$any')),
}`

test('whose login has ended in a native shell is logged in again by it', async () => {
  const browser = await launchChromium()
  onTestFinished(() => browser.close())
  const server = new ForeignServer({})
  const host = await server.open()
  onTestFinished(() => server.close())
  const game = await BuiltGame.open(browser, address(), channel_js(host, SHELL))
  await game.sees('活动')
  const ended = { json: { ret: 99, msg: 'repeat login' } }
  // `times: 1` spoils a single request; whatever is sent after it, such as the new login, is no
  // longer caught here.
  await game.page.route('**/net', (route) => route.fulfill(ended), { times: 1 })
  await game.page.evaluate(`oz.Tools.cs_data({ t: '${OZ_NETS.CS_RECHARGE_INFO}', skip: true })`)
  await game.reads('登录已经失效，请重新进入游戏!')
  // Whoever looks for the new page confirms it.
  await game.tap('NoticeView.close_b', 'StartScreen.start_g')
  await game.sees('活动')
  expect(game.page.url()).toContain('anew=')
})

test('a page that was hidden for long has time to get its GPU context back', async () => {
  const page = await visit((page) => page.clock.install())
  await drawn(page)
  const give_back = await lose_gpu(page)
  // No frame is drawn meanwhile, and then all timers are due at once.
  await page.clock.fastForward('01:00')
  // Three seconds pass without the context after the jump, then fifteen with it. No timer left
  // over from the hidden minute may reload the page, so the address must still be the bare one.
  await page.clock.runFor(3000)
  await give_back()
  await page.clock.runFor(15_000)
  expect(page.url()).toBe(address())
  expect(await page.locator('#game.drawn').count()).toBe(1)
})

test('a script that was cut short is not blamed on the browser, and can be had again', async () => {
  const page = await visit((page) =>
    page.route(SCRIPT, async (route) => {
      const answer = await route.fetch()
      // Without its last 1000 characters the script no longer parses, much like the one that a too
      // old browser gets, yet here the page must ask her to check the network.
      await route.fulfill({ contentType: 'text/javascript', body: (await answer.text()).slice(0, -1000) })
    }),
  )
  await page.getByText('请检查网络后再试').waitFor(PATIENCE)
  await page.unroute(SCRIPT)
  await page.getByText('重试').click()
  await drawn(page)
})
