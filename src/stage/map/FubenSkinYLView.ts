/*
 * Looks up the CLOTH_SUIT_CONFIG row for the number the popup was opened with, and shows its name,
 * picture and description.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { EMPRESS, look_in } from '#core/tools/look_in'
import { popup } from '#ui/base/view'
import skin from './FubenSkinYLView.skin.xml'

/** The empress in the suit that a series of achievements gives. */
export class FubenSkinYLView extends popup(skin)<number> {
  static override readonly oz_support = () => ['api.CLOTH', 'api.CLOTH_SUIT_CONFIG']

  override init_view_by_type(): void {
    const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: this.adata })
    // An unknown suit_id leaves the popup as its skin draws it.
    if (!suit) return
    this.alert_title_t.text = suit.suit_name
    // String() lets a cloth_id that is a plain number be split as well.
    this.suit_p.source = `${EMPRESS}_png?${look_in(String(suit.cloth_id).split('|'))}`
    this.desc_t.text = suit.suit_description
  }
}
