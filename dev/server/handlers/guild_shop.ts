/** The guild's shop, for members alone. */

import { plain_outcome } from '#core/names/outcomes'
import { purchase } from '#guild/state/outcomes'
import { refresh_cost, SHOPS } from '#player/state/shops'
import type { Handlers, Visit } from '../define'
import { guild_of } from '../guilds'
import { rows } from '../rows'
import { auto_buy_of, stall } from '../shops'

/**
 * Lets members of a guild see, refresh and buy from its shop, all through one stall built over the
 * GHSHOP rows. Each handler first turns away players without a guild.
 */
const shop = SHOPS.find(({ table }) => table === 'GHSHOP')
// Stops the server at load instead of at the first request, and lets the compiler treat shop as
// present from here on.
if (!shop) throw new Error('Nobody lists the shop of the guild')
const { kind } = shop
const guild_shop = stall(shop, () => rows('GHSHOP'))

/** By what has kept her from buying. */
const REFUSED = { bad: purchase.bad, short: purchase.too_poor, sold_out: purchase.sold_out }

/**
 * Renames the stall's fields for the replies. Call it after a refresh or purchase, as the handlers
 * do, so that the reply shows the new state.
 */
function stock(visit: Visit) {
  const { offers, bought, refreshes } = guild_shop.stock(visit)
  return { wupin: offers, goumai: bought, has_buy: refreshes }
}

export const handlers: Handlers = {
  CS_UNION_SHOP(_, visit) {
    if (!guild_of(visit)) return { state: plain_outcome.refused }
    return { state: plain_outcome.done, ...stock(visit), autoBuy: auto_buy_of(visit.player, kind) }
  },

  CS_UNION_SHOP_FRESH(_, visit) {
    if (!guild_of(visit)) return { state: purchase.bad }
    return guild_shop.refresh(visit, refresh_cost)
      ? { state: purchase.done, ...stock(visit) }
      : { state: purchase.too_poor }
  },

  CS_UNION_SHOP_DH({ id }, visit) {
    if (!guild_of(visit)) return { state: purchase.bad }
    const { outcome } = guild_shop.buy(visit, Number(id))
    if (outcome !== 'done') return { state: REFUSED[outcome] }
    return { state: purchase.done, goumai: stock(visit).goumai }
  },
}
