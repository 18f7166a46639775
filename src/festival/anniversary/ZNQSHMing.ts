/*
 * Puts the draw's rules in front of the explanation inherited from `ActyZNQLQSMing`. The numbers
 * in them are her own: tokens bought with gold and with zijin, each beside the limit of her VIP
 * level.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Explanation } from '#ui/alerts/GeneralExplainAlert'
import { token_limits } from '../state/anniversary/pool'
import { ActyZNQLQSMing } from './ActyZNQLQSMing'

/** The rules of the anniversary's draw, and then what it holds. */
export class ZNQSHMing extends ActyZNQLQSMing {
  static override readonly S_NAME = 'ZNQSHMing'
  protected override readonly title = Lang.znq00028

  protected override get explained(): Explanation {
    const { title, textFlow = [] } = super.explained
    const { buy_num, buy_num_zj } = retrv('ZNQ3Proxy')
    const { user_vip } = retrv('GameProxy')
    const limits = token_limits(user_vip)
    const rules = [
      ...Lang.znq_rules,
      Tools.format(Lang.znq_rule_buy, buy_num, limits.gold, buy_num_zj, limits.zijin),
      Tools.format(Lang.blood_rule_vip, user_vip),
    ]
    // The inherited text may be a plain string, which would spread into single characters, so in
    // that case the explanation is passed on unchanged. Otherwise the rules become one paragraph
    // at the front.
    return typeof textFlow === 'string'
      ? super.explained
      : { title, textFlow: [{ text: rules.join('\n') }, ...textFlow] }
  }
}
