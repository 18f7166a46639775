/*
 * Turns a row of LINGSHIDUIH into a ware. The cost comes from stones_of, the number already
 * exchanged from ActyProxy and the lock from the STONES run, and the request names only the row.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { SwapRender } from '#ui/trade/SwapRender'
import { why_closed } from '../common/times'
import { STONES, stones_of } from '../state/wheel/rules'

/** A thing for spirit stones. */
export class ActyLingShiRender extends SwapRender<Row<'LINGSHIDUIH'>> {
  override look(row: Row<'LINGSHIDUIH'>): Ware {
    const { id, award_type, award_id, num, limit } = row
    const run = retrv('Acty2Proxy').get_acty(STONES)
    // The award is written as type, id and number: 2, 0 and 50 give '2#0#50'.
    return {
      award: `${award_type}#${award_id}#${num}`,
      cost: stones_of(row),
      limit,
      bought: retrv('ActyProxy').exchanged(id),
      locked: why_closed(run),
      judge: 'server',
      ask: () => Tools.cs_data({ t: OZ_NETS.CS_LINGSHI_DUIH, id }),
    }
  }
}
