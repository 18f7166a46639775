/*
 * Shows the suit prize of an activity through the shared alert for suits, adding just its name and
 * its pieces.
 */
import type { Id } from '#core/Main'
import { TZShowAlert } from '#wardrobe/common/TZShowAlert'
import { pieces_of, suit_prize } from '../state/blood/prizes'

/** The suit of which she can draw a piece. */
export class MsjSuitAlert extends TZShowAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'MsjSuitAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    // Set after the base class has done its part, so this name is the last one written.
    this.name_t.text = suit_prize(this.adata.act_id)?.suit_name ?? ''
  }

  protected override get worn(): readonly number[] {
    return pieces_of(suit_prize(this.adata.act_id))
  }
}
