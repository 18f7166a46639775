/*
 * Offers a single sweep and a series on one floor, with its awards and the price of each in keys.
 * The floor given on opening serves the title and the awards alone; sweep takes the floor that it
 * sends from the proxy.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { SWEEPS } from '../state/tower_rules'
import skin from './PickStarSDangAlert.skin.xml'
import { sweep, write_cost } from './sweeping'

/** It is opened with the floor. */
export class PickStarSDangAlert extends popup(skin)<number> {
  override init_view_by_type(): void {
    this.alert_title_t.text = Tools.format(Lang.pickstar068, this.adata)
    this.cells.set_data(ApiTool.getAPINode('TOWERSTAGE', { id: this.adata })?.sweep_award)
    this.sdang_b.label = Tools.format(Lang.fb025, 1)
    this.sdang10_b.label = Tools.format(Lang.fb025, SWEEPS)
    this.item_num.set_data(this.item_num.currentState, { add: true })
    this.item_num.on_add = () => retrv('PickStarProxy').show_tyao()
    this.oz_evter(this.sdang_b, 'touchTap', () => sweep(false))
    this.oz_evter(this.sdang10_b, 'touchTap', () => sweep(true))
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  /**
   * Runs once on opening and again on a refresh, so that the colours of both prices follow the
   * number of keys she holds.
   */
  override fresh_cview(): void {
    write_cost(this.cost1_t, 1)
    write_cost(this.cost10_t, SWEEPS)
  }
}
