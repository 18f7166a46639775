/*
 * Shows recharge lists under the money tabs and a shelf with one shop under the others. The shared
 * state is cur_type and shop: fresh_type settles both from a requested place, and fresh_list draws
 * from them. Links come in through turn_to, which shows the place before asking for its offers,
 * while taps that lead to a shop pass through visit, which first asks ShopProxy whether it may be
 * entered. A FRESH_SHOP notice redraws and may hand ids to the shelf for buying.
 */
import { AppConfig } from '#core/config/AppConfig'
import { text_opt } from '#core/config/options'
import { channel_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { ios_limit } from '#core/names/channels'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { Lang, text_of } from '#core/tables/Lang'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { RechargeRender } from '../common/RechargeRender'
import { WXRecharge2Render } from '../common/WXRecharge2Render'
import { WXRechargeRender } from '../common/WXRechargeRender'
import type { Shop } from '../state/shops'
import skin from './ShopAlert.skin.xml'

/** A tab, alone or with a sub-tab. */
type Place = shop_type | { tab?: number | undefined; type?: number | undefined } | undefined

/** What is left of the stage's height beside the content, and the height that six offers need. */
const AROUND = 240
const ROOM = 848
const { yb, zjb, prop, jzu, jji } = shop_type

const shops_in = (tab: shop_type): Shop[] =>
  retrv('ShopProxy')
    .kept_shops()
    .filter((shop) => shop.tab === tab)

/**
 * The limit no_pay2 leaves no money tab, and any other limit leaves gold alone. Without a limit
 * both are there, and pay_zjb decides which comes first.
 */
function money_tabs(): shop_type[] {
  const limit = Tools.pay_limit()
  if (limit) return limit === ios_limit.no_pay2 ? [] : [yb]
  return recharge.pay_zjb ? [zjb, yb] : [yb, zjb]
}

/** What she has paid here may count for the event behind the shop. */
function ask_events(): void {
  const events = retrv('Acty2Proxy')
  // The entries are functions so that only the current scene's proxy is asked. A scene that is not
  // listed gives undefined, and CS_146_MAIN is not sent.
  const act_ids: Record<string, () => number | string | undefined> = {
    ActyNewYearScreen: () => events.check_acty_by_type(events.act_newyear ?? 0),
    ActyQYXLScreen: () => retrv('Acty146Proxy').act_id,
  }
  const act_id = act_ids[AppConfig.CURR_SCENE_ID]?.()
  if (events.czxh_id) Tools.cs_data({ t: OZ_NETS.CS_WXACTY_DATA4, id: events.czxh_id })
  if (act_id) Tools.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id })
  if (AppConfig.CURR_SCENE_ID === 'UnionAssemblyScreen')
    Tools.cs_data({ t: OZ_NETS.CS_UNION_ASSEMBLY, act_id: retrv('ChatProxy').assembly_id })
}

/** Every standing shop: gold, zijin, items, and those of the guild and the arenas. */
export class ShopAlert extends popup(skin)<Place> {
  /**
   * As a function it reads kept_shops when called, not when the class loads. The Set names a table
   * once even if several shops share it.
   */
  static override readonly oz_support = () => [
    ...[
      'api.RECHARGE',
      'api.VIP',
      'api.ITEMAWARDS',
      `data.${OZ_NETS.CS_RECHARGE_INFO}`,
      `data.${OZ_NETS.CS_SHOP_INFO}`,
    ],
    ...new Set(
      retrv('ShopProxy')
        .kept_shops()
        .map(({ table }) => `api.${table}`),
    ),
  ]
  /** The mini-game's store is asked once a page. */
  static CHECK_ZJB = true

  /**
   * Fixed when the window is created: money tabs first, then those of the three others that have
   * at least one kept shop. An index in tab_ui is an index into this array.
   */
  private readonly tab_arr = [...money_tabs(), ...[prop, jzu, jji].filter((tab) => shops_in(tab).length)]
  private cur_type = yb
  /** None under the money tabs. */
  private shop: Shop | undefined

