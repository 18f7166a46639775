/*
 * Offers three lists of hosts: friends, union mates and strangers. VisitAlert is given the tabs
 * and the button for a player, while the players come from the state of three features. Friends
 * and mates name a request for their list; strangers instead have a button that asks for others.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { RowButton } from '#social/common/PlayerRowRender'
import { VisitAlert, type VisitTab } from '#social/common/VisitAlert'
import { friend_list } from '#social/state/friends'

/** Whose villa she wants to see. */
export class BYHY extends VisitAlert {
  static override readonly S_NAME = 'BYHY'

  protected readonly title = Lang.villa_doors.visit

  protected tabs(): VisitTab<FriendEntry>[] {
    const [friends, mates, strangers] = Lang.villa_hosts
    // She is left out of her own union's list. Mates lack two fields of a friend's entry, so
    // `qinmi` is set to 0 and `office` is looked up by `zhiwu`, empty if there is no text for it.
    const members = retrv('UnionProxy')
      .union_mlist.filter(({ user_id }) => user_id !== Main.USER_ID)
      .map((member) => ({ ...member, qinmi: 0, office: Lang.jz087[member.zhiwu] ?? '' }))
    return [
      {
        txt: friends,
        players: retrv('FriendProxy').lists[friend_list.friends],
        ask: { t: OZ_NETS.CS_FRIEND_DATA, type: friend_list.friends, page: 1 },
      },
      { txt: mates, players: members, ask: { t: OZ_NETS.CS_UNION_MLIST } },
      {
        txt: strangers,
        players: retrv('BieYuanProxy').sj_arr,
        renew: { label: Lang.feast_others, action: { t: OZ_NETS.CS_BY_SUIJI } },
      },
    ]
  }

  protected visit({ user_id }: FriendEntry): RowButton {
    return { label: Lang.hy063, action: { t: OZ_NETS.CS_BY_OTHER, other_id: user_id } }
  }
}
