import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Question, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { CURRENCIES, type Currency, DISCOUNTS } from './goods'

/** The discount shop: each day other goods, and awards for what is spent there. */
export class Discounts {
  /** Today's day of the shop; 0 until the server has told. */
  shop11_cur_day = 0
  /** Spent in each currency, and the point awards claimed for it. */
  shop11_pay: Record<Currency, number> = { 1: 0, 2: 0 }
  shop11_lq: Record<Currency, number[]> = { 1: [], 2: [] }
  /** How often she has bought each thing. */
  shop11_sale = keyed<number>()
  isFirstLogin = false

  /** With a day it fetches that day's goods, without one it opens the shop. */
  showShop11(day?: number, type: Currency = 1): void {
    this.isFirstLogin = false
    if (day) fronts.cs_data({ t: OZ_NETS.CS_SHOP11_DATA, dayNum: day, type, skip: true })
    else fronts.scene_change('ActyShop2018Screen')
    retrv('Acty2Proxy').check_act(DISCOUNTS)
  }

  /** Asked without a day, the server tells of the whole shop; else how often that day's goods have been bought. */
  init_shop11_data(reply: Told<'SC_SHOP11_DATA'>, asked_day: number): void {
    const { dayNum, isFirstLogin, costTotal_gold = 0, costTotal_zj = 0, goodsMsg } = reply
    if (!dayNum) return
    if (!asked_day) {
      this.isFirstLogin = !!isFirstLogin
      this.shop11_cur_day = dayNum
      this.shop11_pay = { 1: costTotal_gold, 2: costTotal_zj }
      this.shop11_lq = { 1: reply.alreadyGetAwards_gold ?? [], 2: reply.alreadyGetAwards_zj ?? [] }
    }
    Object.assign(this.shop11_sale, goodsMsg)
    this.#changed()
  }

  shop11_buy_cb({ type, id, costTotal, totalNum }: Told<'SC_SHOP11_BUY'>): void {
    if (!type || !id || costTotal === undefined || totalNum === undefined) return
    this.shop11_pay[type as Currency] = costTotal
    this.shop11_sale[id] = totalNum
    this.#changed()
  }

  /** She has claimed that award. */
  shop11_lq_cb({ type, id }: Question<'SC_SHOP11_LQ'>): void {
    const claimed = this.shop11_lq[Number(type) as Currency]
    if (!claimed || !id) return
    claimed.push(Number(id))
    this.#changed()
  }

  /** The awards for what she has spent in a currency. */
  shop11_awards(type: Currency) {
    const now = this.shop11_pay[type]
    return (ApiTool.getAPINodes('SHOP11POINT', { type }) ?? []).map(({ id, need, award }) => ({
      now,
      need,
      award,
      done: this.shop11_lq[type].includes(id),
      claim: { t: OZ_NETS.CS_SHOP11_LQ, type, id },
    }))
  }

  checkShop11AwardTishi(): boolean {
    return this.isFirstLogin || CURRENCIES.some((type) => any_ready(this.shop11_awards(type)))
  }

  #changed(): void {
    retrv('Acty2Proxy').check_act(DISCOUNTS)
    state_changed()
  }
}
