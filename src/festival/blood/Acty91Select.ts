/*
 * Fills a list with one card for each hero of the activity and marks the one that the model holds
 * as selected. A card's button sends her choice as a request; nothing in this class marks the new
 * choice or closes the popup afterwards.
 */
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { heroes_of } from '../state/blood/acts'
import { line_of } from '../state/blood/lines'
import skin from './Acty91Select.skin.xml'
import { HeroChoiceRender } from './HeroChoiceRender'

/** Of two heroes she chooses the one whom her draws are for. */
export class Acty91Select extends popup(skin)<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty91Select'

  override init_view_by_type(): void {
    const { act_id } = this.adata
    const { selectHero } = line_of(act_id).acty_of(act_id)
    this.list.renderer = HeroChoiceRender
    // `chosen` is worked out once, as the popup opens, so a tap does not change the cards by
    // itself.
    this.list.data = heroes_of(act_id).map((id) => ({
      id,
      chosen: id === selectHero,
      choose: () => Tools.cs_data({ t: OZ_NETS.CS_ACTY82_SELECT, act_id, hero_id: id }),
    }))
  }
}
