import type { BossFight, BossUI } from '#battle/common/BossUI'
import { open_challenge } from '#battle/state/open_challenge'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { zijin } from '#core/growth/cost'
import { OZ_WEB_CONST } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import { times } from '#core/tools/times'
import type { ViewName } from '#core/views/names'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import { Label } from '#engine/text/Label'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import type { LadderCard } from '#pvp/common/JJCRender'
import { leave_at } from '#pvp/common/leave_with_season'
import { rival_suit, SUIT_NEEDS } from '#pvp/common/rival_suit'
import { is_masked, type Rival } from '#pvp/state/rivals'
import { season } from '#pvp/state/seasons'
import { bullet_of } from '#social/common/bullets'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { is_built, popup } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import type { TabUI } from '#ui/controls/TabUI'
import type { Countdown } from '#ui/text/CountdownUI'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { enter_season, ranking_of, to_guild } from '../state/doors'
import { lists_now, named, war_asks } from '../state/seasons/asks'
import { gains_of } from '../state/seasons/beasts'
import type { DuelGain } from '../state/seasons/GuildWars'
import { is_open_now, next_change } from '../state/seasons/hours'
import { GUILD_WARS, type GuildWar, guild_war, lesson_exp, teaches, war_list } from '../state/seasons/wars'
import skin from './GuildSeasonScene.skin.xml'
import { cal_pvp_desc, GUIDE_NEEDS } from './war_guide'

/** How often others' blows are asked for, in ms. */
const HISTORY = 90_000
/** Where the first opponent's card shows her, and how far the next is. */
const CARDS = { left: 100, step: 220 }
/** How high something rises from there before it flies on, and ms for each half of its way. */
const RISE = 90
const FLIGHT = 600
/** Between two new lists of opponents, in seconds. */
const PATIENCE = 5
/** Hours of a day, and the one at which night falls. */
const DAY = 24
const DUSK = 18

const union = () => retrv('UnionProxy')

/** The scene of a battle between guilds. A subclass names the event, and adds what only that has. */
export abstract class GuildSeasonScene extends view(skin) {
  static override readonly oz_support: (param?: unknown) => readonly string[] = () => [
    ...Avatar.NEEDS,
    ...SUIT_NEEDS,
    ...GUIDE_NEEDS,
    ...['hysz_cig', 'KFJJCCSJJ', 'GXSZAWARDADD', 'GXSZGUAIDIAN', 'SSZFGUAIDIAN'].map((table) => `api.${table}`),
  ]

  protected abstract readonly act: guild_war
  protected abstract readonly ground: string
  /** Its place among the shops of the guild. */
  protected abstract readonly shop: number
  protected readonly log: ViewName = 'UnionPVPLogAlert'
  protected readonly bonus: ViewName = 'UnionPVPJJAlert'
  /** The servers that she meets, on her first visit. */
  protected readonly zone: ViewName = 'UnionPVPXZAlert'
  /** When others have been asked for last, as server time. */
  private renewed = 0

  /** So much stands between the title and the boss's name. */
  protected get above(): number {
    return 0
  }

  /** The boss of the event, where it has one. */
  protected boss?(): Parameters<BossUI['set_boss']>[0]

  protected get war(): GuildWar {
    const war = GUILD_WARS.get(this.act)
    if (!war) throw new Error(`No battle between guilds is act ${this.act}`)
    return war
  }

  /** How she and her guild stand. */
  protected get record() {
    return union().guild_war(this.act)
  }

  /** The lists of opponents whom she may meet at this hour. */
  protected get lists(): war_list[] {
    return lists_now(this.act)
  }

  /** Is the boss there now? */
  protected get against_boss(): boolean {
    return !this.lists.length
  }

  protected get list(): war_list {
    return Number(this.tab_ui.type)
  }

