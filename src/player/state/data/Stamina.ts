/*
 * Keeps today's counts of bought stamina and silver, and offers the player more stamina when a
 * battle costs too much or a screen asks for it. The counts come from SC_BUY_INFO; each purchase
 * then corrects them on the page, without another look at the server. An offer that comes before
 * the counts are known raises a flag, asks for them, and is made by the handler of that answer.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Purchases } from '#core/names/messages/player'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { shop_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { get_item_num } from '#core/tools/owned'
import { raised_limit } from '#core/tools/stamina_limit'
import { silver_purchase, stamina_limit, stamina_purchase } from './outcomes'

const SILVER_TASK = 15

/** Stamina for battles, and the daily purchases of stamina and silver. */
export class Stamina {
  tili_d: Purchases | undefined = undefined
  djs_d: Purchases | undefined = undefined
  /** 1: the purchase is offered as soon as today's purchases are known. */
  buy_tili_type = 0

  /** Is there stamina for that cost? If not, the player is offered some. */
  check_tili(cost: number): boolean {
    // Stamina that is not known yet counts as 0, so any positive cost is refused. Having exactly
    // the cost is enough.
    if (cost <= (retrv('DataProxy').ud_tili ?? 0)) return true
    const has = get_item_num(OZ_ITEM.kyu)
    if (has) fronts.pop_view('PackUseItemView', { item_id: OZ_ITEM.kyu, has, style: 'use' })
    else jumps.offer_stamina()
    return false
  }

  get_tili_d(): Purchases | undefined {
    return this.tili_d
  }

  /** Offers a purchase of stamina, once today's purchases are known. */
  show_buy_tili(): void {
    if (!this.tili_d) {
      // Must be set before the request goes out: `buy_info_cb` makes the offer only if it finds
      // the flag raised. The callback lowers it again, so that a later look at the counts opens no
      // window by itself.
      this.buy_tili_type = 1
      const cb = (): void => {
        this.buy_tili_type = 0
      }
      NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_BUY_INFO, skip: true }, cb })
    } else if (this.tili_d.res > 0) this.#offer(this.tili_d)
    else if (retrv('GameProxy').user_vip < OZ_COMMON.MAX_VIP_LV)
      jumps.open_shop_inquiry({ tab: shop_type.def, str: Lang.p0119 })
    else fronts.pop_view('AlertView', { param: Lang.p0012 })
  }

  /** The same for somebody who sweeps stages. */
  fuben_sdang_tili_cl(): void {
    // Unlike `show_buy_tili`, this asks for nothing: counts that are unknown and a day with no
    // purchases left both end in the same floating text.
    if (this.tili_d?.res) this.#offer(this.tili_d)
    else fronts.float(Lang.fb053)
  }

  #offer({ res, total, buy }: Purchases): void {
    // The table is read by the number of the next purchase: after 2 purchases today, row 3 holds
    // the price. Without such a row the price is undefined.
    const price = ApiTool.getAPINode('TILIPRICE', { id: buy + 1 })?.jiage
    fronts.pop_view('BuyAlertView', {
      request: { t: OZ_NETS.CS_BUY_TILI, num: 1 },
      param: { res_n: res, max_n: total, item: itemtype.TILI, price },
    })
  }

  buy_info_cb = answer<'SC_BUY_INFO'>({
    [plain_outcome.done]: ({ tili, djs }) => {
      // Either part may be missing from the answer, and then the former value stays.
      if (tili) this.tili_d = tili
      if (djs) this.djs_d = djs
      if (tili) fronts.fresh_view({ res: tili.res, buy: tili.buy }, 'BuyAlertView')
      // Comes after the counts are stored. With `tili_d` known, `show_buy_tili` makes the offer or
      // refuses it, and does not ask again, so the two cannot call each other in a circle.
      if (this.buy_tili_type && this.tili_d) this.show_buy_tili()
    },
    other: 'p0007',
  })

  buy_tili_cb = answer<'SC_BUY_TILI'>({
    [stamina_purchase.done]: [
      'p0020',
      (_, { request }) => {
        // Without known counts there is nothing to correct. Otherwise, 5 left and 2 bought become
        // 4 and 3 after a request with `num: 1`; a request without a usable number changes
        // neither.
        if (!this.tili_d) return
        const bought = Number(request.num) || 0
        const res = this.tili_d.res - bought
        const buy = this.tili_d.buy + bought
        this.tili_d = { ...this.tili_d, res, buy }
        fronts.fresh_view({ res, buy }, 'BuyAlertView')
      },
    ],
    [stamina_purchase.used_up]: 'p0012',
    [stamina_purchase.too_poor]: 'p0008',
    other: 'p0007',
  })

  /** Items have raised the stamina's limit. */
  tili_limit_cb = answer<'SC_TILI_LIMIT'>({
    [stamina_limit.short]: 'yhy075',
    [stamina_limit.done]: [
      'p0025',
      () => {
        const player = retrv('GameProxy')
        // The new limit is worked out here from the present one and the items she holds, so the
        // items have to be counted before `change_item` alters the bag.
        const { limit, used } = raised_limit(player.max_tili, get_item_num(OZ_ITEM.sqhxm))
        player.max_tili = limit
        retrv('PackProxy').change_item([{ item_id: OZ_ITEM.sqhxm, num: used }])
      },
    ],
    other: 'p0007',
  })

  buy_djs_cb = answer<'SC_BUY_DJS'>({
    [silver_purchase.done]: ({ server_res, log }) => {
      if (server_res) this.djs_d = server_res
      fronts.fresh_view(log, 'DJSView')
      // The daily task advances by one for each entry of the log, so 3 entries count 3. An answer
      // without a log counts as 1, but an empty log as 0.
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: SILVER_TASK, num: log?.length ?? 1 })
    },
    [silver_purchase.too_poor]: 'p0008',
    [silver_purchase.used_up]: 'p0012',
    [silver_purchase.low_vip]: 'p0097',
    other: 'p0007',
  })
}
