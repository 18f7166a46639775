import { retrv } from '#core/facade/proxies'
import type { AwakenedMember } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'
import { skin_name } from './UnionAwakeScreen'

const PLACES = 10

/** Who has awakened a hero most often. Opened with the `type` of what she looks at. */
export class UnionAwakeRankAlert extends RankAlert<AwakenedMember, number | undefined> {
  static override readonly S_NAME = 'UnionAwakeRankAlert'
  static override readonly oz_support = () => ['api.SKIN']
  protected readonly title = Lang.awake_tools[0]
  private readonly entries = retrv('UnionProxy').union_awake_info
  protected override readonly first_tab = Math.max(
    0,
    this.entries.findIndex(({ type }) => type === this.adata),
  )

  protected tabs(): RankTab<AwakenedMember>[] {
    return this.entries.map((entry) => ({
      txt: skin_name(entry),
      rows: entry.rank_info,
      ...own_place(entry.rank_info),
      places: PLACES,
      score: 'awake_num',
      heads: Lang.jzjx05,
    }))
  }
}
