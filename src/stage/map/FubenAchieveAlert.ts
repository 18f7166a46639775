/*
 * Lists the awards of one series, a row for each achievement, and lets her claim them singly or
 * together. The renderer turns a table row into its text, state and claim; the popup supplies the
 * rows and, if the series leads to a suit, a button to preview it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { cleared, is_elite, stage_label } from '../state/stage_lines'

type Achievement = Row<'STAGEACH'>

class FubenAchieveRender extends ClaimRender<Achievement> {
  /**
   * Reached and done are separate: the first asks whether the stage is cleared, the second whether
   * the id is among the steps already taken.
   */
  protected override look({ id: inc_id, stageid, award }: Achievement): Claimable {
    return {
      text: Tools.format(Lang.fb103, stage_label(stageid)),
      note: Lang.fb104[is_elite(stageid) ? 1 : 0],
      award,
      reached: cleared(stageid),
      done: retrv('FubenProxy').jq_info.step.includes(inc_id),
      claim: { t: OZ_NETS.CS_JQ_CJLQ, inc_id },
      too_early: Lang.fb106,
    }
  }
}

/** The awards for stages won, of the series that she is at. */
export class FubenAchieveAlert extends ClaimListAlert<Achievement> {
  static override readonly S_NAME = 'FubenAchieveAlert'
  static override readonly oz_support = () => ['api.STAGE', 'api.STAGEACH', 'api.CLOTH_SUIT_CONFIG']

  protected readonly title = Lang.fb_achieve
  protected override readonly renderer = FubenAchieveRender

  protected tabs(): ClaimTab<Achievement>[] {
    const { series } = retrv('FubenProxy').jq_info
    const rows = ApiTool.getAPINodes('STAGEACH', { series }) ?? []
    const tab: ClaimTab<Achievement> = {
      rows,
      note: Tools.format(Lang.fb_series, series),
      claim_all: { t: OZ_NETS.CS_JQ_CJLQ, series },
    }
    // The first row names the suit for the whole series; with no rows it looks for suit 0.
    const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: rows[0]?.suit_id ?? 0 })
    // Without a suit the plain tab is enough, with neither the suit's name nor a preview.
    if (!suit) return [tab]
    const other = { label: Lang.fb_preview, ask: () => Tools.pop_view('FubenSkinYLView', suit.suit_id) }
    return [{ ...tab, note: `${tab.note}\n${Tools.format(Lang.fb_suit, suit.suit_name)}`, other }]
  }
}