  override init_view(): void {
    const { title_ui, act } = this
    this.ground_p.source = this.ground
    title_ui.set_title(Lang.uniontrail160[act])
    title_ui.add_sm_btn('')
    title_ui.on_explain = () => Tools.pop_view('GeneralExplainAlert', { textFlow: cal_pvp_desc(act) })
    for (const list of [this.left_list, this.right_list]) list.renderer = ToolRender
    this.oz_evter(title_ui.back_b, 'touchTap', () => to_guild(Transfer_Jz_Go_Type.jz_main))
    const boss = this.boss?.()
    if (boss) {
      this.boss_ui.set_boss(boss)
      this.oz_interval(this.ask_blows, this, HISTORY)
      this.ask_blows()
    }
    this.wait_for_change()
    this.fresh_cview()
    if (season(act).first) Tools.pop_view(this.zone)
  }

  /** The feeding and the lists of opponents. */
  protected get tabs(): TabUI {
    return this.tab_ui
  }

  /** "danmu": others' blows have come. A gain: she has seen the result of the duel that has brought it. */
  override fresh_cview(body?: 'danmu' | DuelGain): void {
    if (body === 'danmu') {
      const name = this.boss?.().name ?? ''
      this.boss_ui.add_blows(retrv('ChatProxy').union_pvp2_msg.map((blow) => bullet_of(blow, name)))
      return
    }
    this.draw()
    this.time_t.set_data(this.countdown)
    if (body) this.show_gain(body)
  }

  /** Until nightfall it is one battle, then another until dawn or midnight. */
  private get countdown(): Countdown | undefined {
    const { boss, rivals } = this.war
    const hours = Object.values(rivals).find((rival) => is_open_now(rival.hours))?.hours ?? boss?.hours
    const [from = 0, until = 0] = hours ?? []
    if (Math.abs(until - from) === DAY) return undefined
    return { until: times.get_hour_time(Tools.s_time, until, true), text: Lang.war_until[until === DUSK ? 0 : 1] }
  }

  protected draw(): void {
    const { against_boss, ladder_ui, boss_ui, strip_g, tools_g } = this
    ladder_ui.visible = strip_g.visible = !against_boss
    this.raised_bar.visible = !against_boss && teaches(this.war, this.list)
    boss_ui.visible = tools_g.visible = against_boss
    if (against_boss) {
      this.draw_tools()
      this.draw_boss()
    } else this.draw_rivals()
  }

  /** Beside the scene's middle. */
  protected draw_tools(): void {
    const tools = this.tools().filter(is_built)
    const half = Math.ceil(tools.length / 2)
    this.left_list.data = tools.slice(0, half)
    this.right_list.data = tools.slice(half)
  }

  protected draw_tabs(): void {
    const { lists } = this
    const data = lists.map((list) => ({ txt: this.name_of(list), type: list }))
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    this.tab_ui.present = lists.length > 1
  }

  protected name_of(list: war_list): string {
    const is_open = list === war_list.masked && !this.war.rivals[list]?.nameless
    return is_open ? Lang.war_strong : (Lang.war_lists[list] ?? '')
  }

  private draw_raised(): void {
    const { raised_bar: bar } = this
    const { lv, now, total } = union().get_pvp_lv(this.record.own.beast_exp)
    bar.max = total
    bar.value = now
    bar.text = total ? Tools.format(Lang.war_level, lv, now, total) : Lang.xy00025
  }

  private draw_rivals(): void {
    this.draw_tabs()
    this.draw_raised()
    const { war, record } = this
    const { points } = record
    this.tries_t.text = this.tries
    this.tries_g.present = !!this.tries
    this.ladder_ui.show({
      caption: Lang.war_points,
      standing: amount_text(points[0] ?? 0),
      teams: [war.team],
      words: this.words,
      cards: this.rivals.map((rival) => this.card(rival)),
      tools: this.tools(),
      tries: '',
      renew: () => this.renew(),
      renew_label: this.renew_label,
    })
  }

  /** What she has won and lost, and the points of her guild. */
  protected get words(): string {
    const { points, success_num, fail_num } = this.record
    return Tools.format(Lang.war_words, amount_text(points[1] ?? 0), success_num, fail_num)
  }

