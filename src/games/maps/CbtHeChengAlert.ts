/*
 * Shows the recipes of CB_CRAFT as a list, with title and choice of rows set by whether maps or
 * luggage are to be made.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { is_luggage } from '../state/maps/rules'
import skin from './CbtHeChengAlert.skin.xml'
import { CbtHeChengRender } from './CbtHeChengRender'

/** Makes maps, or things for a journey. */
export class CbtHeChengAlert extends popup(skin)<'cbt' | 'luggage'> {
  static override readonly oz_support = () => ['api.CB_CRAFT']

  override init_view_by_type(): void {
    this.alert_title_t.text = this.adata === 'luggage' ? Lang.trip_make : Lang.map_compose
    this.list.renderer = CbtHeChengRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Comparing the two truths serves both cases: luggage keeps luggage rows, and cbt keeps all
    // the others.
    this.list.data = ApiTool.getAPI('CB_CRAFT').filter((row) => is_luggage(row) === (this.adata === 'luggage'))
  }
}
