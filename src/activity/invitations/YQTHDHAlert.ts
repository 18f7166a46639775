/*
 * Fills the common wares alert with the rows of THSHOP, each drawn by YQTHDHRender. The base class
 * takes title, renderer and tabs from here.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { YQTHDHRender } from './YQTHDHRender'

/** What the points of the invitations buy. */
export class YQTHDHAlert extends WaresAlert<Row<'THSHOP'>> {
  static override readonly S_NAME = 'YQTHDHAlert'
  static override readonly oz_support = () => ['api.THSHOP', `data.${OZ_NETS.CS_YQTH_MAIN}`]

  protected readonly title = Lang.invite_shop
  protected override readonly renderer = YQTHDHRender

  protected tabs(): Shelf<Row<'THSHOP'>>[] {
    // Until yqth_info has come there is no shelf at all, rather than one whose wares would be
    // judged without her points.
    return retrv('Acty2Proxy').yqth_info ? [{ rows: ApiTool.getAPI('THSHOP') }] : []
  }
}
