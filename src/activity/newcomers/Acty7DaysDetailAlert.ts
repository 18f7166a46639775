/*
 * Turns the seven days into claimable entries for StreakAlert and starts at the day that was
 * tapped. The days are read through seven_days by the id of that step, and each carries its own
 * claim request.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { StreakAlert } from '#ui/awards/StreakAlert'
import { seven_days } from '../state/newcomers/days'
import type { WelfareStep } from '../state/welfare/steps'

/** What one of the seven days gives. */
export class Acty7DaysDetailAlert extends StreakAlert<WelfareStep> {
  static override readonly S_NAME = 'Acty7DaysDetailAlert'

  protected readonly title = Lang.seven_days
  /**
   * Steps count from 1 and the list from 0, so the third day opens at index 2.
   */
  protected override readonly first_day = this.adata.step_id - 1

  protected days(): Claimable[] {
    return seven_days(this.adata.id).map(({ id, step_id, award, canget, hasget }) => ({
      text: `${Lang.pickstar041}${Tools.num2chinese(step_id)}${Lang.ld040}`,
      award,
      reached: canget,
      done: hasget,
      claim: { t: OZ_NETS.CS_WXACTY_DATA1_LQ, id, step_id },
    }))
  }
}
