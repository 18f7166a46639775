import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { VisitAlert, type VisitTab } from '#social/common/VisitAlert'
import { friend_list } from '#social/state/friends'

/** Friends and strangers are asked for before she chooses one. */
export const visiting = (act_id: number) => ({
  act_id,
  net: [
    { t: OZ_NETS.CS_KG_FRIEND, act_id },
    { t: OZ_NETS.CS_KG_SUIJI, act_id },
  ],
})

/** Friends and strangers whom she can visit in a dig, the jigsaw or the cities. A subclass says what a visit is. */
export abstract class ExplorersAlert<P = undefined> extends VisitAlert<FriendEntry, P> {
  protected readonly title = Lang.explorer_visits

  protected abstract get act_id(): number

  protected tabs(): VisitTab<FriendEntry>[] {
    const renew = { t: OZ_NETS.CS_KG_SUIJI, act_id: this.act_id }
    return [
      { txt: Lang.feast_known, players: retrv('FriendProxy').lists[friend_list.friends] },
      {
        txt: Lang.feast_strangers,
        players: retrv('Acty533Proxy').suiji_data,
        renew: { label: Lang.feast_others, action: renew },
      },
    ]
  }
}
