/*
 * The zone window fixed to xzjj; once the zone is entered, meet_guild takes over for the same war.
 */
import { SeasonZoneAlert } from '#pvp/common/SeasonZoneAlert'
import { meet_guild } from '../common/meet_guild'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP5XZAlert extends SeasonZoneAlert {
  static override readonly S_NAME = 'UnionPVP5XZAlert'

  protected readonly actid = guild_war.xzjj

  protected override entered(): void {
    meet_guild(this.actid)
  }
}
