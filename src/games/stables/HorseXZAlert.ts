/*
 * Lists the servers held by RacingProxy, read anew at each call.
 */
import { retrv } from '#core/facade/proxies'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'

/** The servers whose riders meet. */
export class HorseXZAlert extends ZoneAlert {
  static override readonly S_NAME = 'HorseXZAlert'

  protected servers() {
    return retrv('RacingProxy').servers
  }
}
