import { type Cost, known_lack } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import type { AlertParam } from '#ui/base/AlertView'
import { fronts, type QuestionLook } from './fronts'
import { jumps } from './jumps'
import { get_item_name } from './things'

/** Where she gets more of a currency. */
const OFFERS: Partial<Record<number, () => void>> = {
  [itemtype.YBAO]: jumps.offer_gold,
  [itemtype.ZIJIN]: jumps.offer_zijin,
  [itemtype.YINBI]: jumps.offer_silver,
}

/** What she is asked before she pays. */
export const paying = {
  /**
   * Asks whether something is worth its price. Who cannot pay that much learns so in place of the question. So this is only for
   * a price whose amount and currency are certain: any other is asked about with `ask_first`, and the server judges.
   */
  ask_to_pay(price: Cost, question: AlertParam['param'], then: Request | (() => void), look?: QuestionLook): void {
    const lack = known_lack(price)
    const offer = lack && OFFERS[lack.type]
    if (!lack) fronts.ask_first(question, then, look)
    else if (offer) offer()
    else fronts.float(`${get_item_name(lack.type, lack.id)}${Lang.equip_exchange01}`)
  },
}
