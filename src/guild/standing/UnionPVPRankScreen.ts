/*
 * Shows the podium of the war selected in UnionProxy and decides whether its button leads on into
 * battle. The explanation joins the war's guide with the rules text, and entering is refused with
 * a message while the war rests. UnionPVP5PHScreen reuses it with other names for ranking, rules
 * and ground.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { season_view } from '#pvp/common/season_view'
import { type NextStep, XLPHScreen } from '#pvp/common/XLPHScreen'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { cal_pvp_desc, GUIDE_NEEDS } from '../common/war_guide'
import { lists_now } from '../state/seasons/asks'
import { is_open_now } from '../state/seasons/hours'
import { GUILD_WARS, guild_war } from '../state/seasons/wars'

const shown = (): guild_war => retrv('UnionProxy').pvp_act_id

/** Is there neither an opponent nor a boss at this hour? */
function rests(act: guild_war): boolean {
  // An open list of opponents is enough to go on, and so is a boss within its hours; a war without
  // a boss depends on the lists alone.
  const boss = GUILD_WARS.get(act)?.boss
  return !lists_now(act).length && !(boss && is_open_now(boss.hours))
}

/** The podium of the season between guilds, and the way into the battle. */
export class UnionPVPRankScreen extends season_view(XLPHScreen, shown) {
  static override readonly S_NAME: string = 'UnionPVPRankScreen'
  static readonly NEEDS = GUIDE_NEEDS

  /**
   * Narrows the type only; declare creates no field that could overwrite the inherited value.
   */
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
    // A member who only watches does not take part.
    return !retrv('UnionProxy').guild_war(this.actid).watches
  }

  protected override enter(): void {
    if (rests(this.actid)) Tools.float(Tools.format(Lang.uniontrail111, Lang.uniontrail160[this.actid]))
    else super.enter()
  }

  protected override after(): NextStep | undefined {
    // No further step is offered here.
    return undefined
  }
}
