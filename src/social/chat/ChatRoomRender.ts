/*
 * Draws one room with its name, its head count and a word for how full it is, and marks the room
 * she is in.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import type { ChatRoom } from '../state/chat/Lines'
import skin from './ChatRoomRender.skin.xml'
import { room_name } from './channels'

/** Above these head counts a room is busy, and crowded. */
const room_limit = [1200, 1800]
const INKS = [colors.green, colors.brown, colors.red]

export class ChatRoomRender extends row(skin)<ChatRoom> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, online } = this.data
    const { curr_kf_channel_id, channel_max } = retrv('ChatProxy')
    // Counts the limits that are passed, and the count picks both the ink and the word. 1200 gives
    // 0, 1500 gives 1 and 1801 gives 2, since a limit itself is not yet above it.
    const load = room_limit.filter((limit) => online > limit).length
    const textColor = INKS[load] ?? colors.red
    this.face_p.source = id === curr_kf_channel_id ? 'row-on_png' : 'row_png'
    this.name_t.text = room_name(id)
    this.count_t.textFlow = [
      { text: amount_text(online), style: { textColor } },
      { text: `/${amount_text(channel_max)}` },
    ]
    this.load_t.text = Lang.chat_room_load[load]
    this.load_t.textColor = textColor
  }
}
