import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { SwapRender } from '#ui/trade/SwapRender'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { exchanges_of } from '../state/lessons'

/** A subject of the study, the feathers of space, or a kind of guardian beasts' equipment. */
type Exchange = { kemu_id: number } | { shengyu_exchange: 1 } | { beast_exchange: 1; tab_type: number }

/** The fields of these costs are joined by "|", and their entries by "#". */
const cost_in = (text: string) => awards.get_award(text, '#', '|')

const beast_wares = (type: number): Ware[] =>
  (ApiTool.getAPINodes('BEAST_EQUIP_EXCHANGE', { type: String(type) }) ?? []).map(({ id, cost, award }) => ({
    cost: cost_in(cost),
    award,
    ask: { style: 'beastdh', ex_id: id },
  }))

/** What a subject of the study gives for the things that it is studied with; or things for feathers or equipment. */
export class NSFDHuanView extends WaresAlert<Ware, Exchange> {
  static override readonly S_NAME = 'NSFDHuanView'
  static override readonly oz_support = () => ['api.NAN_EXCHANGE', 'api.SPACESHENGYUEXCHANGE']

  protected get title(): string {
    if ('kemu_id' in this.adata) return Lang.nsf024
    return 'tab_type' in this.adata ? Lang.guard_swap_title : Lang.feather_swap_title
  }
  protected override readonly renderer = SwapRender

  override init_view_by_type(): void {
    super.init_view_by_type()
    if ('tab_type' in this.adata) this.shop.show_tab(this.adata.tab_type - 1)
    if ('kemu_id' in this.adata) retrv('NSFProxy').cancel_sc_dh_hdian(this.adata.kemu_id)
  }

  protected tabs(): Shelf[] {
    if (!('tab_type' in this.adata)) return [{ rows: this.rows() }]
    return ApiTool.getAPI('BEAST_EQUIP').map(({ type, name }) => ({ txt: name, rows: beast_wares(type) }))
  }

  private rows(): Ware[] {
    const { adata } = this
    if ('kemu_id' in adata)
      return exchanges_of(adata.kemu_id).map(({ id, cost, award }) => ({
        cost,
        award,
        ask: { style: 'nsfdh', ex_id: id },
      }))
    return ApiTool.getAPI('SPACESHENGYUEXCHANGE').map(({ id, cost, award }) => ({
      cost: cost_in(cost),
      award,
      ask: { style: 'shengyudh', ex_id: id },
    }))
  }
}
