/*
 * Binds the slot chooser to the contraption line and takes the main piece's id from the data it is
 * opened with.
 */
import { JQ_FRONT } from '#hero/common/gear_fronts'
import { GearSlotAlert } from './GearSlotAlert'

export class JQGZEquipScreen extends GearSlotAlert<{ main_jiqi_id: number }> {
  static override readonly S_NAME = 'JQGZEquipScreen'
  static override readonly oz_support = () => [...JQ_FRONT.needs]

  protected readonly line = JQ_FRONT

  protected get main(): number {
    return this.adata.main_jiqi_id
  }
}
