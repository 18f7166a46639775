/*
 * Binds the wearing dialog to the combat art line; the behaviour comes from `GearEquipAlert`.
 */
import { ZF_FRONT } from '#hero/common/gear_fronts'
import { GearEquipAlert } from './GearEquipAlert'

export class ZFEquipScreen extends GearEquipAlert {
  static override readonly S_NAME = 'ZFEquipScreen'
  static override readonly oz_support = () => [...ZF_FRONT.needs]

  protected readonly line = ZF_FRONT
}
