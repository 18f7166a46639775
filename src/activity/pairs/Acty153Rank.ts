/*
 * Turns the ranking reply into one tab of rows. A row stands for two players: the one who accepted
 * gives name, head and VIP, the one who proposed goes into the note, and the date of the bond
 * takes the place of points.
 */
import type { Replies } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import type { PairUpRankEntry } from '../state/pairs/records'

/** Both in one row, with the head of the one who has accepted. */
const row_of = (pair: PairUpRankEntry): RankRowData => ({
  rank: pair.rank,
  name: pair.accept_name,
  avatar: pair.accept_avatar,
  frame_id: pair.accept_frame_id,
  vip: pair.accept_vip,
  note: `& ${pair.launch_name} · ${pair.sid_name}`,
  point: date_text(pair.time, 'yr'),
})

/** Who has paired up first. */
export class Acty153Rank extends RankAlert<RankRowData, Replies['SC_153_RANK']> {
  static override readonly S_NAME = 'Acty153Rank'

  protected readonly title = Lang.pair_ranking

  protected tabs(): RankTab[] {
    const { result, myData } = this.adata
    const heads = [Lang.dlfang04, Lang.dlfang05, Lang.dlfang07]
    // Her own row is built only if `myData` came; otherwise a note takes its place.
    return [{ rows: result.map(row_of), heads, ...(myData ? { own: row_of(myData) } : { note: Lang.dlfang10 }) }]
  }
}
