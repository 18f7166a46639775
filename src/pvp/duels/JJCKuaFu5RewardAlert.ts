import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import type { Claimable } from '#ui/awards/ClaimRender'
import { prize_tab } from '../ladders/prize_tab'
import type { arena_act } from '../state/arena_acts'
import { duel_prizes } from '../state/duel_rules'

/** Prizes for the best place in a season; it is opened with its act. */
export class JJCKuaFu5RewardAlert extends ClaimListAlert<Claimable, arena_act | undefined> {
  static override readonly S_NAME = 'JJCKuaFu5RewardAlert'
  static override readonly oz_support = () => ['api.KFJJC5CJ']

  protected readonly title = Lang.arena_rewards

  protected tabs(): ClaimTab[] {
    const ladder = retrv('JingJiProxy').season_ladder(this.adata)
    const { arena: act_id } = ladder.rules
    const run = retrv('Acty2Proxy').check_acty_by_type(act_id)
    return [
      prize_tab(ladder, duel_prizes(run, ladder.best, ladder.prizes), (id) => ({
        t: OZ_NETS.CS_KFJJC5_CJLQ,
        act_id,
        achievement_id: id,
      })),
    ]
  }
}
