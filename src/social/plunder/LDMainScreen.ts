/*
 * Shows the player's own palace as raiders find it: points, defence, protection, rest and the
 * first hero of her defending team. init_view wires the buttons and draws once through
 * fresh_cview; afterwards the mediator and the countdowns call the smaller refresh methods. The
 * state lives in LueDuoProxy, and handlers write ld_type or lueduo_flag there before they send a
 * request, so that it is in place when the answer comes. fresh_bhl and fresh_ld_time share the
 * countdown rest_t, and is_resting decides which of them sets it.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { oz_game_mode } from '#core/names/views'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { DEFENDERS } from '#stage/state/guardians/adds'
import { get_xianlevel_str } from '#stage/state/temple/rank_rules'
import type { BuyAlertParam } from '#ui/alerts/offers'
import { view } from '#ui/base/view'
import { go, popup as way_to } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { own_face } from '../state/face'
import { OPEN_RANK, POINTS, POINTS_BOUGHT, points_price } from '../state/plunder/rules'
import { LDMainMediator } from './LDMainMediator'
import skin from './LDMainScreen.skin.xml'
import { show_bounty } from './LueduoRender'

/** What a purchase of points is called in the shop. */
const POINTS_FOR_SALE = 2013
/** Where the first defender stands. On a low stage it is deeper: the plate above leaves her head free. */
const GROUND = 90
const PLATE_AND_FIGURE = 1105
/** Lists of players whom she might raid. */
const TARGETS = 0
const ENEMIES = 1

const plunder = () => retrv('LueDuoProxy')
const player = () => retrv('GameProxy')

