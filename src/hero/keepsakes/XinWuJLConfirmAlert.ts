/*
 * Fits the shared dialog for choosing several levels to the refining of a keepsake. The ladder
 * depends on the talent of the hero, so the opener must pass it along with the record's id.
 */
import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { refining_ladder } from '#hero/state/awakening/keepsake_rules'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

interface KeepsakeRefining extends LevelChoice {
  id: number
  /** Of the keepsake's hero. */
  talent: number
}

/** Several refining levels of a keepsake at once. */
export class XinWuJLConfirmAlert extends HeroSJConfirmAlert<KeepsakeRefining> {
  static override readonly S_NAME: string = 'XinWuJLConfirmAlert'

  protected override line(): Ladder {
    return refining_ladder(this.adata.talent)
  }

  /**
   * The argument is the level to arrive at, not the number of levels to add.
   */
  protected override request(refining: number): Request {
    return { t: OZ_NETS.CS_XINWU_JL, id: this.adata.id, refining }
  }
}
