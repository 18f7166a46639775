import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { AwakenedMember } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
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
      own: entry.rank_info.find(({ user_id }) => Number(user_id) === Number(Main.USER_ID)),
      places: PLACES,
      score: 'awake_num',
      heads: Lang.jzjx05,
    }))
  }
}
