/*
 * Supplies RoomListAlert with what is special about fishing: its texts, the row renderer, the
 * request for a fresh list and the ponds themselves.
 */
import { retrv } from '#core/facade/proxies'
import type { InvitedToFish } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RoomListAlert } from '../common/RoomListAlert'
import { FISHING } from '../state/fishing/rules'
import { FishRoomListRender } from './FishRoomListRender'

/** The ponds to which she is invited. */
export class FishRoomListAlert extends RoomListAlert<InvitedToFish> {
  static override readonly S_NAME = 'FishRoomListAlert'
  static override readonly oz_support = () => ['api.FISHSTAGE', 'api.FISHEQUIP']

  protected readonly title = Lang.teamfish013
  protected readonly empty = Lang.teamfish014
  protected readonly renderer = FishRoomListRender
  protected override readonly per_page = 4
  /**
   * The message is made inside a function, so the base can ask for a new one whenever it needs it.
   */
  protected override readonly fresh = {
    rest: 30,
    shown: true,
    ask: () => ({ t: OZ_NETS.CS_ZDDY_ROOM_LIST, act_id: FISHING }),
  }

  /**
   * A getter, so the list is read from the proxy at each use and not kept from when the popup was
   * made.
   */
  protected get rooms(): readonly InvitedToFish[] {
    return retrv('TeamFishProxy').room_arr
  }
}
