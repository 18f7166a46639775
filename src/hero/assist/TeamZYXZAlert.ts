/*
 * Lists all assist teams for one lineup, so that she can open, bind or release them in the rows.
 * Each draw joins the table of teams with her own records and with the team bound to this lineup.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './TeamZYXZAlert.skin.xml'
import { type AssistTeamChoice, TeamZYXZRender } from './TeamZYXZRender'

const TIP_WIDTH = 424

/** The assist team of a lineup. */
export class TeamZYXZAlert extends popup(skin)<{ team_id: number }> {
  static override readonly oz_support = () => ['api.HEROSUPPORTMAIN', 'api.HEROSUPPORTADVANCE']

  override init_view_by_type(): void {
    this.team_list.renderer = TeamZYXZRender
    this.oz_evter(this.sming_b, 'touchTap', () => {
      const flow = Tools.setKeywordColor2(Lang.zy102, [colors.gold, colors.gold, colors.gold])
      Tools.show_tip(this.sming_b, { type: 'text', flow, limit: TIP_WIDTH })
    })
    retrv('HeroProxy').check_support_ts()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const hproxy = retrv('HeroProxy')
    const team_id = Number(this.adata.team_id)
    // Undefined when the lineup has no binding, and then no row is marked as chosen.
    const bound = hproxy.assist_team_binding_info.find((each) => each.team_id === team_id)?.assist_team_id
    // Her own teams come first, then higher talent, then higher id: an owned team of talent 12
    // stands before a locked one of 15. The sort works on the mapped copy and leaves the table's
    // order alone.
    this.team_list.data = ApiTool.getAPI('HEROSUPPORTMAIN')
      .map((kind): AssistTeamChoice => ({ kind, own: hproxy.get_assist_team(kind.id), team_id, bound }))
      .sort(
        (one, other) =>
          Number(!!other.own) - Number(!!one.own) || other.kind.talent - one.kind.talent || other.kind.id - one.kind.id,
      )
  }
}
