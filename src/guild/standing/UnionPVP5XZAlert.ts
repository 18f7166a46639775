import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP5XZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'UnionPVP5XZAlert'

  protected readonly actid = guild_war.xzjj
}
