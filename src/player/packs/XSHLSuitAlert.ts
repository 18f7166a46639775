import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { popup } from '#ui/base/view'
import { look_in } from '#ui/people/look_in'
import { SuitPieceRender } from './SuitPieceRender'
import skin from './XSHLSuitAlert.skin.xml'

/** The clothes of a suit carry its number in their last three digits. */
const SUITS = 1000

/** A suit before it is hers: as it is worn, and piece by piece. */
export class XSHLSuitAlert extends popup(skin)<{ awards: string | number }> {
  static override readonly oz_support = () => ['api.CLOTH', 'api.CLOTH_SUIT_CONFIG']

  override init_view_by_type(): void {
    const pieces = awards.get_award(this.adata.awards).filter(({ type }) => type === itemtype.CLOTH)
    const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: (pieces[0]?.id ?? 0) % SUITS })
    this.suit_p.source = `figure-full_png?${look_in(pieces.map(({ id }) => id))}`
    this.alert_title_t.text = suit?.suit_name ?? this.alert_title_t.text
    this.desc_t.text = suit?.suit_description ?? ''
    this.list.renderer = SuitPieceRender
    this.list.data = pieces
  }
}
