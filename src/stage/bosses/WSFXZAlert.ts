/*
 * Ties the shared SeasonZoneAlert to the boss contest and names the contest's main message in
 * oz_support as the data it relies on.
 */
import { OZ_NETS } from '#core/names/nets'
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** The servers that meet in the contest. */
export class WSFXZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'WSFXZAlert'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_WSF_QS_MAIN}`]

  protected readonly actid = BOSS_CONTEST
}
