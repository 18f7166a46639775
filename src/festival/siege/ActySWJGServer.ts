/*
 * Ties the shared season zone alert to the siege by its activity id.
 */
import { retrv } from '#core/facade/proxies'
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'

export class ActySWJGServer extends SeasonZoneAlert {
  static override readonly S_NAME = 'ActySWJGServer'

  protected readonly actid = retrv('Acty2Proxy').swjg_act_id
}
