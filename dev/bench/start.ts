import { existsSync, readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import type { Response } from 'playwright-core'
import { point_of } from '../e2e/point_of'
import { type Figure, in_turn } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

const VISITS = 9
/** The start screen as a file, for the bare page. */
const PICTURE = 'start.jpg'

/** Notes the time when every picture of the start screen stands. */
const WATCH = `
  const stands = (node) => !node.visible || ((!node.source || node.texture) && node.children.every(stands))
  const look = () => {
    const screen = globalThis.oz?.LayerManager._screen_g.getChildByName('StartScreen')
    if (screen?.numChildren && stands(screen)) requestAnimationFrame(() => { globalThis.drawn = performance.now() })
    else requestAnimationFrame(look)
  }
  look()`

/** Somebody comes for the first time, and sees the first screen. */
async function come(lab: Lab, site: 'client' | 'bare'): Promise<Tab> {
  const address = await lab.address(site)
  const tab = await lab.visit()
  if (site === 'client') await tab.page.addInitScript(WATCH)
  await tab.page.goto(site === 'client' ? address : `${address}#/${PICTURE}`)
  await tab.page.waitForFunction('globalThis.drawn')
  return tab
}

/** All that is asked for before the rest of the client is. */
export async function download(lab: Lab): Promise<Figure> {
  const tab = await come(lab, 'client')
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
/** In ms, between two taps. */
const APART = 400

/** All that a member with an empty cache gets until she is at home, the server's answers too. */
export async function home(lab: Lab): Promise<Figure> {
  const address = await lab.address('client')
  const tab = await lab.visit()
  const { page } = tab
  const answers: Response[] = []
  page.context().on('response', (answer) => answers.push(answer))
  await page.goto(`${address}#m1`)
  await page.waitForFunction(point_of, ['NoticeView', 'close_b'] as const)
  let before = 0
  void page.waitForFunction(AT_HOME).then(() => {
    before = answers.length
  })
  while (!before || !answers.some((answer) => ARTWORK.test(answer.url()))) {
    const point =
      (await page.evaluate(point_of, ['NoticeView', 'close_b'] as const)) ??
      (await page.evaluate(point_of, ['StartScreen', 'start_g'] as const))
    if (point) await page.mouse.click(point.x, point.y)
    await page.waitForTimeout(APART)
  }
  const needed = answers.filter((answer, place) => place < before || ARTWORK.test(answer.url()))
  // A file that several workers ask for is fetched once.
  const once = new Map(needed.map((answer) => [answer.url() + answer.request().postData(), answer]))
  let value = 0
  for (const answer of once.values()) {
    if (MEDIA.test(answer.headers()['content-type'] ?? '')) continue
    const file = lab.folder('client') + new URL(answer.url()).pathname
    value += gzipSync(existsSync(file) ? readFileSync(file) : await answer.body()).length / 1000
  }
  await tab.close()
  return { what: 'until the home screen, JavaScript and data', value, unit: 'kB', most: 900 }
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
