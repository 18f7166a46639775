/*
 * Draws one tool with a button that buys it, uses it or marks it as used. Ownership and the tool
 * in use are asked of the rack handed over with the row, when drawing and again on the tap.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './RodRender.skin.xml'
import type { Rack } from './racks'

export class RodRender extends row(skin)<{ tool: Row<'FISHEQUIP'>; rack: Rack }> {
  override init_render(): void {
    this.oz_evter(this.use_b, 'touchTap', this.use)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { tool, rack } = this.data
    const [use, used, buy] = Lang.fish_rods
    const is_used = tool.id === rack.in_use()
    this.rod_p.source = tool.equip ? Tools.get_item_res(itemtype.ITEM, tool.equip) : rack.picture
    this.name_t.text = tool.name
    this.about_t.text = tool.text
    // Ownership is asked first, so a tool she lacks reads buy whatever else holds.
    this.use_b.label = !rack.is_hers(tool.id) ? buy : is_used ? used : use
    this.use_b.dimmed = is_used
  }

  /** One that she lacks is sold in the event's shop. */
  private use(): void {
    if (!this.data) return
    const { tool, rack } = this.data
    const { act_id, act_open_id } = rack
    // The tool in use passes both branches by, so a tap on it sends nothing.
    if (!rack.is_hers(tool.id))
      Tools.pop_view('ActyTeamFishShopScreen', {
        act_id,
        act_open_id,
        net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }],
      })
    else if (tool.id !== rack.in_use()) Tools.cs_data(rack.use(tool.id))
  }
}
