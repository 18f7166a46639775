/*
 * Runs the trial on one screen with two tabs, lone duels and the boss. init_view wires the parts
 * and ends with fresh_cview, which either locks the rival list, adds others' blows or redraws
 * everything. draw reads hero, boss, rivals and points from JingJiProxy each time, so they stay in
 * step with one record. What she chooses goes out through pop-ups, messages or the proxy's own
 * methods.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { rules } from '#core/tools/rules'
import { Tools } from '#core/tools/Tools'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { bullet_of } from '#social/common/bullets'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { event_shop } from '#ui/trade/event_shop'
import { leave_with_season } from '../common/leave_with_season'
import { arena_act } from '../state/arena_acts'
import {
  BOON_DUE,
  BOSS_SUPPORT,
  boon_levels,
  DUEL_HERO,
  duellist_attributes,
  TRIAL_RIVALS,
  TRIAL_SUPPORT,
} from '../state/duel_trial_rules'
import { in_order } from '../state/rivals'
import { bonus_tip } from '../state/season_rules'
import { DXPVPRender } from './DXPVPRender'
import skin from './JJCKuaFu5DXUI.skin.xml'

const act_id = arena_act.duels
const BOSS = 1159
/** How often others' blows are asked for, in ms. */
const HISTORY = 90_000
/**
 * Index of the boss's tab; any other index shows the duels.
 */
const BOSS_TAB = 1
/** An opponent's card, how much it grows on a high stage, and what lies above and below it. */
const CARD = 500
const LARGEST = 1.2
const AROUND = 560

const arena = () => retrv('JingJiProxy')
const stars = (): number => retrv('HeroProxy').get_hero_csstar(DUEL_HERO)