  protected get tries(): string {
    const duels = union().duels_left(this.act, this.list)
    return duels ? Tools.format(Lang.uniontrail140, duels.left, duels.most) : ''
  }

  /** Those of the chosen list. */
  protected get rivals(): Rival[] {
    return union().war_opponents(this.act, this.list)
  }

  protected is_hidden(rival: Rival): boolean {
    const rules = this.war.rivals[this.list]
    return !!rules && is_masked(rival, rules)
  }

  /** What beating her is worth. */
  protected worth({ bx_level }: Rival): string {
    return this.act === guild_war.hysz && this.list !== war_list.open
      ? Tools.format(Lang.war_lesson, lesson_exp(this.act, bx_level))
      : Tools.format(Lang.season_multiplier, bx_level)
  }

  protected card(rival: Rival): LadderCard {
    const { name, gh_name, clothes, zhanli, sid, sid_name = retrv('GameProxy').get_serd_name(sid) } = rival
    return {
      place: { name, gh_name, clothes, zhanli },
      suit: rival_suit(rival),
      note: [sid_name, gh_name].filter(Boolean).join('\n'),
      title: this.worth(rival),
      masked: this.is_hidden(rival),
      beaten: !!rival.state,
      challenge: () => this.challenge(rival),
    }
  }

  /** Who hides shows who she is first. */
  protected challenge(rival: Rival): void {
    const { act, list } = this
    const ask = (): void =>
      Tools.cs_data({
        t: OZ_NETS.CS_UNIONPVP_INFO,
        act_id: act,
        to_id: rival.to_id,
        ...(list === war_list.masked && { is_develop: list }),
      })
    if (union().duels_left(act, list)?.left === 0) Tools.float(Lang.kfjjc327)
    else if (this.is_hidden(rival)) play_then(this, 'dysq', ask)
    else ask()
  }

  protected get renew_label(): string {
    const price = union().renewal_price(this.act, this.list)
    return price ? Tools.format(Lang.war_renew_price, price, money()) : Lang.war_renew
  }

  /** Other opponents. What costs something is asked first. */
  protected renew(): void {
    const { act, list } = this
    if (Tools.s_time < this.renewed + PATIENCE) {
      Tools.float(Lang.jjc47)
      return
    }
    this.renewed = Tools.s_time
    const price = union().renewal_price(act, list)
    const request = { t: OZ_NETS.CS_UNIONPVP_SX, act_id: act, ...named(list) } as const
    if (!price) Tools.cs_data(request)
    else Tools.ask_to_pay([zijin(price)], Tools.format(Lang.war_renew_question, price, money()), request)
  }

  private draw_boss(): void {
    const { points, max_damage } = this.record
    this.boss_ui.set_data({
      total: Tools.format(Lang.war_boss_points, amount_text(points[0] ?? 0), amount_text(points[1] ?? 0)),
      best: Tools.format(Lang.realm_best, amount_text(max_damage)),
      fights: this.boss_fights(),
    })
  }

  protected boss_fights(): readonly [BossFight, BossFight?] {
    const { act, war, record } = this
    const { boss } = war
    const refusal = union().why_no_boss(act)
    const most = boss?.fights ? Tools.get_vip_limit(boss.fights) : 1
    const left = Math.max(0, most - record.boss)
    return [
      {
        label: Lang.boss_fight,
        cost: Tools.format(Lang.uniontrail140, left, most),
        refusal,
        action: () => this.fight_boss(),
      },
      {
        label: Lang.jjc86,
        refusal: refusal ?? (record.max_damage ? undefined : Lang.jiguan51),
        action: () => Tools.pop_view('UnionPVP3SDAlert', { act_id: act, damage: record.max_damage }),
      },
    ]
  }

  protected fight_boss(): void {
    const { boss } = this.war
    if (!boss) return
    const { team: team_id, mode } = boss
    open_challenge({ team_id, mode, id: 1 })
  }

