import { retrv } from '#core/facade/proxies'
import { SeasonPodiumAlert } from '#pvp/common/SeasonPodiumAlert'
import type { guild_war } from '../state/seasons/wars'

/** Greets her with the best of a battle between guilds, and leads to its ranking. */
export abstract class GuildPodiumAlert extends SeasonPodiumAlert {
  declare protected readonly actid: guild_war

  protected override enter(): void {
    retrv('UnionProxy').pvp_act_id = this.actid
    super.enter()
  }
}
