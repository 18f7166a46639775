/*
 * Lists players who can be visited, strangers under one tab and friends under the other, and gives
 * a player a button to the table or to the kitchen. The strangers come ready from the feast's
 * proxy, while the friends are read page by page from the friend list, with a request at hand for
 * a page.
 */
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
    const { act_id } = feast()
    const renew = { t: OZ_NETS.CS_ZXSY_SUIJI, act_id }
    const friends = retrv('FriendProxy').lists[friend_list.friends]
    return [
      { txt: Lang.feast_strangers, players: feast().suiji_data, renew: { label: Lang.feast_others, action: renew } },
      {
        txt: Lang.feast_known,
        players: {
          count: friends.count,
          rows: (page) => friends.rows(page),
          ask: (page) => ({ t: OZ_NETS.CS_FRIEND_DATA, type: friend_list.friends, page, act_id }),
        },
        ask: { t: OZ_NETS.CS_FRIEND_DATA, act_id },
      },
    ]
  }

  protected visit(player: FriendEntry & Partial<Guest>): RowButton {
    // The feast's fields may sit in act_zxsy or on the player itself. Where they are missing both
    // count as 0, and the player passes for one without a feast.
    const { k_type = 0, type_time = 0 } = player.act_zxsy ?? player
    // A kind of feast is not enough, its end must lie ahead too: with type_time 1000 the table is
    // offered at 999, and the kitchen from 1000 on.
    const feasting = !!k_type && type_time > Tools.s_time
    return {
      label: feasting ? Lang.zxsy013 : Lang.feast_visit,
      action: () => feast().visit(player, feasting ? 'table' : 'kitchen'),
    }
  }
}
