import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { amount_text } from '#ui/cells/amounts'
import { type Achievement, feat } from '../state/boss/bosses'

/** Sums have word units from here on. */
const SHORT = 1e4

export function claim_feat(award_id: number) {
  const { actboss_type, check_acty_by_type } = retrv('Acty2Proxy')
  return { t: OZ_NETS.CS_ACTBOSS_AWARD, award_id, act_id: check_acty_by_type(actboss_type) }
}

export class Acty152AwardRender extends ClaimRender<Achievement> {
  static override readonly S_NAME = 'Acty152AwardRender'

  protected override look(row: Achievement): Claimable {
    const text = row.type === feat.damage ? Lang.actboss101 : Lang.actboss102
    return {
      ...row,
      way: undefined,
      claim: claim_feat(row.id),
      text: Tools.format(text, amount_text(row.num, SHORT)),
      too_early: Lang.actboss116,
    }
  }
}
