/*
 * Checks a typed name and card number and sends them to the server, or floats the reason why not.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ShiMingAlert.skin.xml'

/** The form for name and card number. The device keeps neither. */
export class ShiMingAlert extends popup(skin)<undefined> {
  override init_view_by_type(): void {
    this.oz_evter(this.send_b, 'touchTap', this.send)
  }

  private send(): void {
    const name = this.name_i.text.trim()
    // Raised to upper case before the test, so that 17 digits and a small x pass as 17 digits and
    // X. The raised form is also what is kept and sent.
    const id_card = this.card_i.text.trim().toUpperCase()
    if (!name || !id_card) Tools.float(Lang.acty_xd004)
    else if (!/^\d{17}[\dX]$/.test(id_card)) Tools.float(Lang.shiming09)
    else {
      retrv('GameProxy').keep_identity(name, id_card)
      Tools.cs_data({ t: OZ_NETS.CS_SHIMING, name, id_card, skip: true })
    }
  }
}
