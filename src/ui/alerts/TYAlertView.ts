import type { Skin } from '#engine/skin/Skin'
import type { Label } from '#engine/text/Label'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import skin from './TYAlertView.skin.xml'

/** A pop-up in the frame of a window, with its title. Those with more to show derive from it by `dressed`. */
export class TYAlertView<P = AlertParam | undefined> extends AlertView<P> {
  static override readonly S_NAME: string = skin.name
  static override readonly skin: Skin | undefined = skin

  get title_bt(): Label | undefined {
    return this.alert_title_t
  }
}
