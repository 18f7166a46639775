/*
 * Describes an invitation for PlayerRowRender: the pond and the rod in one line, and a button that
 * joins the room.
 */
import type { InvitedToFish } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { FISHING } from '../state/fishing/rules'

/** A pond, under the name of who has asked her there. */
export class FishRoomListRender extends PlayerRowRender<InvitedToFish> {
  static override readonly S_NAME = 'FishRoomListRender'

  protected look({ room_id, room_info, fish_equip_id }: InvitedToFish): PlayerRow {
    // An unknown pond or rod becomes empty text, so the row can still be drawn and joined.
    const pond = ApiTool.getAPINode('FISHSTAGE', { id: room_info.stage })?.name ?? ''
    const rod = ApiTool.getAPINode('FISHEQUIP', { id: fish_equip_id })?.name ?? ''
    return {
      line: `${pond} · ${rod}`,
      buttons: [{ label: Lang.room_join, action: { t: OZ_NETS.CS_ZDDY_JOIN_ROOM, room_id, act_id: FISHING } }],
    }
  }
}
