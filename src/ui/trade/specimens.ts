/*
 * Supplies sample wares, swaps and packs, and a window to show them in. The lists mix plain,
 * limited, sold-out and locked records, so that one list shows a row in many of its forms.
 * `SpecimenShop` gets its tabs and renderer as view data and leaves the drawing to `WaresAlert`.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Pack } from '#core/tools/packs'
import type { Ware } from './exchange'
import type { Shelf, TradeRow } from './ShopUI'
import { WareRender } from './WareRender'
import { WaresAlert } from './WaresAlert'

// What pictures and tests of these views show.

export const ask = { t: OZ_NETS.CS_BUY_ITEM, item_id: 1001, num: 1 }

/**
 * The first is sold out with 1 of 1 bought. The prices 15000 and 98000000 lie on either side of
 * the 100000 from which `PriceButton` uses word units. The six made from ids cost the id less 800,
 * so 901 costs 101.
 */
export const wares: Ware[] = [
  { award: '4#1001#10', cost: '2#0#200', limit: 1, bought: 1 },
  { award: '4#1002#1', cost: '2#0#880', limit: 5, bought: 2, limit_kind: 'day' as const, flag: '7折' },
  { award: '4#1003#5', cost: '1#0#15000' },
  { award: '4#1004#20', cost: '1#0#98000000', limit: 100, limit_kind: 'event' as const },
  { award: '4#1048#1', cost: '2#0#1980', locked: '贵族6级可购买' },
  { award: '1#0#50000', cost: '', limit: 1 },
  ...[901, 902, 951, 961, 974, 977].map((id) => ({ award: `4#${id}#3`, cost: `2#0#${id - 800}`, limit: 10 })),
].map((ware, place) => ({ ...ware, id: place + 1, ask }))

/**
 * The third has four costs, as many as a `SwapRender` row is meant for; the fourth is sold out
 * with 5 of 5.
 */
export const swaps: Ware[] = [
  { award: '4#974#1', cost: '4#1001#10|4#1002#2', limit: 1 },
  { award: '4#977#2', cost: '4#1001#200', limit: 5, bought: 2 },
  { award: '4#1048#1', cost: '4#1001#8|4#1002#2|4#1003#5|1#0#50000', limit: 10, limit_kind: 'week' as const },
  { award: '4#951#5', cost: '4#1002#5', limit: 5, bought: 5 },
  { award: '4#961#5', cost: '4#1002#5', locked: '通关第六章后开放' },
].map((ware, place) => ({ ...ware, id: place + 1, ask }))

const api = { award_pool1: '4#901#10|4#911#10', award_pool2: '4#974#1|4#977#1' }
/**
 * Gives pool 1 with `idx` 1 and pool 2 with `idx` -1.
 */
const slots = [1, -1].map((idx, slot) => ({ api, pool: slot + 1, idx }))

export const pack: Pack = { id: 2, name: '灯下小礼', price: '60|6', award: '2#0#60|4#1001#2', slots, limit: 3 }

/**
 * The order counts: the coupon state in `Trade.states.ts` takes the fourth by its index.
 */
export const packs: Pack[] = [
  { id: 1, name: '每日问安', price: 0, award: '4#617#5|1#0#20000', limit: 1, limit_kind: 'day', ask },
  pack,
  { id: 3, name: '满城灯火', price: 30, award: '2#0#300|4#1048#10', limit: 1, bought: 1 },
  {
    id: 4,
    name: '长明礼',
    price: '680|1980',
    currency: itemtype.YBAO,
    award: '4#901#5|4#902#5|4#951#9|4#961#2|4#974#1',
    ask,
  },
]

export class SpecimenShop<T> extends WaresAlert<T, { tabs: Shelf<T>[]; renderer?: TradeRow<T> }> {
  protected readonly title = '内务府'
  /**
   * Read once, while the window is being constructed, so `adata` must be there by then.
   */
  protected override readonly renderer: TradeRow<T> = this.adata.renderer ?? WareRender
  /**
   * Reads `adata` on each call, so a refresh draws the tabs that it holds at that time.
   */
  protected tabs = (): Shelf<T>[] => this.adata.tabs
}
