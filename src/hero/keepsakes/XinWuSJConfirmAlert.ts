/*
 * Fits the shared dialog for choosing several levels to the feeding of a keepsake, with the record
 * itself as its data. The request comes from the same function as that of the level panel, so both
 * count the cost alike.
 */
import type { Feeding } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { level_cap, level_line } from '#hero/state/awakening/keepsake_rules'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { feeding } from './XinWuSJUI'

interface KeepsakeLevel extends LevelChoice {
  id: number
  exp: number
  star: number
}

/** Several levels of a keepsake at once. */
export class XinWuSJConfirmAlert extends HeroSJConfirmAlert<KeepsakeLevel> {
  static override readonly S_NAME: string = 'XinWuSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Feeding {
    return level_line(this.adata)
  }

  /**
   * The lower limit wins: if the base class allows 25 and the star 20, the choice ends at 20.
   */
  protected override check_max_cnum(): number {
    return Math.min(super.check_max_cnum(), level_cap(this.adata.star))
  }

  protected override request(level: number): Request {
    return feeding(this.adata, level)
  }
}