  override init_view_by_type(): void {
    const data = this.tab_arr.map((type) => ({ txt: Lang.shop_tabs[type], type }))
    const tip = (ui: object, content: string) => Tools.show_tip(ui, { type: itemtype.CURRENCY_TIP, content })
    // A height of 1000 leaves 760 for the body; from 1088 upwards it stays at 848.
    this.body_g.height = Math.min(ROOM, this.height - AROUND)
    this.tab_ui.set_list({ data }, this.tab_click, this)
    this.triple_b.visible = AppConfig.GameLanguage === 'zh-tw' || retrv('GameProxy').is_three_pay
    this.oz_evter(this.triple_b, 'touchTap', () => tip(this.triple_b, Lang.cz004))
    this.oz_evter(this.rate_b, 'touchTap', () => tip(this.rate_b, Lang.currenyConverTxt))
    this.oz_evter(this.ticket_b, 'touchTap', this.ticket_click)
    // The mediator gets an object that can only redraw. Were it given the window itself, an
    // argument to fresh_cview would be taken for a place to turn to.
    this.oz_mediator(new ItemNumMediator({ fresh_cview: () => this.fresh_list() }))
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.FRESH_SHOP],
      handleNotification: ({ body }) => {
        // The shelf is brought up to date before offer_marked runs, since that buys for the shop
        // the shelf holds. Ids that arrive under a money tab are dropped.
        this.fresh_list()
        const { zybz } = (body ?? {}) as { zybz?: number[] }
        if (zybz && this.shop) this.shelf.offer_marked(zybz)
      },
    })
    this.ask_channel()
    this.turn_to(this.adata || yb)
  }

  override fresh_cview(place?: Place): void {
    if (place) this.turn_to(place)
    else this.fresh_list()
  }

  override on_remove(): void {
    ask_events()
    Tools.notice(OZ_NOTICE.BD_FAC_CB)
  }

  /** A link may lead to a shop whose offers nobody has asked for, or not today. */
  private turn_to(place: NonNullable<Place>): void {
    // This comes first because it settles which shop is meant, which need not be the one asked
    // for. If visit is then refused entry, the shop stays on show and just the request is not
    // sent.
    this.fresh_type(place)
    if (this.shop?.load) this.visit(this.shop)
  }

  /** What is not there gives way to the first tab, or the first sub-tab. */
  private fresh_type(place: NonNullable<Place>): void {
    // A bare tab, or a place without a type, means sub-tab 0.
    const { tab, type = 0 } = typeof place === 'object' ? place : { tab: place, type: 0 }
    // Asked for zjb where the tabs are yb and prop, this gives yb. With no tabs at all it ends at
    // prop.
    const cur_type = this.tab_arr.find((shown) => shown === tab) ?? this.tab_arr[0] ?? prop
    const shops = shops_in(cur_type)
    // Has to be compared before cur_type is overwritten. Between sub-tabs of one tab the shelf
    // looks after its own scrolling.
    if (cur_type !== this.cur_type) this.goods_s.scrollV = 0
    this.cur_type = cur_type
    this.shop = shops.find(({ sub }) => sub === type) ?? shops[0]
    // The callback keeps this very array, so the index it receives fits the names that were put
    // into the list.
    this.sub_ui.set_list({ data: shops.map(({ kind }) => ({ txt: Lang.shop_names[kind], type: kind })) }, (index) =>
      this.visit(shops[index]),
    )
    this.fresh_list()
  }

  private fresh_list(): void {
    const { shop, cur_type } = this
    // Both selected indexes are set from cur_type and shop at every draw, which is how the tabs go
    // back when visit refuses a tap.
    this.tab_ui.selectedIndex = this.tab_arr.indexOf(cur_type)
    this.money_g.visible = !shop
    this.shop_g.visible = !!shop
    this.xingbi.text = `${Lang.shopxbi}${retrv('DataProxy').wbxbi}`
    if (shop) {
      const { type, id } = shop.coin ?? { type: itemtype.YINBI, id: 0 }
      // The shop is found by identity, so kept_shops has to give the same objects in the same
      // order as when fresh_type picked it; otherwise this is -1 or points to the wrong name.
      this.sub_ui.selectedIndex = shops_in(cur_type).indexOf(shop)
      this.coin_ui.set_data(`${type}|${id}`)
      this.ticket_b.visible = !!shop.tickets
      this.shelf.set_data(shop)
      return
    }
    this.vip_ui.set_data(Lang.vip_rights_btn, () => Tools.pop_view('VIPTeQuanView'))
    // Reached without a shop. For yb the list holds gold, with a renderer that depends on pay_zjb;
    // whatever else gets here lists zijin.
    const sells_gold = cur_type === yb
    const gold_renderer = recharge.pay_zjb ? RechargeRender : WXRechargeRender
    this.list.renderer = sells_gold ? gold_renderer : WXRecharge2Render
    this.list.data = sells_gold ? recharge.get_ybao_recharge_arr() : recharge.get_zjin_recharge_arr()
  }

  private tab_click(index: number): void {
    const tab = this.tab_arr[index] ?? prop
    const shops = shops_in(tab)
    // A shop whose scene is the current one goes before the first of the tab, so a tap made from
    // within that scene leads to its own shop.
    if (shops.length) this.visit(shops.find(({ scene }) => scene === AppConfig.CURR_SCENE_ID) ?? shops[0])
    else this.fresh_type(tab)
    // Sent on each tap on prop, besides the shop's own load and even if visit was refused. A link
    // through turn_to does not send it.
    if (tab === prop) Tools.cs_data({ t: OZ_NETS.CS_SHOP_INFO })
  }

  /** Turns to a shop and asks for its offers. One that is not open says so, and the tabs go back. */
  private visit(shop: Shop | undefined): void {
    if (shop && retrv('ShopProxy').may_enter(shop.tab, shop.sub)) {
      this.fresh_type({ tab: shop.tab, type: shop.sub })
      // A copy is sent, so nothing that is set on the message ends up in the load that the shop
      // keeps.
      if (shop.load) Tools.cs_data({ ...shop.load })
    } else this.fresh_list()
  }

  private ticket_click(): void {
    const way = this.shop?.tickets
    if (!way) return
    // A way with type_arr is passed on as it is. The other sort has its texts resolved by text_of
    // at the moment of the tap.
    if ('type_arr' in way) Tools.pop_view('TicketGetWay', way)
    else Tools.pop_view('TicketGeneralGetWay', { type: way.type, txt: text_of(way.txt), gotxt: text_of(way.gotxt) })
  }

  private ask_channel(): void {
    if (ShopAlert.CHECK_ZJB && channel_here().order === 'mini_game') Tools.cs_data({ t: OZ_NETS.CS_WX_RECHARGE })
    // Cleared by the first window on any channel, whether or not the request went out.
    ShopAlert.CHECK_ZJB = false
    if (!AppConfig.IsQQ) return
    // The option is compared as a number and the result sent as one: "3" gives 1, "2" gives 0.
    const flag = Number(Number(text_opt('platform')) === 3)
    const session_key = text_opt('session_key')
    const text = `${Lang.shopxingbi}\n${Lang.shopxbi_desc}`
    this.xingbi.visible = true
    this.oz_evter(this.xingbi, 'touchTap', () => Tools.show_tip(this.xingbi, { type: 'text', text }))
    Tools.cs_data({ t: OZ_NETS.CS_WB_XINGBI, pf: Main.WB_PF, flag, session_key })
  }
}
