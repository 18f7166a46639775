import type { Browser, CDPSession, Page } from 'playwright-core'

/** ms; anything is that slow only on a machine with much else to do. */
const LONGEST = 120_000

/** Of a heap snapshot: `nodes` has a number for each field of each node, one node after the other. */
interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

const BROWSERS = ['code', 'native', 'hidden', 'synthetic']

/** Bytes of all that scripts have made. */
function held({ snapshot: { meta }, nodes }: Snapshot): number {
  const { node_fields, node_types } = meta
  const type = node_fields.indexOf('type')
  const size = node_fields.indexOf('self_size')
  let sum = 0
  for (let node = 0; node < nodes.length; node += node_fields.length)
    if (!BROWSERS.includes(node_types[0][nodes[node + type] ?? 0] ?? '')) sum += nodes[node + size] ?? 0
  return sum
}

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

  /** MB that the scripts still hold. The code that the browser compiles meanwhile goes on growing and is not theirs. */
  async heap(): Promise<number> {
    const chunks: string[] = []
    const keep = ({ chunk }: { chunk: string }) => chunks.push(chunk)
    this.session.on('HeapProfiler.addHeapSnapshotChunk', keep)
    await this.session.send('HeapProfiler.takeHeapSnapshot')
    this.session.off('HeapProfiler.addHeapSnapshotChunk', keep)
    return held(JSON.parse(chunks.join(''))) / 2 ** 20
  }

  close(): Promise<void> {
    return this.page.context().close()
  }

  private async worked(): Promise<number> {
    const { metrics } = await this.session.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'ThreadTime')?.value ?? 0) * 1000
  }
}
