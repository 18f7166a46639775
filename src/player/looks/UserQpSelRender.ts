/*
 * Draws one look as a row with its own button and sends the request to wear it. The row changes
 * nothing itself: select and lock come with the entry.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { type LookEntry, term_of } from './entries'
import skin from './UserQpSelRender.skin.xml'

/** A bubble, a title or a frame of rank, and the button that puts it on. */
export class UserQpSelRender extends row(skin)<LookEntry> {
  /**
   * The listener is bound to the row, not to an entry; put_on reads the data at the moment of the
   * tap, so a reused row acts on what it shows now.
   */
  override init_render(): void {
    this.oz_evter(this.wear_b, 'touchTap', this.put_on)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, kind, name, lock, select, sourse } = this.data
    this.look_ui.set_look(kind, id)
    this.name_t.text = name
    // The source appears only while the look is locked. Empty parts are dropped first, so no lone
    // dot remains, and without any text the label gives up its place.
    this.note_t.text = [lock && sourse, term_of(this.data)].filter(Boolean).join(' · ')
    this.note_t.present = !!this.note_t.text
    this.face_p.source = select ? 'row-on_png' : 'row_png'
    this.wear_b.label = Lang.usertxsel_btns[select ? 0 : 1]
    this.wear_b.dimmed = lock || select
  }

  private put_on(): void {
    const { id, kind, lock, select } = this.data ?? {}
    // Compared with undefined because 0 is a valid kind. An id of 0 is valid too and takes the
    // look off.
    if (kind === undefined) return
    const name = Lang.znq00003[kind]
    if (lock) Tools.float(Tools.format(Lang.tx048, name))
    else if (select) Tools.float(`${Lang.tx021}${name}`)
    else Tools.cs_data({ t: OZ_NETS.CS_CHANGE_QIPAO, unify_id: id ?? 0, type: kind })
  }
}
