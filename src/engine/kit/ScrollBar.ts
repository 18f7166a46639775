import { Group } from '../display/Group'
import { Rect } from '../display/Rect'

const WIDTH = 5
const SHORTEST = 40

/** Says that there is more than a window shows, and where in it the window is. Its scroller places it. */
export class ScrollBar extends Group {
  /** What it takes beside the window. */
  static readonly ROOM = 11
  static color = 0x808080

  private readonly track = this.addChild(Object.assign(new Rect(), { color: ScrollBar.color, alpha: 0.22 }))
  private readonly thumb = this.addChild(Object.assign(new Rect(), { color: ScrollBar.color }))
  private position = 0
  private end = 0
  override touchChildren = false

  /** Beside a window of that size, whose content is moved by `position` of at most `end`. */
  follow(width: number, height: number, position: number, end: number): void {
    this.position = position
    this.end = end
    this.setBox(width + ScrollBar.ROOM - WIDTH, 0, WIDTH, height)
    this.arrange()
  }

  override arrange(): void {
    const { boxHeight: height, position, end } = this
    if (!end) return
    const length = Math.min(height, Math.max(SHORTEST, (height * height) / (height + end)))
    this.track.setBox(0, 0, WIDTH, height)
    this.thumb.setBox(0, (height - length) * Math.max(0, Math.min(1, position / end)), WIDTH, length)
  }
}
