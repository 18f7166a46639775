/*
 * Shows who is to be called home and at what price, and sends the request only if nothing of that
 * price is lacking. The person comes as this popup's data, while the building is read from
 * `YHYuanYzpScreen.TYPE`, which that screen sets when it opens.
 */
import { lacking } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { half_figure_of } from '../common/heads'
import { recall_price } from '../state/garden'
import { type ChildRecord, full_name } from '../state/records'
import { YHYuanYzpScreen } from './YHYuanYzpScreen'
import skin from './YHYZhaoHui.skin.xml'

/** Calls somebody home from the imperial garden. Her `palace_id` is where she will live. */
export class YHYZhaoHui extends popup(skin)<ChildRecord> {
  static override readonly oz_support = () => ['api.YHYUAN']

  override init_view_by_type(): void {
    this.figure_p.source = half_figure_of(this.adata)
    this.text_t.text = Tools.format(Lang.garden_call_back, full_name(this.adata))
    this.cost.set_data(recall_price(YHYuanYzpScreen.TYPE))
    this.oz_evter(this.recall_b, 'touchTap', () => this.recall())
  }

  private recall(): void {
    const { id: zinv_id, palace_id } = this.adata
    // The record of a person doesn't say here where she works, so this relies on the workers'
    // screen having been opened for the right building.
    const building = YHYuanYzpScreen.TYPE
    const short = lacking(recall_price(building))
    // A missing item is only named, and the popup stays open. Any other shortage closes it first
    // and then offers gold.
    if (!short) Tools.cs_data({ t: OZ_NETS.CS_YHYUAN_ZHH, building, zinv_id, palace_id })
    else if (short.type === itemtype.ITEM)
      Tools.float(Tools.format(Lang.yhy045, Tools.get_item_name(short.type, short.id)))
    else {
      this.close_self()
      Tools.offer_gold()
    }
  }
}
