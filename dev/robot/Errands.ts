import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { LayerManager } from '#core/views/LayerManager'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { RedDots } from '#player/state/data/RedDots'
import { find_dot } from '#ui/buttons/red_dot'
import type { Game } from '../member/Game'
import { is_control, reach, scroll_to, shown, within, words } from '../member/screen'
import { raise } from './Curiosity'
import { SERVER_DOTS } from './dots'
import { title_of } from './moves'

/** So many taps from home. */
const FARTHEST = 6

const front = (): DisplayNode | undefined => shown().at(-1)
const controls = (): DisplayNode[] => shown().slice(-1).flatMap(within).filter(is_control)
const named = (name: string): DisplayNode | undefined => controls().find((node) => title_of(node).name === name)
/** Without its counts. */
function says(name: string): string {
  const node = named(name)
  return node ? words(node).replace(/[\d:]+/g, '') : ''
}
const glowing = (): string[] => controls().flatMap((node) => (find_dot(node)?.visible ? title_of(node).name : []))

/**
 * Goes where a red dot calls her, and on to whatever glows there. Once nothing new does, what only the server has lit is
 * to be out: a feature reckons it, or her look has answered it.
 */
export class Errands {
  /** Each dot that her look has not put out, with where it calls her. */
  readonly idle: string[] = []
  /** How often each dot has been set since the login. */
  private readonly set = new Map<string, number>()
  /** By view and control. */
  private readonly done = new Set<string>()
  /** What the last control said when she tapped it. */
  private followed = ''

  /** The login comes after it. */
  constructor(
    private readonly game: Game,
    private readonly random: () => number,
    private readonly rest: () => Promise<void>,
  ) {
    const { fresh_tishi } = RedDots.prototype
    const { set } = this
    game.watch.borrow(RedDots.prototype, {
      fresh_tishi(update) {
        raise(set, update.key)
        fresh_tishi.call(this, update)
      },
    })
  }

  async run(errands: number): Promise<void> {
    for (let left = errands; left > 0; left--) {
      const way = await this.follow()
      const name = way.pop()
      if (!name || !(await this.go(way))) continue
      // What has gone after her visit may have left its place to something else that glows.
      if (says(name) === this.followed) await this.judge(name)
    }
    await this.game.go_home()
  }

  /**
   * From home to another view where nothing new glows: nothing when the last dot has led nowhere. Only that one is done, and
   * next time the one before it.
   */
  private async follow(): Promise<string[]> {
    await this.game.go_home()
    const way: string[] = []
    // What already glowed on the way, such as the bar below all scenes, is no reason to go on.
    const passed = new Set<string>()
    let last = ''
    let has_led = false
    while (way.length < FARTHEST) {
      const from = front()
      const open = glowing().filter((name) => !passed.has(name))
      const untried = open.filter((name) => !this.done.has(`${from?.name} ${name}`))
      const name = untried[Math.floor(this.random() * untried.length)]
      if (!name) break
      last = `${from?.name} ${name}`
      for (const each of open) passed.add(each)
      const said = says(name)
      if (await this.tap(name)) {
        way.push(name)
        this.followed = said
      }
      has_led = front() !== from
    }
    this.done.add(last)
    return has_led ? way : []
  }

  private async tap(name: string): Promise<boolean> {
    const node = named(name)
    if (node) scroll_to(node)
    const point = node && reach(node)
    if (!point) return false
    const scene = build.CURR_SCENE_ID
    this.game.touch_at(point)
    await this.rest()
    // On her first visit a place may greet her, over what glows there.
    if (build.CURR_SCENE_ID !== scene && LayerManager.popedView.size && !glowing().length) {
      fronts.close_pop()
      await this.rest()
    }
    return true
  }

  private async go(way: readonly string[]): Promise<boolean> {
    await this.game.go_home()
    for (const name of way) if (!(await this.tap(name))) return false
    return true
  }

  /** What only the server has lit. */
  private get unsettled(): string[] {
    const { tishi_data } = retrv('DataProxy')
    return SERVER_DOTS.filter((key) => (tishi_data.get(key) ?? 0) > 0 && this.set.get(key) === 1)
  }

  /** She has been wherever it leads. What still makes it glow goes out here, so that it is told once. */
  private async judge(name: string): Promise<void> {
    const does_glow = () => glowing().includes(name)
    const keys = this.unsettled
    if (!keys.length || !does_glow()) return
    await this.light(keys, false)
    const idle: string[] = []
    for (const key of does_glow() ? [] : keys) {
      await this.light([key], true)
      if (does_glow()) idle.push(key)
      await this.light([key], false)
    }
    await this.light(
      keys.filter((key) => !idle.includes(key)),
      true,
    )
    this.idle.push(...idle.map((key) => `${key} glows on after she has followed it: ${name} in ${front()?.name}`))
  }

  private async light(keys: readonly string[], lit: boolean): Promise<void> {
    for (const key of keys) retrv('DataProxy').set_tishi(key, Number(lit))
    fronts.notice(OZ_NOTICE.XIAOHONGDIAN)
    state_changed()
    await this.game.rest(1)
  }
}
