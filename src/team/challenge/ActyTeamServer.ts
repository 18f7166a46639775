import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

/** The servers whose players meet in a challenge. */
export class ActyTeamServer extends ZoneAlert {
  static override readonly S_NAME = 'ActyTeamServer'

  protected override readonly label = Lang.xx011
  protected servers = () => retrv('ActyTeamProxy').serverList
}
