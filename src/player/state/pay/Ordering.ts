import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { oz_get_opt, text_opt } from '#core/config/options'
import { channel_here, holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { call_external, callNative } from '#core/host/external'
import { realname, shiming_state } from '#core/host/realname'
import { TapDbTool } from '#core/host/TapDbTool'
import { type Id, Main } from '#core/Main'
import { RED } from '#core/names/colours'
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import type { Order } from '#core/names/tags'
import { top_ui } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { branding } from '#core/tools/branding'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { pack_price } from '#core/tools/packs'
import { recharge } from '#core/tools/recharge'
import { texts } from '#core/tools/texts'
import { charge_row, STAR_PACK, ZIJIN_PER_MONEY } from '../products'
import { has_till } from './bills'

/** A balance that covers every price: the store tops up all of it. */
const FULL = 999_999

const player = () => retrv('GameProxy')
const tell = (param: string): void => fronts.pop_view('AlertView', { param, btn_n: 1 })

export const top_alert = (param: string): void => fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: top_ui.alert, param })

/** The complaint about a pack that two tables price differently. */
function mispriced(id: Id): string | undefined {
  const pack = ApiTool.getAPINode('LIBAO', { id })
  const event = ApiTool.getAPINode('ACTY146_LIBAO', { id })
  if (!pack || !event || pack_price(pack.price).paid === pack_price(event.price).paid) return undefined
  return `${id}${Lang.libao01}${pack.price}  ${event.price}`
}

/** Do the real-name rules stop her? She is told why. */
function is_unregistered(): boolean {
  const state = realname.get_shiming_state()
  if (state === shiming_state.none) realname.check_sm_mainalert()
  if (state === shiming_state.review) top_alert(Lang.realname04)
  return state === shiming_state.none || state === shiming_state.review
}

const say_closed = (): void => fronts.float(Lang.lxkf2)

/** What she buys: `id` is the recharge, or 0 for the gift pack `libao`, which costs as much as the recharge `charge`. */
interface Wish {
  id: Id
  charge: Id
  libao: Id
}

/** What the request for an order says of the product. `rid` is the recharge where the platform knows it by an item. */
export interface Ordered {
  rid?: Id
  id?: Id
  libao?: Id
}

const ORDERS: Readonly<Record<Order, (wish: Wish) => void>> = {
  plain: ({ id, libao }) => player().recharge_2401(id, libao),
  portal: ({ id, libao }) => player().migu_purchase(id, libao),
  store: order_in_store,
  dialog: ({ id, libao }) => fronts.pop_view('AppPayAlert', { id, libao }),
  app_store: ({ id, libao }) => fronts.cs_data({ t: OZ_NETS.CS_QV_IOS_ORDER, id, libao, idfa: TapDbTool.deviceIMEI }),
  mini_game: order_in_mini_game,
  web_game: ({ id, libao }) =>
    fronts.cs_data({ t: OZ_NETS.CS_WBGAME_RECHARGE, id, platform: text_opt('platform') || 2, libao }),
  web_items: order_item,
  coins: ({ charge, libao }) => player().top_up(charge, FULL, libao),
  closed: say_closed,
  unopened: () => tell(Lang.pay_closed),
}

/** From the wish to buy something for money to the order of this channel. */
export class Ordering {
  /** The newest purchase: its recharge, and its gift pack or "". */
  recharge_android_id = 0
  recharge_android_libao: Id = ''
  wxgame_rcharge_info: { money: number; libao: Id; id: Id } | undefined = undefined
  wx_recharhe_info = { money: 0, kaquan: 0 }

  /** The newest order that waits for the player to top up the platform's coins. */
  #waiting: { id: Id; libao: Id; order_id?: string } | undefined
  /** Recharges whose price tops up the store's coins > the gift pack that these buy, or ""; nothing once they have. */
  readonly #top_ups = new Map<number, Id | undefined>()

