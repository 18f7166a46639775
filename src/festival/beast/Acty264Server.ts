/*
 * Gives the inherited zone view the act id of the beast's event.
 */
import { retrv } from '#core/facade/proxies'
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'

export class Acty264Server extends SeasonZoneAlert {
  static override readonly S_NAME = 'Acty264Server'

  protected readonly actid = retrv('Acty2Proxy').act_nian_id
}
