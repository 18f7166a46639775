/*
 * Runs the reading room's screen with its two tabs, the bosses and the contest. WSFProxy holds the
 * state of both; a tab change or a refresh leads to draw(), which fills the visible half and the
 * matching row of tools. Two timers ask for others' victories and for the bosses' standing.
 * Fights, sweeps and popups start from callbacks handed to the raid panel and the tool buttons,
 * and their results come back through the proxy.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { show_phase } from '#pvp/common/show_phase'
import { raid_row } from '#pvp/state/raids'
import { sentence } from '#social/state/chat/sentences'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { Avatar } from '#ui/clothes/Avatar'
import { colors } from '#ui/theme/colors'
import { BOSS_SUPPORT, boss_ask, QUESTIONS, quiz_state, VICTORIES_TOLD } from '../state/bosses/boss_rules'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'
import { WSFMRTUI } from './WSFMRTUI'
import skin from './WSFScreen.skin.xml'
import { WSFShowUI } from './WSFShowUI'
import { WSFWDUI } from './WSFWDUI'

const MODE = battle_mode.wsf
const FUND = 25
/** The place of its shop among those of things. */
const SHOP = 3
/** How often others' victories are asked for, in ms. */
const HISTORY = 90_000
/** How often she is told how the bosses stand, in ms. */
const REFRESH = 60_000
/**
 * The index of the contest in the tab bar, whose entries follow the order of Lang.wsf42.
 */
const CONTEST = 1

const bosses = () => retrv('WSFProxy')

