/*
 * Draws one avatar or frame in a list, with its marks for locked, worn and new.
 */
import { row } from '#ui/base/view'
import type { LookEntry } from './entries'
import skin from './UserTxSelRender.skin.xml'

/** An avatar or a frame to choose. */
export class UserTxSelRender extends row(skin)<LookEntry> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, kind, name, lock, select, new: fresh } = this.data
    this.tx_ui.set_look(kind, id)
    // Both cases are set, as are the marks below, so a row reused for another entry keeps nothing
    // of the last one.
    this.tx_ui.alpha = lock ? 0.5 : 1
    this.name_t.text = name
    this.face_p.source = select ? 'row-on_png' : 'row_png'
    this.lock_p.visible = lock
    this.on_p.visible = select
    this.new_p.visible = fresh
  }
}
