import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { bean_limit } from '../state/anniversary/pool'

/** Where the beans come from that the anniversary exchanges. */
export class ZBFCSMing extends GeneralExplainAlert<void> {
  static override readonly S_NAME = 'ZBFCSMing'
  static override readonly oz_support = () => ['api.FUNCTIONDESC', 'api.ANNI_TWO_DROP']

  protected override get explained(): Explanation {
    const { user_vip } = retrv('GameProxy')
    const rules = ApiTool.getAPINodes('FUNCTIONDESC', { type: 'anniversary_cloth' }) ?? []
    const [most, next] = [user_vip, user_vip + 1].map(bean_limit)
    const lines = [
      ...rules.map(({ text }) => text),
      most && Tools.format(Lang.znq_beans, user_vip, retrv('ZNQ3Proxy').caise_num, most),
      next && Tools.format(Lang.acty_msj26, next),
    ]
    return { title: Lang.znq_entries.suits, textFlow: lines.filter(Boolean).join('\n') }
  }
}