/** Her own palace in the eyes of raiders, and the way to those of others. */
export class LDMainScreen extends view(skin)<{ revenge?: boolean } | undefined> {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    ...['api.ZINVSKILL', 'api.RACIALSKILL', 'api.TAIMIAO', 'api.TXNAME', 'api.VIP'],
    `data.${OZ_NETS.CS_LUEDUO_MINE}`,
  ]

  /** She has asked what strengthens her lineups. */
  private asks_buffs = false

  override init_view(): void {
    const { title_ui } = this
    title_ui.btitle = Lang.ld138
    title_ui.add_sm_btn('plunder')
    this.oz_fit((height) => {
      // The lower value wins: a height of 1136 gives 31, while from 1195 upwards it stays at 90.
      this.hero_p.bottom = Math.min(GROUND, height - PLATE_AND_FIGURE)
    })
    // The methods are passed unbound, so they rely on oz_evter to call them with the screen as
    // `this`. find_targets is wrapped because it needs the number of a list.
    const taps = [
      [title_ui, this.back],
      [this.add_b, buy_points],
      [this.lduo_b, () => find_targets(TARGETS)],
      [this.buff_b, this.ask_buffs],
      [this.zf_b, open_guardians],
      [this.tzdl_b, set_defence],
      [this.qfg_b, () => Tools.scene_change('QFGongScreen')],
      [this.bhl_b, protect],
      [this.bgsg_b, close_palace],
      [this.ld_state, this.explain_state],
      [this.has_award, show_own_bounty],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    this.oz_mediator(LDMainMediator(this))
    this.fresh_cview()
    plunder().check_fl()
    // A wish for revenge leads on to the enemies on the first arrival. Without the check of
    // comes_back, returning from that list would send her straight there again.
    if (this.adata?.revenge && !this.comes_back) find_targets(ENEMIES)
  }

  /** Also when her lineup has been saved, or while she looks on somebody has raided her. */
  override fresh_cview(): void {
    const face = own_face()
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = player().user_name
    this.has_award.visible = !!plunder().selfreward_info
    this.fresh_num()
    this.fresh_zli()
    this.fresh_ld_time()
    this.fresh_bhl()
    plunder().check_sancetion_notice()
  }

  fresh_num(): void {
    const { lueduo, fangyu, fangyu_max2, zinv_num } = plunder()
    const [, , defence, children] = Lang.ld146
    this.ldd_t.text = `${lueduo}/${POINTS.most}`
    this.fangyu_t.text = `${defence} ${fangyu}/${fangyu_max2}   ${children} ${zinv_num}`
  }

  /** Her rank and her protection. */
  fresh_bhl(): void {
    const { user_xlv, user_lv } = player()
    const { baohu, is_resting } = plunder()
    const safe = baohu > Tools.s_time
    this.rank_t.text = `${user_lv}${Lang.ji} · ${get_xianlevel_str(user_xlv)}`
    this.bhl_b.label = `${Lang.plunder_care[0]} ${Tools.get_item_num(OZ_ITEM.bhl)}`
    this.state_t.text = Lang.plunder_state[this.openness]
    this.state_t.present = !is_resting
    // During a rest the countdown belongs to fresh_ld_time. Going on from here would replace the
    // end of the rest with the protection, or with nothing.
    if (is_resting) return
    // When the protection runs out, `done` comes back here, so that the state text and the
    // countdown change without a notice.
    this.rest_t.set_data(safe ? { until: baohu, text: Lang.ld016, done: () => this.fresh_bhl() } : undefined)
  }

  fresh_ld_time(): void {
    const { is_resting, xiuyang } = plunder()
    this.bg_p.source = `scene-palace_jpg?time:${is_resting ? 'night' : 'day'}`
    if (!is_resting) return
    this.rest_t.set_data({ until: xiuyang, text: `${Lang.ld123} {0}`, done: () => this.rested() })
  }

  FIGHT_BUFF_FRESH(): void {
    // The notice may also come when she has not asked. The flag lets one answer through for each
    // tap, and is lowered before anything is shown.
    if (!this.asks_buffs) return
    this.asks_buffs = false
    const buff = plunder().fight_buff ?? []
    if (buff.length) Tools.pop_view('TeamBuffTip', { buff })
    else Tools.float(Lang.buff001)
  }

  /** Not yet open to raiders, protected, or in danger. */
  private get openness(): number {
    // The rank is tested first, so a player below OPEN_RANK gets 0 even while her protection runs.
    // The number is an index into Lang.plunder_state and into the texts of explain_state, so the
    // order of all three has to agree.
    if (player().user_xlv < OPEN_RANK) return 0
    return plunder().baohu > Tools.s_time ? 1 : 2
  }

  /** The rest has made her defence whole. */
  private rested(): void {
    // The full defence is entered locally, without a request. The refreshes after it read
    // is_resting again: once that is false, the first brings back the day picture and the second
    // hands rest_t over to the protection.
    plunder().fangyu = plunder().fangyu_max2
    this.fresh_num()
    this.fresh_ld_time()
    this.fresh_bhl()
  }

  private fresh_zli(): void {
    const heroes = retrv('HeroProxy')
    const saved = heroes.get_team(lingyao_team.lueduo)
    // Without a saved lineup for plunder her ordinary team stands in. The team and the team_id
    // passed on for the power must switch together, which is why both depend on saved.length.
    const team = saved.length ? saved : plunder().user_battle
    const power = heroes.get_fightPower({ team, team_id: saved.length ? lingyao_team.lueduo : lingyao_team.default })
    // An empty team looks up hero 0. If no hero is found, the picture below gets an empty source
    // instead of a failing access to `mid`.
    const first = heroes.heroes[team[0] ?? 0]
    this.power_t.text = `${Lang.plunder_power} ${amount_text(power)}`
    this.hero_p.source = first ? Tools.get_mn_res(first.mid, 'dh', first.use_skin || 0) : ''
  }

  private ask_buffs(): void {
    // The flag has to be up before the request leaves, or FIGHT_BUFF_FRESH would ignore the
    // answer.
    this.asks_buffs = true
    plunder().check_fight_buff()
  }

  private explain_state(): void {
    const text = plunder().is_resting ? Lang.plunder_rest : [too_low(Lang.ld124), Lang.ld126, Lang.ld125][this.openness]
    Tools.show_tip(this.ld_state, { type: 'text', flow: [{ text }] })
  }

  private back(): void {
    // Leaving by this button ends the plunder mode and clears the flag that set_defence raises;
    // otherwise both would still hold in the next scene.
    AppConfig.game_mode = oz_game_mode.normal
    plunder().lueduo_flag = false
    Tools.scene_change('JingChengScreen')
  }
}

