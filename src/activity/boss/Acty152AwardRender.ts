import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { amount_text } from '#ui/cells/amounts'
import { type Achievement, feat } from '../state/boss/bosses'

/** Sums have word units from here on. */
const SHORT = 1e4

export class Acty152AwardRender extends ClaimRender<Achievement> {
  static override readonly S_NAME = 'Acty152AwardRender'

  protected override look(row: Achievement): Claimable {
    const { actboss_type, check_acty_by_type } = retrv('Acty2Proxy')
    const text = row.type === feat.damage ? Lang.actboss101 : Lang.actboss102
    const claim = { t: OZ_NETS.CS_ACTBOSS_AWARD, award_id: row.id, act_id: check_acty_by_type(actboss_type) }
    return {
      ...row,
      way: undefined,
      claim,
      text: Tools.format(text, amount_text(row.num, SHORT)),
      too_early: Lang.actboss116,
    }
  }
}
