import { chance } from '#core/chance'
import { widget } from '#ui/base/view'
import skin from './SayingUI.skin.xml'

/** In ms. */
const EVERY = 5000
const GROW = 150
const STAY = 3000
const SMALL = 0.01

/** Somebody on a scene who says one of her lines now and then. */
export class SayingUI extends widget(skin) {
  private lines: readonly string[] = []

  override pre_init(): void {
    this.oz_interval(this.say, this, EVERY)
  }

  /** Other lines are heard from the next time on; without any she is silent. */
  set_data(lines: readonly string[]): void {
    this.lines = lines
    if (!lines.length) this.visible = false
  }

  /** One at once. */
  say(): void {
    const line = chance.pick(this.lines)
    if (!line) return
    this.text_t.text = line
    this.oz_remove_tween(this)
    this.oz_tween(this)
      .set({ visible: true, scaleX: SMALL, scaleY: SMALL })
      .to({ scaleX: 1, scaleY: 1 }, GROW)
      .wait(STAY)
      .set({ visible: false })
  }
}
