/*
 * Shows the weapon, its forging time and its price, and sends the request to forge it once she
 * confirms.
 */
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { type Forge, kind_of } from '../state/weapon_rules'
import skin from './SpaceWeaponDZaoAlert.skin.xml'

/** Asks before a weapon is forged. */
export class SpaceWeaponDZaoAlert extends popup(skin)<Forge> {
  override init_view_by_type(): void {
    const { weapon_id: id, level } = this.adata
    // The defaults keep the alert drawable, without name or price, if the table has no such
    // weapon.
    const { name = '', time = 0, equip_cost } = kind_of(id) ?? {}
    const [cancel, confirm] = Lang.spaceweapon53
    this.cell.data = { type: itemtype.SW, id }
    this.weapon_t.text = `${Lang.dji}${level} ${name}`
    this.time_t.text = `${Lang.spaceweapon51}${Tools.format_second(time)}`
    this.cost.set_data(sum(equip_cost))
    this.exit_b.label = cancel
    this.go_b.label = confirm
    this.oz_evter(this.go_b, 'touchTap', this.forge)
  }

  private forge(): void {
    // Sends just the kind of weapon and closes without waiting for the reply, so the price shown
    // here is for reading and is not part of the request.
    Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_DZAO, weapon_id: this.adata.weapon_id })
    this.close_self()
  }
}
