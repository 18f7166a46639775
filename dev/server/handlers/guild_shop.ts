/** The guild's shop, for members alone. */
import { refresh_cost, SHOPS } from '#player/state/shops'
import type { Handlers, Visit } from '../define'
import { guild_of } from '../guilds'
import { rows } from '../rows'
import { auto_buy_of, stall } from '../shops'

const shop = SHOPS.find(({ table }) => table === 'GHSHOP')
if (!shop) throw new Error('Nobody lists the shop of the guild')
const { kind } = shop
const guild_shop = stall(shop, () => rows('GHSHOP'))

function stock(visit: Visit) {
  const { offers, bought, refreshes } = guild_shop.stock(visit)
  return { wupin: offers, goumai: bought, has_buy: refreshes }
}

export const handlers: Handlers = {
  CS_UNION_SHOP(_, visit) {
    if (!guild_of(visit)) return { state: 0 }
    return { state: 1, ...stock(visit), autoBuy: auto_buy_of(visit.player, kind) }
  },

  CS_UNION_SHOP_FRESH(_, visit) {
    if (!guild_of(visit)) return { state: 0 }
    return guild_shop.refresh(visit, refresh_cost) ? { state: 2, ...stock(visit) } : { state: 1 }
  },

  CS_UNION_SHOP_DH({ id }, visit) {
    if (!guild_of(visit)) return { state: 0 }
    const { outcome } = guild_shop.buy(visit, Number(id))
    if (outcome !== 'done') return { state: { bad: 0, short: 1, sold_out: 3 }[outcome] }
    return { state: 2, ...stock(visit) }
  },
}
