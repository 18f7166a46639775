/*
 * Fills the shop of a series with the LABOURSHOP rows of its shop part, drawn by ActyXLRender. A
 * great series gets a shelf for each caption, a small one a single list without a caption.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { ShopUI } from '#ui/trade/ShopUI'
import { has_days, part } from '../state/series/lines'
import { part_id } from '../state/series/parts'
import { ActyXLRender } from './ActyXLRender'

/** What the tokens of a series buy. */
export class ActyQYXLShopUI extends ShopUI {
  static override readonly S_NAME = 'ActyQYXLShopUI'

  /** Only the great series have shelves. */
  show_series(series: number): void {
    const wares = ApiTool.getAPINodes('LABOURSHOP', { act_open_id: part_id(series, part.shop) }) ?? []
    const shelves: string[] = Lang.acty_qyxl_tab2
    const is_great = has_days(retrv('Acty2Proxy').acty_time?.[series]?.act_id ?? 0)
    // shop_type counts from 1 and places from 0, so the second caption, at place 1, takes the rows
    // with shop_type 2.
    this.set_data(
      is_great
        ? shelves.map((txt, place) => ({ txt, rows: wares.filter(({ shop_type }) => shop_type === place + 1) }))
        : [{ rows: wares }],
      ActyXLRender,
    )
  }
}
