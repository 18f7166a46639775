import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { REFILL } from '#core/tools/stamina_limit'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { write_line } from '../text/write_line'
import { describe } from '../tips/describe'
import skin from './BuyAlertView.skin.xml'
import {
  affordable,
  type BuyAlertParam,
  is_gauge,
  left_flow,
  MOST,
  money_name,
  type Offer,
  offer_shop,
  read_offer,
  sum_of,
} from './offers'

/** Sums of more characters are written smaller. */
const ROOMY = 7

/** What is sold, and the request that buys it: the chosen count is written into a copy of it as `num`. */
export interface BuyAlertData {
  /** As a function it is read anew after each answer: what is left and what it costs may have changed. */
  param: BuyAlertParam | (() => BuyAlertParam)
  request?: Request
  /** Done once it is gone. */
  after?: () => void
}

/** Buys a number of something. Stamina can be bought again and again; after anything else it closes. */
export class BuyAlertView extends popup(skin)<BuyAlertData | BuyAlertParam> {
  /** Chosen, left to buy, and the price of one. */
  c_n = 1
  res_n = 0
  c_price = 0
  ccy_name = ''

  /** What the buttons add. */
  protected step = 1
  protected leap = 10
  protected most = MOST
  private offer: Offer | undefined

  protected get wished(): BuyAlertData & { param: BuyAlertParam } {
    const { adata } = this
    if (!adata || !('param' in adata)) return { param: adata ?? { item: 0 } }
    return { ...adata, param: typeof adata.param === 'function' ? adata.param() : adata.param }
  }

  override init_view_by_type(): void {
    const { param } = this.wished
    const { item, c_n = 1, noadd10 } = param
    const gauge = is_gauge(item)
    this.listen()
    this.offer = this.read_terms(param)
    this.c_n = gauge ? 1 : Math.min(Math.max(this.step, Number(c_n) || 0), this.highest)
    this.ccy_name = money_name(this.offer)
    this.tell_thing()
    this.count_g.present = !gauge
    this.right10_b.present = !noadd10
    this.right10_b.label = `+${this.leap}`
    this.fresh_sycs()
    this.fresh_price(false)
  }

  /** The purchases of stamina that are left and made have changed; it becomes dearer. Other things have their own count. */
  override fresh_cview(body?: { res?: number; buy?: number }): void {
    this.tell_owned()
    this.follow()
    if (body?.res === undefined || !this.is_stamina) return
    this.res_n = body.res
    this.fresh_sycs()
    this.c_price = ApiTool.getAPINode('TILIPRICE', { id: Number(body.buy) + 1 })?.jiage ?? this.c_price
    this.fresh_price()
  }

  private read_terms(param: BuyAlertParam): Offer {
    const { res_n = MOST } = param
    const offer = read_offer(param)
    this.res_n = Math.max(0, Number(res_n) || 0)
    this.c_price = offer.price
    return offer
  }

  /** An earlier purchase is answered only now: she has less money, fewer are left, or the next one is dearer. */
  private follow(): void {
    const { adata, c_price, res_n } = this
    if (adata && 'param' in adata && typeof adata.param === 'function') this.offer = this.read_terms(adata.param())
    if (this.c_price === c_price && this.res_n === res_n && this.reachable === this.most_s.max) return
    this.fresh_sycs()
    this.fresh_price(false)
  }

  private get payable(): number {
    return this.offer ? affordable({ ...this.offer, price: this.c_price }) : 0
  }

  /** The most that she can choose. */
  private get reachable(): number {
    return Math.min(this.payable, this.highest, this.most)
  }

