/*
 * Shows a single ranking by points with its prizes. It names no phases and builds its lists with
 * the `board_tabs` of the base class, for the one board of step 1.
 */
import type { Id } from '#core/Main'
import type { BloodPlace, BloodRanking } from '#core/names/messages/festival'
import { Lang } from '#core/tables/Lang'
import type { RankTab } from '#ui/ranks/RankAlert'
import { POINTS } from '../state/bloodgoods/ranks'
import { BloodRankAlert } from './BloodRankAlert'

/** The ranking of an activity without bosses. */
export class Acty86RankAlert extends BloodRankAlert<{ act_id: Id }> {
  static override readonly S_NAME: string = 'Acty86RankAlert'

  /**
   * The phase is not taken as an argument, since there is just one board to show.
   */
  protected tabs([reply]: readonly (BloodRanking | undefined)[]): RankTab<BloodPlace>[] {
    const [ranking, prizes] = Lang.acty7541
    return this.board_tabs({ step: 1, boss: POINTS }, reply, [ranking, prizes, Lang.acty_hh09])
  }
}
