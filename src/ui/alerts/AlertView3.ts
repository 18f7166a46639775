import { TYAlertView } from './TYAlertView'

/** The same for a list of what is lost: read from the left. */
export class AlertView3 extends TYAlertView {
  static override readonly S_NAME: string = 'AlertView3'

  override init_view_by_type(): void {
    if (this.str_t) this.str_t.textAlign = 'left'
    super.init_view_by_type()
  }
}
