/*
 * Turns the rows of GHTRIAL_DAILY into claimable gifts for the streak window. A gift is reached
 * when its day is not later than today's trial day and the guild is not resting.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Claimable } from '#ui/awards/ClaimRender'
import { StreakAlert } from '#ui/awards/StreakAlert'
import { guild_rests, trial_day } from '../state/trials/hours'

/** A gift for each of the trial's days, which its row names to the server. Each brings another fight. */
export class UnionTrialLxdlAlert extends StreakAlert {
  static override readonly S_NAME = 'UnionTrialLxdlAlert'
  static override readonly oz_support = () => ['api.GHTRIAL_DAILY']
  protected readonly title = Lang.trial_tools[0]
  protected override readonly first_day = trial_day() - 1

  protected days(): Claimable[] {
    const today = trial_day()
    // The claim sends the row's id in a field named day, and done is looked up by the same id.
    // Where id and day differ, the id counts.
    return ApiTool.getAPI('GHTRIAL_DAILY').map(({ id, day, award }) => ({
      text: `${Lang.ld039}${Lang.numword2[day]}`,
      reached: day <= today && !guild_rests(),
      done: retrv('UnionProxy').uniontl_ljdl_arr.includes(id),
      award,
      claim: { t: OZ_NETS.CS_UNIONTL_LXDL_LQ, day: id },
      too_early: Lang.acty91lxdl002,
    }))
  }
}
