import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { SwapRender } from '#ui/trade/SwapRender'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { exchanges_of } from '../state/lessons'

/** A subject of the study, or the feathers of space. */
type Exchange = { kemu_id: number } | { shengyu_exchange: 1 }

/** What a subject of the study gives for the things that it is studied with; or things for the feathers of space. */
export class NSFDHuanView extends WaresAlert<Ware, Exchange> {
  static override readonly S_NAME = 'NSFDHuanView'
  static override readonly oz_support = () => ['api.NAN_EXCHANGE', 'api.SPACESHENGYUEXCHANGE']

  protected get title(): string {
    return 'kemu_id' in this.adata ? Lang.nsf024 : Lang.feather_swap_title
  }
  protected override readonly renderer = SwapRender

  override init_view_by_type(): void {
    super.init_view_by_type()
    if ('kemu_id' in this.adata) retrv('NSFProxy').cancel_sc_dh_hdian(this.adata.kemu_id)
  }

  protected tabs(): Shelf[] {
    const { adata } = this
    const rows =
      'kemu_id' in adata
        ? exchanges_of(adata.kemu_id).map(
            ({ id, cost, award }): Ware => ({ cost, award, ask: { style: 'nsfdh', ex_id: id } }),
          )
        : ApiTool.getAPI('SPACESHENGYUEXCHANGE').map(
            ({ id, cost, award }): Ware => ({
              cost: awards.get_award(cost, '#', '|'),
              award,
              ask: { style: 'shengyudh', ex_id: id },
            }),
          )
    return [{ rows }]
  }
}
