/*
 * Shows the trial's boss with the blows of other players, her points on the way to the next fight,
 * and two ways to use a fight: a battle or a sweep. A fight earned by points has to be claimed
 * before it is used, so claimed and unclaimed ones are counted apart. The figures are read afresh
 * from JingJiProxy at each draw, and the screen keeps no copy of them. Midnight takes her back to
 * the season, as the back button does.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ToolRender } from '#hero/common/ToolRender'
import { leave_at } from '#pvp/common/leave_with_season'
import { palace_tools } from '#pvp/common/palace_tools'
import { open_trial, trial_sweep } from '#pvp/state/arena/Trial'
import { arena_act } from '#pvp/state/arena_acts'
import { palace_bonuses } from '#pvp/state/palace_bonuses'
import { trial_tier } from '#pvp/state/trial_rules'
import { bullet_of } from '#social/common/bullets'
import { view } from '#ui/base/view'
import { set_count } from '#ui/buttons/count'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './JJCKuaFuSLScreen.skin.xml'

/** Who stands there, and how often others' blows are asked for, in ms. */
const BOSS = 1160
const HISTORY = 90_000

const arena = () => retrv('JingJiProxy')

/** The trial of the palaces: one boss for all, and the best damage counts. Points of the season give the fights. */
export class JJCKuaFuSLScreen extends view(skin) {
  /**
   * Some of these tables are read by the rules and not by this class: trial_tier needs KFJJCCOUNT,
   * and trial_award needs KFJJCPVEAWARD.
   */
  static override readonly oz_support = () => [
    ...['KFJJCPVE', 'KFJJCCOUNT', 'KFJJCPVEAWARD', 'KFJJCCSJJ', 'KFJJCAWARDADD'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_KFJJC_MAIN}`,
    `data.${OZ_NETS.CS_KFJJC_PVE_MAIN}`,
  ]

  override screen_all = true

  override init_view(): void {
    const { title_ui, boss, season_list, goods_list } = this
    // Without this row the boss has an empty name and no sayings, and the rest of the screen is
    // still set up.
    const row = ApiTool.getAPINode('KFJJCPVE', { id: 1 })
    title_ui.set_title(Lang.kfjjc501)
    title_ui.add_sm_btn('', row?.function_desc ?? '')
    boss.set_boss({
      figure: { mid: BOSS },
      name: row?.name ?? '',
      special: row?.effect_text,
      sayings: row?.bubble.split('|') ?? [],
    })
    this.oz_evter(title_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(this.claim_b, 'touchTap', this.claim)
    this.oz_evter(this.bonus_b, 'touchTap', () =>
      Tools.show_tip(this.bonus_b, { type: 'textscro', flow: palace_bonuses() }),
    )
    season_list.renderer = ToolRender
    goods_list.renderer = ToolRender
    this.oz_interval(this.ask_blows, this, HISTORY)
    this.ask_blows()
    this.close_at_midnight()
    this.fresh_cview()
  }

  /** "danmu": others' blows have come. */
  override fresh_cview(body?: 'danmu'): void {
    // Blows change none of her own figures, so they are handed to the boss without a redraw.
    if (body)
      this.boss.add_blows(retrv('ChatProxy').kfjjc_pve_msg.map((blow) => bullet_of(blow, this.boss.name_t.text)))
    else this.draw()
  }

  private draw(): void {
    const { kfjjc_info, kfjjc_pve_supNum: left, kfjjc_pve_can_lq_num: ready, kfjjc_pve_total_num: best } = arena()
    // Behind the last tier there is no next one, and the total then shows her points alone.
    const { next } = trial_tier(kfjjc_info.valkyrie_coin)
    const points = amount_text(kfjjc_info.valkyrie_coin)
    const { streak, awakening, exchange, bag } = palace_tools()
    this.season_list.data = [streak, awakening]
    this.goods_list.data = [exchange, bag]
    // The number is set from two claims on, the red dot from one: with 1 ready the count gets 0,
    // with 2 it gets 2.
    set_count(this.claim_b, ready > 1 ? ready : 0)
    set_tishi(this.claim_b, ready)
    // Unclaimed fights count here, because fight() claims them first: with 0 left and 2 ready the
    // cost is in ink and nothing is refused.
    const cost = Tools.setKeywordColor2(Lang.kfjjc503, [left + ready ? colors.ink : colors.red])
    const none = left + ready ? undefined : Lang.kfjjc513
    this.boss.set_data({
      total: next
        ? Tools.setKeywordColor2(Tools.format(Lang.kfjjc502, points, amount_text(next)), [colors.red])
        : `${Lang.kfjjc121}${points}`,
      best: `${Lang.kfjjc507[0]}：${amount_text(best)}`,
      fights: [
        { label: Lang.boss_fight, cost, refusal: none, action: () => this.fight() },
        {
          label: Lang.jjc75,
          cost: Tools.format(Lang.kfjjc505, left),
          refusal: left ? (best ? undefined : Lang.jfs20) : Lang.kfjjc513,
          // Unclaimed fights don't help a sweep. With 0 left it is refused by kfjjc513 even if
          // some are ready; with 2 left but no damage yet, by jfs20, for there is no best to
          // repeat.
          action: () => this.sweep(),
        },
      ],
    })
  }

  /** What she could claim is claimed first. */
  private fight(): void {
    // The flag marks a claim made on the way to a battle; the claim button sends the same request
    // without it. The battle is not opened here in that case.
    if (arena().kfjjc_pve_can_lq_num) Tools.cs_data({ t: OZ_NETS.CS_KFJJC_PVE_LQ, fight: 1 })
    else open_trial()
  }

  private sweep(): void {
    const { kfjjc_pve_total_num: best, kfjjc_pve_supNum: left } = arena()
    Tools.pop_view('JJCKuaFuSLYJAlert', {
      ...trial_sweep(best),
      left,
      note: Lang.kfjjc507[4],
      // Nothing is sent by sweep() itself: the window gets this function to turn a number of
      // fights into the request.
      ask: (num) => ({ t: OZ_NETS.CS_KFJJC_PVE_TZ, type: 1, num }),
    })
  }

  /**
   * With nothing to claim she reads how many points are missing, such as 280 for 120 points and a
   * tier at 400, or another text once all tiers are passed.
   */
  private claim(): void {
    const { valkyrie_coin } = arena().kfjjc_info
    const { next } = trial_tier(valkyrie_coin)
    if (arena().kfjjc_pve_can_lq_num) Tools.cs_data({ t: OZ_NETS.CS_KFJJC_PVE_LQ })
    else Tools.float(next ? Tools.format(Lang.kfjjc512, amount_text(next - valkyrie_coin)) : Lang.kfjjc028)
  }

  private leave(): void {
    Tools.enter_by({ t: OZ_NETS.CS_KFJJC_MAIN })
  }

  private ask_blows(): void {
    WebTool.web_msg(String(arena_act.palaces), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  private close_at_midnight(): void {
    // Hour 24 is the end of the day that Tools.s_time lies in. She is told why before she is led
    // out.
    leave_at(this, Tools.get_hour_time(Tools.s_time, 24), () => {
      Tools.float(Lang.kfjjc510)
      this.leave()
    })
  }
}
