import { retrv } from '#core/facade/proxies'
import type { Guest } from '#core/names/messages/games'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RowButton } from '#social/common/PlayerRowRender'
import { VisitAlert, type VisitTab } from '#social/common/VisitAlert'
import { friend_list } from '#social/state/friends'

const feast = () => retrv('ActyZXSYProxy')

/** Whose kitchen or table she wants to see. */
export class ZXSYFriendScreen extends VisitAlert<FriendEntry & Partial<Guest>> {
  static override readonly S_NAME = 'ZXSYFriendScreen'

  protected readonly title = Lang.feast_doors.visit

  protected tabs(): VisitTab<FriendEntry & Partial<Guest>>[] {
    const renew = { t: OZ_NETS.CS_ZXSY_SUIJI, act_id: feast().act_id }
    return [
      { txt: Lang.feast_strangers, players: feast().suiji_data, renew: { label: Lang.feast_others, action: renew } },
      {
        txt: Lang.feast_known,
        players: retrv('FriendProxy').lists[friend_list.friends],
        ask: { t: OZ_NETS.CS_FRIEND_DATA, type: friend_list.friends, page: 1 },
      },
    ]
  }

  protected visit(player: FriendEntry & Partial<Guest>): RowButton {
    const feasting = !!player.k_type && Number(player.type_time) > Tools.s_time
    return {
      label: feasting ? Lang.zxsy013 : Lang.feast_visit,
      action: () => feast().visit(player, feasting ? 'table' : 'kitchen'),
    }
  }
}
