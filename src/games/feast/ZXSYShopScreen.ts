/*
 * Offers the exchanges of a feast on a single shelf, and adds a button to its packs where it has
 * some. The shelf is made from the activity in the proxy.
 */
import { EventShopScreen } from '#activity/common/EventShopScreen'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { JJCKuaFu2DHRender } from '#pvp/common/JJCKuaFu2DHRender'
import { type Exchange, exchanges_of } from '#pvp/state/exchange_rules'
import type { Shelf } from '#ui/trade/ShopUI'

/** What the tallies of a feast buy. */
export class ZXSYShopScreen extends EventShopScreen<Exchange, void> {
  static override readonly S_NAME = 'ZXSYShopScreen'
  static override readonly oz_support = () => ['api.ZXSYCHANGE', 'api.ACTY146_LIBAO']

  protected readonly title = Lang.feast_doors.shop
  protected override readonly renderer = JJCKuaFu2DHRender

  protected tabs(): Shelf<Exchange>[] {
    const { act_id, run } = retrv('ActyZXSYProxy')
    // One row for this activity is enough to bring the button; what is in the row does not matter
    // here.
    const has_packs = !!ApiTool.getAPINode('ACTY146_LIBAO', { act_id })
    const net = [{ t: OZ_NETS.CS_146_MAIN, act_id: run?.id ?? '' }]
    const button = { label: Lang.feast_packs, action: () => Tools.pop_view('Acty146Libao', { act_id, net }) }
    // Spreading false adds nothing, so without packs the shelf has no button key at all, instead
    // of one that is undefined.
    return [{ rows: exchanges_of(act_id), ...(has_packs && { button }) }]
  }
}
