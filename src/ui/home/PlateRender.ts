/*
 * Draws one plate from its entry, with the picture named after `art` and a red dot if the entry
 * calls for one.
 */
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { type HomeEntry, has_dot } from './entry'
import skin from './PlateRender.skin.xml'

/** A way into the adventures and draws. */
export class PlateRender extends row(skin)<HomeEntry> {
  override init_render(): void {
    this.scalefy(this)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    this.art_p.source = `${this.data.art}_png`
    set_tishi(this, has_dot(this.data))
  }
}
