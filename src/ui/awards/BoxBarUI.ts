import { marks_passed } from '#core/tools/claims'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './BoxBarUI.skin.xml'
import { type AwardBox, BoxRender } from './BoxRender'

const LARGEST = 84
/** So much of the bar is seen before each box at least. */
const GAP = 24

/** Boxes at even distances on a bar, which fills from one to the next. Its layout gives it its width. */
export class BoxBarUI extends widget(skin) {
  /** What the points are called. Without it they are not shown. */
  caption = ''

  override pre_init(): void {
    this.currentState = this.caption ? '' : 'bare'
    this.list.renderer = BoxRender
  }

  /** The boxes come in rising order. */
  set_data(points: number, boxes: readonly AwardBox[]): void {
    this.when_ready(() => {
      const { bar, list, points_t } = this
      const step = this.track_g.width / (boxes.length || 1)
      const size = Math.min(LARGEST, Math.floor(step - GAP))
      const needs = boxes.map(({ need }) => need)
      const passed = marks_passed(points, needs)
      points_t.text = amount_text(points, 1e4)
      points_t.size = points_t.text.length > 3 ? 32 : 46
      Object.assign(list.layout ?? {}, { columns: boxes.length || 1 })
      list.data = boxes.map((box) => ({ ...box, now: points, size }))
      // The way to a box ends at its edge: what lies behind it is not seen.
      const value = Math.floor(passed) * step + (passed % 1) * (step - size)
      bar.y = (size - bar.height) / 2
      bar.max = bar.width
      bar.value = value
    })
  }
}
