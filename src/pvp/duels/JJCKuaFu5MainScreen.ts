/*
 * Main screen of the duel season: the ladder with its tools, and the ways to the support alert,
 * the solo trial, the rules and the bonus tip. init_view wires the buttons once and then calls
 * fresh_cview, which redraws what changes from the current state of the proxies. Rules and bonus
 * texts are worked out at the tap that shows them. The act number act_id ties the title, the main
 * request, the season's state and the zone alert together.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { period } from '#core/tools/periods'
import { server_name } from '#core/tools/servers'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import type { Tool } from '#hero/common/ToolRender'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { ON_SMALL, set_count } from '#ui/buttons/count'
import { Avatar } from '#ui/clothes/Avatar'
import { arena_shop, shop_tool } from '../common/arena_shop'
import { duel_look } from '../common/duel_look'
import { first_visit } from '../common/first_visit'
import { leave_arena } from '../common/leave_arena'
import { leave_with_season } from '../common/leave_with_season'
import { arena_act } from '../state/arena_acts'
import { DUEL_SUPPORT } from '../state/duel_rules'
import { DUEL_HERO } from '../state/duel_trial_rules'
import { DUEL_BONUS, DUELS } from '../state/ladder_rules'
import { bonus_tip } from '../state/season_rules'
import { season } from '../state/seasons'
import skin from './JJCKuaFu5MainScreen.skin.xml'

const act_id = arena_act.duels

export class JJCKuaFu5MainScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    `data.${OZ_NETS.CS_KFJJC5_MAIN}`,
    'api.KFJJC5CJ',
    'api.KFJJCCSJJ',
    'api.FUNCTIONDESC',
    'api.XJXDPS',
  ]
  /**
   * Keyed by the same message as the data entry in oz_support, since that request needs to say
   * which act it means.
   */
  static override readonly oz_params = { [OZ_NETS.CS_KFJJC5_MAIN]: { act_id } }

  override init_view(): void {
    const { title_ui, support_b, bonus_b } = this
    title_ui.set_title(Lang.xlph05[act_id])
    title_ui.add_sm_btn('act_shushan_main')
    // The getter is read inside the arrow, so the servers and the period are those known when the
    // explanation is opened.
    title_ui.on_explain = () => Tools.pop_view('GeneralExplainAlert', { textFlow_obj: this.rules })
    this.oz_evter(title_ui.back_b, 'touchTap', leave_arena)
    this.oz_evter(support_b, 'touchTap', () => Tools.pop_view('JJCKuaFu5JJAlert'))
    this.oz_evter(this.trial_b, 'touchTap', () => Tools.scene_change('JJCKuaFu5DXUI'))
    this.oz_evter(bonus_b, 'touchTap', () => Tools.show_tip(bonus_b, { type: 'textscro', flow: this.bonus }))
    // Opening the screen puts out the dot that called her to it.
    light('risk_kfjjc5_first', false, { kept: true })
    leave_with_season(this, act_id)
    // The lines above set up the fixed parts; this draws the ladder and the support count for the
    // first time.
    this.fresh_cview()
    // The zone alert opens by itself when the season's first is set and first_visit agrees. While
    // first is not set, first_visit is not even called.
    if (season(act_id).first && first_visit(act_id)) Tools.pop_view('JJCKuaFu5XZAlert')
  }

  override fresh_cview(): void {
    // The tools are spread in last, so they replace any of that name in the look.
    this.ladder_ui.show({ ...duel_look(retrv('JingJiProxy').duels), tools: this.tools })
    set_count(this.support_b, support_count(season(act_id).awakenings, DUEL_SUPPORT), ON_SMALL)
  }

  /** Who takes part, and when; how one hero duels alone; what damage to the boss of that trial brings. */
  private get rules() {
    // There may be no run of the act; the line for the period then stays blank, while the servers
    // and the rules are still shown.
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const servers = season(act_id).servers.map(server_name)
    const tiers = Tools.award2sm(ApiTool.getAPI('XJXDPS'), battle_mode.dxxjx)
    return {
      1: [
        { text: `${Lang.kfjjc473}${servers.join('、')}\n${run ? period(run) : ''}\n\n` },
        ...read_rules('act_shushan_main').flat(),
      ],
      2: read_rules('act_shushan_dx').flat(),
      3: [...read_rules('act_shushan_xj').flat(), { text: `\n${tiers.replaceAll('|', '　').replaceAll('&', '\n')}` }],
    }
  }

  /**
   * Built from the stars of DUEL_HERO at the moment of reading, so a star gained meanwhile counts
   * at the next tap.
   */
  private get bonus() {
    const stars = retrv('HeroProxy').get_hero_csstar(DUEL_HERO)
    return bonus_tip(stars, [
      { title: Lang.duel_points, from: 1, kind: DUEL_BONUS, column: 'num', line: Lang.duel_points_step },
    ])
  }

  private get tools(): Tool[] {
    // Labels are taken by position, while the buttons below stand in another order. Moving an
    // entry in Lang.arena_tools would put the wrong name on a button here and in the classic
    // arena, which reads the same list.
    const [logs, ranking, achievements, rewards, shop] = Lang.arena_tools
    return [
      { ...popup('JJCKuaFu5CJAlert'), art: 'thing-medal_png', name: achievements, dot: 'risk_kfjjc5_cj' },
      { ...popup('JJCKuaFu5RewardAlert'), art: 'thing-chest_png', name: rewards, dot: 'risk_kfjjc5_award' },
      {
        to: 'JJCKuaFu5ShowScreen',
        // The ranking is a scene and not a popup, hence to and enter are written out here.
        enter: () => Tools.scene_change('JJCKuaFu5ShowScreen'),
        art: 'thing-crown_png',
        name: ranking,
        dot: DUELS.dots[2],
      },
      { ...popup('JJCKuaFu5LogAlert'), art: 'thing-scroll_png', name: logs },
      shop_tool(arena_shop.duels, shop),
    ]
  }
}
