/*
 * Runs the open season's panel: points, record, rivals and the price of a new list, with tools
 * below for the log, the ranking and the support. pre_init sets the renderers, listeners and
 * mediator first, then draws what the proxy holds. Later calls of fresh_cview either redraw from
 * the proxy or, with news, just switch touch on or off.
 */
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { in_order } from '#pvp/state/rivals'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { tally } from '../state/climb/Season'
import { renewal_price, SEASON_RIVALS, SEASON_SUPPORT } from '../state/season_rules'
import { PickStarJingJiRender } from './PickStarJingJiRender'
import skin from './PickStarJingJiUI.skin.xml'

/**
 * Returns a function, so the request is sent when the tool is entered and not while the list of
 * tools is built.
 */
const ask = (t: typeof OZ_NETS.CS_TOWER_JJ_ZB | typeof OZ_NETS.CS_TOWER_JJ_PH) => () => Tools.cs_data({ t })

export class PickStarJingJiUI extends widget(skin) {
  override pre_init(): void {
    this.rival_list.renderer = PickStarJingJiRender
    this.btn_list.renderer = ToolRender
    this.btn_list.data = this.tools
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.team_b, 'touchTap', () => Tools.pop_view('JJCQueAlert', lingyao_team.towerjj))
    this.oz_evter(this.fresh_b, 'touchTap', this.renew)
    Tools.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: lingyao_team.towerjj, skip: true })
    this.fresh_cview()
  }

  /** "touch": a challenge has been sent, or has ended. */
  fresh_cview(news?: { type: 'touch'; touch: boolean }): void {
    // News leaves texts and rivals untouched; the same call that locks the panel with touch: false
    // unlocks it with true.
    if (news) {
      this.touchChildren = news.touch
      return
    }
    const { jj_pvp_info, jj_pvp_cishu, jj_pvp_personData, battles_left } = retrv('PickStarProxy')
    const { [tally.wins]: wins, [tally.losses]: losses } = jj_pvp_cishu
    // Without a num the points are shown as 0.
    this.points_t.text = Tools.format(Lang.season_points, jj_pvp_personData.num ?? 0)
    this.record_t.text = Tools.format(Lang.season_record, battles_left, SEASON_RIVALS.battles, wins, losses)
    this.rival_list.data = in_order(jj_pvp_info, SEASON_RIVALS)
    this.fresh_b.set_price(zijin(renewal_price()))
  }

  /**
   * The request is handed to ask_first together with the question, so the tap alone does not send
   * it. The price is worked out again at the tap.
   */
  private renew(): void {
    const question = Tools.format(Lang.war_renew_question, renewal_price(), Tools.get_item_name(itemtype.ZIJIN, 0))
    Tools.ask_first(question, { t: OZ_NETS.CS_TOWER_JJ_FRESH })
  }

  /**
   * pre_init reads this getter once, so the support count belongs to the moment when the panel was
   * built.
   */
  private get tools(): Tool[] {
    const [log, ranking, support] = Lang.season_tools
    return [
      { to: 'PickStarJJLogAlert', enter: ask(OZ_NETS.CS_TOWER_JJ_ZB), art: 'thing-scroll_png', name: log },
      { to: 'PickStarJJRankAlert', enter: ask(OZ_NETS.CS_TOWER_JJ_PH), art: 'thing-medal_png', name: ranking },
      {
        ...popup('PickstarJJAlert'),
        art: 'thing-banner_png',
        name: support,
        count: support_count(retrv('PickStarProxy').gh_awake_data, SEASON_SUPPORT),
      },
    ]
  }
}
