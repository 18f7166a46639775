import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { PERMANENT_LADDER, permanent_boxes } from './boxes'

/** The ladder for everything that she has ever paid. */
export class Ladders {
  yongjiu_pay = 0
  /** The boxes that she has claimed. */
  yongjiu_lq: number[] = []

  init_yongjiu_pay_list({ boxes, pay_total }: Partial<Replies['SC_ACTY_LADDERS']>): void {
    if (!boxes || pay_total === undefined) return
    this.yongjiu_lq = boxes
    this.yongjiu_pay = pay_total
    this.#changed()
  }

  add_yongjiu_pay(money: number): void {
    this.yongjiu_pay += money
    this.#changed()
  }

  acty_award_cb({ act_id: box }: Partial<Replies['SC_ACTY_AWARD']>): void {
    if (!box) return
    if (!this.yongjiu_lq.includes(box)) this.yongjiu_lq.push(box)
    this.#changed()
  }

  yongjiu_steps() {
    return permanent_boxes().map(({ id, need, award }) => ({
      ...{ need, award, now: this.yongjiu_pay, done: this.yongjiu_lq.includes(id) },
      claim: { t: OZ_NETS.CS_ACTY_AWARD, key_id: PERMANENT_LADDER - 1, act_id: id },
    }))
  }

  #changed(): void {
    retrv('Acty2Proxy').check_acty_by_id({ id: PERMANENT_LADDER })
    fronts.fresh_view(undefined, 'ActyPermanentAlert')
  }
}
