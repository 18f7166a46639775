import { Lang } from '#core/tables/Lang'
import { SeasonFameUI } from '#pvp/common/SeasonFameUI'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** Between two contests. */
export class WSFMRTUI extends SeasonFameUI {
  static override readonly S_NAME = 'WSFMRTUI'

  override empty = Lang.wsf47
  protected readonly actid = BOSS_CONTEST
}
