import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { SHOPS, type Shop } from '#player/state/shops'

/** What the server says to a purchase or a refresh in the shop of an arena. */
export enum shop_sale {
  bad = 0,
  sold_out = 1,
  too_poor = 2,
  done = 3,
  /** She is not noble enough, or has not reached what it asks for. */
  locked = 4,
  too_early = 5,
}

/** Several seasons ask for their shops by one request, which names them by a type. */
export const shop_of_type = (type: Num = 0): Shop | undefined =>
  SHOPS.find(({ load }) => load?.t === OZ_NETS.CS_ASURA_SHOP && (load.type ?? 0) === Number(type))
