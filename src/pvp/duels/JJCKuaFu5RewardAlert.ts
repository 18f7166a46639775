import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { prize_tab } from '../ladders/prize_tab'
import { arena_act } from '../state/arena_acts'
import { duel_prizes } from '../state/duel_rules'

const act_id = arena_act.duels

export class JJCKuaFu5RewardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'JJCKuaFu5RewardAlert'
  static override readonly oz_support = () => ['api.KFJJC5CJ']

  protected readonly title = Lang.arena_rewards

  protected tabs(): ClaimTab[] {
    const { duels } = retrv('JingJiProxy')
    const run = retrv('Acty2Proxy').check_acty_by_type(act_id)
    return [
      prize_tab(duels, duel_prizes(run, duels.best, duels.prizes), (id) => ({
        t: OZ_NETS.CS_KFJJC5_CJLQ,
        act_id,
        achievement_id: id,
      })),
    ]
  }
}
