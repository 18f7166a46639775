import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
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
