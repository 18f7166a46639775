/*
 * Lets her enter the recipient, phone and address for a prize that is sent. The fields start from
 * what the proxy holds, so the address has to be fetched before or while this opens; the draw
 * screen passes that request along when it opens the alert.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { is_phone } from '../state/anniversary/phone'
import skin from './ZNQAdressAlert.skin.xml'

/** Where a prize is sent that is no thing of the game. */
export class ZNQAdressAlert extends popup(skin)<void> {
  static override readonly S_NAME = 'ZNQAdressAlert'
  /** She is writing. */
  readonly by_name = true

  override init_view_by_type(): void {
    const { name, phone, address } = retrv('ZNQ3Proxy').address
    this.alert_title_t.text = Lang.znq_entries.address
    this.name_et.text = name
    this.phone_et.text = phone
    this.address_et.text = address
    this.oz_evter(this.save_b, 'touchTap', this.save)
  }

  private save(): void {
    // Trimming comes before the checks, so an address of blanks counts as missing.
    const [name = '', phone = '', address = ''] = [this.name_et, this.phone_et, this.address_et].map(({ text }) =>
      text.trim(),
    )
    // Missing name or address is reported before a bad phone number, and an empty phone falls to
    // the second check. A request goes out only when both checks pass.
    if (!name || !address) Tools.float(Lang.znq_address_lacks)
    else if (!is_phone(phone)) Tools.float(Lang.znq_address_phone)
    else Tools.cs_data({ t: OZ_NETS.CS_ZNQ_ADRESS, type: 2, name, phone, address })
  }
}
