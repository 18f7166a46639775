import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { season_view } from '#pvp/common/season_view'
import { type NextStep, XLPHScreen } from '#pvp/common/XLPHScreen'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { cal_pvp_desc, GUIDE_NEEDS } from '../common/war_guide'
import { guild_war } from '../state/seasons/wars'

const shown = (): guild_war => retrv('UnionProxy').pvp_act_id

/** The podium of the season between guilds, and the way into the battle. */
export class UnionPVPRankScreen extends season_view(XLPHScreen, shown) {
  static override readonly S_NAME: string = 'UnionPVPRankScreen'
  static readonly NEEDS = GUIDE_NEEDS

  declare protected readonly actid: guild_war

  protected override readonly ranking: ViewName = 'UnionPVPRankAlert'
  protected override readonly rules: string = shown() === guild_war.hysz ? 'hysz_ranking' : 'boost_ranking_award'
  protected override readonly ground: string = 'scene-camp_jpg?time:dusk'

  override init_view(): void {
    super.init_view()
    this.back_ui.on_explain = () =>
      Tools.pop_view('GeneralExplainAlert', {
        textFlow: [...cal_pvp_desc(this.actid), ...read_rules(this.rules).flat()],
      })
  }

  protected override get takes_part(): boolean {
    return !retrv('UnionProxy').guild_war(this.actid).watches
  }

  protected override after(): NextStep | undefined {
    return undefined
  }
}
