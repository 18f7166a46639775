import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { cloth_levels } from '../state/space_growth'

/** A cloth of space, or a wing by the id of its item. */
interface ClothChoice extends LevelChoice {
  cloth_id: number
  cloth_type: number
}

/** The level of a cloth of space, or of a wing. */
export class SpaceClothSJConfirmAlert extends HeroSJConfirmAlert<ClothChoice> {
  static override readonly S_NAME: string = 'SpaceClothSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Ladder {
    return cloth_levels(this.adata.cloth_id)
  }

  protected override request(level: number): Request {
    const { cloth_id, cloth_type } = this.adata
    return { t: OZ_NETS.CS_SPACECLOTH_LVUP, cloth_id, cloth_type, level }
  }
}
