/*
 * Lists the tools of one event by joining the FISHEQUIP table with the rack for act_id. The rack
 * goes along with each row, so RodRender can ask it whether a tool is owned or in use.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import skin from './FishXZYGAlert.skin.xml'
import { RodRender } from './RodRender'
import { rack_of } from './racks'

/** The tools of an event, those that she has and those that she can get. */
export class FishXZYGAlert extends popup(skin)<{ act_id: number }> {
  static override readonly oz_support = () => ['api.FISHEQUIP']

  private readonly rack = rack_of(this.adata.act_id)

  override init_view_by_type(): void {
    this.rod_list.renderer = RodRender
    this.rack.see()
    this.alert_title_t.text = this.rack.title
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { rack } = this
    // Rows keep the order of the table, not that of rack.ids.
    this.rod_list.data = ApiTool.getAPI('FISHEQUIP').flatMap((tool) =>
      rack.ids.includes(tool.id) ? { tool, rack } : [],
    )
  }
}
