import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { ZNQ3Proxy } from './ZNQ3Proxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    ZNQ3Proxy: ZNQ3Proxy
  }
}

const anniversary = () => retrv('ZNQ3Proxy')
const CLOSED = 'znq_award_receive_tip.0'
const TWICE = 'znq_award_receive_tip.2'

export const feature: Feature = {
  state: { ZNQ3Proxy: () => new ZNQ3Proxy() },
  command: {
    [OZ_NETS.SC_ZNQ_MAIN]: answer<'SC_ZNQ_MAIN'>({ 0: null, 1: (reply) => anniversary().enter_main(reply) }),
    [OZ_NETS.SC_ZNQ_MAIN_LQ]: answer<'SC_ZNQ_MAIN_LQ'>({
      0: CLOSED,
      1: () => anniversary().daily_award_lq(),
      2: TWICE,
    }),
    [OZ_NETS.SC_ZNQ_PICK]: answer<'SC_ZNQ_PICK'>({
      0: 'zhongqiu006',
      1: 'err01',
      2: 'znq00022',
      3: ['znq00023', () => fronts.close_pop('XXiuResAlert')],
      4: (reply) => anniversary().pick_cb(reply),
    }),
    [OZ_NETS.SC_ZNQ_AWARD_RECEIVE]: answer<'SC_ZNQ_AWARD_RECEIVE'>({
      0: CLOSED,
      1: ({ id }) => id !== undefined && anniversary().znq_award_receive_cb([id]),
      2: TWICE,
      3: 'schong04',
    }),
    [OZ_NETS.SC_ZNQ_XL_YJLQ]: answer<'SC_ZNQ_XL_YJLQ'>({
      0: CLOSED,
      1: ({ ids }) => anniversary().znq_award_receive_cb(ids ?? []),
      3: 'schong04',
    }),
    [OZ_NETS.SC_DUIHUAN_ZBDHQ]: answer<'SC_DUIHUAN_ZBDHQ'>({
      0: CLOSED,
      1: (reply) => anniversary().znq_equip_exchange(reply),
      2: 'znqh5',
      3: 'znq_has_piece',
    }),
    [OZ_NETS.SC_ZNQ_TX_DH]: answer<'SC_ZNQ_TX_DH'>({
      0: 'znq_zbfc_shop_tip.0',
      1: 'znq_zbfc_shop_tip.1',
      2: 'znq_zbfc_shop_tip.2',
      3: 'znq_zbfc_shop_tip.3',
      4: ['znq_zbfc_shop_tip.4', (reply) => anniversary().znq_tx_dh(reply)],
    }),
    [OZ_NETS.SC_ZNQ_ADRESS]: answer<'SC_ZNQ_ADRESS'>({
      0: 'znqad03',
      1: (reply) => anniversary().znq_adress(reply),
      2: [
        'znq_address_saved',
        (reply) => {
          anniversary().znq_adress(reply)
          fronts.close_pop('ZNQAdressAlert')
        },
      ],
      3: 'znq_address_lacks',
    }),
    [OZ_NETS.SC_ZNQ_REVIEW]: answer<'SC_ZNQ_REVIEW'>({
      0: CLOSED,
      1: (reply) => anniversary().znq_review_cb(reply),
    }),
    [OZ_NETS.SC_ZNQ_REVIEW_AWARD]: answer<'SC_ZNQ_REVIEW_AWARD'>({
      0: CLOSED,
      1: ['thirdYear_review_awardcb.0', (reply) => anniversary().znq_review_award_cb(reply)],
      2: 'thirdYear_review_awardcb.1',
    }),
  },
  events: [
    {
      acts: [OZ_COMMON.ZNQ],
      tables: ['ZNQZNXL', 'ACTY146_LIBAO'],
      asks: () => [{ t: OZ_NETS.CS_ZNQ_MAIN, difinfo: true }],
      enter: () => fronts.scene_change('ZNQMainScreen'),
      dot: () => anniversary().waits,
      paid: () => fronts.cs_data({ t: OZ_NETS.CS_ZNQ_MAIN, difinfo: true }),
      // Her play brings beans.
      progress: () => fronts.cs_data({ t: OZ_NETS.CS_ZNQ_MAIN, difinfo: true }),
    },
  ],
}