/** The reading room: bosses with several lives, and beside them a contest for damage. */
export class WSFScreen extends view(skin)<undefined> {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['WENSHUSTAGE', 'WENSHUBUFF', 'WENSHUQSBUFF', 'WENSHUQSDPS', 'KFJJCCSJJ'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_WSF_MAIN}`,
  ]

  /**
   * The tabs must be filled before turn() runs, since it reads the selected index. The victories
   * are also asked for directly, so that the first request does not depend on the 90-second timer.
   * The quiz comes last, over a screen that is already drawn.
   */
  override init_view(): void {
    const { title_ui, tab_ui, btn_list } = this
    title_ui.set_title(Lang.wsf10)
    title_ui.add_sm_btn(sm_type.wsf)
    btn_list.renderer = ToolRender
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    tab_ui.set_list({ data: Lang.wsf42.map((txt: string, type: number) => ({ txt, type })) }, () => this.turn())
    this.oz_interval(this.ask_victories, this, HISTORY)
    this.ask_victories()
    this.oz_interval(() => bosses().refresh_bosses(), this, REFRESH)
    this.turn()
    // Who comes back has closed it already.
    if (!this.comes_back) this.open_quiz()
  }

  /** It is offered each day; who has taken it up goes on with it. */
  private open_quiz(): void {
    // With the quiz taken and 2 questions answered, the same message as on accepting is sent again
    // and no popup is opened here. In any other state, or once QUESTIONS is reached, nothing
    // happens.
    const { state, answered_num } = bosses().wsf_info.quiz
    if (state === quiz_state.offered) Tools.pop_view('WSFDati')
    else if (state === quiz_state.taken && answered_num < QUESTIONS)
      Tools.cs_data({ t: OZ_NETS.CS_WSF_XUANZE, type: 1 })
  }

  /** "danmu": others' victories have come. */
  override fresh_cview(body?: string): void {
    // Victories are only added to the raid panel; redrawing for them would rebuild the whole view
    // for a passing line of text.
    if (body === 'danmu') this.raids.add_blows(this.victories)
    else this.draw()
  }

  private get in_contest(): boolean {
    return this.tab_ui.selectedIndex === CONTEST
  }

  /**
   * Each change to the contest asks the server for its standing again. The drawing does not wait
   * for the answer, so it first shows what the proxy holds.
   */
  private turn(): void {
    const { in_contest } = this
    this.raids.visible = !in_contest
    this.contest_g.visible = in_contest
    if (in_contest) Tools.cs_data({ t: OZ_NETS.CS_WSF_QS_MAIN })
    this.bg_p.source = in_contest ? 'scene-heavens_jpg?time:night' : 'scene-study_jpg?time:night'
    this.draw()
  }

  /**
   * The tools are chosen by tab and filtered through is_built, so an entry whose target does not
   * pass that test gets no button.
   */
  private draw(): void {
    if (this.in_contest) show_phase(this.contest_g, BOSS_CONTEST, [WSFMRTUI, WSFWDUI, WSFShowUI])
    else this.draw_raids()
    this.btn_list.data = (this.in_contest ? this.contest_tools : this.tools).filter(is_built)
  }

  /**
   * Refusals, locks and fights are passed as functions of the chosen boss, so the panel can ask
   * again when the choice changes. The free fights are read once here, and their number needs a
   * new draw to change.
   */
  private draw_raids(): void {
    const { wsf_info, bosses_open, free_num } = bosses()
    const { raids, stage, today_num, week_num } = wsf_info
    const most = Tools.get_vip_limit('wenshu_challenge_limit')
    this.raids.set_data({
      mode: MODE,
      raids,
      open: bosses_open,
      stage,
      total: Tools.format(Lang.boss_week, week_num),
      best: Tools.format(Lang.boss_today, today_num, most),
      item: `${itemtype.ITEM}|${OZ_ITEM.wsl}`,
      choose: (chosen) => bosses().ask_boss(chosen, boss_ask.choose),
      locked: (chosen) => bosses().boss_refusal(chosen),
      fights: (chosen) => [
        {
          label: Lang.jjc91,
          cost: free_num ? Tools.format(Lang.wsf14, free_num) : Lang.wsf09,
          refusal: bosses().boss_refusal(chosen),
          action: () => this.fight(chosen),
        },
        {
          label: Lang.raid_sweep,
          cost: `${Lang.kfjjc329}${bosses().fights_left}`,
          refusal: bosses().sweep_refusal(chosen),
          action: () => this.sweep(chosen),
        },
      ],
    })
  }

  /**
   * A fight is priced at one ticket, with the number of free fights sent along in the cost. The
   * text of the quiz's gains goes with it as a tip.
   */
  private fight(id: number): void {
    const { free_num: free, quiz_text: tip_tf } = bosses()
    const team_id = lingyao_team.wsf
    open_challenge({ id, team_id, mode: MODE, cost: { type: itemtype.ITEM, id: OZ_ITEM.wsl, num: 1, free }, tip_tf })
  }

  /**
   * The popup gets both limits, the fights left and the most sweeps this boss allows. The chosen
   * number goes back to the proxy, which sends the request.
   */
  private sweep(stage: number): void {
    const { fights_left: left, free_num: free } = bosses()
    Tools.pop_view('JJCKuaFu4SDPreAlert', {
      name: raid_row(MODE, stage)?.name ?? '',
      text: Tools.format(Lang.boss_sweep_text, left),
      left,
      free,
      ticket: OZ_ITEM.wsl,
      most: bosses().most_sweeps(stage),
      sweep: (num) => bosses().sweep_boss(stage, num),
    })
  }

  private ask_victories(): void {
    WebTool.web_msg(String(VICTORIES_TOLD), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  /**
   * Names come as guild and player with a bar between, or as the player alone. Reversing the parts
   * puts the player first either way: 听雨轩|阿月 gives 阿月 and then 听雨轩, while 阿月 alone leaves the
   * guild empty and takes the shorter sentence. A victory over a boss without a table row is
   * dropped.
   */
  private get victories() {
    return retrv('ChatProxy').wsf_msg.flatMap(({ Hurt, name }) => {
      const boss = raid_row(MODE, Number(Hurt))?.name
      if (!boss) return []
      const [player = '', guild = ''] = name.split('|').reverse()
      const text = guild ? `${Lang.wsf11}${Lang.wsf12}` : Lang.wsf12
      return [sentence(text, [player, boss, guild], [colors.gold, colors.ivory, colors.ivory])]
    })
  }

  /**
   * The names are taken from Lang.boss_tools by position, so its order must match the names
   * unpacked here. The first tool leads to no view and needs its button, because the tip is
   * attached to it.
   */
  private get tools(): Tool[] {
    const [boss, ranking, fund, shop, bonus, quiz] = Lang.boss_tools
    return [
      { to: '', enter: (button) => this.tell_skills(button), art: 'sign-help_png', name: boss },
      { to: 'WSFRank', enter: () => Tools.cs_data({ t: OZ_NETS.CS_WSF_RANK }), art: 'thing-crown_png', name: ranking },
      { ...scene('ActyJijinScreen', { type: FUND }), art: 'thing-gift_png', name: fund },
      { to: 'ShopAlert', enter: () => Tools.open_shop_direct(shop_type.prop, SHOP), art: 'thing-coin_png', name: shop },
      {
        ...popup('WSFJJAlert'),
        art: 'thing-soul_png',
        name: bonus,
        count: support_count(retrv('WSFProxy').awakenings, BOSS_SUPPORT),
      },
      { ...popup('WSFDati'), art: 'thing-book_png', name: quiz },
    ]
  }

  /** What the boss does in a battle. Each skill stands as "name：description". */
  private tell_skills(button: ToolRender | undefined): void {
    // The description belongs to the boss chosen in the raid panel. Skills are parted by #, and
    // only the first colon ends a name: A：x：y#B：z gives A with the text x：y, then B with z on a
    // new line.
    const { monster_skill_describe = '' } = ApiTool.getAPINode('WENSHUSTAGE', { id: this.raids.chosen }) ?? {}
    const flow = monster_skill_describe.split('#').flatMap((skill, place) => {
      const [name, ...words] = skill.split('：')
      return [{ text: `${place ? '\n' : ''}${name}：`, style: { textColor: colors.gold } }, { text: words.join('：') }]
    })
    Tools.show_tip(button, { type: 'text', flow })
  }

  /**
   * As with the other tools, the position in the language list decides which name a button gets.
   */
  private get contest_tools(): Tool[] {
    const [ranking, talents, zone] = Lang.boss_contest_tools
    return [
      { ...popup('WSFShowAlert', { pop: 1 }), art: 'thing-crown_png', name: ranking },
      { ...popup('WSFTFXZAlert'), art: 'thing-soul_png', name: talents },
      { ...popup('WSFXZAlert'), art: 'thing-scroll_png', name: zone },
    ]
  }
}
