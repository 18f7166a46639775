/** The merchants who wait in the further palaces, and trade with her for guoyun so many times a day. */
import { ApiTool, type Row } from '#core/tables/ApiTool'

export type Merchant = Row<'PALACEMERCHANT'>

/** Whom she may trade with, and how often she has done so today. */
export interface Dealing {
  merchant_id: number
  num: number
}

/** From these VIP levels on she trades with one until nothing is left, or with all of a palace. */
export const QUICK_VIP = 1
export const ALL_VIP = 6

export const merchants_of = (palace: number): readonly Merchant[] =>
  ApiTool.getAPINodes('PALACEMERCHANT', { palace_id: palace }) ?? []
