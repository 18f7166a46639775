/*
 * Fills one row of the server list from its entry each time the row's data changes.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import skin from './ServerListRender.skin.xml'
import type { ServerEntry } from './servers'

/** A server: its role, or why one might begin there. */
export class ServerListRender extends row(skin)<ServerEntry> {
  override oz_dataChanged(): void {
    // The defaults let a row without data be drawn too: number 0, no name, no role.
    const { sid = 0, txt = '', bqian, tuijian, level } = this.data ?? {}
    this.lamp_p.source = bqian ? 'lamp-new_png' : 'lamp_png'
    this.sid_t.text = `${sid}${Lang.st001}`
    this.name_t.text = txt
    this.role_g.visible = Boolean(level)
    this.word_t.text = tuijian ? Lang.start_new : ''
  }
}
