/*
 * Shows one weapon and offers to identify it at a cost. A tap on the button sends the request; the
 * weapon that later reaches fresh_cview replaces adata and is drawn again. Whether star is zero
 * decides the text, the cost and what the button does.
 */
import { retrv } from '#core/facade/proxies'
import { or_untold, sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { when_agreed } from '#ui/alerts/untold'
import { popup } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import { SpaceWeaponInfoUI } from '../common/SpaceWeaponInfoUI'
import { kind_of, type SpaceWeapon } from '../state/weapon_rules'
import skin from './SpaceWeaponIdentifyAlert.skin.xml'

/** Finds out how many stars a weapon has, and what it adds. */
export class SpaceWeaponIdentifyAlert extends popup(skin)<SpaceWeapon> {
  static override readonly oz_support = () => SpaceWeaponInfoUI.NEEDS

  override init_view_by_type(): void {
    this.oz_evter(this.go_b, 'touchTap', this.identify)
    this.draw(this.adata)
  }

  override fresh_cview(weapon?: SpaceWeapon): void {
    // A call without a weapon, or with a different one, fails this comparison and changes nothing.
    if (weapon?.id !== this.adata.id) return
    this.adata = weapon
    this.draw(weapon)
    void flash(this.card.cell)
  }

  private draw(weapon: SpaceWeapon): void {
    const lines = retrv('ClothesProxy').get_addition_txt(weapon)
    this.card.set_data({ weapon })
    // The line break stands before each line but the first, so the text doesn't end in an empty
    // one.
    this.found_t.textFlow = weapon.star
      ? lines.map(({ txt, color }, place) => ({ text: `${place ? '\n' : ''}${txt}`, style: { textColor: color } }))
      : [{ text: Lang.weapon_unknown }]
    this.cost.set_data(sum(or_untold(kind_of(weapon.weapon_id)?.identify_cost)))
    this.cost.present = !weapon.star
    this.go_b.label = weapon.star ? Lang.weapon_known : Lang.spaceweapon21
  }

  /**
   * Reads adata at the tap, so the same button closes the alert once the identified weapon has
   * come in.
   */
  private identify(): void {
    if (this.adata.star) this.close_self()
    else when_agreed(this.cost.cost, () => Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_IDENTIFY, id: this.adata.id }))
  }
}