  check_recharge(id: Id, libao: Id = ''): void {
    if (this.#is_refused()) return
    const pay_id = libao ? 0 : id
    const { money } = player().get_product2(pay_id, libao)
    const row = charge_row(id)
    const price = row && recharge.get_tw_price(row.sdk_key, row.money, row.dollar)
    const complaint = (libao && mispriced(libao)) || ((!price || row?.money !== money) && Lang.ios_recharge[1])
    if (complaint) {
      fronts.float(complaint)
      return
    }
    this.recharge_android_id = Number(id)
    this.recharge_android_libao = String(libao)
    const pay = () => {
      if (!has_till()) say_closed()
      else if (kinds.Is_H5_IOS) this.migu_purchase(pay_id, libao)
      else this.pay_logic(pay_id, id, libao)
    }
    if (!this.#offer_coins(pay_id, libao, money, pay)) pay()
  }

  IsPurchase(): boolean {
    return !player().bind_out()
  }

  /** Must a bound account buy elsewhere? She is told where. */
  isDisablePurchase(): boolean {
    const by_phone = holds_here('sends_to_union') && player().bind_phone && oz_get_opt('wxUnionJoin')
    const by_union = oz_get_opt('wxUnionPOpen') && kinds.is_wx_channel() && player().is_bind_wxUnion
    if (by_phone || by_union) tell(by_phone ? Lang.wxUnionPurchaseTip01 : Lang.wxUnionPurchaseTip)
    return Boolean(by_phone || by_union)
  }

  /** Orders the recharge `pay_id`, or with 0 the gift pack, which costs as much as the recharge `id`. */
  pay_logic(pay_id: Id, id: Id, libao: Id): void {
    if (holds_here('waits_for_coins')) this.check_wb_recharge(id)
    ORDERS[channel_here().order]({ id: pay_id, charge: id, libao })
  }

  recharge_2401(id: Id, libao: Id): void {
    const { order_type } = channel_here()
    fronts.cs_data({
      t: OZ_NETS.CS_RECHARGE,
      ...plain_order(id, libao),
      type: order_type === 'by_sub_channel' ? 1000 + kinds.get_channel_tag2() : order_type,
      game_token: session_token(),
      qudao: branding.get_qudao_name(),
    })
  }

  /** The web portals pay an order of the server like any host, and are told its price with it. */
  migu_purchase(id: Id, libao: Id): void {
    const { money, desc } = player().get_product2(id, libao)
    fronts.cs_data({ t: OZ_NETS.CS_RECHARGE, ...plain_order(id, libao), userid: Main.USER_ID, money, desc })
  }

  /** The platform's coins do not suffice for that order. */
  wait_for_coins({ rid, id = 0, libao = '' }: Ordered, order_id?: string): void {
    if (holds_here('waits_for_coins')) this.#waiting = { id: rid ?? id, libao, order_id }
  }

  /** The order has been paid after all. */
  stop_waiting(order_id: string): void {
    if (this.#waiting?.order_id === order_id) this.#waiting = undefined
  }

  /** The platform's coins are topped up, so what waits for them is ordered again, once. With an id: she orders that anew herself. */
  check_wb_recharge(id?: Id): void {
    const waiting = this.#waiting
    if (id && String(waiting?.libao || waiting?.id) !== String(this.recharge_android_libao || id)) return
    this.#waiting = undefined
    if (id || !waiting) return
    if (channel_here().order === 'web_items') order_item({ charge: waiting.id, libao: waiting.libao })
    else this.recharge_2401(waiting.libao ? 0 : waiting.id, waiting.libao)
  }

  /** The store tops up its own coins by the recharge's price. */
  top_up(id: Id, balance: number, libao: Id): void {
    this.#top_ups.set(Number(id), libao)
    retrv('DataProxy').can_show = false
    callNative('payProducts', JSON.stringify({ id, price: ZIJIN_PER_MONEY * (charge_row(id)?.money ?? 0), balance }))
  }

  /** What a reported top-up buys, once. A page that was loaded anew knows no gift pack, and buys the recharge itself. */
  take_top_up(id: Id): { id: Id; libao: Id } | undefined {
    const libao = this.#top_ups.has(Number(id)) ? this.#top_ups.get(Number(id)) : ''
    this.#top_ups.set(Number(id), undefined)
    return libao === undefined ? undefined : { id: libao ? 0 : id, libao }
  }

  /** The host takes the money of a mini-game's order, and reports it once. */
  pay_in_mini_game(role: { level?: number; vip?: number } = {}): void {
    this.wx_recharhe_info = { money: this.wxgame_rcharge_info?.money ?? 0, kaquan: 0 }
    call_external('pay', { ...this.wxgame_rcharge_info, ...role })
  }

  #is_refused(): boolean {
    const unsold = recharge.why_unsold()
    if (channel_here().order === 'closed') say_closed()
    else if (unsold) fronts.float(unsold)
    else if (!this.IsPurchase()) tell(Lang.bdtransf02)
    else if (this.isDisablePurchase()) return true
    else if (kinds.is_unbound_guest()) fronts.pop_view('BindPhoneAlert')
    else return is_unregistered()
    return true
  }

  /** Asks whether her XGB coins shall pay, where they can. Only the second button goes on to `pay`. */
  #offer_coins(id: Id, libao: Id, price: number, pay: () => void): boolean {
    const accepted =
      AppConfig.OZTag === 'dev' || kinds.is_wx_union_channel() || kinds.is_ios_unionzq() || kinds.Is_H5_IOS
    const stock = get_item_num(OZ_ITEM.xgb, itemtype.XGB)
    if (!accepted || String(libao) === STAR_PACK || stock < price) return false
    const order = { t: OZ_NETS.CS_XGB_CZ, ...plain_order(id, libao), type: branding.get_channle_tag() }
    fronts.ask_first(texts.setKeywordColor2(texts.format(Lang.starprivilege03, price, stock), [RED]), order, {
      setquxiao: Lang.pay_with_money,
      no_close: true,
      cancel: pay,
    })
    return true
  }
}

function plain_order(id: Id, libao: Id): Omit<Requests['CS_XGB_CZ'], 'type'> {
  const { name, desc } = player().get_product(id, libao)
  return { id, name, desc, platform: branding.platform_id, openid: Main.OPEN_ID, libao }
}

const session_token = (): string | undefined =>
  channel_here().asks_for === 'session' ? text_opt('game_token') : undefined

/** What the store wants to know beyond the order. */
function store_fields({ id, libao }: Wish): Partial<Requests['CS_ANDROID_ORDER']> {
  const { asks_for } = channel_here()
  if (asks_for === 'device') return { imeiorid: TapDbTool.deviceIMEI, oaid: TapDbTool.deviceOAID }
  if (asks_for === 'session') return { game_token: session_token() }
  if (asks_for !== 'member') return {}
  const { name, money } = player().get_product2(id, libao)
  const user = { app_uid: Main.USER_ID, app_uname: player().user_name, app_ext1: Main.USER_ID }
  const product = { product_id: libao || id, product_name: name, amount: 100 * money }
  return { qihooParam: JSON.stringify({ ...product, ...user, app_ext2: player().isKq(id) }) }
}

function order_in_store(wish: Wish): void {
  const { id, libao } = wish
  if (AppConfig.TestSer && holds_here('tests_plain_orders')) {
    player().recharge_2401(id, libao)
    return
  }
  const { name: productName, desc: productDesc } = player().get_product2(id, libao)
  const order = { id, libao, type: branding.get_channle_tag(), productName, productDesc }
  fronts.cs_data({ t: OZ_NETS.CS_ANDROID_ORDER, ...order, ...store_fields(wish) })
}

function order_in_mini_game({ charge, libao }: Wish): void {
  const money = charge_row(charge)?.money ?? 0
  player().wxgame_rcharge_info = { money, libao, id: charge }
  if (AppConfig.IsIOS) player().pay_in_mini_game()
  else fronts.cs_data({ t: OZ_NETS.CS_WX_RECHARGE, money, kaquan: 0, libao })
}

/** The platform knows each product by one id for Android (zone 1) and one for iOS. */
function order_item({ charge: rid, libao }: Omit<Wish, 'id'>): void {
  const zone = Number((oz_get_opt('OPEN_DATA') as { platform?: Id } | null)?.platform) || 1
  const row = charge_row(rid)
  fronts.cs_data({
    t: OZ_NETS.CS_RECHARGE,
    item_id: (zone !== 1 && row?.wbios) || row?.wband,
    rid,
    zone,
    libao,
    platform: branding.platform_id,
    pf: text_opt('oz_pf'),
    app: text_opt('oz_ptid') === 'QzGameApp' ? 1 : undefined,
  })
}
