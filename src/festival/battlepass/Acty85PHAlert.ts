/*
 * Gives the ranking its single tab. The rows come from the reply's rank_data, and her own line is
 * put together by own_place() from the reply and from what GameProxy knows of her.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

const PLACES = 100

type Reply = Replies['SC_SHZL_PH']

/** The answer says no more of her than her place and the level of her pass. */
function own_place({ myrank, num }: Reply): RankRowData {
  const { user_name: name, user_lv: level, user_vip: vip, user_avatar, user_txkuang } = retrv('GameProxy')
  // A place beyond the list becomes 0: 100 stays 100, 101 turns into 0.
  return { name, level, vip, avatar: [user_avatar, user_txkuang], rank: myrank > PLACES ? 0 : myrank, point: num }
}

/** Whose pass has come furthest. */
export class Acty85PHAlert extends RankAlert<RankRowData, undefined, Reply> {
  static override readonly S_NAME = 'Acty85PHAlert'
  protected readonly title = Lang.pass_ranking

  protected tabs([reply]: readonly (Reply | undefined)[]): RankTab[] {
    // Until a reply is there, rows and own are undefined, yet the tab already carries the request
    // to ask with. The level of the pass takes the field for points.
    const rows = reply?.rank_data.map(({ policy_lv: point, ...player }) => ({ ...player, point }))
    const ask = { t: OZ_NETS.CS_SHZL_PH, act_id: retrv('Acty85Proxy').run }
    return [{ rows, own: reply && own_place(reply), places: PLACES, heads: Lang.dji, ask }]
  }
}