  /** What the guild has raised, as a line about the boss. */
  protected get raised(): string {
    const { own } = this.record
    const { damage, awards } = gains_of(this.act, own.beast_exp)
    return Tools.format(Lang.war_raised, union().get_pvp_lv(own.beast_exp).lv, Math.round(damage), awards)
  }

  protected tools(): Tool[] {
    const { act, shop } = this
    const [ranking, log, bonus, market, exchange, bag, keepers] = Lang.war_tools
    return [
      { ...popup(ranking_of(act), { pop: 1 }), art: 'thing-crown_png', name: ranking },
      { ...popup(this.log), art: 'thing-scroll_png', name: log },
      {
        ...popup(this.bonus),
        art: 'thing-star_png',
        name: bonus,
        count: support_count(season(act).awakenings, this.war.support),
      },
      {
        to: 'ShopAlert',
        enter: () => Tools.open_shop_direct(shop_type.jzu, shop),
        art: 'thing-coin_png',
        name: market,
      },
      { ...this.exchange, art: 'thing-gift_png', name: exchange },
      { ...popup('ZXSYPackageScreen', { act_id: act, pop: 1, nosm: 1 }), art: 'thing-pouch_png', name: bag },
      ...(this.war.levels ? [{ ...this.keepers, art: 'thing-people_png', name: keepers }] : []),
    ]
  }

  /** What the event's things buy, and the gifts between members. */
  protected get exchange(): Pick<Tool, 'to' | 'enter' | 'dot'> {
    const { act } = this
    return { ...popup('JJCKuaFu2DHAlert', { act_id: act }), dot: union().gifts_of_act(act)?.dot }
  }

  protected get keepers(): Pick<Tool, 'to' | 'enter'> {
    return popup('UnionPVP2XQAlert')
  }

  /** What a win has brought flies from where she stood to the level that it raises. */
  protected show_gain({ place, exp }: DuelGain): void {
    if (!exp) return
    const gain = Object.assign(styled(new Label(), 'count'), { text: `+${exp}`, size: 44, textColor: colors.gold })
    this.fly(gain, place, this.raised_at)
  }

  /** Where that opponent stands. */
  protected stand(place: number): Point {
    return { x: Math.min(CARDS.left + CARDS.step * place, this.width - CARDS.step), y: this.height / 2 }
  }

  /** Where the level is that duels raise. */
  protected get raised_at(): Point | undefined {
    const { raised_bar: bar } = this
    return bar.visible ? { x: bar.x, y: bar.y } : undefined
  }

  /** It rises from where that opponent stands and is gone where it lands; without a place it stays above her. */
  protected fly(thing: DisplayNode, place: number, to?: Point, landed?: () => void): void {
    const { x, y } = this.stand(place)
    const up = { x, y: y - RISE }
    this.addChild(Object.assign(thing, { x, y }))
    this.oz_tween(thing)
      .to(up, FLIGHT, 'out')
      .to(to ?? up, FLIGHT, 'in')
      .call(() => {
        thing.removeSelf()
        landed?.()
      })
  }

  /** By day and by night it is another battle. Where this scene has no part in it she is led on. */
  private wait_for_change(): void {
    const end = retrv('Acty2Proxy').get_acty(this.act)?.endTime ?? Infinity
    leave_at(this, Math.min(end + 1, next_change()), () => {
      if (Tools.s_time > end || !this.goes_on) {
        this.open_until = 0
        enter_season(this.act)
      } else {
        this.wait_for_change()
        this.fresh_cview()
        for (const request of war_asks(this.act)) Tools.cs_data(request)
      }
    })
    // The other battle may be fought here as well.
    this.open_until = end
  }

  /** Is there something to do here at this hour? */
  protected get goes_on(): boolean {
    const { boss } = this.war
    return this.lists.length > 0 || (!!boss && is_open_now(boss.hours))
  }

  private ask_blows(): void {
    WebTool.web_msg(String(this.act), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }
}

const money = (): string => Tools.get_item_name(itemtype.ZIJIN, 0)
