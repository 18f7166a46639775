/*
 * Connects the anniversary to the server and to the list of activities. Replies are sorted by
 * outcome: a refusal mostly becomes a notice, while a success goes to a method of ZNQ3Proxy, which
 * holds all the state. The event entry asks for that state, opens the main screen and lights the
 * dot. Claims, payments and play change single parts of it, by a direct update or by asking the
 * server again.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { ANNIVERSARY } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { event_dot } from '#core/names/dots'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { tries_counters } from '#core/tools/tries'
import {
  address_note,
  anniversary_claim,
  anniversary_draw,
  anniversary_exchange,
  anniversary_gift,
  piece_exchange,
} from '../outcomes'
import { ZNQ3Proxy } from './ZNQ3Proxy'

/**
 * Lets retrv('ZNQ3Proxy') return the right type; the instance itself comes from state below.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    ZNQ3Proxy: ZNQ3Proxy
  }
}

const anniversary = () => retrv('ZNQ3Proxy')
/** What tells her all of it. */
const KNOWN = [
  OZ_NETS.CS_ZNQ_MAIN,
  OZ_NETS.CS_ZNQ_MAIN_PICK,
  OZ_NETS.CS_ZNQ_AWARD_INFO,
  OZ_NETS.CS_ZNQ_DH_MAIN,
  OZ_NETS.CS_ZNQ_CAISE_NUM,
] as const
const CLOSED = 'znq_award_receive_tip.0'
const TWICE = 'znq_award_receive_tip.2'

