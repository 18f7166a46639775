import type { Browser, Page } from 'playwright-core'
import { launchChromium } from '../chromium'

export interface Shot {
  name: string
  /** Empty: the first one. */
  state: string
  width: number
  height: number
}

/** ms; anything is that slow only on a machine with much else to do. */
const LONGEST = 60_000

/** Takes pictures on the gallery's view page, one after another. It stays open and follows changes meanwhile. */
export class Camera {
  private browser: Promise<Browser> | null = null
  private page: Page | null = null
  /** What the page has complained about since the last picture. */
  private faults: string[] = []
  private last: Promise<unknown> = Promise.resolve()

  /** The browser starts here; `take` waits for it. */
  open(): Promise<Browser> {
    this.browser ??= launchChromium()
    return this.browser
  }

  async close(): Promise<void> {
    await (await this.browser)?.close()
  }

  /** Writes a PNG; answers its path and, on lines of their own, what went wrong. */
  take(pages: string, shot: Shot): Promise<string> {
    const taken = this.last.then(() => this.takeNext(pages, shot))
    this.last = taken
    return taken
  }

  private async takeNext(pages: string, shot: Shot): Promise<string> {
    const size = shot.width === 720 && shot.height === 1280 ? '' : `${shot.width}x${shot.height}`
    const file = `shots/${[shot.name, shot.state, size].filter(Boolean).join('-')}.png`
    this.faults = []
    this.page ??= await this.newPage(pages)
    try {
      await this.pose(this.page, shot)
      await this.page.screenshot({ path: file })
    } catch (error) {
      this.faults.push(String(error))
    }
    if (this.faults.length) {
      await this.page.close()
      this.page = null
    }
    return [file, ...this.faults].join('\n  ')
  }

  private async newPage(pages: string): Promise<Page> {
    const page = await (await this.open()).newPage()
    page.setDefaultTimeout(LONGEST)
    page.on('pageerror', (error) => this.faults.push(String(error)))
    page.on('console', (message) => message.type() === 'error' && this.faults.push(message.text()))
    await page.goto(`${pages}view.html`)
    return page
  }

  private async pose(page: Page, { name, state, width, height }: Shot): Promise<void> {
    await page.setViewportSize({ width, height })
    const pose = `pose(${JSON.stringify(name)}, ${JSON.stringify(state)})`
    const ready = () => page.waitForFunction('globalThis.pose')
    await ready()
    await page.evaluate(pose).catch(async (error) => {
      // a change that the page could not take over made it load again
      if (!/context was destroyed/.test(String(error))) throw error
      await ready()
      await page.evaluate(pose)
    })
  }
}
