/*
 * Reveals the weapon in adata as a single item of type SW, with the remark that it is unknown as
 * long as its star is zero.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { RevealAlert } from '#ui/alerts/RevealAlert'
import type { SpaceWeapon } from '../state/weapon_rules'

/** A new weapon is hers. */
export class SpaceWeaponRewardAlert extends RevealAlert<SpaceWeapon> {
  static override readonly S_NAME: string = 'SpaceWeaponRewardAlert'

  override init_view_by_type(): void {
    const { weapon_id, star } = this.adata
    const remark = star ? undefined : Lang.weapon_unknown
    this.reveal([{ type: itemtype.SW, id: weapon_id, is_xy: true }], remark)
  }
}
