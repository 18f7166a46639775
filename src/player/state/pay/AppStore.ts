import { by_itself } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import { callNative } from '#core/host/external'
import type { Question, Replies, Requests } from '#core/names/messages'
import type { OrderReply } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { receipt_check } from './outcomes'

/** ms after which a store that is silent no longer holds up the next purchase, and a receipt goes again. */
const SILENCE = 60_000

/** The device's entry for the latest transactions of which she has been told that they wait, and how many it keeps. */
const TOLD = 'purchases_told'
const KEPT = 20

/** Purchases in the iOS app: one at a time, and credited for their receipt. */
export class AppStore {
  ios_order = ''

  #opened = Number.NEGATIVE_INFINITY
  /** By transaction, until the server has answered. They are kept nowhere else. */
  readonly #receipts = new Map<string, Requests['CS_IOS_RECEIPT']>()

  get iosPurchasing(): boolean {
    return clock.now() < this.#opened + SILENCE
  }

  ios_purchase({ order_id, id, libao }: OrderReply): void {
    const product = retrv('GameProxy').get_product2(id, libao).recharge?.ios
    if (this.iosPurchasing || !product) {
      fronts.float(Lang.ios_recharge[this.iosPurchasing ? 0 : 1])
      return
    }
    this.#opened = clock.now()
    this.ios_order = order_id
    callNative('payProducts', product)
  }

  ios_check_purchase(product = '', receipt = '', transaction = ''): void {
    this.clearRecharge()
    if (this.#receipts.has(transaction)) return
    this.#receipts.set(transaction, { order_id: this.ios_order, product, receipt, transaction })
    this.#hand_in(transaction)
  }

  /** The store's window has closed. */
  clearRecharge(): void {
    this.#opened = Number.NEGATIVE_INFINITY
  }

  /**
   * The store reports a purchase until it is finished, also to a page that is loaded anew. There she may play another role: then it
   * has to wait for the one that has paid. One that nobody has ordered waits for the service. Of either she is told once.
   */
  ios_receipt_cb({ state }: Replies['SC_IOS_RECEIPT'], { transaction = '' }: Question<'SC_IOS_RECEIPT'>): void {
    if (!this.#receipts.delete(transaction)) return
    if (state === receipt_check.credited) {
      callNative('finishPurchase', transaction)
      retrv('GameProxy').wx_pay_sucess()
      return
    }
    const told = (storage.get(TOLD) ?? '').split('|')
    if (told.includes(transaction)) return
    storage.set(TOLD, [transaction, ...told].slice(0, KEPT).join('|'))
    by_itself(() => fronts.pop_view('AlertView', { param: Lang.purchase_waits, btn_n: 1 }))
  }

  /** Nobody is told that it has failed: it goes again, and a page that is loaded anew would have lost it. */
  #hand_in(transaction: string): void {
    const receipt = this.#receipts.get(transaction)
    if (!receipt) return
    fronts.cs_data({ t: OZ_NETS.CS_IOS_RECEIPT, ...receipt, unasked: true })
    clock.after(SILENCE, () => this.#hand_in(transaction))
  }
}
