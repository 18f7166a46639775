/*
 * Turns a row of ACTGUOSHISHOP into a ware with its cost, its limit for the event and the request
 * that buys one piece.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'
import { ISSUES } from '../state/issues/rules'

/** Something for the tokens of an issue. */
export class ActyGSYJDHRender extends WareRender<Row<'ACTGUOSHISHOP'>> {
  static override readonly S_NAME = 'ActyGSYJDHRender'

  override look({ id, type, award, cost, num }: Row<'ACTGUOSHISHOP'>): Ware {
    const activities = retrv('Acty2Proxy')
    const run = activities.get_acty(ISSUES)
    return {
      award,
      cost,
      limit: num,
      bought: activities.gsyj_shop_info[type]?.[id],
      limit_kind: 'event',
      order: id,
      locked: run && why_closed(run),
      at_once: sum(award)[0]?.type === itemtype.GEM,
      ask: { t: OZ_NETS.CS_GSYJ_DH, id, num: 1 },
    }
  }
}
