import { createContext, runInContext } from 'node:vm'
import { beforeAll, expect, test, vi } from 'vitest'
import { inline_script } from '#dev/inline'

const MINUTE = 60_000
const LINE = '请检查网络'
/** The page of the version that she has. */
const SAME = '<div id="game"></div>index.js 1'

let script: string

beforeAll(async () => {
  script = await inline_script('src/boot/recover.ts')
})

/**
 * By then the chains of promises behind the made-up answers have run to their end, as none of them
 * waits for a timer.
 */
const settled = () => new Promise((done) => setImmediate(done))

interface Page {
  oz_recover(reason: string): void
  oz_logout(): void
  words(): string
}

/** A browser that shows the page, which can reach its own script and the server's newest page. */
class Browser {
  /** Since 1970. */
  now = 1e12
  address = 'http://palace.example/?channel=7#m1'
  loads = 0
  has_line = true
  /** What the server has at the page's address: here the game, but each time of another version. */
  html = '<div id="game"></div>'
  /** The server leads to its address without what follows the "?". */
  drops_query = false
  /** The host takes it out of the address as soon as it has read it. */
  hides_query = false
  /** The game's script as it comes, and whether it runs. */
  code = 'export{};'
  runs = true
  readonly end_game = vi.fn()

  /**
   * What the script remembers in variables, such as that it is leaving, begins anew with each
   * call. Only the mark in the address tells the new page about an earlier load.
   */
  async open(): Promise<Page> {
    const events: Record<string, () => void> = {}
    const classes = { remove: () => {} }
    const game = { cloneNode: () => ({ classList: classes }), replaceWith: () => {} }
    const text = { textContent: '' }
    const trouble = { firstElementChild: text, lastElementChild: { hidden: true }, hidden: true }
    const module = { src: '/index.js', getAttribute: () => 'index.js', addEventListener: () => {} }
    const { pathname, search, hash } = new URL(this.address)
    const page = {
      Main: this.runs ? { end: this.end_game } : undefined,
      OZ_VERSION: '1',
      Date: { now: () => this.now },
      // No timer ever fires, so the words that come after some seconds of waiting do not appear in
      // these tests.
      setTimeout: () => 0,
      addEventListener: (type: string, hear: () => void) => Object.assign(events, { [type]: hear }),
      document: {
        documentElement: {},
        getElementById: (id: string) => (id === 'game' ? game : trouble),
        querySelector: (what: string) => (what === 'script[type=module]' ? module : null),
      },
      location: { pathname, search, hash, replace: (address: string) => this.go(address) },
      fetch: async (address: string) => this.answer(address),
      words: () => text.textContent,
    }
    runInContext(script, createContext(Object.assign(page, { window: page })))
    // Comes after the script has run, since that reads the mark at once, and before `load`.
    if (this.hides_query) page.location.search = ''
    events.load?.()
    await settled()
    return page as unknown as Page
  }

  private answer(address: string) {
    if (!this.has_line) throw new TypeError('Failed to fetch')
    const text = async () => (address.endsWith('.js') ? this.code : this.html)
    // The mark is part of the query, so a server that drops it always redirects the marked
    // address.
    return { ok: true, redirected: this.drops_query && address.includes('?'), text }
  }

  private go(address: string): void {
    const { href, origin, pathname } = new URL(address, this.address)
    this.address = this.drops_query ? origin + pathname : href
    this.loads++
  }
}

test.each([
  ['gone', ''],
  ['missing', LINE],
  ['unread', '请更新系统或浏览器'],
  ['blank', '游戏画面显示不出来'],
])('after "%s" the page loads anew once, and if that was in vain she reads "%s"', async (fault, words) => {
  const browser = new Browser()
  const fail = async () => {
    // Without `Main` the page finds out by itself what is wrong: `export{` looks cut short and
    // counts as "missing", while `export{};` is whole and counts as "unread". The other two faults
    // are told by the game.
    browser.runs = !['missing', 'unread'].includes(fault)
    browser.code = fault === 'missing' ? 'export{' : 'export{};'
    const page = await browser.open()
    if (browser.runs) page.oz_recover(fault)
    await settled()
    return page.words()
  }
  browser.html = SAME
  if (fault === 'gone') {
    // The server has the script name and version of this page, so "gone" finds nothing newer and
    // loads nothing.
    expect([await fail(), browser.loads]).toEqual(['', 0])
    browser.html = '<div id="game"></div>index.js 2'
  }
  await fail()
  expect([browser.loads, browser.address]).toEqual([1, `http://palace.example/?channel=7&anew=${browser.now}#m1`])
  expect([await fail(), browser.loads]).toEqual([expect.stringContaining(words), 1])
  // Eleven minutes are more than the ten for which the mark holds back another load.
  browser.now += 11 * MINUTE
  await fail()
  expect(browser.loads).toBe(2)
})

test.each([
  ['the mark stays in the address', 6, {}],
  ['the host hides the mark', 6, { hides_query: true }],
  ['the server drops the mark', 0, { drops_query: true }],
])('where %s, an hour of all faults loads the page anew %i times', async (_, times, way) => {
  const browser = Object.assign(new Browser(), way)
  // A page opens every 6 seconds for an hour. Loads fall at minutes 0, 10, 20, 30, 40 and 50,
  // which makes 6; minute 60 is no longer reached.
  for (const end = browser.now + 60 * MINUTE; browser.now < end; browser.now += MINUTE / 10) {
    // Every other load brings a page whose game does not run, so faults that the page finds itself
    // mix with those it is told.
    browser.runs = browser.loads % 2 === 0
    const page = await browser.open()
    for (const fault of ['gone', 'blank']) page.oz_recover(fault)
    await settled()
  }
  expect(browser.loads).toBe(times)
})

test('by itself the page makes way for no other than the game, such as that of a hotel', async () => {
  const browser = new Browser()
  browser.html = '<form>'
  const page = await browser.open()
  page.oz_recover('gone')
  await settled()
  // "gone" has no words, so she sees nothing of the attempt; "blank" below is refused likewise,
  // but has some.
  expect([browser.loads, page.words()]).toEqual([0, ''])
  page.oz_recover('blank')
  await settled()
  expect([browser.loads, page.words()]).toEqual([0, expect.stringContaining('游戏画面显示不出来')])
})

test('without a line she keeps the page, and the game unless she logs out; with one it loads as often as she likes', async () => {
  const browser = new Browser()
  browser.html = SAME
  browser.has_line = false
  const page = await browser.open()
  page.oz_logout()
  await settled()
  expect([browser.loads, page.words()]).toEqual([0, expect.stringContaining(LINE)])
  expect(browser.end_game).toHaveBeenCalledOnce()
  const other = await browser.open()
  other.oz_recover('vain')
  await settled()
  // "vain" has no words either and leaves the game running, unlike logging out.
  expect([browser.loads, other.words()]).toEqual([0, ''])
  expect(browser.end_game).toHaveBeenCalledOnce()
  browser.has_line = true
  // The time stands still here: what she asks for herself does not wait for the ten minutes.
  for (const times of [1, 2, 3]) {
    const page = await browser.open()
    page.oz_logout()
    await settled()
    expect(browser.loads).toBe(times)
  }
})

test('where the next page was broken off on its way, her tap asks for it again', async () => {
  const browser = new Browser()
  browser.html = SAME
  const page = await browser.open()
  // The same page is used twice, without `open`: it already counts as leaving, which stops only
  // loads that nobody asked for.
  for (const times of [1, 2]) {
    page.oz_logout()
    await settled()
    expect(browser.loads).toBe(times)
  }
})
