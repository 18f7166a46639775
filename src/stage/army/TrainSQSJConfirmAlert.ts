/*
 * Fits the shared level dialog to morale: it supplies the feeding line and the request, and leaves
 * the choosing of a level to the base class.
 */
import type { Feeding } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { HeroSJConfirmAlert } from '#ui/growth/HeroSJConfirmAlert'
import { morale } from '../state/wilds/army_lines'

/** The army's morale. */
export class TrainSQSJConfirmAlert extends HeroSJConfirmAlert {
  static override readonly S_NAME: string = 'TrainSQSJConfirmAlert'

  protected override line(): Feeding {
    // Starts from the experience already gathered, or from 0 if none was handed in.
    return morale(this.adata.exp ?? 0)
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_HY_SQSJ, level }
  }
}
