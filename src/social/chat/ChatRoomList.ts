/*
 * Lists the rooms under the name of the current one, and moves her to the room she taps unless she
 * is in it already or it is full.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import skin from './ChatRoomList.skin.xml'
import { ChatRoomRender } from './ChatRoomRender'
import { room_name } from './channels'

/** The rooms of the world channel. */
export class ChatRoomList extends popup(skin) {
  override init_view_by_type(): void {
    this.current_t.text = Lang.rooms001 + room_name()
    this.list.renderer = ChatRoomRender
    this.list.data = retrv('ChatProxy').get_rooms
    this.oz_evter(this.list, 'itemTap', this.enter)
  }

  private enter({ itemIndex }: ListEvent): void {
    const { get_rooms, curr_kf_channel_id, channel_max } = retrv('ChatProxy')
    // The rooms are read anew at the tap, so the index may find none; that gets the same message
    // as her own room. With online equal to channel_max a room is already full.
    const room = get_rooms[itemIndex]
    if (!room || room.id === curr_kf_channel_id) Tools.float(Lang.rooms002)
    else if (room.online >= channel_max) Tools.float(Lang.rooms003)
    else {
      WebTool.change_room(room.id)
      this.close_self()
    }
  }
}
