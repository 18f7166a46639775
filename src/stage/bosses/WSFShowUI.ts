/*
 * Ties the shared SeasonShowUI to the boss contest through its activity id.
 */
import { SeasonShowUI } from '#pvp/common/SeasonShowUI'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** After the contest. */
export class WSFShowUI extends SeasonShowUI {
  static override readonly S_NAME = 'WSFShowUI'

  protected readonly actid = BOSS_CONTEST
}
