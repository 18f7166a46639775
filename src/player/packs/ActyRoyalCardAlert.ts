/*
 * Sells three cards, one to a tab, and hands out their daily award. Both a refresh and a change of
 * tab end in draw(), which reads the chosen card, its table row and its price anew and fills the
 * whole popup from them. buy() and claim() check the state again at the tap before they send or
 * ask anything.
 */
import { is_active, is_due } from '#activity/state/offers/royal'
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Card_Type } from '#core/names/player'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { tell_lack } from '#ui/trade/words'
import skin from './ActyRoyalCardAlert.skin.xml'

/**
 * Their order is the order of the tabs. Names and scenes are looked up by kind - 1 as well as by
 * tab, so the kinds have to run 1, 2, 3 in this order.
 */
const KINDS = [Card_Type.WEEK_CARD, Card_Type.MONTH_CARD, Card_Type.LIFE_CARD]
const SCENES = ['scene-garden_jpg', 'scene-palace_jpg', 'scene-hall_jpg']
const TALLEST = 1080
const AROUND = 60

/** Cards for a week, a month and for good. */
export class ActyRoyalCardAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.ZZHK_AWARD', `data.${OZ_NETS.CS_ZZHK_INFO}`]

  override init_view_by_type(): void {
    // A stage 1000 high gives a body of 940; from 1140 on it stays at 1080.
    this.oz_fit((height) => {
      this.body_g.height = Math.min(TALLEST, height - AROUND)
    })
    this.oz_evter(this.claim_b, 'touchTap', this.claim)
    this.fresh_cview()
  }

  /**
   * A tab gets its mark when its card exists and has an award due, so the marks are right for the
   * tabs not shown too.
   */
  override fresh_cview(): void {
    const { royal_card } = retrv('Acty2Proxy')
    const data = KINDS.map((kind, type) => {
      const card = royal_card(kind)
      return { type, txt: Lang.royal_card_type_list[type], ts: !!card && is_due(card) }
    })
    this.tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  /**
   * Falls back to the week card while no tab is chosen, when the index finds nothing in KINDS.
   */
  private get kind(): Card_Type {
    return KINDS[this.tab_ui.selectedIndex] ?? Card_Type.WEEK_CARD
  }

  private draw(): void {
    const { kind } = this
    const row = ApiTool.getAPINode('ZZHK_AWARD', { id: kind })
    if (!row) return
    const card = retrv('Acty2Proxy').royal_card(kind)
    const name: string = Lang.royal_card_type_list[kind - 1]
    const price = this.price_of(row)
    const owned = !!card && is_active(card)
    // Only an active life card counts as bought for good: limit and bought are then both 1. The
    // other cards pass 0 for both, as they can be bought again.
    const for_good = owned && kind === Card_Type.LIFE_CARD
    // Rounded down, so 2.5 days left are told as 2 and the last hours as 0. Without a card the
    // result is negative, but then the note does not use it.
    const days = Math.floor(((card?.end_time ?? 0) - Tools.s_time) / OZ_COMMON.TIMESTAMP_DAY)
    // A lowered price is passed along with the full one: 30 lowered to 6 becomes "30|6", an
    // unchanged price stays a plain number.
    this.pack_ui.set_data({
      id: kind,
      name,
      award: row.open_award,
      limit: Number(for_good),
      bought: Number(for_good),
      price: price.num < row.price ? `${row.price}|${price.num}` : price.num,
      currency: price.type,
      picture: 'thing-card_png',
      scene: SCENES[kind - 1],
      note: for_good
        ? Lang.royal_card_lefttime[1]
        : owned
          ? Tools.format(Lang.royal_card_lefttime[0], name, days)
          : Lang.royal_notes[kind - 1],
      sold_out: Lang.royal_card_lefttime[1],
      buy: () => this.buy(row),
    })
    this.daily.set_data(row.daily_award, { has_get: owned && !is_due(card) })
    const due = owned && is_due(card)
    // The third label stands for an award already taken; a card she does not own keeps the first.
    this.claim_b.label = Lang.tylistbtn1[owned && !due ? 2 : 0]
    oz_grayfy(this.claim_b, due)
    set_tishi(this.claim_b, due)
  }

  /** The first week card is cheaper, and the month card costs zijin. */
  private price_of({ id, price, first_price }: Row<'ZZHK_AWARD'>) {
    // Both conditions are needed: the flag alone must not lower the price of the other cards.
    const first = id === Card_Type.WEEK_CARD && retrv('Acty2Proxy').zzhk_info.first
    const type = id === Card_Type.MONTH_CARD ? itemtype.ZIJIN : itemtype.YBAO
    return { type, id: 0, num: first ? first_price : price }
  }

  /**
   * The checks go from what she cannot mend by paying to what she can: rank, a life card she has
   * already, then stock. Only when all pass is she asked, and the request goes out after her
   * answer.
   */
  private buy(row: Row<'ZZHK_AWARD'>): void {
    const { id, vip } = row
    const price = this.price_of(row)
    const card = retrv('Acty2Proxy').royal_card(id)
    const [, too_low, question] = Lang.royal_card_notice
    if (vip > retrv('GameProxy').user_vip) Tools.float(too_low)
    else if (card && id === Card_Type.LIFE_CARD) Tools.float(Lang.royal_card_buy_notice[1])
    else if (in_stock(price) < price.num) tell_lack(price)
    else {
      const way = Lang.royal_card_buy_type[Number(id === Card_Type.MONTH_CARD)]
      const param = Tools.format(question, price.num, way, Lang.royal_card_type_list[id - 1])
      const request = { t: OZ_NETS.CS_ZZHK_BUY, id }
      Tools.ask_first(param, request, { setquxiao: Lang.yhy011 })
    }
  }

  /**
   * Without an award due, the notice tells an active card, whose award is taken, from no active
   * card at all.
   */
  private claim(): void {
    const card = retrv('Acty2Proxy').royal_card(this.kind)
    if (card && is_due(card)) Tools.cs_data({ t: OZ_NETS.CS_ZZHK_LQ, id: this.kind })
    else Tools.float(Lang.royal_card_lq_notice[card && is_active(card) ? 2 : 1])
  }
}
