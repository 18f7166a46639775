/**
 * Draws states of the gallery into PNG files and prints their paths:
 *   npm run shot HeroTrainScreen                  its first state, 1280 high
 *   npm run shot HeroTrainScreen empty 1560       one state at a height
 *   npm run shot ShopScreen HeroTrainScreen all   several names; every state of the second
 */
import { mkdirSync, readdirSync } from 'node:fs'
import { basename } from 'node:path'
import { type Browser, chromium } from 'playwright-core'
import { chromium as path } from '../chromium'
import { serveGallery } from './server'

interface Shot {
  name: string
  state: string
  width: number
  height: number
}

const WIDE = { width: 960, height: 1280 }
const PORT = 5280

const names = () =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(?:states\.ts|skin\.xml)$/.test(file))
    .map((file) => basename(file).replace(/\..*$/, ''))

/** Words after a name belong to it: a number is the height, "wide" a wide stage, anything else a state. */
export function read(words: string[], known: string[]): Shot[] {
  const shots: Shot[] = []
  for (const word of words) {
    const last = shots.at(-1)
    if (known.includes(word) || !last) shots.push({ name: word, state: '', width: 720, height: 1280 })
    else if (/^\d+$/.test(word)) last.height = Number(word)
    else if (word === 'wide') Object.assign(last, WIDE)
    else last.state = word
  }
  return shots
}

async function take(browser: Browser, address: string, { name, state, width, height }: Shot): Promise<string> {
  const page = await browser.newPage({ viewport: { width, height } })
  const faults: string[] = []
  page.on('pageerror', (error) => faults.push(String(error)))
  page.on('console', (message) => message.type() === 'error' && faults.push(message.text()))
  await page.goto(
    `${address}view.html?${new URLSearchParams({ name, state, width: `${width}`, height: `${height}`, still: '' })}`,
  )
  await page.waitForFunction('globalThis.shown', null, { timeout: 10_000 }).catch((error) => faults.push(String(error)))
  const file = `shots/${[name, state, height === 1280 && width === 720 ? '' : `${width}x${height}`].filter(Boolean).join('-')}.png`
  await page.screenshot({ path: file })
  await page.close()
  return [file, ...faults].join('\n  ')
}

export async function main(words: string[]): Promise<number> {
  mkdirSync('shots', { recursive: true })
  const args = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']
  const [browser, { server, address }] = await Promise.all([
    chromium.launch({ executablePath: path(), args }),
    serveGallery(false, PORT),
  ])
  const lines = await Promise.all(read(words, names()).map((shot) => take(browser, address, shot)))
  console.log(lines.join('\n'))
  await Promise.all([browser.close(), server.close()])
  return lines.some((line) => line.includes('\n')) ? 1 : 0
}
