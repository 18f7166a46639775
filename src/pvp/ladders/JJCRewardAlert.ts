import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { rank_prizes } from '../state/ladder_rules'
import { prize_tab } from './prize_tab'

/** Rewards for the best place that she has ever had in the arena. */
export class JJCRewardAlert extends ClaimListAlert {
  static override readonly S_NAME = 'JJCRewardAlert'
  static override readonly oz_support = () => ['api.JJCRANKAWARD']

  protected readonly title = Lang.arena_rewards

  protected tabs(): ClaimTab[] {
    const { classic } = retrv('JingJiProxy')
    const prizes = rank_prizes(classic.best, classic.prizes)
    return [prize_tab(classic, prizes, (award_id) => ({ t: OZ_NETS.CS_JJC_PMLQ, award_id }))]
  }
}
