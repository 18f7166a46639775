/*
 * Runs the patrol's screen with its three tabs: the waves, the hunt for damage and the season's
 * assessment. Every change of tab and every refresh ends in draw, which renews the tabs, shows one
 * of three groups, and fills it from the patrol's proxy or hands it to show_phase. The buttons
 * carry refusals worked out beforehand, and their actions open a battle, an alert or a question.
 * The foot is drawn last, since it depends on which page of the season is standing.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { attributes } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { leave_arena } from '#pvp/common/leave_arena'
import { show_phase } from '#pvp/common/show_phase'
import { arena_act } from '#pvp/state/arena_acts'
import { can_repeat, quick_blow } from '#pvp/state/waves'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { HUNTS, hunt_steps, PATROL, WEEK } from '../state/patrol/patrol_rules'
import { patrol_guide } from './patrol_guide'
import { season_tools } from './season_tools'
import { XBSKFKHMRTUI } from './XBSKFKHMRTUI'
import { XBSKFKHUI } from './XBSKFKHUI'
import { XBSKHShowUI } from './XBSKHShowUI'
import skin from './XBSScreen.skin.xml'

const FUND = 24
/** The place of its shop among those of things. */
const SHOP = 2
const HUNT = 1
const SEASON = 2
const FOOT = 120

const patrol = () => retrv('XBSProxy')

