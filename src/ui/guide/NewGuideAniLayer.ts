/*
 * Plays a page along its timeline: `go_on` sets a timer for the next entry, `play_entry` runs what
 * the entry holds and calls `go_on` again, until no entry is left and `play_end` hands the page's
 * id to `ended`. `place` walks through `T_LIST` and `A_LIST` together, so the two lists have to
 * stay parallel. A touch entry halts this chain until `touch_self` resumes it. Timers are kept in
 * `timers`, so that `stop` can cancel whatever is pending.
 */
import { GuideAniActionKind } from '#core/names/views'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Animation } from '#engine/motion/Animation'
import { report } from '#engine/report'
import { BasicUI } from '#ui/base/BasicUI'
import { GuideNewAniParser, screen_place } from './GuideNewAniParse'
import { type GuideAniAction, type GuideControl, get_cur_guide_config } from './guide_config'

/** One star dot more is lit each second. */
const STAR = 1000
/** What stays when the last page of a wish ends. */
const KEPT: readonly string[] = ['bg', 'bg_group', 'sms']

type Numbers = Readonly<Record<string, number>>
interface Clip {
  stop?: boolean
  aniName?: string
  playCount?: number
}

function find(parent: DisplayNode, name: string): DisplayNode | null {
  // Searches a child's whole subtree before its next sibling; of several nodes with the same name
  // the first one found wins.
  for (const child of parent.children) {
    const found = child.name === name ? child : find(child, name)
    if (found) return found
  }
  return null
}

/**
 * Turns distances into end values for a tween: a node at x 100 moved by { x: -30 } gets { x: 70 }.
 */
const moved = (node: DisplayNode, by: Numbers): object =>
  Object.fromEntries(Object.entries(by).map(([name, value]) => [name, Number(Reflect.get(node, name)) + value]))

/** Plays one page of a guide animation. */
export class NewGuideAniLayer extends BasicUI {
  static override readonly S_NAME = 'NewGuideAniLayer'

  /** The page that is played. */
  guide_id = ''
  private ended: (id: string) => void = () => {}
  private control: GuideControl | undefined
  /**
   * Index of the entry to be played next; the one played last is at `place - 1`.
   */
  private place = 0
  private timers: number[] = []
  private stars = 0
  /** The page goes on when the player taps. */
  private waits_touch = false
  private playing = false

  override pre_init(): void {
    this.oz_fit((height) => void Object.assign(this, screen_place(height)))
  }

  /** Shows a page from its beginning, or without its first entries. `ended` is called once, with the page's id. */
  load_guide_config(id: string, ended: (id: string) => void, skip = 0): void {
    // Clears the timers and nodes of the page before. If that page was still running, its own
    // `ended` is not called.
    this.clean_self()
    this.guide_id = id
    this.ended = ended
    try {
      this.control = get_cur_guide_config(id, skip)
      GuideNewAniParser.preLoad(this.control.C_LIST, this)
    } catch (error) {
      // An unknown id leaves `control` undefined, so `go_on` finds no entry and ends the page
      // after 0 ms; the caller still gets its `ended`.
      report(error)
    }
    this.playing = true
    // Entry times count from the start of the full page. With the first entries skipped and 4000
    // as the next time, `_passtime` is 4000 too, so the wait is 0 and not 4 seconds.
    this.go_on(this.control?._passtime ?? 0)
  }

  touch_self(): void {
    if (!this.waits_touch) return
    this.waits_touch = false
    // Time stands still while the page waits. With a touch entry at 3000 and the next at 4500,
    // that one follows 1500 ms after the tap, however late the tap comes.
    this.go_on(this.control?.T_LIST[this.place - 1] ?? 0)
  }

  /** Shows the page's last picture, and ends it. */
  skip_layer(): void {
    this.show_end()
    this.play_end()
  }

  play_end(): void {
    // The end can come from the timer, from an entry or from `skip_layer`; only the first one
    // counts.
    if (!this.playing) return
    // Has to come before `ended`, which may load the next page at once: stopping afterwards would
    // cancel the new page's timers.
    this.stop()
    this.ended(this.guide_id)
  }

  clean_self(): void {
    this.stop()
    this.removeChildren()
    this.control = undefined
    this.place = this.stars = 0
    this.waits_touch = false
  }