  /** Keeps the count within what is left and what the money pays for, and shows it. `told`: a toast says what it ended at. */
  fresh_price(told = true): void {
    const offer = this.offer && { ...this.offer, price: this.c_price }
    if (!offer) return
    const { payable } = this
    const wanted = Math.min(this.c_n, this.most)
    this.c_n = Math.min(wanted, payable, this.highest)
    if (told && wanted > payable) Tools.float(this.lack)
    else if (told && wanted > this.c_n) Tools.float(Lang.p0017)
    this.edit_et.text = this.c_n
    this.tell_owned()
    this.most_s.max = this.reachable
    this.most_s.value = this.c_n
    const total = amount_text(sum_of(offer, this.c_n || 1), 1e5)
    const size = total.length > ROOMY ? 24 : 28
    this.ybn_t.text = total
    this.ybn_t.size = size
    this.ybn_t.textColor = payable < 1 ? colors.red : colors.ink
    this.ok_b.dimmed = payable < 1 || (!!this.wished.param.max_n && !this.res_n)
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) this.leave()
    else if (this.is_stamina) {
      if (this.c_n) this.buy()
      else Tools.float(Lang.ybaobuzhu)
    } else {
      if (this.c_n) this.buy()
      else this.tell_lack()
      this.leave()
    }
  }

  /** Says that the money is short. */
  protected get lack(): string {
    return `${this.ccy_name}${Lang.acty_sd035}`
  }

  /** A count that was typed. */
  protected typed(count: number): number {
    return count
  }

  /** When none is left she may still ask for one: the server has the last word. */
  private get highest(): number {
    return Math.max(1, this.res_n)
  }

  private get is_stamina(): boolean {
    return Number(this.wished.param.item) === itemtype.TILI
  }

  private get thing(): { type: itemtype; id: Cell } {
    const { item, type = itemtype.ITEM } = this.wished.param
    return this.is_stamina ? { type: itemtype.TILI, id: 0 } : { type, id: item }
  }

  protected buy(): void {
    const { request } = this.wished
    if (request) this.send(request)
    else if (this.offer) this.send(this.offer.request)
  }

  private send(request: Request): void {
    const t = Number(this.wished.param.item) === OZ_ITEM.yys ? OZ_NETS.CS_YXD_KSCZ_DH : request.t
    Tools.cs_agreed({ ...request, t, num: this.c_n } as Request)
  }

  /** Names the money that does not pay for a single one. For an energy the shop is offered, if it sells that money. */
  private tell_lack(): void {
    const { offer } = this
    if (!offer || affordable(offer) > 0) return
    if (!is_gauge(this.wished.param.item) || !offer_shop(Number(offer.ccy_type))) Tools.float(this.lack)
  }

  private leave(): void {
    this.close_self()
    this.wished.after?.()
  }

  private listen(): void {
    const { edit_et, most_s } = this
    this.oz_evter(this.left_b, 'touchTap', () => this.add(-this.step))
    this.oz_evter(this.right_b, 'touchTap', () => this.add(this.step))
    this.oz_evter(this.right10_b, 'touchTap', () => this.add(this.leap))
    this.oz_evter(most_s, 'change', () => this.choose(this.typed(most_s.value)))
    this.oz_evter(edit_et, 'focusIn', () => {
      edit_et.text = ''
    })
    this.oz_evter(edit_et, 'focusOut', () => this.choose(this.typed(edit_et.text ? Number(edit_et.text) : 1)))
  }

  private add(by: number): void {
    const { max_n } = this.wished.param
    if (by < 0 && this.c_n < 2) return
    if (by > 0 && max_n && this.c_n >= this.res_n) Tools.float(Lang.p0017)
    else this.choose(Math.min(Math.max(0, this.c_n + by), by > 0 ? this.highest : Number.POSITIVE_INFINITY))
  }

  private choose(count: number): void {
    this.c_n = count
    this.fresh_price()
  }

  private tell_thing(): void {
    const { item, item_n, title = Lang.tytitle17[0], djtishi = '' } = this.wished.param
    const { offer, is_stamina } = this
    if (!offer) return
    const energies: readonly number[] = [OZ_ITEM.jingli, OZ_ITEM.yeli, OZ_ITEM.lingli]
    const { thing } = this
    this.equip.data = { ...thing, num: is_stamina || is_gauge(item) ? REFILL : (item_n ?? 0) }
    this.alert_title_t.text = energies.includes(Number(item)) ? Tools.format(Lang.ldteam05, offer.name) : title
    this.name_t.text = offer.name
    write_line(this.desc_t, describe(thing.type, thing.id))
    write_line(this.tishi_t, djtishi)
    this.yubao_t.text = Lang.buycost
    this.yubao_p.source = Tools.get_item_res(offer.ccy_type, offer.ccy_id)
  }

  private tell_owned(): void {
    const { owned = Tools.get_item_num(this.thing.id, this.thing.type) } = this.wished.param
    write_line(this.num_t, `${Lang.p0123}${amount_text(owned)}`)
  }

  private fresh_sycs(): void {
    write_line(this.sycs_t, left_flow(this.wished.param, this.res_n))
  }
}
