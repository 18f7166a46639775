/*
 * Turns a row of ACTBUILDEX into a ware, locked while the event is closed or her VIP level is too
 * low.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'
import { LANTERNS } from '../state/lanterns/show'

/**
 * At level 3 a ware for 5 gives the text, at level 5 nothing. A vip that is no number compares as
 * false, and so locks nothing.
 */
const vip_lock = (vip: number): string | undefined =>
  retrv('GameProxy').user_vip < vip ? Tools.format(Lang.exchange_vip, vip) : undefined

/** A thing for lantern tickets. */
export class Acty230DHRender extends WareRender<Row<'ACTBUILDEX'>> {
  static override readonly S_NAME: string = 'Acty230DHRender'

  /**
   * Typed as a plain number, as S_NAME is as a plain string, so that a subclass can put in another
   * event and name.
   */
  protected readonly event: number = LANTERNS

  override look({ id, act_id, award, cost, num, paixu, vip }: Row<'ACTBUILDEX'>): Ware {
    const run = retrv('Acty2Proxy').get_acty(this.event)
    return {
      award,
      cost,
      limit: num,
      bought: retrv('Acty230Proxy').duihuan[id],
      limit_kind: 'event',
      order: paixu || id,
      locked: (run && why_closed(run)) || vip_lock(Number(vip)),
      at_once: sum(award)[0]?.type === itemtype.GEM,
      ask: { t: OZ_NETS.CS_ZHENXING_PDUIHUAN, id, act_id, num: 1 },
    }
  }
}
