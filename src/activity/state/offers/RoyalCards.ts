import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import type { RoyalCard } from '#core/names/messages/activity'
import type { Num } from '#core/names/messages/fields'
import { Card_Type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { royal_card_claim, royal_card_purchase } from '../outcomes'
import { is_active } from './royal'

interface Cards {
  /** The week card still has its first price. */
  first: boolean
  data: RoyalCard[]
}

/** Their row in the list of activities. */
export const ROYAL_ROW = 'zzhk'

/** Cards that are bought with currency and give something every day. */
export class RoyalCards {
  zzhk_info: Cards = { first: true, data: [] }
  /** She has been told which of them have run out. */
  zzhk_notice = false

  init_zzhk({ first, data }: Told<'SC_ZZHK_INFO'>): void {
    if (!data) return
    this.zzhk_info = { first: !!first, data }
    this.#check_dots()
  }

  /** The kinds that have run out. */
  get time_out_list(): number[] {
    return this.zzhk_info.data.filter((card) => !is_active(card)).map(({ type }) => type)
  }

  hk_noticed(): void {
    this.zzhk_notice = true
  }

  royal_card(kind: number): RoyalCard | undefined {
    return this.zzhk_info.data.find(({ type }) => type === kind)
  }

  buy_success({ state, id = 0, end_time = 0 }: Told<'SC_ZZHK_BUY'>): void {
    if (state === royal_card_purchase.done && id) {
      const card = this.royal_card(id)
      if (card) card.end_time = end_time
      else this.zzhk_info.data.push({ type: id, end_time, lq_time: 0 })
      if (id === Card_Type.WEEK_CARD) this.zzhk_info.first = false
      this.#check_dots()
    }
    fronts.float(Lang.royal_card_buy_notice[Number(state)])
  }

  zzhk_lq_cb({ state }: Told<'SC_ZZHK_LQ'>, kind: Num | undefined): void {
    const card = this.royal_card(Number(kind))
    if (state !== royal_card_claim.done) fronts.float(Lang.royal_card_lq_notice[Number(state)])
    else if (card) {
      card.lq_time = server_clock.s_time
      this.#check_dots()
    }
  }

  #check_dots(): void {
    retrv('Acty2Proxy').check_acty_by_id({ id: ROYAL_ROW })
  }
}