/** The trial of the duel season: opponents whom one hero meets alone, and a boss whom he fights for damage. */
export class JJCKuaFu5DXUI extends view(skin) {
  static override readonly S_NAME = 'JJCKuaFu5DXUI'
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['ACTNIANPOINTADD', 'ACTNIANBUFF', 'ACTNIANBUFFHERO', 'KFJJCCSJJ', 'XJXSTAGE', 'XJXDPS', 'SKIN'].map(
      (table) => `api.${table}`,
    ),
    `data.${OZ_NETS.CS_DX_MAIN}`,
  ]
  static override readonly oz_params = { [OZ_NETS.CS_DX_MAIN]: { act_id } }

  override init_view(): void {
    const { title_ui, tab_ui, boss } = this
    const row = ApiTool.getAPINode('XJXSTAGE', { id: 1 })
    title_ui.set_title(Lang.duel_trial)
    title_ui.add_sm_btn('', Lang.duel_trial_rules)
    // The table writes a line break as a backslash and an n, which are turned into a real one
    // here.
    boss.set_boss({ figure: { mid: BOSS }, name: row?.name ?? '', special: row?.text.replaceAll('\\n', '\n') })
    this.rival_list.renderer = DXPVPRender
    // Cards follow the free height up to the cap: a height of 1060 gives (1060 - 560) / 500 = 1,
    // 960 shrinks them to 0.8, and 1360 would give 1.6 but stops at 1.2.
    const size = Math.min(LARGEST, (this.height - AROUND) / CARD)
    this.rival_list.scaleX = this.rival_list.scaleY = size
    // The scroller needs the scaled height of a card, 600 at the largest size, or enlarged cards
    // would be cut off.
    this.rivals_s.height = CARD * size
    this.btn_list.renderer = ToolRender
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.scene_change('JJCKuaFu5MainScreen'))
    tab_ui.set_list({ data: Lang.dxwj23.map((txt: string, type: number) => ({ txt, type })) }, () => this.fresh_cview())
    this.oz_interval(this.ask_blows, this, HISTORY)
    // Asked once right away, so that the first blows need not wait for the interval of 90 seconds.
    this.ask_blows()
    leave_with_season(this, act_id)
    retrv('UnionProxy').ask_for_gifts(act_id)
    this.fresh_cview()
  }

  /** "danmu": others' blows have come. "hold": she has chosen an opponent, and the duel is about to begin. */
  override fresh_cview(body?: { type: 'danmu' } | 'hold'): void {
    if (body === 'hold') this.rival_list.touchChildren = false
    else if (body)
      this.boss.add_blows(retrv('ChatProxy').nshou_msg.map((blow) => bullet_of(blow, this.boss.name_t.text)))
    else this.draw()
  }

  private draw(): void {
    const against_boss = this.tab_ui.selectedIndex === BOSS_TAB
    this.boss.visible = against_boss
    this.duels_g.visible = !against_boss
    // A full redraw lifts the lock set by "hold", so she can choose again after any refresh
    // without a body. A "danmu" refresh leaves the lock alone.
    this.rival_list.touchChildren = true
    this.points_t.text = `${Lang.dxwj12}${amount_text(arena().dx_info.num)}`
    this.btn_list.data = this.tools.filter(is_built)
    this.draw_hero()
    this.draw_boss()
    this.rival_list.data = in_order(arena().dx_info.rivals, TRIAL_RIVALS)
  }

  private draw_hero(): void {
    const { dx_info, duellist: life } = arena()
    const { power, anger, boon } = dx_info
    const sums = duellist_attributes(power, stars())
    const attributes = ['AD', 'AttactSpeed'].map(
      (key) => `${AttrTools.getAttrName(key)} ${AttrTools.attrshow(key, Math.round(sums[key] ?? 0))}`,
    )
    // There is room for one button, and a due boon takes it before a revival: a fallen hero with
    // enough boon points is offered the boon first.
    const due = boon >= BOON_DUE
    // A hero without a life record does not count as fallen. He gets a flag instead of a button
    // for revival; spreading the false value then adds nothing.
    const fallen = !!life && life.hp <= 0
    this.hero_ui.set_data({
      mid: DUEL_HERO,
      power,
      text: `${attributes.join('　')}\n${Lang.fight002} ${anger}　${Tools.format(Lang.duel_boon_now, boon, BOON_DUE)}`,
      life,
      flag: life ? undefined : Lang.dxwj19,
      ...(due
        ? { button: { label: Lang.duel_boon, action: () => this.choose_boon(), lit: true } }
        : fallen && { button: { label: Lang.duel_revive, action: () => this.revive() } }),
    })
  }

  /**
   * Opens the picker with one entry for each offered type, so an offer of 17, 3 and 5 gives three.
   * The levels come from the hero's stars, and only the chosen type goes into the message.
   */
  private choose_boon(): void {
    Tools.pop_view('ActySelectZY', {
      act_id,
      att_type: arena().dx_info.offer.map((type) => ({ type, hero_id: 0 })),
      add_val: boon_levels(stars()),
      ask: ({ type }) => ({ t: OZ_NETS.CS_DX_BUFF, act_id, type }),
    })
  }

  private revive(): void {
    Tools.pop_view('Acty264FuHuoAlert', { act_id, revive_num: arena().dx_info.revived })
  }

  private draw_boss(): void {
    const { dx_info, boss_fights: left } = arena()
    // The argument asks on behalf of the boss; the rivals' cards call the same method without it.
    // A sweep needs an earlier best, so with a best of 0 its own text comes before this refusal.
    const refusal = arena().lone_refusal(true)
    this.boss.set_data({
      total: `${Lang.kfjjc507[0]}：${amount_text(dx_info.best)}`,
      best: Tools.format(Lang.dxwj24, left, Tools.get_vip_limit('xj_challenge_limit')),
      fights: [
        { label: Lang.boss_fight, cost: Lang.dxwj25, refusal, action: () => arena().fight_trial_boss() },
        {
          label: Lang.jjc75,
          cost: Tools.format(Lang.kfjjc505, left),
          refusal: dx_info.best ? refusal : Lang.dxwj31,
          action: () => this.sweep(),
        },
      ],
    })
  }

  private sweep(): void {
    const { dx_info } = arena()
    Tools.pop_view('JJCKuaFuSLYJAlert', {
      ...arena().boss_sweep(),
      left: arena().boss_fights,
      note: Lang.kfjjc507[4],
      // type tells one sweep from several: num 1 sends 0, num 5 sends 1. The best damage goes
      // along, since a sweep stands on a result she has already reached.
      ask: (num) => ({ t: OZ_NETS.CS_DX_XJFIGHT, type: Number(num > 1), num, damage: dx_info.best }),
    })
  }

  private ask_blows(): void {
    // Only sends the request; blows are drawn when a "danmu" refresh arrives.
    WebTool.web_msg(String(act_id), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  /**
   * Built anew at each draw, because the ranking has to open on the tab that matches this screen:
   * index 0 passes tab 1, index 1 passes tab 2.
   */
  private get tools(): Tool[] {
    const [shop, bag, ranking, bonus] = Lang.duel_trial_tools
    return [
      { ...event_shop(act_id), art: 'thing-gift_png', name: shop, dot: 'risk_kfjjc5_dx_zl' },
      { ...popup('ZXSYPackageScreen', { act_id, pop: 1 }), art: 'thing-pouch_png', name: bag },
      {
        ...scene('JJCKuaFu5ShowScreen', { tab: 1 + this.tab_ui.selectedIndex }),
        art: 'thing-crown_png',
        name: ranking,
      },
      {
        to: '',
        // The tip is put together at the tap, so it shows the boons and stars of that moment.
        enter: (button) => Tools.show_tip(button, { type: 'textscro', flow: this.bonuses }),
        art: 'thing-knot_png',
        name: bonus,
      },
    ]
  }

  private get bonuses() {
    // The third part of each line between "#" signs is kept: "a#b#c" gives "c". The first result
    // is skipped, and the next two become section titles, empty if they are absent.
    const [, duels = '', trial = ''] = Lang.dxwj20.map((line: string) => line.split('#')[2])
    const { boons: add_data } = arena().dx_info
    const chosen = rules.get_zy2_arr({ add_data, act_id })
    // Without chosen boons the heading goes as well, so the tip begins directly with the steps.
    const known = chosen.length ? [{ text: `${Tools.format(Lang.dxwj14, '')}\n` }, ...chosen, { text: '\n' }] : []
    // TRIAL_SUPPORT feeds three sections, each through another column, and BOSS_SUPPORT the last.
    // The sections on extra_item start from 15, the others from 1.
    const steps = bonus_tip(stars(), [
      { title: Lang.dxwj16, from: 1, kind: TRIAL_SUPPORT, column: 'num', line: Lang.dxwj17, only_changes: true },
      { title: Lang.fight002, from: 1, kind: TRIAL_SUPPORT, column: 'point', line: Lang.duel_energy },
      { title: duels, from: 15, kind: TRIAL_SUPPORT, column: 'extra_item' },
      { title: trial, from: 15, kind: BOSS_SUPPORT, column: 'extra_item' },
    ])
    return [...known, ...steps]
  }
}
