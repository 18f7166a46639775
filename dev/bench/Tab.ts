import type { Browser, CDPSession, Page } from 'playwright-core'

/** ms; anything is that slow only on a machine with much else to do. */
const LONGEST = 120_000

/** A page of its own process, so that its time is its own. */
export class Tab {
  private constructor(
    readonly page: Page,
    private readonly session: CDPSession,
  ) {}

  static async open(browser: Browser, address = 'about:blank'): Promise<Tab> {
    const device = await browser.newContext({ viewport: { width: 720, height: 1280 } })
    const page = await device.newPage()
    page.setDefaultTimeout(LONGEST)
    page.on('pageerror', (error) => console.error(`${address}: ${error}`))
    const session = await device.newCDPSession(page)
    await session.send('Performance.enable', { timeDomain: 'threadTicks' })
    await page.goto(address)
    return new Tab(page, session)
  }

  /** The processor's ms for one of so many things that the script does, whatever else the machine does meanwhile. */
  async cpu(script: string, times: number): Promise<number> {
    const before = await this.worked()
    await this.page.evaluate(script)
    return ((await this.worked()) - before) / times
  }

  /** MB that are still in use. */
  async heap(): Promise<number> {
    await this.session.send('HeapProfiler.collectGarbage')
    return (await this.session.send('Runtime.getHeapUsage')).usedSize / 2 ** 20
  }

  close(): Promise<void> {
    return this.page.context().close()
  }

  private async worked(): Promise<number> {
    const { metrics } = await this.session.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? 0) * 1000
  }
}
