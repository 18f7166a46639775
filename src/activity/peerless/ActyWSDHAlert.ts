/*
 * Asks how many times to exchange tokens for one thing, then sends that count. The row of the
 * thing arrives as adata, and CountAlert is given the question, the outcome for a count and the
 * request.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { amount_text } from '#ui/cells/amounts'

/** How often she exchanges tokens for that thing. */
export class ActyWSDHAlert extends CountAlert<Row<'WUSEXCHANGE'>> {
  static override readonly S_NAME = 'ActyWSDHAlert'

  protected question(): CountQuestion {
    const { id, type, item_id, cishu, price } = this.adata
    const { wsb_num, ws_duihuan } = retrv('ActyProxy')
    // An id without an entry has not been exchanged yet, so the full cishu is left.
    const left = cishu - (ws_duihuan[id] ?? 0)
    // With 30 tokens at 13 each, most is 2, or less if fewer exchanges are left. With 5 tokens the
    // division gives 0 and is raised to 1, so she can still ask.
    return {
      title: Lang.wushuang05,
      button: Lang.wushuang06,
      thing: { type, id: item_id },
      // Who can't pay for one is told so by the server.
      most: Math.min(left, Math.max(1, Math.floor(wsb_num / price))),
    }
  }

  protected outcome(count: number): CountOutcome {
    const { type, item_id, num, price } = this.adata
    return {
      caption: Lang.palace_gain,
      sums: [{ type, id: item_id, num: num * count }],
      note: `${Tools.format(Lang.wushuang03, price * count)}，${Lang.wushuang04}${amount_text(retrv('ActyProxy').wsb_num)}`,
    }
  }

  protected send(num: number): void {
    Tools.cs_data({ t: OZ_NETS.CS_ACT_WS_DUIHUAN, id: this.adata.id, num })
  }
}
