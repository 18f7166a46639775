/*
 * Gives the common zone popup the brawl's act_id, read once at its creation.
 */
import { retrv } from '#core/facade/proxies'
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'

export class Acty500Server extends SeasonZoneAlert {
  static override readonly S_NAME = 'Acty500Server'

  protected readonly actid = retrv('JingJiProxy').kfld_act_id
}
