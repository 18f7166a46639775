/*
 * Binds the slot chooser to the combat art line and takes the main piece's id from the data it is
 * opened with.
 */
import { ZF_FRONT } from '#hero/common/gear_fronts'
import { GearSlotAlert } from './GearSlotAlert'

export class ZFGZEquipScreen extends GearSlotAlert<{ main_zhanfa_id: number }> {
  static override readonly S_NAME = 'ZFGZEquipScreen'
  static override readonly oz_support = () => [...ZF_FRONT.needs]

  protected readonly line = ZF_FRONT

  protected get main(): number {
    return this.adata.main_zhanfa_id
  }
}
