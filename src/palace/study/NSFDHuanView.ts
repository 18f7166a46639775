import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { SwapRender } from '#ui/trade/SwapRender'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { exchanges_of } from '../state/lessons'

/** What a subject of the study gives for the things that it is studied with. */
export class NSFDHuanView extends WaresAlert<Ware, { kemu_id: number }> {
  static override readonly S_NAME = 'NSFDHuanView'
  static override readonly oz_support = () => ['api.NAN_EXCHANGE']

  protected readonly title = Lang.nsf024
  protected override readonly renderer = SwapRender

  override init_view_by_type(): void {
    super.init_view_by_type()
    Tools.retrv('NSFProxy').cancel_sc_dh_hdian(this.adata.kemu_id)
  }

  protected tabs(): Shelf[] {
    const rows = exchanges_of(this.adata.kemu_id).map(
      ({ id, cost, award }): Ware => ({
        ...{ cost, award, ask: { style: 'nsfdh', ex_id: id } },
      }),
    )
    return [{ rows }]
  }
}
