import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** The servers that meet in the contest. */
export class WSFXZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'WSFXZAlert'

  protected readonly actid = BOSS_CONTEST
}
