import { retrv } from '#core/facade/proxies'
import { named_servers } from '#pvp/common/SeasonZoneAlert'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

/** The servers whose riders meet. */
export class HorseXZAlert extends ZoneAlert {
  static override readonly S_NAME = 'HorseXZAlert'

  protected servers() {
    return named_servers(retrv('RacingProxy').servers)
  }
}
