/*
 * Draws the map of palaces with her own standing above it and the buttons around it, and opens
 * what belongs to the season. All it shows is read from JingJiProxy and a few other proxies;
 * init_view wires the buttons and timers once, and fresh_cview redraws the three parts from the
 * proxies' current state. The phase of the season decides most of it: outside the open phase the
 * tool buttons vanish, the clock counts to the results, and a tap on a palace or a trial ends in a
 * message.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import { palace_helps, palace_tools } from '#pvp/common/palace_tools'
import { arena_act } from '#pvp/state/arena_acts'
import { palace_bonuses } from '#pvp/state/palace_bonuses'
import { hourly_yield, MORNING, palace_name, palace_phase, palaces } from '#pvp/state/palace_rules'
import { season } from '#pvp/state/seasons'
import { trial_tier } from '#pvp/state/trial_rules'
import { view } from '#ui/base/view'
import { popup, scene } from '#ui/base/ways'
import { set_count } from '#ui/buttons/count'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { OZNoLayout } from '#ui/layouts/OZNoLayout'
import { PALACES_DOT } from '../state/dots'
import { JJCKuaFuPalaceRender, type PalaceTile } from './JJCKuaFuPalaceRender'
import skin from './JJCKuaFuScreen.skin.xml'

/** How often the palaces and the rankings are asked for again, in ms. */
const PALACES = 60_000
/**
 * Five minutes, against one minute for the palaces.
 */
const RANKINGS = 300_000
/** A flag tells that the season has just begun, in seconds. */
const FIRST_HOURS = 7200
/** The palaces stand in rows; the first row has the two great ones. */
const ROWS = [
  [1, 2],
  [3, 4, 5],
  [6, 7, 8],
  [9, 11, 12],
]
/**
 * The width over which a row of palaces is spread, whatever the number of palaces in it.
 */
const WIDTH = 720
/** Of a palace on the map. */
const TILE = 220
/**
 * The cap on a tile's height: on a tall stage the rows move apart instead of the houses growing
 * further.
 */
const TALLEST = 252

/**
 * Looked up at each call and not when the module loads, so importing the screen needs no proxy
 * yet.
 */
const arena = () => retrv('JingJiProxy')

/** The season of the palaces: who holds them, how she stands, and all that belongs to it. */
export class JJCKuaFuScreen extends view(skin) {
  /**
   * Tables go under "api." and server requests under "data."; the two kinds must keep their
   * prefixes.
   */
  static override readonly oz_support = () => [
    ...['KFJJCBUILD', 'KFJJCCSJJ', 'KFJJCCOUNT', 'KFJJCAWARDADD', 'KFJJCDAILY', 'jht_cig'].map(
      (table) => `api.${table}`,
    ),
    `data.${OZ_NETS.CS_KFJJC_MAIN}`,
    `data.${OZ_NETS.CS_KFJJC_SUPPORT}`,
  ]

  override screen_all = true

