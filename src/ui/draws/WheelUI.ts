import { clock } from '#engine/clock'
import type { BasicRender } from '#ui/base/BasicRender'
import { widget } from '#ui/base/view'
import { GeneralRender } from '#ui/cells/GeneralRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { OZCircleLayout } from '#ui/layouts/OZCircleLayout'
import skin from './WheelUI.skin.xml'

const EDGE = 100
/** Rounds that the light runs, and its longest and shortest stay on a prize. */
const ROUNDS = 2
const SLOW = 260
const FAST = 50

/** Prizes in a ring; a light runs over them and stays on what she has drawn. */
export class WheelUI extends widget(skin) {
  /** What stands in the middle. */
  hub = 'thing-coin_png'

  private cells: BasicRender[] = []
  private timer = 0
  private lit = 0
  private done: (() => void) | undefined

  override pre_init(): void {
    this.ring_g.layout = new OZCircleLayout({ ww: EDGE, hh: EDGE })
  }

  /** `renderer` draws a prize as large as its `chicun` says. */
  set_data<T extends object = ItemCellData>(
    prizes: readonly T[],
    renderer: new () => BasicRender = GeneralRender,
  ): void {
    this.when_ready(() => {
      this.hub_p.source = this.hub
      this.ring_g.removeChildren()
      this.cells = prizes.map((prize) =>
        this.ring_g.addChild(Object.assign(new renderer(), { data: { chicun: EDGE, ...prize } })),
      )
    })
  }

  get is_turning(): boolean {
    return this.done !== undefined
  }

  /** Resolves when the light rests on that place, and also when she leaves before. */
  spin(place: number): Promise<void> {
    this.stop()
    return new Promise((done) => {
      this.done = done
      this.ring_g.touchChildren = false
      const steps = ROUNDS * this.cells.length + ((place - this.lit + this.cells.length) % this.cells.length)
      this.step(steps, steps)
    })
  }

  protected override onRemoved(): void {
    super.onRemoved()
    this.stop()
  }

  private step(left: number, all: number): void {
    this.light(this.lit)
    if (!left) {
      this.stop()
      return
    }
    const pace = Math.max(FAST, SLOW - Math.min(left, all - left) * 35)
    this.timer = clock.after(pace, () => {
      this.lit = (this.lit + 1) % this.cells.length
      this.step(left - 1, all)
    })
  }

  private light(place: number): void {
    for (const [at, cell] of this.cells.entries()) cell.selected = at === place
  }

  private stop(): void {
    clock.cancel(this.timer)
    const { done } = this
    this.ring_g.touchChildren = true
    this.done = undefined
    done?.()
  }
}
