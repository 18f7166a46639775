import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'
import { named_servers } from '../common/SeasonZoneAlert'
import { CONTEST } from '../state/contest_rules'
import { season } from '../state/seasons'

/** The servers whose players meet on the second page of the arena. */
export class JJCXZAlert extends ZoneAlert {
  static override readonly S_NAME = 'JJCXZAlert'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_JJCKF_RANK}`]

  protected override readonly label = Lang.xx011
  protected servers = () => named_servers(season(CONTEST).servers)
}
