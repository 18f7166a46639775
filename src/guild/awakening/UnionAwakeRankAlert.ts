/*
 * Turns the awakening entries held by UnionProxy into ranking tabs, one for each. The entries are
 * sorted once, when the alert is constructed, and the argument picks the tab to start on. Each tab
 * then finds its rows by the entry's type, with an empty list where there are none.
 */
import { retrv } from '#core/facade/proxies'
import type { AwakenedMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'
import { skin_name } from './UnionAwakeScreen'

const PLACES = 10

/** Who has awakened a hero most often. Opened with the `type` of what she looks at. */
export class UnionAwakeRankAlert extends RankAlert<AwakenedMember, number | undefined> {
  static override readonly S_NAME = 'UnionAwakeRankAlert'
  static override readonly oz_support = () => ['api.SKIN', `data.${OZ_NETS.CS_UNIONAWAKE_RANK}`]
  protected readonly title = Lang.awake_tools[0]
  /**
   * toSorted returns a copy, so the proxy's array keeps the order by which UnionAwakeScreen
   * indexes it.
   */
  private readonly entries = retrv('UnionProxy').union_awake_info.toSorted(
    (one, other) => other.skin_type - one.skin_type || other.id - one.id,
  )
  /**
   * An undefined or unknown type gives -1, which becomes tab 0. This reads `entries`, so it must
   * stay declared below it.
   */
  protected override readonly first_tab = Math.max(
    0,
    this.entries.findIndex(({ type }) => type === this.adata),
  )

  protected tabs(): RankTab<AwakenedMember>[] {
    const { union_awake_ranks } = retrv('UnionProxy')
    return this.entries.map((entry) => {
      const rows = union_awake_ranks[entry.type] ?? []
      return {
        txt: skin_name(entry),
        rows,
        ...own_place(rows, entry.my_awaken_num),
        places: PLACES,
        score: 'awake_num',
        heads: Lang.jzjx05,
      }
    })
  }
}
