/*
 * Lists what tokens can be exchanged for. The alert supplies one shelf with all rows of
 * WUSEXCHANGE, and the renderer turns each row into a ware, adding from the proxies how often it
 * was bought and whether the event is closed. Asking for a ware opens ActyWSDHAlert.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { WareRender } from '#ui/trade/WareRender'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { why_closed } from '../common/times'
import { PEERLESS } from '../state/peerless/rules'

class TokenWareRender extends WareRender<Row<'WUSEXCHANGE'>> {
  override look(row: Row<'WUSEXCHANGE'>): Ware {
    const { id, type, item_id, num, price, cishu } = row
    const run = retrv('Acty2Proxy').get_acty(PEERLESS)
    // The price in tokens is written into the tag, while cost stays empty.
    return {
      award: [{ type, id: item_id, num }],
      cost: [],
      limit: cishu,
      bought: retrv('ActyProxy').ws_duihuan[id],
      limit_kind: 'event',
      order: id,
      tag: Tools.format(Lang.peerless_price, price),
      locked: run && why_closed(run),
      // The whole row goes along, because ActyWSDHAlert reads the item, the price and the limit
      // from it.
      ask: () => Tools.pop_view('ActyWSDHAlert', row),
    }
  }
}

/** What the tokens of the peerless buy. */
export class ActyWSYLAlert extends WaresAlert<Row<'WUSEXCHANGE'>> {
  static override readonly S_NAME = 'ActyWSYLAlert'
  static override readonly oz_support = () => ['api.WUSEXCHANGE']

  protected readonly title = Lang.peerless_swap
  protected override readonly renderer = TokenWareRender

  protected tabs(): Shelf<Row<'WUSEXCHANGE'>>[] {
    // The tokens are counted on each call, so the note is right again once the shelves are rebuilt
    // after an exchange.
    const note = Tools.format(Lang.wushuang01, retrv('ActyProxy').wsb_num)
    return [{ rows: ApiTool.getAPI('WUSEXCHANGE'), note }]
  }
}
