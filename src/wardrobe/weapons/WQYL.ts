/*
 * Turns the raw object it is given into a weapon with read_weapon and shows that on the card and
 * in the details, without asking the proxy for it.
 */
import { popup } from '#ui/base/view'
import { SpaceWeaponInfoUI } from '../common/SpaceWeaponInfoUI'
import { read_weapon } from '../state/weapon_rules'
import skin from './WQYL.skin.xml'

/** A weapon's details, whoever has it. */
export class WQYL extends popup(skin)<object> {
  static override readonly oz_support = () => SpaceWeaponInfoUI.NEEDS

  override init_view_by_type(): void {
    const weapon = read_weapon(this.adata)
    this.card.set_data({ weapon })
    this.info.set_data(weapon)
  }
}
