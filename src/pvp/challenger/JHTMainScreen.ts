/*
 * Draws the challenger's arena: her figure and life, points and record, the rivals and the tool
 * buttons. init_view connects the buttons once and ends in fresh_cview, which redraws from
 * JingJiProxy; the screen keeps no copy of that state. Rivals are challenged from their own cards,
 * which lock the list through fresh_cview as well.
 */
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { palace_tools } from '#pvp/common/palace_tools'
import { arena_act } from '#pvp/state/arena_acts'
import { CHALLENGER_RIVALS, NEW_LIST } from '#pvp/state/challenger_rules'
import { palace_bonuses } from '#pvp/state/palace_bonuses'
import { MORNING } from '#pvp/state/palace_rules'
import { in_order } from '#pvp/state/rivals'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { duel_record } from '../common/duel_record'
import { JHTMainRender } from './JHTMainRender'
import skin from './JHTMainScreen.skin.xml'

/** The arena's master who stands for every challenger. */
const CHALLENGER = 9046

/**
 * Looked up at each use, so that nothing is asked of the proxies while the module loads.
 */
const arena = () => retrv('JingJiProxy')

/** Her challenger, and three players of other servers whose challengers she may meet. */
export class JHTMainScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['jht_cig', 'KFJJCCSJJ', 'KFJJCBUILD', 'KFJJCAWARDADD'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_KFJJC_JHMAIN}`,
  ]

  override screen_all = true

  override init_view(): void {
    const { title_ui, rival_list, btn_list, fresh_b } = this
    title_ui.set_title(Lang.kfjjc034)
    title_ui.add_sm_btn('', Lang.challenger_rules)
    rival_list.renderer = JHTMainRender
    btn_list.renderer = ToolRender
    this.figure.role_info = { mid: CHALLENGER }
    // renew names the same NEW_LIST in its question, which keeps the button and the question at
    // one price.
    fresh_b.set_price(zijin(NEW_LIST))
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.enter_by({ t: OZ_NETS.CS_KFJJC_MAIN }))
    this.oz_evter(fresh_b, 'touchTap', this.renew)
    this.oz_evter(this.bonus_b, 'touchTap', () =>
      Tools.show_tip(this.bonus_b, { type: 'textscro', flow: palace_bonuses() }),
    )
    this.oz_evter(this.talent_b, 'touchTap', () => Tools.pop_view('JHTChallengerAlert'))
    this.renew_in_the_morning()
    this.fresh_cview()
  }

  /** Then others wait for her. */
  private renew_in_the_morning(): void {
    // One second past the hour, the new day's state is requested. The callback then sets the next
    // timer itself, so a screen left open over several mornings asks on each of them.
    this.oz_at(Tools.get_hour_time(Tools.s_time, MORNING, true) + 1, () => {
      Tools.cs_data({ t: OZ_NETS.CS_KFJJC_JHMAIN })
      this.renew_in_the_morning()
    })
  }

  /** "hold": she has chosen somebody, and nobody else can be chosen until the battle begins or is refused. */
  override fresh_cview(body?: 'hold' | 'free'): void {
    // Only the lock changes here, nothing is redrawn. A plain redraw in turn leaves the lock as it
    // is, so a "hold" lasts until "free" comes.
    if (body) {
      this.rival_list.touchChildren = body === 'free'
      return
    }
    const { jht_data, jht_pvp_inf, jht_pvp_num, challenger } = arena()
    const { level, num, succ_fail } = jht_data
    const { succ, fail } = succ_fail
    const { battles } = CHALLENGER_RIVALS
    // Without a fighter she is drawn as fallen, faded and with an empty life bar; a max of 1 keeps
    // the bar from dividing by zero.
    const { hp, max } = challenger.fighters[0] ?? { hp: 0, max: 1 }
    this.level_t.text = Tools.format(Lang.bh001, level)
    this.points_t.text = `${Lang.kfjjc032}${amount_text(num)}`
    this.record_t.textFlow = duel_record(succ, fail)
    this.figure.alpha = hp > 0 ? 1 : 0.45
    this.life_ui.set_data({ hp, max, act_id: arena_act.palaces, revived: challenger.revived })
    this.talent_t.text = challenger.points ? Tools.format(Lang.challenger_points, challenger.points) : ''
    // Counts what is left, not what is used: with 2 of 5 battles fought it would say 3 and 5.
    this.tries_t.text = Tools.format(Lang.uniontrail140, battles - jht_pvp_num, battles)
    // Dimmed until the day's battles on this list are all fought; renew checks the same condition
    // and tells the reason.
    this.fresh_b.dimmed = jht_pvp_num < battles
    this.rival_list.data = in_order(jht_pvp_inf, CHALLENGER_RIVALS)
    this.btn_list.data = this.tools
  }

  private get tools(): Tool[] {
    const { support, logs, shop, exchange, bag, streak, awakening } = palace_tools()
    return [
      { ...popup('JJCQueAlert', lingyao_team.kfjjc2), art: 'thing-banner_png', name: Lang.season_lineup },
      support,
      logs,
      shop,
      exchange,
      bag,
      streak,
      awakening,
    ]
  }

  /**
   * The unfinished list is named first, then the lack of renewals. Only when neither stands in the
   * way is she asked, with the price, her VIP level and the renewals left.
   */
  private renew(): void {
    const { jht_pvp_num, renewals_left: left } = arena()
    if (jht_pvp_num < CHALLENGER_RIVALS.battles) Tools.float(Lang.kfjjc035)
    else if (!left) Tools.float(Lang.unionjj41)
    else
      Tools.ask_first(
        Tools.format(Lang.kfjjc036, NEW_LIST, retrv('GameProxy').user_vip, left),
        { t: OZ_NETS.CS_KFJJC_JHTSX },
        { framed: true },
      )
  }
}
