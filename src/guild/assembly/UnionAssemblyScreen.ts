/*
 * Joins three pages under one set of tabs: packs, a wheel and red packets. The server's replies
 * end up in `UnionProxy`, and `fresh_cview` redraws the visible page from there. Two ids are in
 * play: `run`, taken from `ChatProxy`, goes into the requests, while `assembly_act` picks the
 * table rows and the times of the event. Sending a packet is held back by a pause, which both the
 * button's look and `send` take into account.
 */
import type { PackRow } from '#activity/common/packs'
import { why_act_closed } from '#activity/common/times'
import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Transfer_Jz_Go_Type } from '#core/names/social'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { format } from '#core/tools/format'
import { Tools } from '#core/tools/Tools'
import { rules_page } from '#ui/alerts/TYwordShuoMingAlert'
import { view } from '#ui/base/view'
import type { Shelf } from '#ui/trade/ShopUI'
import { to_guild } from '../state/doors'
import { ActyJZHBRender } from './ActyJZHBRender'
import { AssemblyPackRender } from './AssemblyPackRender'
import skin from './UnionAssemblyScreen.skin.xml'

/**
 * The tabs' indexes. `DOTS`, `RULES` and `Lang.jz300` are read by the same numbers, so a change of
 * order has to be made in all of them.
 */
const PACKS = 0
const WHEEL = 1
const PACKETS = 2
/** By tab: the red dot, and the rules in FUNCTIONDESC. */
const DOTS = ['', 'jiazu_assembly_lq', 'jiazu_assembly_hb']
const RULES = ['gonghui_jj_libao', 'gonghui_jj_fulun', 'gonghui_jj_hongbao']
/** How often the red packets are asked for again, in ms. */
const OTHERS = 60_000

/**
 * Used with `RULES.map`, which hands over the index as `place`, so each page of rules takes the
 * title of its tab.
 */
const page = (type: string, place: number) => rules_page(Lang.jz300[place] ?? '', type)

const union = () => retrv('UnionProxy')

/** What the members of a guild do together for some days. Opened with `CS_UNION_ASSEMBLY` and its packets. */
export class UnionAssemblyScreen extends view(skin)<{ tab?: number } | undefined> {
  static override readonly S_NAME = 'UnionAssemblyScreen'
  static override readonly oz_support = () =>
    ['ACTY146_LIBAO', 'LIBAO', 'ACTY146_AWARD', 'ACTY146_AWARD_COST', 'REDDEC', 'FUNCTIONDESC'].map(
      (table) => `api.${table}`,
    )

  override screen_all = true

  override init_view(): void {
    this.title_ui.btitle = Lang.assembly_title
    this.title_ui.add_sm_btn('')
    // Puts the rules of all three tabs into one alert, whichever tab is open.
    this.title_ui.on_explain = () => Tools.pop_view('GeneralExplainAlert', { textFlow_obj: RULES.map(page) })
    this.list.renderer = ActyJZHBRender
    this.item_ui.set_data({ type: itemtype.ITEM, id: OZ_ITEM.cfq })
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => to_guild(Transfer_Jz_Go_Type.jz_main))
    this.oz_evter(this.ranks_b, 'touchTap', () => Tools.pop_view('UnionHBRankAlert'))
    this.oz_evter(this.send_b, 'touchTap', this.send)
    // Runs on every tab, so packets sent by others arrive even while she looks at the packs.
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id: this.run }), this, OTHERS)
    // Its wheel is the one that she has entered now.
    retrv('Acty146Proxy').acty_type_id = String(union().assembly_act)
    Tools.cs_data({ t: OZ_NETS.CS_UNION_ASSEMBLY, act_id: this.run, skip: true })
    union().see_assembly()
    // The tabs get their list before one is selected; without `adata.tab` the packs come first.
    this.list_tabs()
    this.tab_ui.selectedIndex = this.adata?.tab ?? PACKS
    this.fresh_cview()
  }

  /** With a result the wheel turns to it. */
  override fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    // Listed anew at every redraw, because the red dots may have changed with the reply that
    // caused it.
    this.list_tabs()
    const tab = this.tab_ui.selectedIndex
    this.packs_ui.visible = tab === PACKS
    this.wheel_ui.visible = tab === WHEEL
    this.packets_g.visible = tab === PACKETS
    // Only the page in view is drawn. A wheel result that arrives on another tab is therefore not
    // passed on to the wheel.
    if (tab === PACKS) this.packs_ui.set_data([{ rows: this.packs, ...this.rest }], AssemblyPackRender)
    else if (tab === WHEEL) this.wheel_ui.fresh_cview(drawn)
    else this.draw_packets()
  }

  private get run(): string {
    return retrv('ChatProxy').assembly_id
  }

  private get closed(): string | undefined {
    return why_act_closed(union().assembly_act)
  }

  private get packs(): readonly PackRow[] {
    return ApiTool.getAPINodes('ACTY146_LIBAO', { act_id: union().assembly_act }) ?? []
  }

  /** How long its packs are still sold. */
  private get rest(): Pick<Shelf, 'countdown'> {
    const run = retrv('Acty2Proxy').get_acty(union().assembly_act)
    // An unknown run gives an empty object, and the shelf is then set without a countdown.
    return run ? { countdown: countdown_of(run) } : {}
  }

  private list_tabs(): void {
    // The packs have an empty key in `DOTS` and so never show a dot; the other two ask
    // `get_tishi`.
    const data = Lang.jz300.map((txt: string, type: number) => ({
      txt,
      type,
      ts: !!DOTS[type] && !!Tools.get_tishi(DOTS[type]),
    }))
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
  }

  private draw_packets(): void {
    const { assembly_red_packet: packets, packet_pause: until } = union()
    this.list.data = packets
    this.none_g.visible = !packets.length
    // While the pause lasts the line counts down to `until`. At its end `done` draws the page
    // again, which lifts the dimming of the button without waiting for a reply.
    this.tip_t.set_data({ until, text: Lang.jz314, over: Lang.jz302, done: () => this.draw_packets() })
    this.send_b.dimmed = until > Tools.s_time || !!this.closed
  }

  private send(): void {
    // Seconds until the next packet may be sent: a pause until 1000 at time 940 leaves 60, and 0
    // or less means that it is over.
    const left = union().packet_pause - Tools.s_time
    // The reasons are tried in order, and only the first is told: the event is closed, the pause
    // still runs, she has no slips. The button is merely dimmed in the first two cases, so they
    // are checked here again. The alert opens only with at least one slip, which its ranges depend
    // on.
    if (this.closed) Tools.float(this.closed)
    else if (left > 0) Tools.float(Tools.format(Lang.jz314, format.format_second(left)))
    else if (Tools.get_item_num(OZ_ITEM.cfq)) Tools.pop_view('UnionAssemblySendHBAlert')
    else Tools.float(Lang.jz326)
  }
}
