/*
 * Shows the cities of another player, one tab for each CITYMAP row. The name comes from to_data
 * and the buildings from cur_other_map_info, both on Acty533Proxy, so both have to be filled
 * before this popup can show them.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { units_of } from '../state/cities/units'
import skin from './Acty540OtherMapAlert.skin.xml'

export class Acty540OtherMapAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.city_cig']

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    this.title_ui.btitle = Tools.cut_name(retrv('Acty533Proxy').to_data?.name ?? '', 8)
    this.oz_evter(this.title_ui, 'touchTap', () => this.close_self())
    const data = ApiTool.getAPI('CITYMAP').map(({ id: type, name: txt }) => ({ txt, type }))
    this.map_tab.set_list({ data }, () => this.fresh_cview())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // An index below 0, with no tab chosen, falls back to the first map.
    const map = ApiTool.getAPI('CITYMAP')[Math.max(0, this.map_tab.selectedIndex)]
    if (!map) return
    this.host_ui.fresh_cview()
    this.shore_p.source = `acty540_shore${map.id}_jpg`
    this.ui.set_data(units_of(map, retrv('Acty533Proxy').cur_other_map_info[map.id]))
  }
}
