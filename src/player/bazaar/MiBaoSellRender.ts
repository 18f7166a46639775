/*
 * Draws one offer as a row and starts its purchase. `oz_dataChanged` redraws every part from the
 * data, and the taps read the data when they happen, so a reused row acts on the offer it shows
 * now. The `hstype` that the screen adds decides whether the row has a seller and a buy button or
 * just a price.
 */
import { zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import type { MarketOffer } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { open_thing } from '#ui/cells/open_thing'
import skin from './MiBaoSellRender.skin.xml'

/** An offer, and the mode of the market that shows it: odd ones list what others offer. */
type ShownOffer = MarketOffer & { hstype: number }

const EDGE = 116

/**
 * Each kind has its own request. Spirits and goods are bought by the id of the offer, weapons by
 * `u_weapon_id`.
 */
function request_for({ type, id, u_weapon_id }: MarketOffer): Request {
  if (type === itemtype.LINGYAO) return { t: OZ_NETS.CS_ELF_BUY_DEAL, id }
  return type === itemtype.SW ? { t: OZ_NETS.CS_WQJY_BUY, id: u_weapon_id ?? 0 } : { t: OZ_NETS.CS_MIBAO_BUY_DEAL, id }
}

/**
 * Skills come joined by "#". Empty parts are dropped, so "12#34#" counts 2, and an empty string
 * counts 0 where a bare split would give 1.
 */
function about({ type, record }: MarketOffer): string {
  if (!record) return ''
  const { level, star, passive_skill = '' } = record
  return type === itemtype.SW
    ? Tools.format(Lang.market_weapon, level, star)
    : Tools.format(Lang.market_spirit, level, String(passive_skill).split('#').filter(Boolean).length)
}

/** Something that a player offers. A tap on it tells more, one on its price buys it. */
export class MiBaoSellRender extends row(skin)<ShownOffer> {
  override init_render(): void {
    this.coin_p.source = Tools.get_item_res(itemtype.ZIJIN, 0)
    this.oz_evter(this.cell, 'touchTap', this.show_more)
    this.oz_evter(this.buy_b, 'touchTap', this.buy)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, item_id: id, num, price, user_name, end, hstype } = this.data
    // Modes 2, 4 and 6 list her own offers, so she can't buy there.
    const own = hstype % 2 === 0
    const name = Tools.get_item_name(type, id)
    this.name_t.text = name
    this.name_t.size = name.length > 7 ? 18 : 22
    this.cell.data = { type, id, num, chicun: EDGE }
    this.about_t.text = about(this.data)
    this.about_t.present = !!this.about_t.text
    this.seller_t.text = own ? '' : Tools.format(Lang.market_seller, user_name)
    this.seller_t.present = !own
    this.time_t.set_data({ until: end, text: Lang.market_left, over: Lang.market_over })
    this.buy_b.visible = !own
    this.buy_b.set_price(zijin(price))
    this.own_g.visible = own
    this.price_t.text = amount_text(price)
  }

  /**
   * With a record the view for that very weapon or spirit opens; without one only the general
   * description of its kind can be shown.
   */
  private show_more(): void {
    if (!this.data) return
    const { type, item_id: id, record } = this.data
    if (record && type === itemtype.SW) Tools.pop_view('WQYL', record)
    else if (record) Tools.pop_view('LYaoInfoView', { lyao: record, get: 'haveget' })
    else open_thing(this.cell, { type, id })
  }

  /**
   * The price is for the whole lot: `num` appears in the question but never multiplies it.
   */
  private buy(): void {
    if (!this.data) return
    const { type, item_id, num, price } = this.data
    Tools.ask_to_pay(
      [zijin(price)],
      Tools.format(Lang.market_ask, price, Tools.get_item_name(type, item_id), num),
      request_for(this.data),
    )
  }
}
