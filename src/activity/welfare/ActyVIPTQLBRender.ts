/*
 * Turns a welfare step into a pack for sale. look works out the lock and the price, and its buy
 * goes through the reasons to refuse before confirm asks her to pay.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type OfferedPack, PackRowRender } from '#ui/trade/PackRowRender'
import { why_closed } from '../common/times'
import { list_price, type WelfareStep } from '../state/welfare/steps'

/** The pack of a VIP level. */
export class ActyVIPTQLBRender extends PackRowRender<WelfareStep> {
  override look(step: WelfareStep): OfferedPack {
    const { step_id: id, vip, award, cost, number: limit, cishu: bought } = step
    // Currency, price and payment all rest on the first cost of the step.
    const [price] = cost
    const run = retrv('Acty2Proxy').acty_time?.[step.id]
    const closed = why_closed(run)
    // Her level has to reach that of the pack: with level 2 the pack of level 3 is locked, with
    // level 3 it is not.
    const too_low = vip > retrv('GameProxy').user_vip
    return {
      id,
      award,
      limit,
      bought,
      currency: price?.type,
      name: Tools.format(Lang.viplb01, vip),
      price: `${price?.num}|${list_price(step)}`,
      locked: closed || (too_low && Tools.format(Lang.hd103, vip)),
      // The order decides what she is told: a closed run first, then a pack bought up to its
      // limit, then a level that is too low. The last one opens the shop inquiry where the others
      // only float a text.
      buy: () => {
        if (closed) Tools.float(closed)
        else if (bought >= limit) Tools.float(Lang.wbvip02)
        else if (too_low) Tools.open_shop_inquiry({ str: Tools.format(Lang.viplb02, vip) })
        else this.confirm(step)
      },
    }
  }

  private confirm({ id, step_id, vip, cost: [price] }: WelfareStep): void {
    // A step without a cost asks for nothing and sends nothing.
    if (!price) return
    const currency = Tools.get_item_name(price.type, price.id)
    Tools.ask_to_pay([price], Tools.format(Lang.viplb04, price.num, vip, currency), {
      t: OZ_NETS.CS_WXACTY_DATA3_LQ,
      id,
      step_id,
    })
  }
}
