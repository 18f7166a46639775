/*
 * Shows how many compasses she has and asks the server to switch their use. The button changes
 * nothing by itself: label and count are read from the proxy and her things whenever fresh_cview
 * runs.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './XBLPAlert.skin.xml'

/** Switches the use of compasses on and off. */
export class XBLPAlert extends popup(skin)<undefined> {
  override init_view_by_type(): void {
    this.note_t.textFlow = Tools.setKeywordColor2(Lang.xblp01, [colors.red])
    this.oz_evter(this.switch_b, 'touchTap', () => {
      const open = Number(!retrv('CbtuProxy').xblp_using)
      // Only switching on needs a compass; switching off is sent even when none is left.
      if (open && !Tools.get_item_num(OZ_ITEM.xblp)) Tools.float(Lang.xblp08)
      else Tools.cs_data({ t: OZ_NETS.CS_CBT_LP, open })
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.count_t.text = `${Lang.xblp05}${Tools.get_item_num(OZ_ITEM.xblp)}`
    this.switch_b.label = retrv('CbtuProxy').xblp_using ? Lang.xblp03 : Lang.xblp02
  }
}
