/*
 * Sorts the wares of the current run into one shelf per kind. The shelves share a button to the
 * spending records and, while there is a run, a countdown that repaints the screen.
 */
import { retrv } from '#core/facade/proxies'
import { COINS } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shelf } from '#ui/trade/ShopUI'
import { EventShopScreen } from '../common/EventShopScreen'
import { countdown_of } from '../state/entry'
import { ActyMHLDHRender } from './ActyMHLDHRender'

/** Types of MHL_SHOP, in the order of their captions. */
const KINDS = [1, 5, 6, 8, 9]

/** What firefly coins buy. */
export class ActyMHLDHScreen extends EventShopScreen<Row<'MHL_SHOP'>> {
  static override readonly S_NAME = 'ActyMHLDHScreen'
  static override readonly oz_support = () => ['api.MHL_SHOP', 'api.EQUIPGEM', `data.${OZ_NETS.CS_MHL_MAIN}`]

  protected readonly title = Lang.mhl_swap
  protected override readonly renderer = ActyMHLDHRender

  protected tabs(): Shelf<Row<'MHL_SHOP'>>[] {
    const run = retrv('Acty2Proxy').get_acty(COINS)
    // A lookup that finds nothing becomes an empty list, so the shelves stay but are bare.
    const wares = ApiTool.getAPINodes('MHL_SHOP', { act_id: Number(run?.id) }) ?? []
    const countdown = run && countdown_of(run, () => this.fresh_cview())
    const records = {
      label: Lang.mhl_dh_tips[3],
      // The request for page 1 goes along with the opening, as the list draws its lines from the
      // proxy.
      action: () => Tools.pop_view('ActyMHLJLAlert', { net: [{ t: OZ_NETS.CS_MHL_FC_LOG, page: 1 }] }),
    }
    // The place in KINDS picks the caption: type 6 stands third and takes `acty_shmhl01[2]`. A
    // kind added here needs its caption at the same place.
    return KINDS.map((kind, place) => ({
      txt: Lang.acty_shmhl01[place],
      rows: wares.filter(({ type }) => type === kind),
      button: records,
      ...(countdown && { countdown }),
    }))
  }

  protected override leave(): void {
    Tools.scene_change('ActyMHLScreen')
  }
}
