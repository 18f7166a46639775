import type { BrowserContext, Page } from 'playwright-core'
import { launchChromium } from '../chromium'
import { traditional } from '../content/texts'

export interface Shot {
  name: string
  /** Empty: the first one. */
  state: string
  width: number
  height: number
  /** In traditional Chinese. */
  tw?: boolean
}

/** What is said about a picture. */
export interface Remarks {
  /** They make the call fail. */
  faults: string[]
  /** Worth a look; they may be of somebody else's files. */
  notes: string[]
}

export type Taken = Remarks & { file: string }

/** ms for one picture. The first of a page loads the whole game, which takes a minute on a machine with much else to do. */
const LONGEST = 180_000
/** Callers who are served side by side. */
const AT_ONCE = 3

function fileOf({ name, state, width, height, tw }: Shot): string {
  const size = width === 720 && height === 1280 ? '' : `${width}x${height}`
  return `shots/${[name, state, size, tw && 'tw'].filter(Boolean).join('-')}.png`
}

/** Tables and texts, and the modules that say what the server answers and which words are tapped. */
const WRITTEN = /virtual:content|guide\.json|\.states\.ts|specimens\.ts|\/dev\/(?:server|member)\//

/** The page becomes one of the traditional build. */
async function translate(page: Page): Promise<void> {
  await page.addInitScript(`OZGameLanguage = 'zh-tw'`)
  await page.route(WRITTEN, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: traditional(await response.text()) })
  })
}

function inTime<T>(work: Promise<T>): Promise<T> {
  return new Promise((done, fail) => {
    const timer = setTimeout(() => fail(new Error(`The state did not come to rest in ${LONGEST / 1000} s`)), LONGEST)
    work.then(done, fail).finally(() => clearTimeout(timer))
  })
}

/** The gallery's view page for one caller. It shows the files as they are when it loads them. */
class Sitting {
  private page: Page | null = null
  private tw = false
  private remarks: Remarks = { faults: [], notes: [] }

  constructor(
    private readonly device: BrowserContext,
    private readonly pages: string,
  ) {}

  async take(shot: Shot): Promise<Taken> {
    const file = fileOf(shot)
    this.remarks = { faults: [], notes: [] }
    try {
      await inTime(this.pose(shot, file))
    } catch (error) {
      this.remarks.faults.push(String(error))
      await this.end()
    }
    return { file, faults: [...new Set(this.remarks.faults)], notes: [...new Set(this.remarks.notes)] }
  }

  async end(): Promise<void> {
    await this.page?.close()
    this.page = null
  }

  private async pose({ name, state, width, height, tw = false }: Shot, path: string): Promise<void> {
    if (tw !== this.tw) await this.end()
    this.tw = tw
    const page = this.page ?? (await this.open())
    await page.setViewportSize({ width, height })
    const { faults, notes } = await page.evaluate<Remarks>(`pose(${JSON.stringify(name)}, ${JSON.stringify(state)})`)
    await page.screenshot({ path })
    this.remarks.faults.push(...faults)
    this.remarks.notes.push(...notes)
  }

  private async open(): Promise<Page> {
    const page = await this.device.newPage()
    this.page = page
    page.setDefaultTimeout(LONGEST)
    page.on('pageerror', (error) => this.remarks.faults.push(String(error)))
    page.on('console', (message) => {
      const text = message.text()
      // Where the state needs that file, it fails by itself.
      if (text.startsWith('Failed to load resource')) this.remarks.notes.push(`${message.location().url} does not load`)
      else if (message.type() === 'error') this.remarks.faults.push(text)
      else if (message.type() === 'warning' && !text.includes('GL Driver')) this.remarks.notes.push(text)
    })
    if (this.tw) await translate(page)
    await page.goto(`${this.pages}view.html`)
    // Fails at once where the page's own code is broken.
    await page.evaluate(`import('./view.ts').then(() => {})`)
    await page.waitForFunction('globalThis.pose')
    return page
  }
}

/** Takes pictures of the gallery's states. Each caller gets a page of her own, so that none is in another's way. */
export class Camera {
  /** One for all pages: they share what it has fetched and compiled. */
  private device: Promise<BrowserContext> | null = null
  private free = AT_ONCE
  private readonly waiting: (() => void)[] = []

  /** Starts the browser, and again when it has crashed. */
  open(): Promise<BrowserContext> {
    this.device ??= launchChromium().then((browser) => {
      browser.on('disconnected', () => {
        this.device = null
      })
      return browser.newContext()
    })
    return this.device
  }

  async close(): Promise<void> {
    await (await this.device)?.browser()?.close()
  }

  /** Writes a PNG for each shot, for as long as the caller asks for the next. */
  async *take(pages: string, shots: readonly Shot[]): AsyncGenerator<Taken> {
    const sitting = new Sitting(await this.open(), pages)
    if (--this.free < 0) await new Promise<void>((turn) => this.waiting.push(turn))
    try {
      for (const shot of shots) yield await sitting.take(shot)
    } finally {
      this.free++
      this.waiting.shift()?.()
      await sitting.end()
    }
  }
}
