/*
 * Lets her choose a target level for one eye. The ladder sets the costs for the base popup, and
 * the chosen level goes out in the request.
 */
import { type Ladder, NO_LADDER } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { eye_ladder, kind_of } from '#hero/state/awakening/formation_rules'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'

interface EyeChoice extends LevelChoice {
  way_id: number
  /** From 1. */
  num_id: number
}

/**
 * The request type that reads level_to; the eye tab sends types 0 and 1 with level_to at 0.
 */
const UP_TO = 2

/** Several levels of an eye at once. */
export class ZFYanSJConfirmAlert extends HeroSJConfirmAlert<EyeChoice> {
  static override readonly S_NAME: string = 'ZFYanSJConfirmAlert'

  protected override line(): Ladder {
    const kind = kind_of(this.adata.way_id)
    // An unknown formation yields the empty ladder instead of an error.
    return kind ? eye_ladder(kind, this.adata.num_id) : NO_LADDER
  }

  protected override request(level_to: number): Request {
    const { way_id, num_id } = this.adata
    return { t: OZ_NETS.CS_ZF_EYESJ, way_id, num_id, type: UP_TO, level_to }
  }
}