/** The patrol: waves that keep their wounds, and from some round on a hunt for damage. */
export class XBSScreen extends view(skin)<{ season?: true } | undefined> {
  static override readonly oz_support = () => [
    ...['XBSSTAGE', 'XBSBUFF', 'XBSBOSSTXT', 'XBSSLAWARD', 'XBSSLSTAGE'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_XBS_MAIN}`,
    ...Avatar.NEEDS,
    'api.KFJJC5CJ',
    'api.KFJJCCSJJ',
    'api.FUNCTIONDESC',
  ]

  override init_view(): void {
    const { title_ui, tab_ui, btn_list } = this
    title_ui.set_title(Lang.xbs03)
    title_ui.add_sm_btn('')
    title_ui.on_explain = () => Tools.pop_view('GeneralExplainAlert', { textFlow_obj: patrol_guide() })
    btn_list.renderer = ToolRender
    this.oz_evter(title_ui.back_b, 'touchTap', leave_arena)
    tab_ui.on('changing', this.before_turn, this)
    // The list must be filled before a tab can be selected. turn is then called directly, so that
    // opening on the season also puts out its dot.
    const tab = this.adata?.season ? SEASON : 0
    this.draw_tabs()
    tab_ui.selectedIndex = tab
    this.turn(tab)
  }

  /**
   * Only the hunt can be held back, by the same condition that greys its tab in draw_tabs.
   */
  private before_turn(event: ListEvent): void {
    if (event.itemIndex !== HUNT || patrol().hunt_open) return
    event.prevent()
    Tools.float(Lang.xbs16)
  }

  private turn(page: number): void {
    // The boss is asked for only while unknown; until it is there, draw keeps the boss's panel
    // hidden.
    if (page === HUNT && !patrol().patrol.boss) Tools.cs_data({ t: OZ_NETS.CS_XBSL_MAIN })
    if (page === SEASON) light('risk_xbskh_first', false, { kept: true })
    this.draw()
  }

  private draw_tabs(): void {
    // Built anew at each draw, because the hunt may open and the season's dot may change while the
    // screen stands.
    const data = [0, HUNT, SEASON].map((type) => ({
      txt: Lang.xbs15[type],
      type,
      grey: type === HUNT && !patrol().hunt_open,
      ts: type === SEASON && Tools.get_tishi('risk_xbskh'),
    }))
    this.tab_ui.set_list({ data }, this.turn, this)
  }

  /** "passed": the next wave comes. */
  override fresh_cview(body?: 'passed'): void {
    // The drawing comes first, so that the waves already hold the new wave's data when they
    // advance.
    this.draw()
    if (body === 'passed') this.waves.advance()
  }

  private draw(): void {
    this.draw_tabs()
    const hunting = this.tab_ui.selectedIndex === HUNT
    const in_season = this.tab_ui.selectedIndex === SEASON
    this.waves.visible = !hunting && !in_season
    this.boss.visible = hunting && !!patrol().patrol.boss
    this.season_g.visible = in_season
    this.bg_p.source = hunting ? 'scene-camp_jpg?time:night' : 'scene-dunes_jpg?time:dusk'
    // One of three pages is put into the group, for the time before, during or after the season.
    if (in_season) show_phase(this.season_g, arena_act.patrols, [XBSKFKHMRTUI, XBSKFKHUI, XBSKHShowUI])
    else if (hunting) this.draw_hunt()
    else this.draw_wave()
    // Has to follow show_phase, as it looks at the page which that has placed in the group.
    this.draw_foot(in_season)
  }

  /** While the season runs, its ladder has a foot of its own. */
  private draw_foot(in_season: boolean): void {
    // The results page is recognised by its class as the first child. Then the foot is shown with
    // the season's tools, and the group ends 120 above the bottom to leave room; during the season
    // it reaches down to 0.
    const ended = in_season && this.season_g.getChildAt(0) instanceof XBSKHShowUI
    this.foot_g.visible = ended || !in_season
    this.season_g.bottom = ended ? FOOT : 0
    this.btn_list.data = (ended ? season_tools() : this.tools).filter(is_built)
  }

  private draw_wave(): void {
    const { wave, week_num } = patrol().patrol
    // Free tries go before tokens: with 3 left the cost is the text for free tries with 3, with 0
    // it is the text for tokens with 1.
    const { free_num, fights_left, patrol_refusal: refusal } = patrol()
    this.waves.set_data({
      mode: PATROL,
      wave,
      place: Tools.format(Lang.patrol_place, wave.round_num, wave.wave_num),
      sayings: Lang.patrol_says,
      best: Tools.format(Lang.patrol_week, week_num, WEEK * Tools.get_vip_limit('patrol_division_num')),
      item: `${itemtype.ITEM}|${OZ_ITEM.xbl}`,
      fights: [
        {
          label: Lang.jjc91,
          cost: Tools.format(free_num ? Lang.patrol_free : Lang.patrol_token, free_num || 1),
          refusal,
          action: () => this.fight(),
        },
        {
          label: Lang.kfjjc332,
          cost: `${Lang.kfjjc329}${fights_left}`,
          // How many she may repeat, the server says.
          refusal: can_repeat(wave) ? undefined : Lang.kfjjc359,
          dimmed: !!refusal,
          action: () => this.repeat(),
        },
      ],
    })
  }

  private fight(): void {
    // The wave's number serves as both id and stage_id, and the round's as battle_id.
    const { round_num, wave_num } = patrol().patrol.wave
    const team_id = lingyao_team.xbs
    open_challenge({ id: wave_num, stage_id: wave_num, battle_id: round_num, team_id, mode: PATROL })
  }

  private repeat(): void {
    const { free_num: free, fights_left: left } = patrol()
    const { wave } = patrol().patrol
    // Taken when the alert opens: a request sent from it names this wave, even if the patrol's
    // data has changed since.
    const { round_num, wave_num } = wave
    Tools.pop_view('JJCKuaFu3KSAlert', {
      ...quick_blow(PATROL, wave),
      left,
      free,
      ticket: { id: OZ_ITEM.xbl, num: 1 },
      ask: (num) => ({ t: OZ_NETS.CS_XBS_FIGHT_QUICK, round_num, wave_num, num }),
    })
  }

  private draw_hunt(): void {
    const { wave, boss = 0, max_damage } = patrol().patrol
    // Bosses count from 1 and rows from 0, so boss 3 reads row 2. An unknown boss reads row -1,
    // finds nothing and leaves the empty defaults.
    const { mid = 0, name = '', escape_bubble = '' } = ApiTool.getAPI('XBSBOSSTXT')[boss - 1] ?? {}
    const refusal = patrol().hunt_refusal
    const { now, next } = hunt_steps(wave.round_num)
    // Only the attack, AD, is told from a row's bonuses, with 0% if it has none. A missing row
    // gives an empty text, which the filter below drops, so no blank line is left.
    const step = (text: string, row: typeof now) =>
      row ? Tools.format(text, row.stage, `${attributes(row.buff).AD ?? 0}%`) : ''
    this.boss.set_boss({
      figure: { mid },
      name,
      special: [step(Lang.xbs18, now), step(Lang.xbs19, next)].filter(Boolean).join('\n'),
      sayings: escape_bubble.split('#'),
    })
    // The first size is skipped, as a single hunt is fought in battle by the button above. The
    // type still counts from the whole list: the second size sends 2, the third 3. Both stay
    // refused until she has done some damage. Tokens are counted at the tap, so ten hunts with 7
    // tokens ask about 7.
    const [, ten, hundred] = HUNTS.map((num, place) => ({
      label: Tools.format(Lang.patrol_hunts, num),
      cost: Tools.format(Lang.patrol_token, num),
      refusal: max_damage ? refusal : Lang.kfjjc419,
      action: () => this.hunt_again(Math.min(num, Tools.get_item_num(OZ_ITEM.xbl)), place + 1),
    }))
    this.boss.set_data({
      total: Tools.format(Lang.patrol_hunt_best, amount_text(max_damage)),
      item: `${itemtype.ITEM}|${OZ_ITEM.xbl}`,
      fights: [
        {
          label: Lang.jjc91,
          cost: Tools.format(Lang.patrol_token, 1),
          refusal,
          action: () => this.hunt(),
        },
        ten,
        hundred,
      ],
    })
  }

  private hunt(): void {
    const team_id = lingyao_team.xbsl
    // The 0 only satisfies the type in practice, since the panel with this button is hidden while
    // no boss is known.
    open_challenge({ id: patrol().patrol.boss ?? 0, team_id, mode: battle_mode.xbsl })
  }

  /** With fewer tokens she hunts as often as they last. */
  private hunt_again(num: number, type: number): void {
    // The number appears only in the question; the request carries the type alone.
    Tools.ask_first(Tools.format(Lang.patrol_hunt_ask, num), { t: OZ_NETS.CS_XBSL_FIGHT, type })
  }

  private get tools(): Tool[] {
    const [ranking, fund, shop] = Lang.patrol_tools
    return [
      { ...popup('XBSRankAlert'), art: 'thing-crown_png', name: ranking },
      { ...scene('ActyJijinScreen', { type: FUND }), art: 'thing-gift_png', name: fund },
      { to: 'ShopAlert', enter: () => Tools.open_shop_direct(shop_type.prop, SHOP), art: 'thing-coin_png', name: shop },
    ]
  }
}