  private stop(): void {
    this.playing = false
    // `splice(0)` empties the list while handing over its ids, so calling this again does nothing.
    for (const timer of this.timers.splice(0)) this.oz_remove_time(timer)
  }

  private later(fn: () => void, ms: number): void {
    this.timers.push(this.oz_time(fn, this, ms))
  }

  /** Waits for the next entry, or for the end of the page. */
  private go_on(now: number): void {
    const { T_LIST = [], _endTime = 0 } = this.control ?? {}
    const next = T_LIST[this.place]
    // After the last entry the page stays until `_endTime`; a moment already past gives 0 and not
    // a negative wait.
    if (next === undefined) this.later(this.play_end, Math.max(0, _endTime - now))
    else this.later(this.play_entry, Math.max(0, next - now))
  }

  private play_entry(): void {
    const { T_LIST = [], A_LIST = [] } = this.control ?? {}
    const now = T_LIST[this.place] ?? 0
    // Moved on before the actions run, because `touch_self` and `go_on` count from the new place.
    const entry = A_LIST[this.place++]
    entry?.kinds.forEach((kind, index) => {
      const delay = Number(entry.delay?.[index] ?? 0)
      // Goes through `later`, so a delayed action is dropped when the page stops.
      if (delay) this.later(() => this.action_handler(index, kind, entry), delay)
      else this.action_handler(index, kind, entry)
    })
    // After a touch entry nothing is scheduled here, as `touch_self` does it.
    if (this.playing && !this.waits_touch) this.go_on(now)
  }

  private action_handler(index: number, kind: GuideAniActionKind, entry: GuideAniAction): void {
    const target = entry.target_param?.[index]
    const ms = Number(entry.action_time?.[index] ?? 0)
    const node = find(this, entry.component)
    // The first three kinds concern the page and work without a node; the others are skipped when
    // the component is not found.
    if (kind === GuideAniActionKind.TOUCH) this.waits_touch = true
    else if (kind === GuideAniActionKind.HY_END) this.show_end()
    else if (kind === GuideAniActionKind.ANI_END) this.play_end()
    else if (node) this.act(node, kind, target, ms, entry)
  }

  private act(node: DisplayNode, kind: GuideAniActionKind, target: unknown, ms: number, entry: GuideAniAction): void {
    if (kind === GuideAniActionKind.FADE) this.oz_tween(node).to(target as object, ms)
    else if (kind === GuideAniActionKind.MOVE) this.oz_tween(node).to(moved(node, target as Numbers), ms)
    else if (kind === GuideAniActionKind.VISIBLE) node.visible = !!(target as { visible: unknown }).visible
    else if (kind === GuideAniActionKind.PLAY_ANI) this.play_ani(node, target as Clip | undefined)
    else if (kind === GuideAniActionKind.XN_DG) this.light_stars(node)
    else if (kind === GuideAniActionKind.SCALE) {
      const scale = Number(entry.target_param?.[0])
      this.oz_tween(node).to({ scaleX: scale, scaleY: scale }, Number(entry.action_time?.[0] ?? 0))
    } else if (kind === GuideAniActionKind.BLINK) {
      // One round takes twice `ms`, there and back; values left out make it swing between 1 and 0.
      const { src = 1, tar = 0 } = target as Numbers
      this.oz_tween(node, { loop: true }).to({ alpha: src }, ms).to({ alpha: tar }, ms)
    }
  }

  private play_ani(node: DisplayNode, { stop, aniName, playCount = 0 }: Clip = {}): void {
    if (!(node instanceof Animation)) return
    if (stop) node.stop()
    else node.play(aniName, playCount)
  }

  private light_stars(field: DisplayNode): void {
    if (this.stars) return
    const step = () => {
      // Lights `dot0`, then `dot1` and so on. Ticks beyond the last dot find nothing, and the
      // interval lasts until `stop` removes it.
      const dot = field.getChildByName(`dot${this.stars++}`)
      if (dot) this.oz_tween(dot).to({ alpha: 1 }, STAR / 2)
    }
    this.timers.push(this.oz_interval(step, this, STAR))
  }

  private show_end(): void {
    // Touches direct children only, and also shows a kept one that an entry had hidden.
    for (const child of this.children) child.visible = KEPT.includes(child.name)
  }
}
