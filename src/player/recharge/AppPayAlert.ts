/*
 * A tap on one of the two buttons sends an order to the game server, and the accepted order comes
 * back through fresh_cview. From there the paths part: Alipay hands the order straight to the
 * native host, while WeChat first posts it to a payment address and hands over that answer merged
 * with the order. The choice lives in pay_type between the request and the reply, and both paths
 * end in hand_over.
 */
import { AppConfig } from '#core/config/AppConfig'
import { text_opt } from '#core/config/options'
import { channel_here, holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { call_external, callNative } from '#core/host/external'
import { type Id, Main } from '#core/Main'
import type { OrderReply } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { money_text } from '#ui/trade/words'
import skin from './AppPayAlert.skin.xml'

const ALIPAY = 20
const WECHAT = 21

/** Others place orders of a store. */
const places_plain_orders = (): boolean => channel_here().bill === 'dialog'

/** The choice of the means of payment, in apps that have no store. */
export class AppPayAlert extends popup(skin)<{ id: Id; libao: Id }> {
  /**
   * Written by order() before its request leaves and read when the reply arrives, since
   * fresh_cview takes the means of payment from here and not from the reply.
   */
  pay_type = WECHAT

  override init_view_by_type(): void {
    this.sum_t.text = Tools.format(Lang.pay_sum, this.quote.name, money_text(this.quote.money))
    this.oz_evter(this.wechat_b, 'touchTap', () => this.order(WECHAT))
    this.oz_evter(this.alipay_b, 'touchTap', () => this.order(ALIPAY))
  }

  /** The order is accepted. */
  override fresh_cview(order?: OrderReply): void {
    // A plain refresh, or a reply without an order number, starts no payment.
    if (!order?.order_id) return
    if (this.pay_type === ALIPAY) this.hand_over(order, order, 2)
    else this.prepay(order)
  }

  private get quote() {
    return retrv('GameProxy').get_product2(this.adata.id, this.adata.libao)
  }

  private order(type: number): void {
    const { id, libao } = this.adata
    const in_union = holds_here('sells_for_union') && Main.CHANNEL_SPECIAL_PARAM === 'wxunion'
    const qudao = in_union ? OZ_TAG.WX_UNION_N : Tools.get_qudao_name()
    const order = { id, libao, qudao, productName: this.quote.name, productDesc: this.quote.desc }
    const platform = Tools.get_channle_tag()
    // The `type` built here joins the platform's tag with 1 for WeChat or 0 for Alipay; the other
    // request sends the bare 20 or 21 under the same name.
    const portal = { item_id: id, platform, pf: text_opt('oz_pf'), type: platform + Number(type === WECHAT) }
    this.pay_type = type
    if (places_plain_orders()) Tools.cs_data({ t: OZ_NETS.CS_RECHARGE, ...order, ...portal })
    else Tools.cs_data({ t: OZ_NETS.CS_ANDROID_ORDER, ...order, type, onlyZjb: Number(Tools.pay_zjb) })
  }

  /** This service wants the order announced first. */
  private prepay(order: OrderReply): void {
    const { productName: body, attach, order_id: out_trade_no, money = this.quote.money } = order
    NetLoader.GET_OZ_LOADER({
      type: '',
      url: AppConfig.SERVER_ADD(places_plain_orders() ? 'Pay/wxPayOfHYKB' : 'pay/orderWXGames'),
      param: { body, attach, out_trade_no, total_fee: 100 * money },
      nop: true,
      cb: (answer?: object) => {
        // An answer without fields counts as a failure too. The popup then stays open, so she can
        // choose again.
        if (!answer || !Object.keys(answer).length) return Tools.float(Lang.app012)
        this.hand_over(order, answer, 1)
        this.close_self()
      },
    })
  }

  private hand_over(order: OrderReply, record: object, payType: number): void {
    const { order_id, id, libao, productName: desc = this.quote.name, money = this.quote.money } = order
    // An id that is missing, zero or not a number gives way to libao.
    const terms = { payType, user_id: Main.USER_ID, order_id, desc, recharge_id: Number(id) || libao }
    // Later fields win: the terms and the amount replace fields of the same name in the record,
    // which for Alipay is the order itself.
    const bill = JSON.stringify({ ...record, ...terms, amount: 100 * money })
    callNative('payProducts', bill)
    if (holds_here('host_hears_app_bills') || AppConfig.GamePlatform !== 'phone') call_external('ptest_pay', bill)
  }
}
