import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { bean_limit } from '../state/anniversary/pool'

/** The paragraph with her own figures. */
const HERS = 2

/** Where the beans come from that the anniversary exchanges. */
export class ZBFCSMing extends GeneralExplainAlert<void> {
  static override readonly S_NAME = 'ZBFCSMing'
  static override readonly oz_support = () => ['api.FUNCTIONDESC', 'api.ANNI_TWO_DROP']

  protected override get explained(): Explanation {
    const rules = read_rules('anniversary_cloth', (text, place) => (place === HERS ? with_figures(text) : text))
    return { title: Lang.znq_entries.suits, textFlow: rules.flat() }
  }
}

/** Her VIP level, today's beans and the most of a day; then how many the next level allows, if there is one. */
function with_figures(text: string): string {
  const { user_vip } = retrv('GameProxy')
  const next = bean_limit(user_vip + 1)
  const own = Tools.format(text, user_vip, retrv('ZNQ3Proxy').caise_num, bean_limit(user_vip))
  return next ? `${own}${Lang.acty7517}{0${next}0}${Lang.ge}` : own
}
