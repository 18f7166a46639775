/*
 * Connects limited packs, luxury showcases and royal cards to server replies, the list of
 * activities, the midnight timer and the home screen. Offers, Luxury and RoyalCards are joined
 * into one Acty2Proxy, through which the handlers here and the classes themselves reach each
 * other's members. Replies write the state, and the dots are worked out from it. A purchase with
 * done leads to a fresh request for the offers instead of a local change to them.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { acty_type } from '#core/names/activity'
import { get_way } from '#core/names/items'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import { advert_gift, offer_purchase } from '../outcomes'
import { Luxury } from './Luxury'
import { Offers } from './Offers'
import { ROYAL_ROW, RoyalCards } from './RoyalCards'
import { is_due } from './royal'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Offers, Luxury, RoyalCards {}
}

const activities = () => retrv('Acty2Proxy')

/**
 * Shared by purchases with currency and with coupons, so that both refuse in the same words; each
 * adds its own `done`.
 */
const REFUSALS = {
  [offer_purchase.bad]: 'err01',
  [offer_purchase.over]: 'xslb0009',
  [offer_purchase.twice]: 'xslb0007',
  [offer_purchase.too_poor]: 'xslb0008',
  [offer_purchase.used_up]: 'xslb0010',
} as const

/** The acts whose runs are showcases of luxury packs. */
const SHOWCASES = [911, 912]

export const feature: Feature = {
  state: { Acty2Proxy: () => join({}, new Offers(), new Luxury(), new RoyalCards()) },
  command: {
    [OZ_NETS.SC_LIBAO_INFO](reply) {
      // Has to come before the checks: the showcases' dot reads xshl_libao_info, which this call
      // replaces.
      activities().xianshi_libao_info(reply)
      for (const act of SHOWCASES) activities().check_act(act)
    },
    [OZ_NETS.SC_LIBAO_BUY]: answer<'SC_LIBAO_BUY'>({
      ...REFUSALS,
      [offer_purchase.done]: () => activities().offer_bought(),
    }),
    [OZ_NETS.SC_LIBAO_BUY_QUAN]: answer<'SC_LIBAO_BUY_QUAN'>({
      ...REFUSALS,
      // The pack is taken from the request, since coupons_spent needs its gift_id to find which
      // coupon was used up.
      [offer_purchase.done]: () => activities().coupons_spent(Number(asked().gift_id)),
    }),
    [OZ_NETS.SC_ADLIBAO_LQ]: answer<'SC_ADLIBAO_LQ'>({
      [advert_gift.done]: (reply) => activities().acty_adlibao_lq(reply),
      [advert_gift.twice]: 'p0045',
      [advert_gift.used_up]: 'adlibao13',
      [advert_gift.bad]: null,
    }),
    [OZ_NETS.SC_ZZHK_INFO]: (reply) => activities().init_zzhk(reply),
    [OZ_NETS.SC_ZZHK_BUY]: (reply) => activities().buy_success(reply),
    // zzhk_lq_cb learns the card's kind from the request. Without it no card is found and lq_time
    // stays as it was.
    [OZ_NETS.SC_ZZHK_LQ]: (reply, { request }) => activities().zzhk_lq_cb(reply, request.id),
  },
  events: [
    {
      acts: SHOWCASES,
      tables: ['LIIMIT_XSHL', 'LIBAO'],
      asks: () => [{ t: OZ_NETS.CS_LIBAO_INFO }],
      enter: () => fronts.pop_view('XSHLView'),
      // Lit while xshl_first is 0 and a pack of this run has a falsy state. Before the offers
      // arrive has_gift sees an empty list and gives false.
      dot: ({ id }) => !activities().xshl_first && activities().has_gift(id),
      // Packs that are in neither list of offers are ignored there, so other payments cause no new
      // request.
      paid: (_money, pack) => activities().offer_paid(pack),
    },
    {
      row: { id: ROYAL_ROW, showType: acty_type.changqi, banner: 16 },
      asks: () => [{ t: OZ_NETS.CS_ZZHK_INFO }],
      enter: () => fronts.pop_view('ActyRoyalCardAlert'),
      dot: () => activities().zzhk_info.data.some(is_due),
    },
    {
      row: { id: 'xgtq', showType: acty_type.changqi, banner: 9 },
      enter: () => fronts.pop_view('StarPrivilegeAlert'),
    },
  ],
  look: () => activities().check_adverts(),
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      // Other timers send the same notice; just the midnight one may clear the day's advert
      // counts.
      handleNotification: ({ body }) => body === auto_type.zero && activities().renew_adverts(),
    })
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_LIBAO_INFO }],
      // The list of events asks for its own.
      due: () =>
        !activities()
          .listed_runs()
          .some(({ act_id }) => SHOWCASES.includes(Number(act_id))),
    },
  ],
  places: {
    [scene_type.libao]: to_scene('ActyLBScreen'),
  },
  ways: {
    [get_way.libao_buy]: in_place(scene_type.libao),
  },
}

export const complete = ['SC_LIBAO_INFO']
