/*
 * Fills a popup from the blessing passed to it, sharing phrase_of with the wall so that both word
 * a blessing alike.
 */
import type { Blessing } from '#activity/state/cards/rules'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { phrase_of } from './HKQFRender'
import skin from './HKQFResAlert.skin.xml'

/** The blessing that she has drawn. */
export class HKQFResAlert extends popup(skin)<Blessing> {
  static override readonly S_NAME = 'HKQFResAlert'

  override init_view_by_type(): void {
    // Kind 1 reads entry 0 of the names.
    const { kind, award } = this.adata
    this.kind_t.text = `${Lang.acty_nyhk09[kind - 1]}${Lang.acty_nyhk11}`
    this.phrase_t.text = phrase_of(this.adata)
    this.things.set_data(Tools.get_award(award))
  }
}
