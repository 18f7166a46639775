/*
 * Fills the fields with the address the proxy knows, or with empty text, and sends them back when
 * she saves.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './FishAddressAlert.skin.xml'

const SAVED = 2

/** Asks where prizes shall be sent. */
export class FishAddressAlert extends popup(skin) {
  override init_view_by_type(): void {
    const { name = '', phone = '', address = '' } = retrv('TeamFishProxy').address_info ?? {}
    this.name_et.text = name
    this.phone_et.text = phone
    this.address_et.text = address
    this.oz_evter(this.save_b, 'touchTap', this.save)
  }

  private save(): void {
    // Trimmed first, so a field of mere spaces counts as empty. If one of the three is empty,
    // nothing is sent and she is told by a floating text.
    const [name, phone, address] = [this.name_et, this.phone_et, this.address_et].map(({ text }) => text.trim())
    if (name && phone && address) Tools.cs_data({ t: OZ_NETS.CS_ZDDY_QY_ADDRESS, type: SAVED, name, phone, address })
    else Tools.float(Lang.fishsl08[2])
  }
}
