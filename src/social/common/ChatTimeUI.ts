import { widget } from '#ui/base/view'
import type { Line } from '../state/chat/foreign'
import { type ChatRow, is_header } from '../state/chat/Paging'
import skin from './ChatTimeUI.skin.xml'

export class ChatTimeUI extends widget(skin) {
  /** Shows a row that is a header. One that is a line it hands back. */
  take(row: ChatRow | undefined, place: number): Line | undefined {
    this.present = !!row && is_header(row)
    if (!row || !is_header(row)) return row
    this.time_t.text = row.str
    this.wait_ui.turning = !place && row.start > 0
    return undefined
  }
}
