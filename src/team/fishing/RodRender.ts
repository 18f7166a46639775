import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './RodRender.skin.xml'

export class RodRender extends row(skin)<Row<'FISHEQUIP'>> {
  override init_render(): void {
    this.oz_evter(this.use_b, 'touchTap', this.use)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, text, equip } = this.data
    const [use, used, buy] = Lang.fish_rods
    this.rod_p.source = equip ? Tools.get_item_res(itemtype.ITEM, equip) : 'thing-rod_png'
    this.name_t.text = name
    this.about_t.text = text
    this.use_b.label = !this.is_hers ? buy : id === retrv('TeamFishProxy').cur_rod_id ? used : use
    this.use_b.dimmed = id === retrv('TeamFishProxy').cur_rod_id
  }

  private get is_hers(): boolean {
    return retrv('TeamFishProxy').equips.some(({ equip_id }) => equip_id === this.data?.id)
  }

  /** One that she lacks is sold in the event's shop. */
  private use(): void {
    const { id = 0 } = this.data ?? {}
    const { act_open_id, cur_rod_id } = retrv('TeamFishProxy')
    if (!this.is_hers)
      Tools.pop_view('ActyTeamFishShopScreen', { act_open_id, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }] })
    else if (id !== cur_rod_id) Tools.cs_data({ t: OZ_NETS.CS_ZDDY_USE_ROD, equip_id: id })
  }
}
