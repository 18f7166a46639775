/*
 * Keeps the limited gift path up to date and lights a red dot for each gift that can be claimed.
 * The server's answer sets the claimed gifts and the sum paid, a successful claim adds one gift,
 * and both then work out the dots anew from the table rows. GiftPath is registered as part of
 * Acty2Proxy, where the claimed list and the act id of the current path are read. A payment is not
 * added up here; it makes the page ask the server again.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import type { Question, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { is_running } from '../entry'
import { is_loaded } from '../loaded'
import { gift_path_claim } from '../outcomes'
import { is_gift_path } from '../Schedule'
import { gift_state, path_of } from './gifts'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends GiftPath {}
}

/** The act of the first path. Later ones have the same name. */
const FIRST = 19_031

const activities = () => retrv('Acty2Proxy')

/** The limited gift path. */
class GiftPath {
  /** What has been paid while it runs. */
  tgcf_pay = 0

  on_tgcf_init({ lq, pay }: Told<'SC_TGCF_INIT'>): void {
    // An answer without the list of claimed gifts is dropped whole, so the earlier list and sum
    // stay. An empty list passes.
    if (!lq) return
    activities().tgcf_lq_arr = lq
    this.tgcf_pay = pay ?? 0
    this.check_tgcf_tishi()
  }

  /** She has claimed that gift. */
  on_tgcf_lq({ gift_id }: Question<'SC_TGCF_LQ'>): void {
    if (!gift_id) return
    // A new array takes the place of the old one. The id is made a number because gift_state
    // compares with includes, which would not find 5 in a list holding "5".
    activities().tgcf_lq_arr = [...(activities().tgcf_lq_arr ?? []), Number(gift_id)]
    this.check_tgcf_tishi()
  }

  check_tgcf_tishi(): void {
    const { tgcf_actid, tgcf_lq_arr = [] } = activities()
    // Without the table there are no rows to judge, so the dots stay as they are.
    if (!tgcf_actid || !is_loaded('ACTY146_LIBAO')) return
    const run = activities().get_acty(tgcf_actid)
    for (const gift of path_of(tgcf_actid)) {
      // When the event is not running, ready is false and the dot goes out. While it runs, a gift
      // for payers with libao_val 30 is ready at 30 paid and unpaid at 29, provided that the gift
      // before it has been claimed.
      const ready = !!run && is_running(run) && gift_state(gift, tgcf_lq_arr, this.tgcf_pay) === 'ready'
      light(event_dot(tgcf_actid, gift.id), ready)
    }
    state_changed()
  }
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new GiftPath() },
  command: {
    [OZ_NETS.SC_TGCF_INIT]: answer<'SC_TGCF_INIT'>({
      [plain_outcome.done]: (reply) => activities().on_tgcf_init(reply),
      [plain_outcome.refused]: null,
    }),
    [OZ_NETS.SC_TGCF_LQ]: answer<'SC_TGCF_LQ'>({
      [gift_path_claim.bad]: 'err01',
      [gift_path_claim.early]: 'acty_ty010',
      [gift_path_claim.twice]: 'acty_ty009',
      [gift_path_claim.over]: 'zhongqiu006',
      // The reply itself is not used; which gift was claimed is known only from the request.
      [gift_path_claim.done]: (_, { request }) => activities().on_tgcf_lq(request),
    }),
  },
  events: [
    {
      acts: ({ act_id }) => is_gift_path(act_id),
      name: () => Lang.acty_name[FIRST],
      tables: ['ACTY146_LIBAO'],
      asks: ({ act_id }) => [{ t: OZ_NETS.CS_TGCF_INIT, act_id }],
      enter: () => fronts.scene_change('ActyTGCFScreen'),
      paid: () => {
        const { tgcf_actid } = activities()
        // The sum comes from the server, which replaces tgcf_pay as a whole, so a payment cannot
        // be counted twice here.
        if (tgcf_actid) fronts.cs_data({ t: OZ_NETS.CS_TGCF_INIT, act_id: tgcf_actid, difinfo: true })
      },
    },
  ],
}
