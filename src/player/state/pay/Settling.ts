import { by_itself } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import { call_external } from '#core/host/external'
import { OspreyTools } from '#core/host/OspreyTools'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import type { OrderReply } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { clock } from '#engine/clock'
import { adopt } from '../adopt'
import { charge_row, goods_of } from '../products'
import { gold_purchase } from './outcomes'

/** ms after which the server is asked again about orders that it has not credited: she may take her time to pay. */
export const PATIENCE = [5000, 15_000, 60_000, 120_000, 300_000, 600_000]

export interface PortalRecord {
  id?: Id
  billid?: string
  update_time?: string
  money?: number
}

const player = () => retrv('GameProxy')

/** After the payment. The server alone credits an order, when it is asked; this page only keeps asking. */
export class Settling {
  /** Prices whose first purchase is still to come. */
  recharge_info: Record<string, number> = keyed()
  /** Days left of the month card. */
  recharge_yueka = 0
  is_three_pay = false

  readonly #open = new Set<string>()
  #waits: number[] = []
  #timer = 0

  open_order({ order_id, id, libao }: OrderReply): void {
    this.#open.add(String(order_id))
    this.#ask_anew()
    player().charge_id = player().get_product2(id, libao).recharge?.id ?? 0
  }

  #ask_anew(): void {
    this.#waits = [...PATIENCE]
    this.#ask_later()
  }

  /** No host has to say that she has paid. */
  #ask_later(): void {
    clock.cancel(this.#timer)
    const wait = this.#open.size && this.#waits.shift()
    if (!wait) return
    this.#timer = clock.after(wait, () => {
      by_itself(ask)
      this.#ask_later()
    })
  }

  /** Something has been paid. */
  wx_pay_sucess(): void {
    ask()
    jumps.fresh_day_task()
  }

  wx_iospay_back(): void {
    player().charge_id = player().recharge_android_id
    this.wx_pay_sucess()
  }

  /** The page is back, perhaps from paying. */
  follow_orders(): void {
    if (!this.#open.size) return
    this.#ask_anew()
    by_itself(ask)
  }

  /** A gift code has brought a pack: it counts as the newest purchase, of no recharge. */
  jp_ry_lb(): void {
    player().recharge_android_id = 0
    player().charge_id = 0
  }

  init_recharge_info({ credited, unpaid = [], ...totals }: Replies['SC_RECHARGE_INFO']): void {
    if (!credited) return
    const game = player()
    adopt(game, totals)
    for (const { order_id, id, libao, money = 0, given } of credited) {
      const known = this.#open.delete(String(order_id))
      game.stop_waiting(order_id)
      game.charge_id = id
      OspreyTools.uploadUserPurchase(money)
      retrv('ActyProxy').acty_pay_change(money, libao)
      if (known && !given && !game.check_nhkq()) game.check_zglb()
    }
    const is_news = unpaid.some((order) => !this.#open.has(order))
    for (const order of unpaid) this.#open.add(order)
    if (is_news) this.#ask_anew()
    if (!this.#open.size) clock.cancel(this.#timer)
    game.check_privileges(credited.length > 0)
    fronts.notice(OZ_NOTICE.FRESH_VIP)
    fronts.notice(OZ_NOTICE.FRESH_SHOP)
  }

  /** Gold or a direct pack for zijin. */
  buy_ybao_cb = answer<'SC_WX_BUY_YBAO'>({
    [gold_purchase.bad]: 'err01',
    [gold_purchase.too_poor]: jumps.offer_zijin,
    [gold_purchase.done]({ id, given }) {
      const row = charge_row(id)
      if (!row) return
      const awards = goods_of(row).map(({ num, ...thing }) => ({ ...thing, shuliang: num }))
      if (!given) retrv('DataProxy').ud_reward_cb({ awards, type: 'wait' })
      fronts.notice(OZ_NOTICE.SHOW_AWARD)
      fronts.notice(OZ_NOTICE.FRESH_SHOP)
      if (player().isKq(id)) fronts.cs_data({ t: OZ_NETS.CS_NHKQ_INFO })
    },
    [gold_purchase.unavailable]: 'p0011',
  })

  /** Tells the portal how its recharges have ended, and the server that it knows. */
  migu_uploadLog(log: readonly PortalRecord[]): void {
    const records = log.filter(({ id }) => id)
    for (const { billid, update_time, money } of records)
      call_external(billid && update_time !== '0' ? 'miguPurchaseSuccess' : 'miguPurchaseFail', money)
    if (records.length) fronts.cs_data({ t: OZ_NETS.CS_MIGU_UPLOG, id: records.map(({ id }) => id).join('|') })
  }
}

function ask(): void {
  fronts.cs_data({ t: OZ_NETS.CS_RECHARGE_INFO, skip: true })
}
