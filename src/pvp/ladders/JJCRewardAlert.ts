/*
 * Feeds RankTrackAlert with the prizes that rank_prizes derives from the best place on the classic
 * ladder, and with the request that claims one by its id; the ladder is fetched at each access, so
 * none is held here.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { RankTrackAlert } from '../common/RankTrackAlert'
import { rank_prizes } from '../state/ladder_rules'

/** Rewards for the best place that she has ever had in the arena. */
export class JJCRewardAlert extends RankTrackAlert {
  static override readonly S_NAME = 'JJCRewardAlert'
  static override readonly oz_support = () => ['api.JJCRANKAWARD']

  protected get ladder() {
    return retrv('JingJiProxy').classic
  }

  protected prizes() {
    const { best, prizes } = this.ladder
    return rank_prizes(best, prizes)
  }

  protected claim(award_id: number): Request {
    return { t: OZ_NETS.CS_JJC_PMLQ, award_id }
  }
}
