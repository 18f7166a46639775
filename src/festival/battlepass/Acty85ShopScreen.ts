/*
 * Turns the rows of POLICYEXCHANGE into a single shelf, each ware with its price, its limit and
 * the request that buys it. How many she has bought comes from the proxy's shop_info, and leaving
 * hands over to the proxy's enter().
 */
import { EventShopScreen } from '#activity/common/EventShopScreen'
import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { PASS } from '../state/battlepass/pass'

/** What the coins of the pass buy. */
export class Acty85ShopScreen extends EventShopScreen<Ware> {
  static override readonly S_NAME = 'Acty85ShopScreen'
  static override readonly oz_support = () => ['api.POLICYEXCHANGE', `data.${OZ_NETS.CS_ACTY85_DH}`]
  /**
   * A getter, so that the run is read when the parameters are asked for and not when the class is
   * loaded.
   */
  static override get oz_params() {
    return { [OZ_NETS.CS_ACTY85_DH]: { act_id: retrv('Acty85Proxy').run } }
  }

  protected readonly title = Lang.pass_entries.shop

  protected tabs(): Shelf[] {
    const { run: act_id } = retrv('Acty85Proxy')
    const run = retrv('Acty2Proxy').get_acty(PASS)
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    const rows = ApiTool.getAPI('POLICYEXCHANGE').map(({ id, exchange: cost, award, num: limit }) => ({
      award,
      cost,
      limit,
      order: id,
      // An earlier purchase may be answered while she chooses how many.
      get bought() {
        // Looked up at each reading, not fixed when the row is built. An id that shop_info does
        // not hold counts as 0 bought.
        return retrv('Acty85Proxy').shop_info[id] ?? 0
      },
      judge: 'server' as const,
      ask: { t: OZ_NETS.CS_ACTY85_DHLQ, act_id, ex_id: id, num: 1 },
    }))
    // Without a run the countdown's key is left out altogether.
    return [{ rows, ...(countdown && { countdown }) }]
  }

  protected override leave(): void {
    retrv('Acty85Proxy').enter()
  }
}
