import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { show_art } from './art'
import { type HomeEntry, has_dot } from './entry'
import skin from './RailRender.skin.xml'

const CORNER = { right: 0, top: 8 }

/** An entry of the rail, and of the sheet behind it. */
export class RailRender extends row(skin)<HomeEntry> {
  override init_render(): void {
    this.scalefy(this)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    show_art(this, this.data.art)
    set_tishi(this, has_dot(this.data), CORNER)
  }
}
