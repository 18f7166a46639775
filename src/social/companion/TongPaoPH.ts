/*
 * Makes the two tabs of the ranking from one server answer and one table. The first tab lists
 * pairs, each folded by row_of into a single player row; the second lists the prizes by place. Her
 * own pair goes through the same row_of, so it looks like the others.
 */
import type { Replies } from '#core/names/messages'
import type { PairScore } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { explain_window } from '../common/RulesUI'
import { face_of } from '../state/face'

const PLACES = 10

/** Both partners in one row, with the head of the first. */
function row_of({ num, list }: PairScore): RankRowData {
  // The order of list matters: the first partner gives the head and the name, the second only the
  // note.
  const [first, second] = list.map(face_of)
  // The spread comes first so that level 0 and the pair's num replace what the first face brought.
  // Without a second partner the note stays undefined.
  return { ...first, level: 0, name: first?.name, note: second && `& ${second.name}`, point: num }
}

/** Which companions are the closest, and what they get. */
export class TongPaoPH extends RankAlert<RankRowData, Replies['SC_TONGPAO_PH']['info']> {
  static override readonly S_NAME = 'TongPaoPH'
  static override readonly oz_support = () => ['api.IF_RANK', 'api.TXNAME']

  protected readonly title = Lang.tongpao012[0] ?? ''

  override init_view_by_type(): void {
    super.init_view_by_type()
    explain_window(this.alert_title_t, 'IntimateFriendrank')
  }

  protected tabs(): RankTab[] {
    const { own_info, rank_info } = this.adata
    // Table order is the ranking: index 0 gives bottom 1, index 2 gives bottom 3. Moving rows in
    // IF_RANK would move the prizes.
    const tiers = ApiTool.getAPI('IF_RANK').map(({ award }, place) => ({ bottom: place + 1, award }))
    const [txt, prizes] = Lang.tongpao012
    // row_of leaves out the rank, so it is added here for her own row.
    const own = { ...row_of(own_info), rank: own_info.rank }
    return [
      { txt, note: Lang.tongpao014[0], heads: Lang.tongpao013, places: PLACES, rows: rank_info.map(row_of), own },
      { txt: prizes, note: Lang.tongpao014[1], tiers, rank: own_info.rank },
    ]
  }
}
