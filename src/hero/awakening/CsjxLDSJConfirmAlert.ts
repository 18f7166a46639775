/*
 * Lets the player choose a level for the six paths: the base class works with the ladder from
 * `line` and takes from `request` the message for the chosen level. Both go by the hero's id, as
 * no form is involved.
 */
import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { six_paths_ladder } from '#hero/state/awakening/form_rules'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

/** The level of a hero's six paths. */
export class CsjxLDSJConfirmAlert extends HeroSJConfirmAlert<LevelChoice & { mid: number }> {
  static override readonly S_NAME: string = 'CsjxLDSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Ladder {
    return six_paths_ladder(this.adata.mid)
  }

  /**
   * `level` is the level to reach, not the number of steps.
   */
  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_CSJX_LDSJ, mid: this.adata.mid, level }
  }
}
