import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { rank_prizes } from '../state/ladder_rules'

/** Rewards for the best place that she has ever had in the arena. */
export class JJCRewardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'JJCRewardAlert'
  static override readonly oz_support = () => ['api.JJCRANKAWARD']

  protected readonly title = Lang.arena_rewards

  protected tabs(): ClaimTab[] {
    const { best, prizes, rules } = retrv('JingJiProxy').classic
    const rows = rank_prizes(best, prizes).map(({ id, rank, ...row }) => ({
      ...row,
      text: Tools.format(Lang.arena_reward, rank),
      too_early: best <= rank ? Lang.arena_reward_turn : Lang.jjc96,
      claim: { t: OZ_NETS.CS_JJC_PMLQ, award_id: id },
    }))
    return [{ rows, note: Tools.format(Lang.arena_best, best > rules.lowest ? Lang.wsb : best) }]
  }
}
