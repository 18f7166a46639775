import { mkdirSync } from 'node:fs'
import { type BrowserContext, chromium } from 'playwright-core'
import { chromium as path } from '../chromium'

export interface Shot {
  name: string
  /** Empty: the first one. */
  state: string
  width: number
  height: number
}

const ARGS = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']

/** ms; all are that slow only on a machine that has other things to do. */
const LONGEST = 60_000

/** Takes pictures of the gallery's pages. */
export class Camera {
  private context: Promise<BrowserContext> | null = null

  /** The browser starts here; `take` waits for it. */
  open(): Promise<BrowserContext> {
    this.context ??= chromium.launch({ executablePath: path(), args: ARGS }).then((browser) => browser.newContext())
    return this.context
  }

  async close(): Promise<void> {
    await (await this.context)?.browser()?.close()
  }

  /** Writes a PNG; answers its path and, on lines of their own, what went wrong. */
  async take(pages: string, { name, state, width, height }: Shot): Promise<string> {
    const size = width === 720 && height === 1280 ? '' : `${width}x${height}`
    const file = `shots/${[name, state, size].filter(Boolean).join('-')}.png`
    const faults: string[] = []
    const page = await (await this.open()).newPage()
    page.setDefaultTimeout(LONGEST)
    page.on('pageerror', (error) => faults.push(String(error)))
    page.on('console', (message) => message.type() === 'error' && faults.push(message.text()))
    try {
      await page.setViewportSize({ width, height })
      await page.goto(`${pages}view.html?${new URLSearchParams({ name, state, still: '' })}`)
      await Promise.race([page.waitForFunction('globalThis.shown'), page.waitForEvent('pageerror')])
      mkdirSync('shots', { recursive: true })
      await page.screenshot({ path: file })
    } catch (error) {
      faults.push(String(error))
    }
    await page.close()
    return [file, ...faults].join('\n  ')
  }
}
