import { hit_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import type { Group } from '#engine/display/Group'
import { Label } from '#engine/text/Label'
import type { BasicUI } from '#ui/base/BasicUI'
import { type HitNumber, ozTweenObj } from '#ui/controls/ozTweenObj'
import type { Point } from '../state/show'

/** Ticks from one number to the next, and that one lives. */
const hit_time = 6
const hit_time2 = 24
/** ms: at any speed there is time to read it. */
const SHORTEST = 600
const SIZE = { plain: 0.95, critical: 0.95, word: 0.7 }
/** The line that a number takes, at full size. */
const LINE = { plain: 56, critical: 76 }
const MOST_SHOWN = 3
const WIDTH = 720
const MARGIN = 12
/** The widest number: figures stand so close that it would cover its neighbour's. */
const WIDEST = 150

/** A long queue is shown faster. */
const divisor = (waiting: number): number => (waiting > 10 ? 6 : waiting > 6 ? 4 : waiting > 3 ? 2 : 1)

/** Words that rise like a number. */
export function word_of(text: string, font: string): HitNumber {
  const ui = Object.assign(new Label(), { font, text, touchEnabled: false })
  return {
    type: hit_type.effect,
    value: text,
    ui: Object.assign(ui, { anchorX: ui.textWidth / 2, anchorY: ui.textHeight / 2 }),
  }
}

/** The numbers over one figure: they come one after another, and each lifts those before it out of its way. */
export class HitNumbers {
  private readonly _hit_info: HitNumber[] = []
  private shown: ozTweenObj[] = []
  private hit_timer = 0

  constructor(
    private readonly owner: BasicUI,
    private readonly where: () => Point & { layer: Group; scale: number },
  ) {}

  add(number: HitNumber): void {
    this._hit_info.push(number)
    if (!this.hit_timer) this.show_hit()
  }

  clear(): void {
    this.owner.oz_remove_time(this.hit_timer)
    this.hit_timer = this._hit_info.length = 0
    for (const number of this.shown.splice(0)) number.removeSelf()
  }

  private show_hit(): void {
    const gap = pace.ms(hit_time / divisor(this._hit_info.length))
    const next = this._hit_info.shift()
    this.hit_timer = next ? this.owner.oz_time(this.show_hit, this, gap) : 0
    if (next) this.show_hit2(next)
  }

  private show_hit2(o_param: HitNumber): void {
    const { layer, x, y, scale } = this.where()
    const critical = o_param.type === hit_type.baoji
    const life = Math.max(SHORTEST, pace.ms(hit_time2))
    const number = new ozTweenObj({ o_type: 'hit', o_param, t_param: { ey: -22 * scale }, c_time: life })
    layer.addChild(Object.assign(number, { x, y, touchEnabled: false, touchChildren: false }))
    const middle = number.children[0]?.anchorX || 1
    const wanted = scale * (o_param.ui ? SIZE.word : critical ? SIZE.critical : SIZE.plain)
    const size = Math.min(wanted, WIDEST / (2 * middle))
    this.make_room(size * (critical ? LINE.critical : LINE.plain))
    const half = MARGIN + size * middle
    // Near an edge it stays whole.
    number.anchorX = (x - Math.max(half, Math.min(WIDTH - half, x))) / size
    number
      .oz_tween(number)
      .set({ scaleX: size * 0.6, scaleY: size * 0.6, rotation: critical ? -6 : 0 })
      .to({ scaleX: size, scaleY: size }, life * 0.14, 'backOut')
      .wait(life * 0.62)
      .to({ alpha: 0 }, life * 0.24)
    this.shown.push(number)
  }

  private make_room(line: number): void {
    this.shown = this.shown.filter(({ parent }) => parent)
    if (this.shown.length >= MOST_SHOWN) this.shown.shift()?.removeSelf()
    for (const { children, scaleY } of this.shown) for (const text of children) text.y -= line / scaleY
  }
}
