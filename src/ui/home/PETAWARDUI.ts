/*
 * Keeps itself up to date by looking at the proxy once a second, so nobody has to tell it when the
 * count changes. A tap only sends the request; the widget goes once the count is zero.
 */
import { find_proxy } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './PETAWARDUI.skin.xml'

const SECOND = 1000

/** The pet that follows her has found something: a tap takes it. */
export class PETAWARDUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_PET_LQ }))
    this.oz_interval(this.fresh, this, SECOND)
    this.fresh()
  }

  private fresh(): void {
    // Without `CATFOLLOW` or the proxy the count falls to zero, which hides the widget.
    const clothes = ApiTool.getAPI2('CATFOLLOW') ? find_proxy('ClothesProxy') : undefined
    const found = clothes?.pet_lqnum ?? 0
    this.visible = found > 0
    if (!clothes || !found) return
    this.pet_p.source = Tools.get_item_res(itemtype.MM, clothes._curr_pet_id)
    this.num_t.text = `×${found}`
  }
}
