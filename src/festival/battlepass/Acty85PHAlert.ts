import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

const PLACES = 100

/** Whose pass has come furthest. */
export class Acty85PHAlert extends RankAlert<Ranked, undefined, Replies['SC_SHZL_PH']> {
  static override readonly S_NAME = 'Acty85PHAlert'
  protected readonly title = Lang.pass_ranking

  protected tabs([reply]: readonly (Replies['SC_SHZL_PH'] | undefined)[]): RankTab<Ranked>[] {
    const { rank_data: rows, own } = reply ?? {}
    const ask = { t: OZ_NETS.CS_SHZL_PH, act_id: retrv('Acty85Proxy').run }
    return [{ rows, own, places: PLACES, heads: Lang.dji, ask }]
  }
}
