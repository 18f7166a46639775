import { retrv } from '#core/facade/proxies'
import type { Ranked } from '#core/names/messages/player'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { PLACES, RANKED } from '../state/jfs/rules'

/** Who is closest to the queen of flowers, and what that brings. */
export class HKPmAwardAlert extends RankAlert<Ranked> {
  static override readonly S_NAME = 'HKPmAwardAlert'

  protected readonly title = Lang.queen_rank

  protected tabs(): RankTab<Ranked>[] {
    const { rank, own } = retrv('JFSProxy').hkxx_data ?? {}
    const [ranking, prizes] = Lang.queen_rank_tabs
    return [
      { txt: ranking, rows: rank, own, places: RANKED },
      { txt: prizes, tiers: PLACES, rank: own?.rank },
    ]
  }
}