  override init_view(): void {
    const { title_ui, palace_list, btn_list } = this
    title_ui.set_title(Lang.kfjjc103)
    title_ui.add_sm_btn('gonghuijjc')
    // The list places nothing by itself: draw_palaces works out a force_pos for each tile.
    palace_list.layout = new OZNoLayout()
    palace_list.renderer = JJCKuaFuPalaceRender
    btn_list.renderer = ToolRender
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.scene_change('JingChengScreen'))
    // A tap may come without an item; its id is then undefined, and enter_palace turns that into 0
    // and does nothing.
    this.oz_evter(palace_list, 'itemTap', ({ item }: ListEvent<PalaceTile>) => this.enter_palace(item?.id))
    this.oz_evter(this.bonus_b, 'touchTap', () =>
      Tools.show_tip(this.bonus_b, { type: 'textscro', flow: palace_bonuses() }),
    )
    this.oz_evter(this.streak_b, 'touchTap', () => Tools.pop_view('JJCKuaFuLxdlAlert'))
    this.oz_evter(this.awakening_b, 'touchTap', () => Tools.pop_view('JJCKuaFuJJAlert'))
    this.oz_evter(this.flag_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'gonghuijjc_zdq' }))
    this.oz_evter(this.add_b, 'touchTap', () => Tools.pop_view('JJCBuyAlert', OZ_ITEM.kfjjcpoint))
    this.oz_evter(this.trial_b, 'touchTap', this.enter_trial)
    this.oz_evter(this.challenger_b, 'touchTap', this.enter_challengers)
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_KFJJC_FRESH }), this, PALACES)
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_KFJJC_RANK }), this, RANKINGS)
    arena().check_kfjjc_lxdl_red()
    retrv('UnionProxy').ask_for_gifts(arena_act.palaces)
    // The greeting reads the award and the phase straight from the proxies, so it doesn't depend
    // on the drawing that follows.
    this.greet()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.draw_own()
    this.draw_palaces()
    this.draw_tools()
  }

  /** Who comes for the first time is shown around; afterwards she sees what her seat has paid. */
  private greet(): void {
    // At most one of the two pops up. In the open phase a first visitor gets the guide, and
    // kf_award is left as it is, so what was paid can still be shown later. A first visitor who
    // comes during the settlement falls through to the award.
    if (season(arena_act.palaces).first && arena().kfjjc_info.phase === palace_phase.open) {
      Tools.pop_view('JJCKuaFuGuideAlert')
    } else if (arena().kf_award.length) Tools.pop_view('JJCKuaFuView')
    // The dot goes out whichever branch was taken, even when nothing popped up.
    light(PALACES_DOT, false, { kept: true })
  }

  private draw_own(): void {
    const { phase, shown_at, seat, battle_num, left_code_time, valkyrie_coin } = arena().kfjjc_info
    const { user_name, user_avatar, user_txkuang } = retrv('GameProxy')
    // A seat starts with palace and position, as in [12, 3, ...]; a palace of 0 means that she
    // holds none, and the other text is shown.
    const [palace, position] = seat
    this.tx_ui.show({ avatar: user_avatar, frame_id: user_txkuang })
    this.name_t.text = user_name
    this.seat_t.text = palace ? Tools.format(Lang.palace_seat, palace_name(palace), position) : Lang.kfjjc110
    this.yield_t.text = Tools.format(Lang.palace_yield, amount_text(hourly_yield(seat)))
    const { next, share } = trial_tier(valkyrie_coin)
    this.points_t.text = `${Lang.kfjjc121}${amount_text(valkyrie_coin)}`
    // The share is a fraction and the bar counts to 100, so 0.4 fills it to 40.
    this.bar.value = 100 * share
    this.next_t.text = next ? Tools.format(Lang.palace_next_trial, amount_text(next)) : Lang.kfjjc028
    const open = phase === palace_phase.open
    this.tries_t.text = `${Lang.kfjjc119}${battle_num}`
    this.add_b.visible = open
    // One clock serves both phases. While open it runs to left_code_time and then redraws her own
    // panel; otherwise it runs to shown_at and then asks for the season anew.
    this.time_t.set_data(
      open
        ? { until: left_code_time, text: `${Lang.kfjjc120}{0}`, over: arena().rested_text, done: () => this.draw_own() }
        : { until: shown_at, text: `${Lang.kfjjc102} {0}`, done: () => this.go_on() },
    )
  }

  /** The results have been settled. */
  private go_on(): void {
    // Her own panel alone would not do here: after the settlement the palaces and the phase may
    // differ too, so the main request is made again.
    Tools.enter_by({ t: OZ_NETS.CS_KFJJC_MAIN })
  }

  private draw_palaces(): void {
    const { palace_info, seat } = arena().kfjjc_info
    // Keyed by id, because ROWS names palaces by id and skips 10; an id that palaces() doesn't
    // give is left out of the map.
    const all = new Map(palaces().map((palace) => [palace.id, palace]))
    const room = this.palace_list.height / ROWS.length
    // With 240 of room a tile is 240 tall and fills its row; with 300 it stops at 252 and leaves a
    // gap. Going above the room would make tiles overlap and take each other's taps.
    const height = Math.min(TALLEST, room)
    this.palace_list.data = ROWS.flatMap((ids, line) =>
      ids.flatMap((id, place) => {
        const palace = all.get(id)
        if (!palace) return []
        // A row of three puts centres at 120, 360 and 600, so x is 10, 250 and 490; the row of two
        // gives 70 and 430. The divisor is the full length of the row, so a palace left out leaves
        // a gap and its neighbours stay put.
        const x = (WIDTH * (place + 0.5)) / ids.length - TILE / 2
        // Their feet stand on the line of their row; the middle one a little lower.
        const y = room * (line + 1) - height - (place === 1 && ids.length > 2 ? 0 : 16)
        const holder = palace_info[id]?.gh_name ?? ''
        return { id, name: palace.name, holder, me: seat[0] === id, height, force_pos: { x, y } }
      }),
    )
  }

  /** While the results are being settled there is nothing to do. */
  private draw_tools(): void {
    set_count(this.awakening_b, palace_helps())
    const open = arena().kfjjc_info.phase === palace_phase.open
    // Without a running activity the start counts as 0, which hides the flag for any present-day
    // clock.
    const { startTime = 0 } = retrv('Acty2Proxy').get_acty(arena_act.palaces) ?? {}
    this.btn_list.data = open ? this.tools : []
    this.settled_t.visible = !open
    this.corner_g.visible = open
    // With a start at 10000 the flag stays up to and including 17200.
    this.flag_b.present = Tools.s_time <= startTime + FIRST_HOURS
    set_tishi(this.streak_b, Tools.get_tishi('risk_kfjjc_lxdl'))
  }

  private get tools(): Tool[] {
    // The names are picked by place in the Lang arrays, so reordering those tables would mislabel
    // the buttons.
    const [, ranking] = Lang.arena_tools
    const [, defence] = Lang.palace_tools
    const { support, logs, shop, exchange, bag } = palace_tools()
    return [
      { ...scene('JJCKuaFuPHScreen'), art: 'thing-crown_png', name: ranking },
      support,
      { ...popup('JJCQueAlert', lingyao_team.kfjjc), art: 'thing-shield_png', name: defence },
      logs,
      shop,
      exchange,
      bag,
    ]
  }

  /** During the settlement she can only look and leave. */
  private get settling(): boolean {
    // Reading this getter also floats a message, so it belongs in answers to a tap and not in
    // drawing code, which reads the phase directly.
    const settling = arena().kfjjc_info.phase !== palace_phase.open
    if (settling) Tools.float(Lang.kfjjc151)
    return settling
  }

  private enter_palace(id = 0): void {
    // The id is checked first, so a tap beside the palaces doesn't bring up the settlement
    // message.
    if (id && !this.settling) arena().enter_palace(id)
  }

  private enter_trial(): void {
    if (this.settling) return
    // The trial opens from MORNING until midnight; in the small hours she gets a message instead.
    if (Tools.check_time_zone2(MORNING, 24)) Tools.scene_change('JJCKuaFuSLScreen')
    else Tools.float(Lang.kfjjc510)
  }

  private enter_challengers(): void {
    if (this.settling) return
    // The order decides which message she sees: without jht_flag she hears of that first, even
    // when kfjjc_xz is set as well.
    if (!arena().kfjjc_info.jht_flag) Tools.float(Lang.kfjjc029)
    else if (arena().kfjjc_xz) Tools.float(Lang.kfjjc030)
    else Tools.enter_by({ t: OZ_NETS.CS_KFJJC_JHMAIN })
  }
}
