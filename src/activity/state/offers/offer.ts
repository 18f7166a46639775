import { itemtype } from '#core/names/items'
import type { LimitedOffer } from '#core/names/messages/activity'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import type { Pack } from '#core/tools/packs'
import { server_clock } from '#core/tools/server_clock'

/** What the price of a pack is paid in, by its `price_type`. None: real money. */
export const CURRENCIES: Record<number, itemtype | undefined> = { 2: itemtype.YBAO, 3: itemtype.ZIJIN }

const row_of = ({ gift_id }: Pick<LimitedOffer, 'gift_id'>) => ApiTool.getAPINode('LIBAO', { id: gift_id })

/** Until when it can be bought. */
export const end_of = (offer: Pick<LimitedOffer, 'gift_id' | 'time'>): number =>
  offer.time + (row_of(offer)?.limit_time ?? 0)

export const is_open = (offer: LimitedOffer): boolean => !offer.state && server_clock.s_time < end_of(offer)

export const pack_of_row = (row: Row<'LIBAO'>): Pack => ({
  id: row.id,
  name: row.name,
  award: row.award || row.awards,
  price: row.price,
  currency: CURRENCIES[row.price_type],
  ask: { t: OZ_NETS.CS_LIBAO_BUY, gift_id: row.id },
})

/** The pack of an offer as it is sold. */
export function pack_of_offer(offer: LimitedOffer): Pack | undefined {
  const row = row_of(offer)
  return row && { ...pack_of_row(row), limit: 1, bought: offer.state }
}

/** The coupons with which it can be had instead. */
export const coupon_of = (offer: Pick<LimitedOffer, 'gift_id'>): AwardEntry | undefined =>
  awards.get_award(row_of(offer)?.equip)[0]
