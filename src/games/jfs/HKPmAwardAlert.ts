/*
 * Fills a ranking window with two tabs, the places with her own row and the prizes by place, both
 * from one reading of `hkxx_data`. While that is missing there are no rows of either kind, and the
 * prizes fall back to those for `QUEEN`.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { place_prizes, QUEEN, RANKED } from '../state/jfs/rules'

/** Who is closest to the queen of flowers, and what that brings. */
export class HKPmAwardAlert extends RankAlert {
  static override readonly S_NAME = 'HKPmAwardAlert'

  protected readonly title = Lang.queen_rank

  protected tabs(): RankTab[] {
    const { rank, favor, welfare } = retrv('JFSProxy').hkxx_data ?? {}
    const name = retrv('GameProxy').user_name
    const own: RankRowData | undefined = favor && { name, rank: favor.rank, point: favor.favor ?? 0 }
    const [ranking, prizes] = Lang.queen_rank_tabs
    return [
      { txt: ranking, rows: rank, own, places: RANKED },
      { txt: prizes, tiers: place_prizes(welfare?.mid ?? QUEEN), rank: favor?.rank },
    ]
  }
}
