/*
 * Fits the shared SeasonFameUI to the boss contest, giving it the activity, the ranking request
 * and the text for an empty hall.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { SeasonFameUI } from '#pvp/common/SeasonFameUI'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** Between two contests. */
export class WSFMRTUI extends SeasonFameUI {
  static override readonly S_NAME = 'WSFMRTUI'

  protected readonly actid = BOSS_CONTEST
  protected readonly ask = { t: OZ_NETS.CS_WSF_QS_PH, act_id: BOSS_CONTEST }
  protected override readonly empty = Lang.wsf47
}
