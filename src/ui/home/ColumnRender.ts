/*
 * Draws one entry of the home column: new data set its art and dot, while a count every second
 * renews only the note.
 */
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { show_art } from './art'
import skin from './ColumnRender.skin.xml'
import { type HomeEntry, has_dot } from './entry'

const CORNER = { right: 4, top: 8 }
const SECOND = 1000

/** An entry of the column. Its second line counts the time. */
export class ColumnRender extends row(skin)<HomeEntry> {
  override init_render(): void {
    this.scalefy(this)
    this.oz_interval(this.count, this, SECOND)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    show_art(this, this.data.art)
    set_tishi(this, has_dot(this.data), CORNER)
    this.count()
  }

  private count(): void {
    const note = this.data?.note?.() ?? ''
    this.note_t.text = note
    // Text and state change together, so a row whose note runs out leaves 'timed' within a second,
    // without new data.
    this.currentState = note ? 'timed' : ''
  }
}
