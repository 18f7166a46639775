/*
 * Shows one city from the CITYMAP row that the opener passes in. Name, text and picture come from
 * the row, while units_of joins it with the player's own city_data for the same id.
 */
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { units_of } from '#team/state/cities/units'
import { popup } from '#ui/base/view'
import skin from './CangJingGeBuildAlert.skin.xml'

/** A city as she has built it. */
export class CangJingGeBuildAlert extends popup(skin)<Row<'CITYMAP'>> {
  static override readonly oz_support = () => ['api.city_cig', 'api.CITYADD']

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    const { id, name, text } = this.adata
    this.title_ui.btitle = Lang.sh19
    this.name_t.text = name
    this.text_t.text = text
    // The id is part of the resource name: city 3 shows acty540_shore3_jpg.
    this.shore_p.source = `acty540_shore${id}_jpg`
    this.pros_ui.set_data(id)
    this.ui.set_data(units_of(this.adata, retrv('HeroProxy').city_data[id]))
    this.oz_evter(this.title_ui, 'touchTap', () => this.close_self())
  }
}
