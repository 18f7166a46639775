import { retrv } from '#core/facade/proxies'
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'

/** The servers whose guilds she will meet. */
export class UnionPVPXZAlert extends SeasonZoneAlert {
  static override readonly S_NAME: string = 'UnionPVPXZAlert'

  protected readonly actid = retrv('UnionProxy').pvp_act_id
}
