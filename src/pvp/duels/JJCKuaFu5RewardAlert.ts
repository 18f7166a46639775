/*
 * Lists the prizes of a season's ladder and builds the request that claims one. The act it is
 * opened with picks the ladder, and both the list and the claim take their act number from that
 * ladder's rules.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { RankTrackAlert } from '../common/RankTrackAlert'
import type { arena_act } from '../state/arena_acts'
import { duel_prizes } from '../state/duel_rules'

/** Prizes for the best place in a season; it is opened with its act. */
export class JJCKuaFu5RewardAlert extends RankTrackAlert<arena_act | undefined> {
  static override readonly S_NAME = 'JJCKuaFu5RewardAlert'
  static override readonly oz_support = () => ['api.KFJJC5CJ']

  protected override readonly banner = 'banner-arena_png?time:dawn'

  /**
   * The act may be undefined, as when the main screen opens this alert without one; it is passed
   * on as it is, and season_ladder makes the choice.
   */
  protected get ladder() {
    return retrv('JingJiProxy').season_ladder(this.adata)
  }

  protected prizes() {
    const { rules, best, prizes } = this.ladder
    return duel_prizes(retrv('Acty2Proxy').check_acty_by_type(rules.arena), best, prizes)
  }

  protected claim(id: number): Request {
    return { t: OZ_NETS.CS_KFJJC5_CJLQ, act_id: this.ladder.rules.arena, achievement_id: id }
  }
}
