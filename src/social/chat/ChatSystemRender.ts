/*
 * Passes the row's data through time_ui and shows the content of the line that comes back, if any.
 */
import { row } from '#ui/base/view'
import type { ChatRow } from '../state/chat/Paging'
import skin from './ChatSystemRender.skin.xml'

/** An announcement, or the time. */
export class ChatSystemRender extends row(skin)<ChatRow> {
  override oz_dataChanged(): void {
    this.notice_ui.set_data(this.time_ui.take(this.data, this.itemIndex)?.content)
  }
}
