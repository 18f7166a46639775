/*
 * Lists the antiques of one dig and the things in its stones, both picked by the act_id in adata.
 * A tap on the title closes it.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { view } from '#ui/base/view'
import { TOWERS } from '../state/digs/rules'
import skin from './Acty533CKDJScreen.skin.xml'
import { AntiqueRender } from './AntiqueRender'
import { things_in_stones } from './explain_dig'

/** Her finds of a dig. It lies over the dig. */
export class Acty533CKDJScreen extends view(skin)<{ act_id: number }> {
  static override readonly oz_support = () => ['api.KAOGUANTIQUETYPE', 'api.KAOGUSTONE']

  override fullcover = true
  override screen_all = true

  override init_view(): void {
    const { act_id } = this.adata
    // Only the two headings depend on this; the lists below are filled the same way for each dig.
    const towers = act_id === TOWERS
    this.title_ui.btitle = Lang.kaogu20
    this.antiques_t.text = towers ? Lang.tj101 : Lang.kaogu21
    this.stones_t.text = towers ? Lang.tj102 : Lang.kaogu22
    this.antique_list.renderer = AntiqueRender
    // An act_id without antiques gives an empty list.
    this.antique_list.data = ApiTool.getAPINodes('KAOGUANTIQUETYPE', { act_id }) ?? []
    this.stones_ui.set_data(things_in_stones(act_id))
    this.oz_evter(this.title_ui, 'touchTap', this.close_self)
  }
}
