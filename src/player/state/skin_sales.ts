/*
 * Finds the sale of a skin in the table SKINSHOP and works out its price at a given time.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'

export type SkinSale = Row<'SKINSHOP'>

/** Kinds of the skin shop's messages. The last two are only notes. */
export enum skin_post {
  /**
   * These numbers go to the server as the `type` of CS_XZSHOP_INFO.
   */
  gift = 1,
  request = 2,
  accepted = 3,
  declined = 4,
}

/**
 * The id stands after the first '#': 'a#12' gives 12. Without a '#' it is NaN, which sale_of
 * matches with nothing.
 */
export const skin_in = ({ skin }: SkinSale): number => Number(skin.split('#')[1])

export const sale_of = (skin: Cell): SkinSale | undefined =>
  ApiTool.getAPI('SKINSHOP').find((sale) => skin_in(sale) === Number(skin))

/**
 * Both ends still count as reduced.
 */
export const is_reduced = (sale: SkinSale, now: number): boolean =>
  sale.discount_start <= now && now <= sale.discount_end

export const skin_price = (sale: SkinSale, now: number): AwardEntry => ({
  type: sale.price_type,
  id: sale.price_type === itemtype.ITEM ? OZ_ITEM.royal_dh_card : 0,
  num: is_reduced(sale, now) ? sale.discount_price : sale.price,
})
