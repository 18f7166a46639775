/*
 * Gives the level popup it extends the two things that are particular to a guardian beast: the
 * ladder of its levels, worked out with the exp handed in, and the request for the chosen level. A
 * beast without a table row gets NO_LADDER.
 */
import type { Feeding } from '#core/growth/curve'
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { beast_levels, beast_row } from '../state/guardians/lines'

/** The level of a guardian beast. */
export class GuardSJAlert extends HeroSJConfirmAlert<LevelChoice & { id: number; exp: number }> {
  static override readonly S_NAME: string = 'GuardSJAlert'

  protected override line(): Ladder | Feeding {
    const beast = beast_row(this.adata.id)
    return beast ? beast_levels(beast, this.adata.exp) : NO_LADDER
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_GUARD_SJ, beast_id: this.adata.id, level }
  }
}
