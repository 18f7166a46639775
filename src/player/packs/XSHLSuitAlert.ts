/*
 * Picks the clothes out of a pack's award and shows them as a suit.
 */
import { itemtype } from '#core/names/items'
import { awards } from '#core/tools/awards'
import { popup } from '#ui/base/view'
import { SuitUI, suit_of } from './SuitUI'
import skin from './XSHLSuitAlert.skin.xml'

/** The suit of a pack. */
export class XSHLSuitAlert extends popup(skin)<{ awards: string | number }> {
  static override readonly oz_support = () => [...SuitUI.NEEDS]

  override init_view_by_type(): void {
    const pieces = awards.get_award(this.adata.awards).filter(({ type }) => type === itemtype.CLOTH)
    // Without a suit row the title from the skin stays.
    this.alert_title_t.text = suit_of(pieces)?.suit_name ?? this.alert_title_t.text
    this.suit.set_data(pieces)
  }
}
