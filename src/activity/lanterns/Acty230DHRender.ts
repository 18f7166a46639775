import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'

/** A thing for lantern tickets. */
export class Acty230DHRender extends WareRender<Row<'ACTBUILDEX'>> {
  static override readonly S_NAME = 'Acty230DHRender'

  override look({ id, act_id, award, cost, num, paixu }: Row<'ACTBUILDEX'>): Ware {
    const run = retrv('Acty2Proxy').acty_time?.[act_id]
    return {
      award,
      cost,
      limit: num,
      bought: retrv('Acty230Proxy').duihuan[id],
      limit_kind: 'event',
      order: paixu || id,
      locked: run && why_closed(run),
      at_once: sum(award)[0]?.type === itemtype.GEM,
      ask: { t: OZ_NETS.CS_ZHENXING_PDUIHUAN, id, act_id, num: 1 },
    }
  }
}
