import type { BrowserContext, Frame, Page } from 'playwright-core'
import type { Finder } from './finder'

type Question = { [K in keyof Finder]: readonly [K, string] }[keyof Finder]

type Point = ReturnType<Finder['point']>
type Place = ReturnType<Finder['drawn']>

/** In ms. Only what hangs shall meet it: on a busy machine the page takes minutes to load. */
const LONGEST = 300_000
/** She looks that often at a pop-up in her way before she closes it. */
const LOOKS = 10
const PICTURE = `shots/e2e-${process.pid}.png`

/**
 * Somebody at the host page of `dev/host`, with a device of her own. Controls are named "StartScreen.start_g".
 * When she cannot reach one, she closes the pop-ups that the test has never named: greetings, and what a guide opens.
 */
export class Player {
  /** Everything the page has written to its log, and all addresses it has asked for. */
  readonly traces: string[] = []
  /** She does not sit through what only takes time. */
  hurried = false
  private readonly expected = new Set<string>()
  private readonly closed: string[] = []

  private constructor(
    readonly page: Page,
    private readonly device: BrowserContext,
  ) {}

  /** Opens the host page, and in it the game as built for a channel. */
  static async come(device: BrowserContext, address: string, build: Record<string, string> = {}): Promise<Player> {
    const page = await device.newPage()
    const player = new Player(page, device)
    page.setDefaultTimeout(LONGEST)
    page.on('console', (line) => player.traces.push(line.text()))
    page.on('request', (request) => player.traces.push(request.url()))
    await page.goto(`${address}dev/host/`, { waitUntil: 'domcontentloaded' })
    await player.load(build)
    return player
  }

  /** Loads the game's page anew, as another build when fields are given: OZTag, OZPLATFORM, OZGameLanguage. */
  async load(build: Record<string, string> = {}): Promise<void> {
    for (const [field, value] of Object.entries(build)) {
      const control = this.page.locator(`#build [name=${field}]`)
      if ((await control.evaluate((node) => node.tagName)) === 'SELECT') await control.selectOption(value)
      else await control.fill(value)
    }
    await Promise.all([this.page.waitForEvent('framenavigated'), this.page.locator('#build button').click()])
  }

  /** The host logs a member in, as soon as the game's page can hear it. */
  async login(id: string, key = `key-${id}`): Promise<void> {
    await this.game?.waitForFunction('globalThis.Main')
    await this.page.locator('#login [name=id]').fill(id)
    await this.page.locator('#login [name=key]').fill(key)
    await this.page.locator('#login button[type=submit]').click()
  }

  /** Waits until the scene or pop-up is there and can be used. */
  async sees(view: string): Promise<void> {
    await this.until(['shows', view], Boolean, `${view} does not show`)
  }

  /** Logs in and goes home. */
  async comes_home(id: string): Promise<void> {
    await this.login(id)
    await this.tap('UserAgreementAlert.ok_b')
    await this.tap('NoticeView.close_b')
    await this.tap('StartScreen.start_g')
    await this.sees('MainScreen')
  }

  /** Runs in the game's page, as a feature's code would. */
  async run(script: string): Promise<unknown> {
    return this.game?.evaluate(`(async () => {${script}})()`)
  }

  async hears(music: string): Promise<void> {
    await this.until(['plays', music], Boolean, `${music} is not to be heard`)
  }

  /** Waits until the words are written in the view or part. */
  async reads(path: string, words: string): Promise<void> {
    await this.until(['text', path], (text) => String(text).includes(words), `${path} does not say "${words}"`)
  }

  /** Taps the control with the mouse, as soon as nothing lies over it. If something opens there before the tap, she taps again. */
  async tap(path: string): Promise<void> {
    do await this.click(await this.until<Point>(['point', path], Boolean, `${path} cannot be tapped`))
    while (await this.has_missed())
  }

  private async has_missed(): Promise<boolean> {
    // A tap that has left the page has met.
    return (await this.ask(['missed', '']).catch(() => false)) === true
  }

  /** Taps it if it is still there, and answers whether the tap has come to it. */
  async try_tap(path: string): Promise<boolean> {
    const point = (await this.ask(['point', path])) as Point
    if (!point) return false
    await this.click(point)
    return !(await this.has_missed())
  }

  /** Taps the control until its pop-up has gone: the first tap may only hurry what is still coming. */
  async taps_away(path: string): Promise<void> {
    const gone = `!${path.split('.')[0]}`
    await this.reaches(path)
    while ((await this.reaches(path, gone)) === path) await this.try_tap(path)
  }

