import { existsSync, readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import type { Page, Response } from 'playwright-core'
import { point_of } from '../e2e/point_of'
import { type Figure, in_turn } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

const VISITS = 9
/** The start screen as a file, for the bare page. */
const PICTURE = 'start.jpg'

/** Is the first screen there? In the client it can be seen, and every picture of it stands. */
const IS_THERE = {
  client: `
    const stands = (node) => !node.visible || ((!node.source || node.texture) && node.children.every(stands))
    const is_there = () => {
      const screen = globalThis.oz?.LayerManager._screen_g.getChildByName('StartScreen')
      return screen?.numChildren && stands(screen) && document.querySelector('#game.drawn')
    }`,
  bare: 'const is_there = () => globalThis.has_drawn',
}

/** Notes the time when the GPU has drawn it: pixels can be read only then. */
const WATCH = `
  const look = () => {
    if (!is_there()) return requestAnimationFrame(look)
    const gl = document.querySelector('canvas').getContext('webgl2')
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4))
    globalThis.drawn = performance.now()
  }
  requestAnimationFrame(look)`

/** Somebody comes for the first time, and sees the first screen. */
async function come(lab: Lab, site: 'client' | 'bare'): Promise<Tab> {
  const address = await lab.address(site)
  const tab = await lab.visit()
  await tab.page.addInitScript(IS_THERE[site] + WATCH)
  await tab.page.goto(site === 'client' ? address : `${address}#/${PICTURE}`)
  await tab.page.waitForFunction('globalThis.drawn')
  return tab
}

/** All that is asked for before the rest of the client is. */
export async function download(lab: Lab): Promise<Figure> {
  const tab = await come(lab, 'client')
  await tab.page.waitForFunction(`performance.getEntriesByType('resource').some(({ name }) => name.includes('/pack-'))`)
  const addresses: string[] = await tab.page.evaluate(
    `[location, ...performance.getEntriesByType('resource').map(({ name }) => name)].map((url) => new URL(url).pathname)`,
  )
  await tab.close()
  const first = addresses.slice(
    0,
    addresses.findIndex((address) => address.includes('/pack-')),
  )
  const files = [...new Set(first)].filter((address) => /\.(?:html|js|json|css)$/.test(address))
  const sizes = files.map((file) => gzipSync(readFileSync(lab.folder('client') + file)).length / 1000)
  const value = sizes.reduce((sum, size) => sum + size, 0)
  return { what: 'first download, JavaScript and data', value, unit: 'kB', most: 350 }
}

const AT_HOME = `oz.LayerManager._screen_g.getChildByName('MainScreen')?.numChildren`
/** What draws its pictures is fetched when the home screen asks for them. */
const ARTWORK = /\/artwork-/
const MEDIA = /^(?:image|font|audio)\//
const SCRIPT = /^text\/javascript/
/** In ms. The game takes a tap that follows sooner for a slip of the finger. */
const APART = 400

/** Taps the part until a tap has counted, which takes the part away. A later one would hit what comes in its place. */
async function tap(page: Page, part: readonly [string, string]): Promise<void> {
  await page.waitForFunction(point_of, part)
  do {
    await page.waitForTimeout(APART)
    const point = await page.evaluate(point_of, part)
    if (point) await page.mouse.click(point.x, point.y)
  } while (await page.evaluate(point_of, part))
}

/** A member with an empty cache comes home. `before` that so many of the answers had come. */
async function come_home(lab: Lab) {
  const address = await lab.address('client')
  const tab = await lab.visit()
  const { page } = tab
  const answers: Response[] = []
  page.context().on('response', (answer) => answers.push(answer))
  await page.goto(`${address}#m1`)
  await tap(page, ['NoticeView', 'close_b'])
  await tap(page, ['StartScreen', 'start_g'])
  await page.waitForFunction(AT_HOME)
  const before = answers.length
  while (!answers.some((answer) => ARTWORK.test(answer.url()))) await page.waitForTimeout(APART)
  return { tab, answers, before }
}

/** In kB, compressed. */
async function size(lab: Lab, answers: readonly Response[]): Promise<number> {
  // A file that several workers ask for is fetched once.
  const once = new Map(answers.map((answer) => [answer.url() + answer.request().postData(), answer]))
  let sum = 0
  for (const answer of once.values()) {
    const file = lab.folder('client') + new URL(answer.url()).pathname
    sum += gzipSync(existsSync(file) ? readFileSync(file) : await answer.body()).length / 1000
  }
  return sum
}

const type_of = (answer: Response): string => answer.headers()['content-type'] ?? ''

/**
 * All that a member gets until she is at home, the server's answers too, and then what every other view waits for. One visit
 * tells both: of two pages at once the server would end one's login.
 */
export async function* home(lab: Lab): AsyncGenerator<Figure> {
  const { tab, answers, before } = await come_home(lab)
  const needed = answers.filter((answer, place) => place < before || ARTWORK.test(answer.url()))
  const value = await size(
    lab,
    needed.filter((answer) => !MEDIA.test(type_of(answer))),
  )
  yield { what: 'until the home screen, JavaScript and data', value, unit: 'kB', most: 900 }

  // The one that opens here has its own code from the home screen.
  await tab.page.evaluate(`oz.Tools.pop_view('GeneralExplainAlert', {})`)
  await tab.page.waitForFunction(`oz.LayerManager._pop_g.getChildByName('GeneralExplainAlert')`)
  const scripts = answers.slice(before).filter((answer) => SCRIPT.test(type_of(answer)) && !ARTWORK.test(answer.url()))
  const behind = await size(lab, scripts)
  await tab.close()
  yield { what: 'from there until another view can open, JavaScript', value: behind, unit: 'kB', most: 350 }
}

/** The bare page shows the same screen as a finished picture. */
export async function start(lab: Lab): Promise<Figure> {
  await lab.address('bare')
  const first = await come(lab, 'client')
  await first.page.screenshot({ path: `${lab.folder('bare')}/${PICTURE}`, type: 'jpeg', quality: 80 })
  await first.close()
  const visit = (site: 'client' | 'bare') => async () => {
    const tab = await come(lab, site)
    const time = await tab.page.evaluate<number>('drawn')
    await tab.close()
    return time
  }
  const [value, beside] = await in_turn(VISITS, visit('client'), visit('bare'))
  return { what: 'start screen drawn', value, beside, unit: 'ms', most: 1.5 }
}
