/*
 * Lets her choose a level for one kind of feathers. The kind handed over in `adata.type` decides
 * both the ladder and the message that is sent, so the price shown and the level asked for belong
 * to the same feathers.
 */
import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { type FeatherKind, feather_lines } from '../state/space_growth'

interface FeatherChoice extends LevelChoice {
  type: FeatherKind
}

/** The level of the holy feathers, or of the co-op feathers. */
export class SpaceSYSJConfirmAlert extends HeroSJConfirmAlert<FeatherChoice> {
  static override readonly S_NAME: string = 'SpaceSYSJConfirmAlert'
  protected override readonly closed_by_reply = true

  protected override line(): Ladder {
    return feather_lines.level(this.adata.type)
  }

  protected override request(level: number): Request {
    return { t: this.adata.type === 'shengyu' ? OZ_NETS.CS_SPACEYU_SJ : OZ_NETS.CS_SPACE_ZDYU_SJ, level }
  }
}
