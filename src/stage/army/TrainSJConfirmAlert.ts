import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { CountRange } from '#ui/controls/CountSliderUI'
import { HeroSJConfirmAlert } from '#ui/growth/HeroSJConfirmAlert'
import { grade_row, officer_levels } from '../state/wilds/army_lines'

/** The level of the army's officers, with the grade that it means. */
export class TrainSJConfirmAlert extends HeroSJConfirmAlert {
  static override readonly S_NAME: string = 'TrainSJConfirmAlert'

  protected override line(): Ladder {
    return officer_levels()
  }

  protected override name_of(level: number): string {
    return `${grade_row(level)?.name ?? ''} ${super.name_of(level)}`
  }

  /** It starts at all that she can pay. */
  protected override get sli_obj(): CountRange {
    return { value: this.check_max_cnum() }
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_HY_GJSJ, level }
  }
}
