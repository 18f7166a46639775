/*
 * Lists the exchanges of the act it was opened for, one ActyTeamLDDHRender to a row, and builds
 * the list anew on every refresh.
 */
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { exchanges_of } from '../state/challenge/exchange'
import skin from './ActyTeamLDDHAlert.skin.xml'
import { ActyTeamLDDHRender } from './ActyTeamLDDHRender'

/** Trades one prize of the six paths for another. */
export class ActyTeamLDDHAlert extends popup(skin)<{ act_id: number }> {
  static override readonly oz_support = () => ['api.ITEMEXCHANGE', 'api.ACTZUDUISTAGE']

  override init_view_by_type(): void {
    // Set before fresh_cview() hands over the first rows.
    this.paged.list.renderer = ActyTeamLDDHRender
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.paged.set_data(exchanges_of(this.adata.act_id))
  }
}
