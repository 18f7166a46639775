/*
 * Turns the one answer for all remaining races into a list of runs, as many as race_num tells.
 */
import type { Replies } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Runs, RunsAlert, runs_of } from '#ui/fights/RunsAlert'

type Races = Replies['SC_RACING_YJIAN']['running_info']

/** All races that were left today, at once. */
export class HorseYJAlert extends RunsAlert<Races> {
  static override readonly S_NAME = 'HorseYJAlert'

  protected result({ race_num, running_time, award_info }: Races): Runs {
    // Place 0 is titled as race 1. The runs share one time and one set of awards, since the answer
    // carries these once.
    const run = (place: number) => ({
      title: Tools.format(Lang.racing36, place + 1),
      lines: [Tools.format(Lang.race_time, running_time)],
      groups: [{ caption: Lang.racing38, awards: award_info }],
    })
    return { title: Lang.racing39, runs: runs_of(race_num, run) }
  }
}
