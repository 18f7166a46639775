import type { Cost } from '#core/growth/cost'
import type { AlertParam } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import skin from './GemFJAlert.skin.xml'

/** What comes back for a gem, before it is taken apart. */
export class GemFJAlert extends popup(skin)<AlertParam & { returns: Cost }> {
  override init_view_by_type(): void {
    super.init_view_by_type()
    this.returns.set_data(this.adata?.returns)
  }
}
