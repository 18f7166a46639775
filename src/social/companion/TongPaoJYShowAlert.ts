/*
 * Fills a popup from the proxy's tp_info: the remark goes through plain with LONGEST_NOTE, and
 * without a bond the note is empty and only the dash remains.
 */
import { retrv } from '#core/facade/proxies'
import { plain } from '#core/tools/plain'
import { popup } from '#ui/base/view'
import { LONGEST_NOTE } from '../state/companions'
import skin from './TongPaoJYShowAlert.skin.xml'

/** Her companion's note. */
export class TongPaoJYShowAlert extends popup(skin) {
  override init_view_by_type(): void {
    const { remark = '', other } = retrv('TongPaoProxy').tp_info ?? {}
    this.note_t.text = plain(remark, LONGEST_NOTE)
    this.from_t.text = `—— ${other?.name ?? ''}`
  }
}
