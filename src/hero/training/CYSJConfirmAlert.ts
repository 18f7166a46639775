/*
 * Supplies the shared level picker with the curve of exceed levels and the request that raises a
 * hero to the chosen one.
 */
import type { Feeding } from '#core/growth/curve'
import { exceeding } from '#core/growth/levelling'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

/** The exceed level of a hero. */
export class CYSJConfirmAlert extends HeroSJConfirmAlert<LevelChoice & { mid: number; exp: number }> {
  static override readonly S_NAME: string = 'CYSJConfirmAlert'

  protected override line(): Feeding {
    // The curve is built from the exp that the opener passed in adata.
    return exceeding(this.adata.exp)
  }

  protected override request(exceed_level: number): Request {
    // The chosen level goes out as it is, with no count of steps beside it.
    return { t: OZ_NETS.CS_HERO_LVCY, mid: this.adata.mid, exceed_level }
  }
}
