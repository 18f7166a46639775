import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { go, is_locked, type Way } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Countdown } from '#ui/text/CountdownUI'
import skin from './DoorRender.skin.xml'

export interface Door extends Way {
  name: string
  /** What awaits her there. */
  text: string
  picture: string
  /** Until when, or from when on, it is open. */
  time?: Countdown | undefined
  /** The key of its red dot. */
  dot?: string
  /** There is room for a large one. */
  tall?: boolean
}

/** One of several ways into a mode of the game. */
export class DoorRender extends row(skin)<Door> {
  override init_render(): void {
    this.scalefy(this)
    this.oz_evter(this, 'touchTap', () => this.data && go(this.data))
  }

  override oz_dataChanged(): void {
    const { data } = this
    if (!data) return
    this.currentState = data.tall ? 'tall' : ''
    const locked = is_locked(data)
    this.time_t.set_data(data.time)
    oz_grayfy(this, !locked)
    set_tishi(this, !locked && data.dot && Tools.get_tishi(data.dot), { right: 0, top: 0 })
  }
}
