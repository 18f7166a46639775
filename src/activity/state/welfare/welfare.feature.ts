/*
 * Binds the welfare runs to the rest of the program. It gives Acty2Proxy its Welfare state and
 * passes the server's answers on, either to a method of that proxy or as a text code for the
 * outcome. The three claim answers share the table CLAIM, and the later two add outcomes of their
 * own to it.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { vip_purchase, welfare_claim, welfare_exchange, welfare_told } from '../outcomes'
import { WELFARE } from './event'
import { Welfare } from './Welfare'

/**
 * Tells only the type checker that the proxy has these members. At run time they come from the
 * Welfare made in `state` below, so the two must stay in step.
 */
declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Welfare {}
}

type Claimed = Replies['SC_WXACTY_DATA1_LQ']
type Asking = Asked<Question<'SC_WXACTY_DATA1_LQ'>>

const CLAIM = {
  // The reply is spread last, so an id or step that it names wins over the one asked for, and the
  // request fills in what the reply leaves out.
  [welfare_claim.done]: (reply: Partial<Claimed>, { request: { id, step_id } }: Asking) =>
    retrv('Acty2Proxy').get_wxacty_data1({ id: Number(id), step_id: String(step_id), ...reply }),
  [welfare_claim.closed]: 'p0013',
  [welfare_claim.bad]: 'err01',
  [welfare_claim.early]: 'hd026',
  [welfare_claim.twice]: 'p0014',
  [welfare_claim.unbegun]: 'acty_ty004',
  [welfare_claim.over]: 'acty_ty005',
  [welfare_claim.short]: 'acty_ty006',
  [welfare_claim.unpaid]: 'acty_lq001',
} as const

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Welfare() },
  command: {
    [OZ_NETS.SC_WXACTY_DATA1]: answer<'SC_WXACTY_DATA1'>({
      [welfare_told.done]: (reply) => retrv('Acty2Proxy').cal_newacty_cb(reply),
      other: null,
    }),
    [OZ_NETS.SC_WXACTY_DATA1_LQ]: answer<'SC_WXACTY_DATA1_LQ'>(CLAIM),
    [OZ_NETS.SC_WXACTY_DATA2_LQ]: answer<'SC_WXACTY_DATA2_LQ'>({
      ...CLAIM,
      [welfare_exchange.sold_out]: 'trade10',
    }),
    [OZ_NETS.SC_WXACTY_DATA3_LQ]: answer<'SC_WXACTY_DATA3_LQ'>({
      ...CLAIM,
      [vip_purchase.used_up]: 'tyacty001',
      [vip_purchase.low_vip]: 'p0021',
    }),
    [OZ_NETS.SC_WXACTY_DATA4]: answer<'SC_WXACTY_DATA4'>({
      [plain_outcome.refused]: 'p0013',
      [plain_outcome.done]: (reply) => retrv('Acty2Proxy').czxh_init(reply),
    }),
  },
  events: [{ ...WELFARE, paid: (money) => retrv('Acty2Proxy').add_welfare_payment(money) }],
  // Steps of type `level` are measured against her own level, so they can open without an answer
  // about the run.
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.USER_LV_CHANGE],
      handleNotification: () => retrv('Acty2Proxy').check_all_acty(),
    })
  },
}
