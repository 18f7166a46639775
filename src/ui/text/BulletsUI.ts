import type { ListItem } from '#engine/kit/ListItem'
import type { TextRun } from '#engine/text/look'
import { BasicUI } from '#ui/base/BasicUI'
import { Acty152DMRender } from './Acty152DMRender'

type Line = string | TextRun[]

/** One line after another sets out at the lower edge, rises, and fades above the upper one. All times in ms. */
const BEAT = 600
/** Lower ones have fewer lines at once. */
const HEIGHT = 195
const RISE = 2700
const ABOVE = -33
const FADE = 300

/** What other players do meanwhile, as lines that rise over a scene; or as rows of another class, with its records. */
export class BulletsUI extends BasicUI {
  static override readonly S_NAME = 'BulletsUI'

  renderer: new () => ListItem = Acty152DMRender
  /** In ms between two of them: high rows need more. */
  beat = BEAT

  private readonly queue: unknown[] = []
  private timer = 0

  constructor() {
    super()
    this.height = HEIGHT
    this.touchEnabled = false
    this.touchChildren = false
  }

  add<T = Line>(lines: readonly T[]): void {
    this.queue.push(...lines)
    if (this.timer || !this.queue.length) return
    this.timer = this.oz_interval(this.next, this, (this.beat * HEIGHT) / this.height)
    this.next()
  }

  private next(): void {
    const data = this.queue.shift()
    if (data === undefined) {
      this.oz_remove_time(this.timer)
      this.timer = 0
      return
    }
    const line = this.addChild(
      Object.assign(new this.renderer(), { data, y: this.height, alpha: 0, horizontalCenter: 0 }),
    )
    this.oz_tween(line)
      .to({ alpha: 1 }, FADE)
      .to({ y: 0 }, RISE)
      .to({ y: ABOVE, alpha: 0 }, FADE)
      .call(() => line.removeSelf())
  }
}
