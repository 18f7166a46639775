/*
 * Turns a LABOURSHOP row into the Ware that WareRender draws: one item as the award, a price in
 * OZ_ITEM.xyj, the limit beside what is already bought, and a request that buys one piece. The run
 * found by act_open_id supplies the lock and the kind of request.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import type { Row } from '#core/tables/ApiTool'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { why_closed } from '../common/times'
import { requests_of } from '../state/series/lines'

/**
 * buy_limit_type counts from 1: 1 is day, 2 event and 3 ever; 0 finds nothing and leaves
 * limit_kind undefined.
 */
const LIMITS = ['day', 'event', 'ever'] as const

/** A thing for the tokens of a series. */
export class ActyXLRender extends WareRender<Row<'LABOURSHOP'>> {
  static override readonly S_NAME = 'ActyXLRender'

  override look(row: Row<'LABOURSHOP'>): Ware {
    const { id, act_open_id, type, item_id, num, cost, buy_limit, buy_limit_type, paixu } = row
    const { acty_time, series_bought } = retrv('Acty2Proxy')
    const run = acty_time?.[act_open_id]
    return {
      award: [{ type, id: item_id, num }],
      cost: [item(OZ_ITEM.xyj, cost)],
      limit: buy_limit,
      order: paixu || id,
      bought: series_bought[act_open_id]?.[id],
      limit_kind: LIMITS[buy_limit_type - 1],
      locked: run && why_closed(run),
      judge: 'server',
      ask: { t: requests_of(run?.act_id ?? 0).buy, act_open_id, id, num: 1 },
    }
  }
}
