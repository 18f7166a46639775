/*
 * Binds the wearing dialog to the contraption line; the behaviour comes from `GearEquipAlert`.
 */
import { JQ_FRONT } from '#hero/common/gear_fronts'
import { GearEquipAlert } from './GearEquipAlert'

export class JQEquipScreen extends GearEquipAlert {
  static override readonly S_NAME = 'JQEquipScreen'
  static override readonly oz_support = () => [...JQ_FRONT.needs]

  protected readonly line = JQ_FRONT
}
