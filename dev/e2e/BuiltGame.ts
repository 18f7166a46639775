import type { Browser, Page } from 'playwright-core'
import type { Tools } from '#core/tools/Tools'
import type { LayerManager } from '#core/views/LayerManager'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { Component } from '#engine/skin/Component'
import type { Label } from '#engine/text/Label'

/** What the built game shows of itself in its page. */
declare const oz: { LayerManager: typeof LayerManager; Tools: typeof Tools }

/** In the page: what `reach` has found last, until a tap comes to it. */
declare let aim: DisplayNode | undefined

interface Point {
  x: number
  y: number
}

/** In ms. Only what hangs shall meet it. */
const LONGEST = 240_000
/** What comes in her way: messages of the system, and things that she was given. */
const IN_THE_WAY = ['AlertTip.ok_b', 'PRewardAlert.ok_b']
/** In frames, which are longer on a busy machine, as the game's own time is: between two looks, and until another tap counts. */
const LOOK = 6
const REST = 30

/**
 * Where on the page a finger reaches the part of that name, such as "ok_b" or "AlertTip.ok_b", or what has these words. The
 * front view comes first. Runs in the page.
 */
function reach(target: string): Point | undefined {
  if (!('oz' in globalThis)) return undefined
  const { _screen_g, _pop_g, _guide_g } = oz.LayerManager
  const within = (node: DisplayNode): DisplayNode[] => (node.visible ? [node, ...node.children.flatMap(within)] : [])
  const [name = '', view_name] = target.split('.').reverse()
  const named = (node: DisplayNode) => (node as Component).parts?.[name] ?? (node as Label).text === name
  for (const view of [_screen_g, _pop_g, _guide_g].flatMap((layer) => layer.children).reverse()) {
    for (const node of within(view)) {
      if (view_name && node.name !== view_name) continue
      const found = named(node)
      const part = found === true ? node : found
      if (!part) continue
      let stage: DisplayNode = part
      while (stage.parent) stage = stage.parent
      const { x, y } = part.toStage(part.width / 2, part.height / 2)
      const hit = stage.hitTest(x, y)
      if (hit && hit !== stage && (hit.contains(part) || part.contains(hit))) {
        Object.assign(globalThis, { aim: part })
        return { x: (x / stage.width) * innerWidth, y: (y / stage.height) * innerHeight }
      }
    }
  }
  return undefined
}

/** Notes whether the next tap comes to what `reach` has found: something may open over it first. Runs in the page. */
function watch(): void {
  const stage = oz.LayerManager._top_g.parent
  const meet = ({ target }: TouchEvent): void => {
    if (aim && (target.contains(aim) || aim.contains(target))) aim = undefined
    stage?.off('touchEnd', meet, null, true)
  }
  stage?.on('touchEnd', meet, null, true)
}

/** Somebody who plays the built game in a browser of her own, tapping what has a name or words. */
export class BuiltGame {
  /** What was thrown in the page. */
  readonly faults: string[] = []

  private constructor(readonly page: Page) {
    page.on('pageerror', (error) => this.faults.push(String(error.stack)))
  }

  /** Opens the page at that address with these settings of the channel. */
  static async open(browser: Browser, address: string, settings: string): Promise<BuiltGame> {
    const game = new BuiltGame(await browser.newPage({ viewport: { width: 360, height: 720 } }))
    await game.page.route('**/channel.js', (route) => route.fulfill({ contentType: 'text/javascript', body: settings }))
    await game.page.goto(address)
    return game
  }

  /** Taps each, one after the other, as soon as it can be reached and stands still. If a tap has missed, she taps again. */
  async tap(...targets: string[]): Promise<void> {
    for (const target of targets)
      do {
        const { x, y } = await this.sees(target)
        await this.page.evaluate(watch)
        await this.page.mouse.click(x, y)
        await this.frames(REST)
      } while (await this.has_missed())
  }

  private has_missed(): Promise<boolean> {
    // A tap that has left the page has met.
    return this.page.evaluate(() => !!aim).catch(() => false)
  }

  /** Waits until it can be reached and stands still, and says where. */
  async sees(target: string): Promise<Point> {
    const end = Date.now() + LONGEST
    let last: Point | undefined
    while (Date.now() < end) {
      const point = await this.page.evaluate(reach, target).catch(() => undefined)
      if (point && point.x === last?.x && point.y === last.y) return point
      last = point
      if (!point) await this.go_on()
      await this.frames(LOOK)
    }
    const picture = `shots/built-${process.pid}.png`
    await this.page.screenshot({ path: picture })
    throw new Error(`"${target}" cannot be tapped: see ${picture}. ${this.faults.join('\n')}`)
  }

  /** Waits until these words are shown, also where no finger reaches them. */
  async reads(words: string): Promise<void> {
    const is_shown = (text: string): boolean => {
      const shows = (node: DisplayNode): boolean =>
        node.visible && ((node as Label).text === text || node.children.some(shows))
      const stage = oz.LayerManager._top_g.parent
      return !!stage && shows(stage)
    }
    await this.page.waitForFunction(is_shown, words, { timeout: LONGEST })
  }

  /** She confirms what lies over everything. */
  private async go_on(): Promise<void> {
    for (const button of IN_THE_WAY) {
      const point = await this.page.evaluate(reach, button).catch(() => undefined)
      if (point) await this.page.mouse.click(point.x, point.y)
    }
  }

  /** Waits until so many were drawn. */
  private async frames(count: number): Promise<void> {
    const drawn = (left: number) =>
      new Promise<void>((done) => {
        const next = (): void => void (left-- > 0 ? requestAnimationFrame(next) : done())
        next()
      })
    // She may be leaving the page.
    await this.page.evaluate(drawn, count).catch(() => {})
  }

  /** How many the client believes her to own, by kind and id. */
  owned(things: readonly (readonly [kind: number, id: number])[]): Promise<number[]> {
    return this.page.evaluate((asked) => asked.map(([kind, id]) => oz.Tools.get_item_num(id, kind)), things)
  }
}