export const feature: Feature = {
  state: { ZNQ3Proxy: () => new ZNQ3Proxy() },
  seen: { [event_dot(ANNIVERSARY, 'liquan')]: 'ZNQLQScreen' },
  command: {
    [OZ_NETS.SC_ZNQ_MAIN]: answer<'SC_ZNQ_MAIN'>({
      [plain_outcome.refused]: null,
      // Fields that the reply leaves out keep their old value, so a partial answer is fine here.
      other: (reply) => anniversary().enter_main(reply),
    }),
    // The reply counts draws made, the proxy those still to go: a pickNum of 10 leaves SURE - 10.
    [OZ_NETS.SC_ZNQ_MAIN_PICK]: (reply) => anniversary().init_pick(reply),
    // Replaces the whole list of claimed rows, whereas a single claim further down appends to it.
    [OZ_NETS.SC_ZNQ_AWARD_INFO]: (reply) => anniversary().znq_award_info_cb(reply),
    [OZ_NETS.SC_ZNQ_DH_MAIN]: (reply) => anniversary().dh_main(reply),
    [OZ_NETS.SC_ZNQ_CAISE_NUM]: (reply) => anniversary().znq_caise_num(reply),
    [OZ_NETS.SC_ZNQ_MAIN_LQ]: answer<'SC_ZNQ_MAIN_LQ'>({
      [anniversary_gift.closed]: CLOSED,
      [anniversary_gift.done]: () => anniversary().daily_award_lq(),
      [anniversary_gift.twice]: TWICE,
    }),
    [OZ_NETS.SC_ZNQ_PICK]: answer<'SC_ZNQ_PICK'>({
      [anniversary_draw.over]: 'zhongqiu006',
      [anniversary_draw.bad]: 'err01',
      [anniversary_draw.closed]: 'znq00022',
      [anniversary_draw.short]: ['znq00023', () => fronts.close_pop('XXiuResAlert')],
      // Opens XXiuResAlert with a request to draw the same number again. When such a repeat runs
      // short, the entry above closes that alert.
      [anniversary_draw.done]: (reply) => anniversary().pick_cb(reply),
    }),
    [OZ_NETS.SC_ZNQ_AWARD_RECEIVE]: answer<'SC_ZNQ_AWARD_RECEIVE'>({
      [anniversary_claim.closed]: CLOSED,
      // The row comes from the request, whose act_id carries the id of a row of the pass. It is
      // made a number because pass_days looks it up with includes, where '3' would not match 3. A
      // missing id claims nothing.
      [anniversary_claim.done]: (_, { request: { act_id: row } }) =>
        row && anniversary().znq_award_receive_cb([Number(row)]),
      [anniversary_claim.twice]: TWICE,
      [anniversary_claim.early]: 'schong04',
    }),
    [OZ_NETS.SC_ZNQ_XL_YJLQ]: answer<'SC_ZNQ_XL_YJLQ'>({
      [anniversary_claim.closed]: CLOSED,
      // Which rows that were, the server knows.
      [anniversary_claim.done]: () => fronts.cs_data({ t: OZ_NETS.CS_ZNQ_AWARD_INFO, difinfo: true }),
      other: 'schong04',
    }),
    [OZ_NETS.SC_DUIHUAN_ZBDHQ]: answer<'SC_DUIHUAN_ZBDHQ'>({
      [piece_exchange.closed]: CLOSED,
      // The reply tells how many znq_xd are left, and that number is set, not subtracted.
      [piece_exchange.done]: (reply) => anniversary().znq_equip_exchange(reply),
      [piece_exchange.short]: 'znqh5',
      [piece_exchange.owned]: 'znq_has_piece',
    }),
    [OZ_NETS.SC_ZNQ_TX_DH]: answer<'SC_ZNQ_TX_DH'>({
      [anniversary_exchange.bad]: 'znq_zbfc_shop_tip.0',
      [anniversary_exchange.short]: 'znq_zbfc_shop_tip.1',
      [anniversary_exchange.sold_out]: 'znq_zbfc_shop_tip.2',
      [anniversary_exchange.over]: 'znq_zbfc_shop_tip.3',
      [anniversary_exchange.done]: ['znq_zbfc_shop_tip.4', (reply) => anniversary().znq_tx_dh(reply)],
    }),
    [OZ_NETS.SC_ZNQ_ADRESS]: answer<'SC_ZNQ_ADRESS'>({
      [address_note.no_prize]: 'znqad03',
      [address_note.told]: (reply) => anniversary().znq_adress(reply),
      [address_note.saved]: [
        'znq_address_saved',
        (_, { request }) => {
          // The reply is not used here: what she sent becomes the address, and the alert closes
          // only once it is saved.
          anniversary().znq_adress(request)
          fronts.close_pop('ZNQAdressAlert')
        },
      ],
      [address_note.incomplete]: 'znq_address_lacks',
    }),
    [OZ_NETS.SC_ZNQ_REVIEW]: answer<'SC_ZNQ_REVIEW'>({
      [plain_outcome.refused]: CLOSED,
      other: (reply) => anniversary().znq_review_cb(reply),
    }),
    [OZ_NETS.SC_ZNQ_REVIEW_AWARD]: answer<'SC_ZNQ_REVIEW_AWARD'>({
      [anniversary_gift.closed]: CLOSED,
      [anniversary_gift.done]: ['thirdYear_review_awardcb.0', (reply) => anniversary().znq_review_award_cb(reply)],
      [anniversary_gift.twice]: 'thirdYear_review_awardcb.1',
      other: (reply) => anniversary().znq_review_award_cb(reply), // a server may tell only that it is hers now
    }),
  },
  events: [
    {
      acts: [OZ_COMMON.ZNQ],
      tables: ['ZNQZNXL', 'ACTY146_LIBAO'],
      // One request for each part of the state: main, draw, pass, shop and beans.
      asks: () => KNOWN.map((t) => ({ t, difinfo: true })),
      enter: () => fronts.scene_change('ZNQMainScreen'),
      // False until the event begins. Today's gift and the unseen places also need it to be
      // running, but claimable rows of the pass and the review award do not.
      dot: () => anniversary().waits,
      dot_when_over: true,
      // The reply brings the new paytotal, and with it rows of the pass may open: a step of 6 is
      // met once paytotal rises from 0 to 6, if day and vip suffice.
      paid: () => fronts.cs_data({ t: OZ_NETS.CS_ZNQ_MAIN, difinfo: true }),
      // Her play brings beans.
      progress: () => fronts.cs_data({ t: OZ_NETS.CS_ZNQ_CAISE_NUM, difinfo: true }),
    },
  ],
  start() {
    // Adds to the count kept here, so 2 and then 3 more make 5, until a SC_ZNQ_MAIN_PICK reply
    // with buy_num_zj overwrites it.
    tries_counters.set(OZ_ITEM.znq_lq, (num) => {
      anniversary().buy_num_zj += num
    })
  },
}
