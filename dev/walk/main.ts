/**
 * Walks a road in a browser, on a server like that of `npm start` with a port and a world of its own:
 *   npm run walk m1 京城 掠夺                 taps these words one after the other, from the home screen
 *   npm run walk act155 '每日签到 > 领取' reload   a target is what a test taps; "reload" opens the page again
 *   npm run walk old1 后宫 赛马场 ksbsai_b 20s    "20s" waits so long, as she would before a race is over
 *   npm run walk old1 竞技场 words_b input_t=有雨    writes that into the field
 *   npm run walk m1 京城 -                     "-" goes on with what is typed, a line a step, and keeps the page open.
 * For a walk that lasts through several commands of a shell:
 *   touch road && tail -f road | npm run walk m1 - > told &     then: echo 京城 >> road; cat told
 * Each step's picture is written to shots/walk-m1/, and what went wrong is told with it.
 */
import { mkdirSync, rmSync } from 'node:fs'
import { createInterface } from 'node:readline'
import type { Page } from 'playwright-core'
import { launchChromium } from '../chromium'
import { World } from '../server/World'
import { serve } from '../start'
import type { Sight } from './steps'

const SIZE = { width: 720, height: 1280 }
/** In ms. On a busy machine the page takes half of that to load. */
const LONGEST = 240_000
/** The first picture, and a step that is no tap. */
const HOME = 'home'
const RELOAD = 'reload'
const WAIT = /^(\d+)s$/
const WRITE = /^(\w+)=(.*)$/
const TYPED = '-'
/** Of a view's words, so many characters are told. */
const WORDS = 600

const told = ({ name, text }: Sight['views'][number]): string => `${name}: ${text.slice(0, WORDS)}`

/** From the page, which has just been asked for, to the home screen. */
async function enter(page: Page): Promise<boolean> {
  // The steps share the game's modules: they must not be the first to load them.
  await page.waitForFunction(`'oz' in globalThis`)
  await page.evaluate(`import('/dev/walk/steps.ts').then(() => walker.enter())`)
  return true
}

async function take_step(page: Page, target: string): Promise<boolean> {
  const [, seconds] = WAIT.exec(target) ?? []
  if (seconds) {
    await page.evaluate(`walker.wait(${seconds})`)
    return true
  }
  const [, field, text] = WRITE.exec(target) ?? []
  if (field) return page.evaluate<boolean>(`walker.write(${JSON.stringify(field)}, ${JSON.stringify(text)})`)
  if (target !== RELOAD) return page.evaluate<boolean>(`walker.tap(${JSON.stringify(target)})`)
  await page.reload({ waitUntil: 'domcontentloaded' })
  return enter(page)
}

async function* steps_of(road: readonly string[]): AsyncGenerator<string> {
  yield HOME
  for (const target of road) {
    if (target === TYPED) yield* createInterface({ input: process.stdin })
    else yield target
  }
}

/** Has everything gone well? */
async function walk(page: Page, folder: string, road: readonly string[]): Promise<boolean> {
  let sound = true
  let place = 0
  for await (const target of steps_of(road)) {
    const reached = target === HOME ? await enter(page) : await take_step(page, target)
    const { views, toasts, faults } = await page.evaluate<Sight>('walker.look()')
    const file = `${folder}/${place++}-${target.replace(/[^\p{L}\p{N}]+/gu, '-')}.png`
    await page.screenshot({ path: file })
    console.log([file, views.map(({ name }) => name).join(' > '), ...toasts.map((text) => `“${text}”`)].join('  '))
    for (const fault of faults) console.log(`  ${fault}`)
    sound &&= !faults.length
    if (reached) continue
    console.log([`No finger reaches "${target}". She sees:`, ...views.map(told)].join('\n'))
    if (!road.includes(TYPED)) return false
  }
  return sound
}

export async function main([who = 'm1', ...road]: string[]): Promise<number> {
  const folder = `shots/walk-${who}`
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  const server = await serve(new World(), { port: 0, hmr: false, watch: null })
  const browser = await launchChromium()
  try {
    await server.listen()
    const page = await browser.newPage({ viewport: SIZE })
    page.setDefaultTimeout(LONGEST)
    await page.goto(`${server.resolvedUrls?.local[0]}#${who}`, { waitUntil: 'domcontentloaded' })
    return Number(!(await walk(page, folder, road)))
  } finally {
    await browser.close()
    await server.close()
  }
}
