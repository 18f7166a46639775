/*
 * Connects the discount shop to the server, the event list and the change of day. Replies with
 * data, purchases and claims go to the Discounts state on ActyProxy, and the other outcomes show a
 * text. The same request for the whole shop is used when the event asks for its data and again on
 * a TIME_CHECK notice, so that an open shop moves on to its next day.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { keep_asking } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { discount_claim, discount_purchase } from '../outcomes'
import { Discounts } from './Discounts'
import { DISCOUNTS } from './goods'

declare module '../ActyProxy' {
  // Declaration merging tells the type checker alone of these members; at run time the object
  // comes from the state entry below.
  interface ActyProxy extends Discounts {}
}

const classics = () => retrv('ActyProxy')
/**
 * Day 0 asks for the whole shop: init_shop11_data then replaces the current day, the sums spent
 * and the claimed awards. With a real day it would only merge in how often goods have been bought.
 */
const totals = { t: OZ_NETS.CS_SHOP11_DATA, dayNum: 0, type: 1, skip: true }

/** She has such a thing already, of which one is enough. */
const owned = (name: () => string) => (_: Replies['SC_SHOP11_BUY']) => fronts.float(texts.format(Lang.hd113, name()))

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Discounts() },
  command: {
    [OZ_NETS.SC_SHOP11_DATA]: answer<'SC_SHOP11_DATA'>({
      [plain_outcome.refused]: 'bhhd028',
      // The day asked for must come from the request, as the reply carries a dayNum in either case
      // and cannot show which question it answers.
      other: (reply, { request }) => classics().init_shop11_data(reply, Number(request.dayNum)),
    }),
    [OZ_NETS.SC_SHOP11_LQ]: answer<'SC_SHOP11_LQ'>({
      [discount_claim.over]: 'bhhd028',
      [discount_claim.bad]: 'err01',
      [discount_claim.early]: 'hd026',
      [discount_claim.twice]: 'hd009',
      [discount_claim.done]: (_, { request }) => classics().shop11_lq_cb(request),
    }),
    [OZ_NETS.SC_SHOP11_BUY]: answer<'SC_SHOP11_BUY'>({
      [discount_purchase.over]: 'bhhd028',
      [discount_purchase.bad]: 'err01',
      [discount_purchase.bad_2]: 'err01',
      [discount_purchase.sold_out]: 'bhhd047',
      [discount_purchase.used_up]: 'hd101',
      [discount_purchase.low_vip]: 'p0021',
      [discount_purchase.used_up_7]: 'hs0031',
      // What she lacks depends on the currency of the request: type 1 floats p0008, any other
      // hs0008.
      [discount_purchase.too_poor]: () => fronts.float(Number(asked().type) === 1 ? Lang.p0008 : Lang.hs0008),
      [discount_purchase.done]: ['hd112', (reply) => classics().shop11_buy_cb(reply)],
      [discount_purchase.has_avatar]: owned(() => Lang.znq00003[0]),
      [discount_purchase.has_clothes]: owned(() => Lang.fuzhuang),
      [discount_purchase.has_frame]: owned(() => Lang.znq00003[1]),
      [discount_purchase.has_bubble]: owned(() => Lang.znq00003[2]),
    }),
  },
  events: [
    {
      acts: [DISCOUNTS],
      tables: ['SHOP11POINT'],
      asks: () => [totals],
      // Called without a day, this opens the screen and clears isFirstLogin, so afterwards the dot
      // stays lit only for awards that can be claimed.
      enter: () => classics().showShop11(),
      dot: () => classics().checkShop11AwardTishi(),
    },
  ],
  /** A new day brings new goods. */
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      handleNotification() {
        // Checked at each notice, so nothing is asked while the event is closed.
        if (classics().check_act_open(DISCOUNTS)) keep_asking(totals)
      },
    })
  },
  once: { [OZ_NETS.CS_SHOP11_DATA]: 'midnight' },
}