/** The answer has all lists, and opens them at this one. */
function find_targets(list: number): void {
  plunder().ld_type = list
  Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_OTHER })
}

function show_own_bounty(): void {
  const bounty = plunder().selfreward_info
  if (bounty) show_bounty(bounty, player().user_name)
}

function points_on_sale(): BuyAlertParam {
  // Points are counted here in lots: if POINTS_BOUGHT is 20, then 90 points are 4 lots owned, the
  // remainder being dropped. With a limit of 10 and 3 bought, 7 purchases are left.
  const { ldd_price: price, get_ldd_buy_num: bought, lueduo } = plunder()
  const max_n = Tools.get_vip_limit('zhengzhan_buy_limit')
  return {
    item: POINTS_FOR_SALE,
    owned: Math.floor(lueduo / POINTS_BOUGHT),
    max_n,
    res_n: max_n - bought,
    price,
    // The price depends on what was bought before, so the sum for several lots is worked out from
    // `bought` and is not `price` times `count`.
    sum: (count) => points_price(bought, count),
    danwei: Lang.ci,
  }
}

/** Each costs more than the one before: until a purchase is answered nobody can tell her the next price. */
function buy_points(): void {
  const request = { t: OZ_NETS.CS_LUEDUO_GMLDD, num: 1 }
  // The window gets points_on_sale as a function and not its result, so the numbers can be read
  // when they are needed, after an earlier purchase has been counted.
  if (NetLoader.waits_for(request.t)) Tools.float(Lang.counts_once)
  else Tools.pop_view('BuyAlertView', { param: points_on_sale, request })
}

function open_guardians(): void {
  // Without the proxy or its data nobody counts as owned, and she gets the hint instead of the
  // view. One owned defender is enough to open it.
  const owned = find_proxy('TempleProxy')?.guard_infos ?? {}
  if (DEFENDERS.some((id) => id in owned)) go(way_to('GuardZFView'))
  else Tools.float(Lang.guardzb07)
}

function set_defence(): void {
  plunder().lueduo_flag = true
  Tools.cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: lingyao_team.lueduo, skip: true })
}

/** The text names the rank that she needs. */
const too_low = (text: string): string => Tools.format(text, get_xianlevel_str(OPEN_RANK))

/**
 * The checks run from what rules protection out to what it needs: too low a rank, protection that
 * still runs, then the item. Without the item she is offered it for sale, and nothing is used up.
 */
function protect(): void {
  if (player().user_xlv < OPEN_RANK) Tools.float(too_low(Lang.ld097))
  else if (plunder().baohu > Tools.s_time) Tools.float(Lang.ld017)
  else if (Tools.get_item_num(OZ_ITEM.bhl)) Tools.ask_first(Lang.ld018, { t: OZ_NETS.CS_LUEDUO_USEBHL })
  else Tools.pop_view('BuyAlertView', { param: { item: OZ_ITEM.bhl } })
}

function close_palace(): void {
  // Both values are end times. With the clock at 1000, bgsg at 0 and baohu at 1500 she is asked to
  // confirm; with baohu at 1000 the protection counts as over and she is turned down.
  const { bgsg, baohu } = plunder()
  if (player().user_xlv < OPEN_RANK) Tools.float(too_low(Lang.ld094))
  else if (bgsg > Tools.s_time) Tools.float(Lang.ld095)
  else if (baohu <= Tools.s_time) Tools.float(Lang.ld100)
  else Tools.ask_first(Tools.format(Lang.ld096, get_xianlevel_str(player().user_xlv)), { t: OZ_NETS.CS_LUEDUO_BGSG })
}
