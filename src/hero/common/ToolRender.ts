import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { is_locked, type Way } from '#ui/base/ways'
import { set_count } from '#ui/buttons/count'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ToolRender.skin.xml'

/** A way from a lineup to something that makes it stronger. */
export interface Tool extends Way {
  art: string
  name: string
  /** The key of its red dot. */
  dot?: string
  /** How many there are of what it opens. */
  count?: number
  /** A tip stands beside the button that was tapped. */
  enter(button?: ToolRender): void
}

/** Above its name. */
const COUNT = { right: 4, bottom: 32 }

export class ToolRender extends row(skin)<Tool> {
  override init_render(): void {
    this.scalefy(this)
    this.oz_evter(this, 'touchTap', () => this.data?.enter(this))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const locked = is_locked(this.data)
    oz_grayfy(this, !locked)
    set_tishi(this, !locked && this.data.dot && Tools.get_tishi(this.data.dot), { right: 0, top: 0 })
    set_count(this, this.data.count ?? 0, COUNT)
  }
}