  private async click(point?: Point): Promise<void> {
    const box = await this.page.locator('#frame').boundingBox()
    if (!box || !point) throw new Error('The game has no page')
    await this.page.mouse.click(box.x + point.x * box.width, box.y + point.y * box.height)
    await this.pause()
  }

  /** Until another tap counts. */
  async pause(): Promise<void> {
    // A tap may have left the page.
    await this.ask([this.hurried ? 'skip' : 'rest', '']).catch(() => {})
  }

  /** Waits until a finger reaches one of the controls, or "!GuideScreen" has gone, and says which. */
  async reaches(...paths: string[]): Promise<string> {
    const fault = `None of ${paths.join(', ')} can be tapped`
    return (await this.until<string>(['reached', paths.join(' ')], Boolean, fault)) ?? ''
  }

  /** What is written there now. */
  async text(path: string): Promise<string> {
    return String(await this.ask(['text', path]))
  }

  /** A photograph of the part as it is now, once its pictures are there. */
  async photograph(path: string): Promise<string> {
    const place = await this.until<Place>(['drawn', path], Boolean, `${path} waits for a picture`)
    const box = await this.page.locator('#frame').boundingBox()
    if (!box || !place) throw new Error('The game has no page')
    const clip = {
      x: box.x + place.x * box.width,
      y: box.y + place.y * box.height,
      width: place.width * box.width,
      height: place.height * box.height,
    }
    return (await this.page.screenshot({ clip })).toString('base64')
  }

  /** Waits until the two controls lie in the same place. */
  async frames(frame: string, control: string): Promise<void> {
    await this.until(['same_place', `${frame} ${control}`], Boolean, `${frame} does not lie on ${control}`)
  }

  /** Shows the game on a stage of this height, at a width of 720. */
  async turn(height: number): Promise<void> {
    await this.page.locator('#frame').evaluate((frame, ratio) => {
      frame.style.aspectRatio = ratio
    }, `720 / ${height}`)
  }

  /** What the game has called of the host, the last first. */
  calls(): Promise<string[]> {
    return this.page.locator('#calls li').allTextContents()
  }

  /** What the device remembers. */
  async memory(): Promise<string> {
    return String(await this.game?.evaluate('JSON.stringify(localStorage)'))
  }

  async leave(): Promise<void> {
    await this.device.close()
  }

  /** Asks the game's page again and again until the answer suits. */
  private async until<T>(question: Question, suits: (answer?: T) => boolean, fault: string): Promise<T | undefined> {
    const end = Date.now() + LONGEST
    const [kind, paths] = question
    for (const path of paths.split(' ')) this.expected.add(path.replace(/^!|\..*/g, ''))
    let answer: T | undefined
    let looks = 0
    while (Date.now() < end) {
      answer = (await this.ask(question).catch(() => undefined)) as T | undefined
      if (suits(answer)) return answer
      const greeting = kind === 'point' || kind === 'reached' ? await this.greeting() : undefined
      if (!greeting) await this.go_on()
      looks = greeting ? (looks + 1) % LOOKS : 0
      if (greeting && !looks) await this.close(greeting)
      if (this.hurried) await this.pause()
      await this.page.waitForTimeout(50)
    }
    await this.page.screenshot({ path: PICTURE })
    throw new Error(`${fault}, but ${JSON.stringify(answer)}: see ${PICTURE}. She has closed [${this.closed}]`)
  }

  /** On a busy machine the game takes its line for a bad one: she confirms that, and it tries again. */
  private async go_on(): Promise<void> {
    if (!this.expected.has('AlertTip')) await this.try_tap('AlertTip.ok_b').catch(() => {})
  }

  private async greeting(): Promise<string | undefined> {
    const name = await this.ask(['topmost', '']).catch(() => undefined)
    return typeof name === 'string' && !this.expected.has(name) ? name : undefined
  }

  private async close(name: string): Promise<void> {
    this.closed.push(name)
    const button = (await this.ask(['point', `${name}.close_b`])) as Point
    await (button ? this.click(button) : this.ask(['close', name]))
  }

  private get game(): Frame | undefined {
    return this.page.frames().find((each) => each.url().includes('game.html'))
  }

  private async ask([name, path]: Question): Promise<unknown> {
    const frame = this.game
    // The finder shares the game's modules: it must not be the first to load them.
    const ready = await frame?.evaluate(`'oz' in globalThis && import('/dev/e2e/finder.ts').then(() => true)`)
    return ready ? frame?.evaluate(`finder.${name}(${JSON.stringify(path)})`) : undefined
  }
}
