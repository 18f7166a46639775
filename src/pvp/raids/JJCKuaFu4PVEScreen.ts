/*
 * Shows the season of raids under two tabs: rebel stages to fight or sweep, and duels against
 * other players' gods. Both panels are drawn from JingJiProxy.kfjjc4 whichever tab is open, and
 * turn merely switches which one is visible. News arrives through fresh_cview, whose body tells
 * between others' victories, the lock on the opponents and a full redraw. Battles, sweeps and
 * purchases are handed on to the proxy, to alerts or to the challenge screen.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { OZ_WEB_CONST } from '#core/names/chat'
import { frame_dots } from '#core/names/dots'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { address_of } from '#guild/state/gifts/channels'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { first_visit } from '#pvp/common/first_visit'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { arena_act } from '#pvp/state/arena_acts'
import { RAID_GODS } from '#pvp/state/gods'
import { GOD_RIVALS, NEW_GODS, RAID_GIFTS, raid_ask, raid_rate } from '#pvp/state/raid_rules'
import { fresh_raids, raid_row } from '#pvp/state/raids'
import { season } from '#pvp/state/seasons'
import { raid_bonuses } from '#pvp/state/star_tips'
import { sentence } from '#social/state/chat/sentences'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { colors } from '#ui/theme/colors'
import { arena_shop, shop_tool } from '../common/arena_shop'
import { duel_record } from '../common/duel_record'
import skin from './JJCKuaFu4PVEScreen.skin.xml'
import { JJCKuaFu4PVP2Render } from './JJCKuaFu4PVP2Render'
import { JJCKuaFu4PVPRender } from './JJCKuaFu4PVPRender'

/**
 * Used for the season, its gifts, its visits and the channel of victories, so all of them speak of
 * the same activity.
 */
const ACT = arena_act.raids
const MODE = battle_mode.rebellious_raid
/** How often others' victories are asked for, and how the bosses stand, in ms. */
const HISTORY = 90_000
const REFRESH = 60_000
/**
 * The index of the duels' tab; it must match the order of Lang.kfjjc050, from which the tabs are
 * made.
 */
const GODS = 1
/** An opponent's card, and what lies above and below it. */
const CARD = 500
/**
 * 694 in all, so a stage needs 1194 of height to show a card at full size.
 */
const AROUND = 304 + 120 + 270

