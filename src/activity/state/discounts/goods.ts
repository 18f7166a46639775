/*
 * Names the discount shop's event, days and currencies, and turns its table rows into wares.
 */
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import type { Goods } from '#core/tools/wares'

export const DISCOUNTS = 50
export const DAYS = 10
/** 1 gold, 2 zijin. */
export const CURRENCIES = [1, 2] as const
export type Currency = (typeof CURRENCIES)[number]

/**
 * Every number but 1 counts as zijin.
 */
export const currency_of = (type: number): itemtype => (type === 1 ? itemtype.YBAO : itemtype.ZIJIN)

/**
 * Award and cost are written as type#id#number; a currency has 0 for its id, so a price of 30 ends
 * in #0#30.
 */
export const goods_of = (row: Row<'SHOP11'>): Goods & { id: number } => ({
  id: row.id,
  award: `${row.award_type}#${row.award_id}#${row.award_num}`,
  cost: `${currency_of(row.currency)}#0#${row.price}`,
  limit: row.limit,
})
