/*
 * Shows what the chosen weapons give back and, once confirmed, asks the server to take them apart.
 * If there are precious ones among them, the first press lists those instead, and a second press
 * is needed to send.
 */
import { sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { GenTipRender } from '#ui/cells/GenTipRender'
import { SpaceWeaponRender } from '../common/SpaceWeaponRender'
import { kind_of, type SpaceWeapon } from '../state/weapon_rules'
import skin from './SpaceWeaponFJTipView.skin.xml'

/** From so many stars on she is asked twice. */
const PRECIOUS = 6

/** Asks before weapons are taken apart, and tells what they give. */
export class SpaceWeaponFJTipView extends popup(skin)<readonly SpaceWeapon[]> {
  static override readonly oz_support = () => ['api.SPACEWEAPON']

  override init_view_by_type(): void {
    const [confirm, cancel] = Lang.xgs45
    // Counts the first award of each weapon; one that returns nothing adds no entry. `sum` then
    // merges what they have in common.
    const returned = this.adata.flatMap(({ weapon_id }) => awards.get_award(kind_of(weapon_id)?.equip_return)[0] ?? [])
    this.list.renderer = GenTipRender
    this.list.data = sum(returned)
    this.exit_b.label = cancel
    this.go_b.label = confirm
    this.oz_evter(this.go_b, 'touchTap', this.confirm)
  }

  private confirm(): void {
    const precious = this.adata.filter(({ star }) => star >= PRECIOUS)
    // The state remembers that she has been warned, so the next press goes through. One weapon of
    // 6 stars is enough for the warning; 5 stars are not.
    if (precious.length && this.currentState !== 'm2') {
      this.currentState = 'm2'
      this.list.renderer = SpaceWeaponRender
      this.list.data = precious.map((weapon) => ({ ...weapon, nosel: true }))
      return
    }
    // Sends the whole choice, not just the precious ones, as in "12|15".
    Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_DECOMPOSE, id: this.adata.map(({ id }) => id).join('|') })
    this.close_self()
  }
}
