import { TYAlertView } from './TYAlertView'

/** Asks for what cannot be taken back, in a window of its own. */
export class AlertView2 extends TYAlertView {
  static override readonly S_NAME = 'AlertView2'
}