/** The season of raids: rebels with their bosses, and duels between the gods of players. */
export class JJCKuaFu4PVEScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['KFJJC4STAGE', 'KFJJC4TASK', 'KFJJC4GODAWAKE', 'KFJJC4GODADD', 'KFJJC4GODBUFF', 'SKIN'].map(
      (table) => `api.${table}`,
    ),
    ...[OZ_NETS.CS_KFJJC4_MAIN, OZ_NETS.CS_KFJJC4_FRESH, OZ_NETS.CS_HSQX_MAIN].map((request) => `data.${request}`),
  ]
  /**
   * The refresh request is shared by several kinds of asking, so it needs its type.
   */
  static override readonly oz_params = { [OZ_NETS.CS_KFJJC4_FRESH]: { type: raid_ask.refresh } }

  override init_view(): void {
    const { title_ui, tab_ui, rival_list, god_list, btn_list, fresh_b, bonus_b } = this
    title_ui.set_title(Lang.kfjjc400)
    title_ui.add_sm_btn('', Lang.raid_rules)
    rival_list.renderer = JJCKuaFu4PVPRender
    // At a height of 1040 the cards shrink to (1040 - 694) / 500, about 0.69; the 1 keeps them
    // from growing on tall stages.
    rival_list.scaleX = rival_list.scaleY = Math.min(1, (this.height - AROUND) / CARD)
    god_list.renderer = JJCKuaFu4PVP2Render
    btn_list.renderer = ToolRender
    fresh_b.set_price(zijin(NEW_GODS))
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    this.oz_evter(fresh_b, 'touchTap', this.renew_gods)
    this.oz_evter(bonus_b, 'touchTap', () => Tools.show_tip(bonus_b, { type: 'textscro', flow: raid_bonuses() }))
    tab_ui.set_list({ data: Lang.kfjjc050.map((txt: string, type: number) => ({ txt, type })) }, () => this.turn())
    this.oz_interval(this.ask_victories, this, HISTORY)
    // Asked at once as well, so the first victories needn't wait for the 90 seconds of the timer.
    this.ask_victories()
    this.oz_interval(() => retrv('JingJiProxy').ask_raid(raid_ask.refresh), this, REFRESH)
    light('risk_kfjjc4_first', false, { kept: true })
    light(frame_dots.raids, false)
    leave_with_season(this, ACT)
    retrv('UnionProxy').ask_for_gifts(ACT)
    // first_visit is asked only when the season is her first.
    if (season(ACT).first && first_visit(ACT)) Tools.pop_view('JJCKuaFu4XZAlert')
    // Comes after the renderers and the tabs are set, since it reads the selected tab and fills
    // the lists.
    this.turn()
  }

  /** "danmu": others' victories have come. "hold": she has chosen an opponent, until the battle begins or is refused. */
  override fresh_cview(body?: 'danmu' | 'hold' | 'free'): void {
    // Victories are added to the running display without a redraw. Any other body sets whether the
    // opponents take taps: "hold" locks them and "free" unlocks them. Without a body everything is
    // drawn.
    if (body === 'danmu') this.raids.add_blows(this.victories)
    else if (body) this.rival_list.touchChildren = body === 'free'
    else this.draw()
  }

  private turn(): void {
    // Both the panels and the background follow the selected index, and draw then fills the hidden
    // panel too, so switching shows no stale data.
    const gods = this.tab_ui.selectedIndex === GODS
    this.raids.visible = !gods
    this.gods_g.visible = gods
    this.bg_p.source = gods ? 'scene-arena_jpg?time:night' : 'scene-camp_jpg?time:dusk'
    this.draw()
  }

  private draw(): void {
    this.draw_raids()
    this.draw_gods()
    // Tools whose screen isn't built are dropped from the buttons.
    this.btn_list.data = this.tools.filter(is_built)
  }

  private draw_raids(): void {
    const arena = retrv('JingJiProxy')
    const { point, today, raids, felled, stage } = arena.kfjjc4
    const most = Tools.get_vip_limit('counter_insurgency_limit')
    // Beside the data it hands over functions: choose reports the chosen stage to the proxy, and
    // fights builds the two buttons for whichever stage is passed in, so their cost and refusal
    // belong to that stage. With 3 of 5 done today the count is green, at 5 of 5 red.
    this.raids.set_data({
      mode: MODE,
      // Who is not told of is still locked.
      raids: fresh_raids(MODE).map((raid) => raids.find((each) => each.stage === raid.stage) ?? raid),
      open: arena.raids_open,
      stage,
      total: Tools.format(Lang.dn_points, amount_text(point[0]), amount_text(point[1])),
      best: Tools.setKeywordColor2(Tools.format(Lang.kfjjc403, today, most), [
        today < most ? colors.green : colors.red,
      ]),
      item: `4|${OZ_ITEM.pzs}`,
      choose: (chosen) => arena.ask_raid(raid_ask.choose, chosen),
      fights: (chosen) => [
        {
          label: Lang.jjc91,
          cost: Tools.format(Lang.kfjjc051, raid_rate(chosen)),
          refusal: arena.raid_refusal(chosen),
          action: () => this.fight(chosen),
        },
        {
          label: Lang.raid_sweep,
          cost: `${Lang.kfjjc329}${arena.raids_left}`,
          refusal: felled.includes(chosen) ? arena.raid_refusal(chosen) : Lang.kfjjc419,
          // Reached for a stage she has already felled; for any other the refusal is
          // Lang.kfjjc419, whatever the proxy would say.
          action: () => this.sweep(chosen),
        },
      ],
    })
  }

  private fight(id: number): void {
    // The raids have a team of their own, apart from those of other battles.
    const team_id = lingyao_team.rebellious_raid
    open_challenge({ id, team_id, mode: MODE })
  }

  private sweep(stage: number): void {
    const arena = retrv('JingJiProxy')
    // The alert gets the number of raids left as it stands now, and a function that sends the
    // sweep once she agrees. A stage without a row gets an empty name.
    Tools.pop_view('JJCKuaFu4SDPreAlert', {
      name: raid_row(MODE, stage)?.name ?? '',
      left: arena.raids_left,
      ticket: OZ_ITEM.pzs,
      sweep: () => arena.sweep_raid(stage),
    })
  }

  private draw_gods(): void {
    const { duels } = retrv('JingJiProxy').kfjjc4
    const { rivals, fought, succ, fail, num } = duels
    this.score_t.text = `${Lang.kfjjc058}${amount_text(num)}`
    this.record_t.textFlow = duel_record(succ, fail)
    // If GOD_RIVALS.battles were 5 and she had fought 2, this would read 3 of 5.
    this.tries_t.text = Tools.format(Lang.uniontrail140, GOD_RIVALS.battles - fought, GOD_RIVALS.battles)
    // New opponents can be had once all battles against the present ones are fought; renew_gods
    // tests the same condition and explains it, so the two must change together.
    this.fresh_b.dimmed = fought < GOD_RIVALS.battles
    this.rival_list.data = rivals
    // Wrapped in objects because the renderer expects a god_id field, not a bare number.
    this.god_list.data = RAID_GODS.map((god_id) => ({ god_id }))
  }

  private renew_gods(): void {
    const { kfjjc4, god_lists_left: left } = retrv('JingJiProxy')
    // The price, her vip level and the lists left are put into the question, and the request goes
    // along to be sent on her answer.
    if (kfjjc4.duels.fought < GOD_RIVALS.battles) Tools.float(Lang.kfjjc035)
    else
      Tools.ask_first(
        Tools.format(Lang.kfjjc036, NEW_GODS, retrv('GameProxy').user_vip, left),
        { t: OZ_NETS.CS_HSQX_FRESH },
        { framed: true },
      )
  }

  private ask_victories(): void {
    // The channel is named by the activity's id as text. Nothing is drawn here; the messages are
    // read by victories when "danmu" comes.
    WebTool.web_msg(String(ACT), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  private get victories() {
    // Hurt holds the stage as text and is turned into a number to find the boss. A message whose
    // stage has no row yields nothing, so it can't show a sentence without a name. The slots must
    // stay in step with the three colors: server, player, boss.
    return retrv('ChatProxy').kfjjc4_msg.flatMap(({ Hurt, name, sid }) => {
      const boss = raid_row(MODE, Number(Hurt))?.name
      if (!boss) return []
      const slots = [retrv('GameProxy').get_serd_name(sid), name, boss]
      return [sentence(Lang.kfjjc422, slots, [colors.rose, colors.gold, colors.ivory])]
    })
  }

  private get tools(): Tool[] {
    // Five names by place in Lang.raid_tools, in the same order as the buttons below.
    const [tasks, ranking, gifts, shop, bag] = Lang.raid_tools
    const act_open_id = retrv('Acty2Proxy').check_acty_by_type(ACT)
    return [
      { ...popup('JJCKF4DayTask'), art: 'thing-gift_png', name: tasks, dot: 'risk_kfjjc4_task' },
      { ...scene('JJCKuaFu4PHScreen'), art: 'thing-crown_png', name: ranking },
      {
        to: 'UnionJingJiZLScreen',
        // Written out by hand because this popup takes two requests, the ranking and the shop,
        // besides its ids.
        enter: () =>
          Tools.pop_view('UnionJingJiZLScreen', {
            act_id: ACT,
            act_open_id,
            net: [
              { t: OZ_NETS.CS_JZSZ_RANK, ...address_of(RAID_GIFTS) },
              { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id },
            ],
          }),
        art: 'thing-peony_png',
        name: gifts,
        dot: RAID_GIFTS.dot,
      },
      shop_tool(arena_shop.raids, shop),
      { ...popup('ZXSYPackageScreen', { act_id: ACT, pop: 1 }), art: 'thing-pouch_png', name: bag },
    ]
  }
}
