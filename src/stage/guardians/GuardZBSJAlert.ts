/*
 * Gives the level popup it extends the ladder and the request for one piece of clothing. Two ids
 * are in play: cloth_id finds the table row from which the ladder is made, while id goes to the
 * server as pri_id. They must not be exchanged. A piece without a row gets NO_LADDER.
 */
import type { Feeding } from '#core/growth/curve'
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { cloth_levels } from '../state/guardians/lines'

/** `id` is that of the record, as requests name it. */
type ClothChoice = LevelChoice & { id: number; cloth_id: number; exp: number }

/** The level of a guardian beast's clothes. */
export class GuardZBSJAlert extends HeroSJConfirmAlert<ClothChoice> {
  static override readonly S_NAME: string = 'GuardZBSJAlert'

  protected override line(): Ladder | Feeding {
    const row = ApiTool.getAPINode('GUARDCLOTH', { id: this.adata.cloth_id })
    return row ? cloth_levels(row, this.adata.exp) : NO_LADDER
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_GUARD_ZB_SJ, pri_id: this.adata.id, level }
  }
}
