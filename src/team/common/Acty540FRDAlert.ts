/*
 * Compares what a city's prosperity gives now with what the next step would give. The prosperity
 * is worked out from city_data for the map_id handed in, and the steps come from CITYADD.
 */
import { prosperity_add, prosperity_of } from '#core/battle/power/sources/cities'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './Acty540FRDAlert.skin.xml'

export class Acty540FRDAlert extends popup(skin)<{ map_id: number }> {
  static override readonly oz_support = () => ['api.CITYADD', 'api.CITYMAP']

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { map_id } = this.adata
    const prosperity = prosperity_of(retrv('HeroProxy').city_data[map_id])
    // Takes the first row above the present value, which is the nearest step only while the table
    // rises. With steps 10 and 20, a prosperity of 10 leads to 20.
    const next = ApiTool.getAPI('CITYADD').find((row) => row.prosperity > prosperity)
    this.name_t.text = ApiTool.getAPINode('CITYMAP', { id: map_id })?.name ?? ''
    this.sum_t.text = String(prosperity)
    // Past the last step this is undefined; the lines then have nothing to compare with and
    // city_top is shown.
    const after = next && prosperity_add(next.prosperity)
    this.compare_ui.set_data({ lines: attr_lines(prosperity_add(prosperity), after) })
    this.next_t.text = next ? Tools.format(Lang.city_next, next.prosperity) : Lang.city_top
  }
}
