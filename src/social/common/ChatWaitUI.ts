import { widget } from '#ui/base/view'
import skin from './ChatWaitUI.skin.xml'

/** ms a turn. */
const WAIT_NUM = 1200

/** A wheel that turns while lines are on their way. */
export class ChatWaitUI extends widget(skin) {
  set turning(on: boolean) {
    this.present = on
    this.oz_remove_tween(this.wheel_g)
    if (on) this.oz_tween(this.wheel_g, { loop: true }).set({ rotation: 0 }).to({ rotation: 360 }, WAIT_NUM)
  }
}
