/*
 * Turns the server's ranking reply into two tabs, one with the ranked rows and her own, the other
 * with the prize tiers and the one she is in. Both are built from the same reply and the same
 * rank.
 */
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { places_text, share_of, TOWER_PLACES, tier_of } from '../state/tower_ranks'

type Board = Replies['SC_TOWER_PHANG']

/** Who has climbed highest, and what the places get. */
export class PickStarRankAlert extends RankAlert<Row, Board, Board> {
  static override readonly S_NAME = 'PickStarRankAlert'
  static override readonly oz_support = () => ['api.TOWERRANK', 'api.TOWERRANKRANGE']

  protected readonly title = Lang.starjj01[0] ?? ''

  protected tabs(): RankTab<Row>[] {
    const { list, own } = this.adata
    // A missing own entry gives rank 0, and then the note about her place is left out.
    const rank = Number(own?.rank ?? 0)
    const tier = tier_of(rank)
    // Her tier is matched by identity, so tier_of has to hand back the very row of the table; a
    // copy would mark none.
    const tiers = ApiTool.getAPI('TOWERRANK').map((prize) => ({
      top: prize.top,
      bottom: prize.bottom,
      award: prize.award,
      label: places_text(prize),
      mine: prize === tier,
    }))
    const place = `${Tools.format(Lang.tower11, rank)}  ${Tools.format(Lang.tower_bonus, share_of(rank))}`
    const { ranking, awards } = Lang.welfare_rank
    return [
      { txt: ranking, rows: list, own, places: TOWER_PLACES, heads: Lang.tower_heads },
      { txt: awards, tiers, rank, ...(rank > 0 && { note: place }) },
    ]
  }
}
