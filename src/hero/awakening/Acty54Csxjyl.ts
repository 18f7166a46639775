import { Lang } from '#core/tables/Lang'
import { CsjxYL } from './CsjxYL'

/** The most that a form of an event can ever give. */
export class Acty54Csxjyl extends CsjxYL {
  static override readonly S_NAME = 'Acty54Csxjyl'

  protected override readonly trained = true

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.alert_title_t.text = Lang.ccskill33
  }
}
